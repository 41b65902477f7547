/*
 * Shows the dialog that creates or edits a product and turns its entries into one save. The stored
 * row, or the defaults, become form entries through `productFormEntries`; on submit
 * `productRecord` turns them back into columns, and `useSaveProduct` sends them. An edit sends the
 * differences from the earlier values, a new product its whole record. The dialog closes only
 * after a save that gave an id.
 */
import { memo, useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { newestRow } from '@/core/queries'
import {
  Button,
  changesOf,
  Dialog,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  SubmitButton,
  Switch,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import { useCategories } from '../../records/categories'
import { changedNow, told } from '../../records/changes'
import type { Product } from '../../records/records'
import { POSProductImageUpload } from '../picture/POSProductImageUpload'
import { CarriedSections } from './CarriedSections'
import { CategoryField } from './CategoryField'
import { StationField, TypeField } from './choices'
import { Hint } from './FormPart'
import { PriceSection } from './PriceSection'
import { POS_PRODUCT_FORM_SCHEMA, productFormEntries, type ProductFormValues, productRecord } from './productForm'
import { useKitchenStations, useSaveProduct, useVariantCount } from './useProductForm'

interface ProductFormProps {
  branchId: string
  /** the stored product that is edited; none for a new one */
  product?: Product | null
  /** where a new product stands at first */
  defaultCategoryId?: string | null
  /**
   * Gets the saved product's id, for new and edited products alike, just before the dialog closes.
   */
  onSuccess?: (id: string) => void
}

export const POSProductFormDialog = memo(function POSProductFormDialog({
  open,
  onOpenChange,
  ...form
}: ProductFormProps & { open: boolean; onOpenChange: (open: boolean) => void }) {
  // The form is keyed by the product's id, so another product, or a change to a new one, mounts it
  // afresh. Without the key the picture state below would stay that of the product opened before.
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{form.product ? 'Edytuj produkt POS' : 'Dodaj produkt POS'}</DialogTitle>
        </DialogHeader>
        <ProductForm key={form.product?.id} {...form} onSaved={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
})

function ProductForm({
  branchId,
  product = null,
  defaultCategoryId,
  onSuccess,
  onSaved,
}: ProductFormProps & { onSaved: () => void }) {
  const organizationId = useOrganization().currentOrganization?.id
  const { categories } = useCategories(branchId)
  // 0 until the count is known, so a product with variants is at first treated as one without
  // them.
  const variantCount = useVariantCount(product?.id)
  // `hasKitchenStations` has three states: undefined means not known yet, and `productRecord` then
  // keeps the station instead of clearing it.
  const { isEnabled: hasKitchenStations, stations } = useKitchenStations(branchId)
  // The picture is kept beside the form, not in it: it is not among the entries, and saving the
  // form does not write it.
  const [imageUrl, setImageUrl] = useState(product?.image_url ?? null)
  const saveProduct = useSaveProduct()
  const form = useForm(
    POS_PRODUCT_FORM_SCHEMA,
    product
      ? {
          values: productFormEntries(product),
          // Reads the row again and passes it through the same conversion as the opened product,
          // so both have the same shape.
          newest: async () => productFormEntries(await newestRow('pos_products', product.id)),
        }
      : { defaultValues: productFormEntries(null, defaultCategoryId) },
  )

  // `before` holds the values that the edit is measured against.
  const save = async (values: ProductFormValues, _: unknown, before: ProductFormValues) => {
    // Without an organisation or a branch nothing is sent and the dialog stays open.
    if (!organizationId || !branchId) return
    const record = productRecord(values, categories, hasKitchenStations)
    // Both sides of the comparison are built with the same categories and the same station
    // setting, so a difference comes from the entries alone. Columns derived from a choice follow
    // too: going from a fixed price to a weighed one turns the net and gross columns to null. The
    // id is added separately because it is not a form value.
    const saved = product
      ? {
          ...changesOf(productRecord(before, categories, hasKitchenStations), record),
          id: product.id,
          ...changedNow(),
        }
      : { ...record, organization_id: organizationId, branch_id: branchId }
    const id = await saveProduct(saved)
    // `useSaveProduct` has already shown the failure, so neither callback runs and the entries
    // stay on screen.
    if (!id) return told()
    onSuccess?.(id)
    onSaved()
  }

  // The picture upload needs an id to attach to, so a new product shows a hint in its place. The
  // station field appears only when there are stations to choose from.
  return (
    <Form form={form} onSubmit={save}>
      <FormField form={form} name="name" label="Nazwa">
        {(field) => <TextInput {...field} placeholder="np. Pierogi Ruskie" />}
      </FormField>
      <FormField form={form} name="description" label="Opis">
        {(field) => <Textarea {...field} rows={2} placeholder="Opcjonalny opis produktu" />}
      </FormField>
      {product && organizationId ? (
        <POSProductImageUpload
          productId={product.id}
          organizationId={organizationId}
          currentImageUrl={imageUrl}
          onImageChange={setImageUrl}
        />
      ) : (
        <Hint>Zapisz produkt, aby dodać zdjęcie</Hint>
      )}
      <FormField form={form} name="video_url" label="Film produktowy">
        {(field) => <TextInput {...field} inputMode="url" placeholder="Link do filmu (YouTube, Vimeo lub MP4)" />}
      </FormField>
      <FormField form={form} name="category_id" label="Kategoria">
        {(field) => <CategoryField {...field} branchId={branchId} storedName={product?.category} />}
      </FormField>
      {stations.length > 0 && <StationField form={form} stations={stations} />}
      <TypeField form={form} hasVariants={variantCount > 0} />
      <PriceSection form={form} variantCount={variantCount} />
      <CarriedSections product={product} branchId={branchId} hasVariants={variantCount > 0} />
      <FormField form={form} name="is_active" help="Czy produkt ma być widoczny w POS">
        {(field) => <Switch {...field} label="Aktywny" />}
      </FormField>
      <DialogFooter>
        <DialogClose>
          <Button>Anuluj</Button>
        </DialogClose>
        <SubmitButton>{product ? 'Zapisz' : 'Dodaj'}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
