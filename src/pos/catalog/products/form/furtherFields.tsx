/*
 * Holds groups of product fields that take the form, or the stored product, from their caller. The
 * description, station and type groups bind to the form, while `carriedBy` returns sections as
 * plain data with a title, a note and content, leaving the layout to whoever renders them. Editors
 * that attach something to a product need its id and give way to a hint until it is saved.
 */
import type { ReactNode } from 'react'
import { useWatch } from 'react-hook-form'
import { FormField, Select, Textarea, TextInput } from '@/core/ui'
import type { Product, ProductType } from '../../records/records'
import { DepositLinksEditor } from '../links/DepositLinksEditor'
import { InventoryLinksEditor } from '../links/InventoryLinksEditor'
import { SupPackagingLinksEditor } from '../links/SupPackagingLinksEditor'
import { POSProductImageUpload } from '../picture/POSProductImageUpload'
import { ProductAllergensPicker } from '../ProductAllergensPicker'
import { PricingChoice, type ProductForm } from './PriceSection'

export const Hint = ({ children }: { children: ReactNode }) => <p className="text-sm text-soft">{children}</p>

/**
 * The texts belong to the form, but the picture does not: its address comes in as `imageUrl` and
 * changes go out through `onImageChange`, so the caller owns that state.
 */
export function DescriptionFields({
  form,
  product,
  organizationId,
  imageUrl,
  onImageChange,
}: {
  form: ProductForm
  /**
   * Null while the product is new. The upload needs both a product and an organisation, so the
   * hint also appears when only the organisation is missing.
   */
  product: Product | null
  organizationId: string | undefined
  imageUrl: string | null
  onImageChange: (url: string | null) => void
}) {
  return (
    <>
      <FormField form={form} name="description" label="Opis">
        {(field) => <Textarea {...field} rows={2} placeholder="Opcjonalny opis produktu" />}
      </FormField>
      {product && organizationId ? (
        <POSProductImageUpload
          productId={product.id}
          organizationId={organizationId}
          currentImageUrl={imageUrl}
          onImageChange={onImageChange}
        />
      ) : (
        <Hint>Zapisz produkt, aby dodać zdjęcie</Hint>
      )}
      <FormField form={form} name="video_url" label="Film produktowy">
        {(field) => <TextInput {...field} inputMode="url" placeholder="Link do filmu (YouTube, Vimeo lub MP4)" />}
      </FormField>
    </>
  )
}

/**
 * Puts an explicit "not assigned" entry with the value null before the stations, so an assignment
 * can be taken back. The station's colour is passed along for display.
 */
export const StationField = ({
  form,
  stations,
}: {
  form: ProductForm
  /**
   * Shown in the order given; nothing is sorted or filtered here.
   */
  stations: { id: string; name: string; color: string }[]
}) => (
  <FormField
    form={form}
    name="kitchen_station_id"
    label="Stanowisko kuchenne"
    help="Produkt pojawi się na wybranym stanowisku w widoku kuchni"
  >
    {(field) => (
      <Select
        {...field}
        placeholder="Wybierz stanowisko"
        options={[
          { value: null, label: '— Brak przypisania —' },
          ...stations.map(({ id, name, color }) => ({ value: id, label: name, colour: color })),
        ]}
      />
    )}
  </FormField>
)

/**
 * One entry per product type. The hint is optional: the standard type has none, and the other
 * three explain how they affect the price or the receipt.
 */
const productTypes: { value: ProductType; label: string; hint?: string }[] = [
  { value: 'normal', label: 'Standardowy produkt' },
  {
    value: 'manual_price',
    label: 'Kwota ręczna (cena przy dodawaniu)',
    hint: 'Cena będzie wpisywana ręcznie przy każdym dodaniu do koszyka',
  },
  {
    value: 'deposit',
    label: 'Kaucja (nie na paragonie)',
    hint: 'Kaucja jest doliczana do sumy, ale nie jest nabijana na paragon fiskalny',
  },
  {
    value: 'internal_use',
    label: 'Rozchód wewnętrzny',
    hint: 'Rozchód wewnętrzny — domyślna cena 0 zł, z możliwością zmiany przy dodawaniu',
  },
]

/**
 * Locks the type while the product has variants, and shows the hint of the type chosen at the
 * moment.
 */
export function TypeFields({ form, hasVariants }: { form: ProductForm; hasVariants: boolean }) {
  // Subscribes to the one value that decides what is shown, so a new choice renders this group
  // again.
  const type = useWatch({ control: form.control, name: 'product_type' })
  return (
    <>
      <FormField
        form={form}
        name="product_type"
        label="Typ produktu"
        disabled={hasVariants}
        help={productTypes.find(({ value }) => value === type)?.hint}
      >
        {(field) => <Select {...field} options={productTypes} />}
      </FormField>
      {!hasVariants && type !== 'manual_price' && <PricingChoice form={form} />}
    </>
  )
}

/** What hangs on the product itself while it has no variants. */
export function carriedBy(product: Product | null, branchId: string, hasVariants: boolean) {
  // Builds one section. Variants win over everything else, then a stored product gets its editor,
  // and an unsaved one gets the hint. `note` is false without variants, which stands for no badge
  // text. The editor is passed as a function so that it is not called with a missing product.
  const carried = (title: string, onVariants: string, unsaved: string, editor: (stored: Product) => ReactNode) => ({
    title,
    note: hasVariants && 'Ustawione w wariantach',
    content: hasVariants ? <Hint>{onVariants}</Hint> : product ? editor(product) : <Hint>{unsaved}</Hint>,
  })
  // The order here is the order of the sections. Allergens are written out by hand because they
  // ignore `hasVariants`: they belong to the product itself, so their note is false in either
  // case.
  return [
    carried(
      'Połączenie z magazynem',
      'Połączenia magazynowe są konfigurowane na poziomie wariantów produktu.',
      'Zapisz produkt, aby dodać powiązania z produktami magazynowymi.',
      ({ id }) => <InventoryLinksEditor type="product" targetId={id} branchId={branchId} />,
    ),
    carried(
      'Opłaty SUP',
      'Opakowania SUP są konfigurowane na poziomie wariantów produktu.',
      'Zapisz produkt, aby przypisać opakowania SUP.',
      ({ id, name }) => <SupPackagingLinksEditor type="product" targetId={id} targetName={name} />,
    ),
    carried(
      'Kaucje ustawowe',
      'Kaucje ustawowe są konfigurowane na poziomie wariantów produktu.',
      'Zapisz produkt, aby przypisać kaucje ustawowe.',
      ({ id, name }) => <DepositLinksEditor type="product" targetId={id} targetName={name} />,
    ),
    {
      title: 'Alergeny',
      note: false,
      content: product ? (
        <ProductAllergensPicker productId={product.id} />
      ) : (
        <Hint>Zapisz produkt, aby przypisać alergeny.</Hint>
      ),
    },
  ]
}
