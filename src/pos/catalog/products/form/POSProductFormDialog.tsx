import { Fragment, memo, useState } from 'react'
import { useOrganization } from '@/core/organisation'
import {
  Badge,
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  More,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { useCategories } from '../../records/categories'
import type { Product } from '../../records/records'
import { CategoryField } from './CategoryField'
import { carriedBy, DescriptionFields, StationField, TypeFields } from './furtherFields'
import { PriceSection } from './PriceSection'
import { POS_PRODUCT_FORM_SCHEMA, productFormEntries, type ProductFormValues, productRecord } from './productForm'
import { useKitchenStations, useSaveProduct, useVariantCount } from './useProductForm'

interface ProductFormProps {
  branchId: string
  /** the stored product that is edited; none for a new one */
  product?: Product | null
  /** where a new product stands at first */
  defaultCategoryId?: string | null
  onSuccess?: () => void
}

export const POSProductFormDialog = memo(function POSProductFormDialog({
  open,
  onOpenChange,
  ...form
}: ProductFormProps & { open: boolean; onOpenChange: (open: boolean) => void }) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{form.product ? 'Edytuj produkt POS' : 'Dodaj produkt POS'}</DialogTitle>
        </DialogHeader>
        <ProductForm key={form.product?.id ?? form.defaultCategoryId} {...form} onSaved={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
})

/** Name, category and price stand in sight; the rest opens when it is needed. */
function ProductForm({
  branchId,
  product = null,
  defaultCategoryId,
  onSuccess,
  onSaved,
}: ProductFormProps & { onSaved: () => void }) {
  const organizationId = useOrganization().currentOrganization?.id
  const { categories } = useCategories(branchId)
  const variantCount = useVariantCount(product?.id)
  const { isEnabled: hasKitchenStations, stations } = useKitchenStations(branchId)
  const [imageUrl, setImageUrl] = useState(product?.image_url ?? null)
  const saveProduct = useSaveProduct()
  const form = useForm(POS_PRODUCT_FORM_SCHEMA, { defaultValues: productFormEntries(product, defaultCategoryId) })

  const save = async (values: ProductFormValues) => {
    if (!organizationId || !branchId) return
    const record = productRecord(values, categories, hasKitchenStations)
    const place = product
      ? { id: product.id, updated_at: new Date().toISOString() }
      : { organization_id: organizationId, branch_id: branchId }
    if (!(await saveProduct({ ...record, ...place }))) return
    onSuccess?.()
    onSaved()
  }

  const further = [
    {
      title: 'Opis, zdjęcie i film',
      note: false,
      content: <DescriptionFields {...{ form, product, organizationId, imageUrl }} onImageChange={setImageUrl} />,
    },
    ...(stations.length
      ? [{ title: 'Kuchnia', note: false, content: <StationField form={form} stations={stations} /> }]
      : []),
    {
      title: 'Typ produktu i sposób wyceny',
      note: false,
      content: <TypeFields form={form} hasVariants={variantCount > 0} />,
    },
    ...carriedBy(product, branchId, variantCount > 0),
  ]
  const isActive = (
    <FormField form={form} name="is_active" help="Czy produkt ma być widoczny w POS">
      {(field) => <Switch {...field} label="Aktywny" />}
    </FormField>
  )

  return (
    <Form form={form} onSubmit={save}>
      <FormField form={form} name="name" label="Nazwa *">
        {(field) => <TextInput {...field} placeholder="np. Pierogi Ruskie" />}
      </FormField>
      <FormField form={form} name="category_id" label="Kategoria">
        {(field) => <CategoryField {...field} branchId={branchId} storedName={product?.category} />}
      </FormField>
      <section className="grid gap-2">
        <h3>Cena produktu</h3>
        <PriceSection form={form} variantCount={variantCount} />
      </section>
      {product ? (
        <>
          {isActive}
          <div>
            {further.map(({ title, note, content }) => (
              <More
                key={title}
                late
                title={
                  <span>
                    {title} {note && <Badge>{note}</Badge>}
                  </span>
                }
              >
                <div className="grid gap-4">{content}</div>
              </More>
            ))}
          </div>
        </>
      ) : (
        <More late title="Więcej ustawień">
          <div className="grid gap-4">
            {further.map(({ title, content }) => (
              <Fragment key={title}>
                <h3>{title}</h3>
                {content}
              </Fragment>
            ))}
            {isActive}
          </div>
        </More>
      )}
      <DialogFooter>
        <DialogClose>
          <Button>Anuluj</Button>
        </DialogClose>
        <SubmitButton>{product ? 'Zapisz' : 'Dodaj'}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
