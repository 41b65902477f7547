/*
 * Supplies the selects for the kitchen station and the product type. Both bind straight to the
 * product form; the type field also watches its own value to show a matching explanation.
 */
import { useWatch } from 'react-hook-form'
import { FormField, Select } from '@/core/ui'
import type { ProductType } from '../../records/records'
import type { ProductForm } from './PriceSection'

/**
 * Null is a real choice here and means no station; the schema accepts it, and it is also what a
 * new product starts with.
 */
export const StationField = ({
  form,
  stations,
}: {
  form: ProductForm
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
 * The values have to stay within the schema's `product_type` list, or the form will not validate.
 * A type without a hint shows no help text.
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
 * The type is locked once the product has variants.
 */
export function TypeField({ form, hasVariants }: { form: ProductForm; hasVariants: boolean }) {
  // Watched so that the hint changes with the choice: `deposit` explains the receipt, while
  // `normal` finds no hint and shows none.
  const type = useWatch({ control: form.control, name: 'product_type' })
  return (
    <FormField
      form={form}
      name="product_type"
      label="Typ produktu"
      disabled={hasVariants}
      help={productTypes.find(({ value }) => value === type)?.hint}
    >
      {(field) => <Select {...field} options={productTypes} />}
    </FormField>
  )
}
