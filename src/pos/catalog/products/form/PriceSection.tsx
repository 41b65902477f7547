/*
 * Shows the price fields that fit the product's type, variants and pricing mode. `Price` watches
 * those form values and picks one of several layouts, and it creates the price linking once for
 * all of them. The VAT field is shared by the manual, fixed and weighed layouts, while net and
 * gross appear only in the fixed one.
 */
import { useWatch, type UseFormReturn } from 'react-hook-form'
import { FormField, MoneyInput, Select, Switch } from '@/core/ui'
import { useLinkedPrices } from '../../records/linkedPrices'
import { POS_VAT_RATE_OPTIONS } from '../../records/values'
import { receiptNoteOf } from '../../records/receiptNote'
import { FormPart, Hint } from './FormPart'
import type { ProductFormEntries, ProductFormValues } from './productForm'

/**
 * The first type is what the fields hold, where an amount may be null; the last is what a submit
 * receives after the schema has turned an empty amount into 0.
 */
export type ProductForm = UseFormReturn<ProductFormEntries, unknown, ProductFormValues>
type LinkedPrices = ReturnType<typeof useLinkedPrices>

/** Where the price stands: typed at each sale, in the variants, per kilogram, or here. */
export const PriceSection = ({ form, variantCount }: { form: ProductForm; variantCount: number }) => (
  <FormPart title="Cena produktu" note={variantCount > 0 && 'Produkt ma warianty - ceny z wariantów'}>
    <Price form={form} variantCount={variantCount} />
  </FormPart>
)

function Price({ form, variantCount }: { form: ProductForm; variantCount: number }) {
  // Watching these three makes the layout change as soon as one of them is changed in the form.
  const [type, priceFromVariant, mode] = useWatch({
    control: form.control,
    name: ['product_type', 'priceFromVariant', 'pricing_mode'],
  })
  // Called before the first return because hooks must run in the same order at each render. The
  // result is handed down so that net, gross and rate work on one shared linking.
  const prices = useLinkedPrices(form)
  // Comes before the variant check, so a manually priced product shows this text and its VAT rate
  // even when it has variants.
  if (type === 'manual_price')
    return (
      <>
        <Hint>
          <strong>Kwota ręczna</strong>
          <br />
          Cena będzie wpisywana ręcznie przy każdym dodaniu produktu do koszyka. Wymagane jest podanie stawki VAT.
        </Hint>
        <VatField form={form} prices={prices} />
      </>
    )
  // With variants no price field is rendered here, only the explanation.
  if (variantCount > 0)
    return (
      <Hint>
        Ten produkt posiada {variantCount} wariant(ów). Ceny są ustalane na poziomie wariantów. Poniższe pola są
        nieaktywne.
      </Hint>
    )
  // Turning on the variant price hides the mode and the amounts. `productRecord` then writes null
  // for the amounts and `fixed` as the mode, whatever had been entered.
  return (
    <>
      <FormField form={form} name="priceFromVariant" help="Cena finalna będzie pobierana z wariantu produktu">
        {(field) => <Switch {...field} label="Cena z wariantu" />}
      </FormField>
      {!priceFromVariant && (
        <>
          <FormField form={form} name="pricing_mode" label="Tryb wyceny">
            {(field) => <Select {...field} options={[...pricingModes]} />}
          </FormField>
          {mode === 'weight_based' ? (
            <WeightPrice form={form} prices={prices} />
          ) : (
            <FixedPrice form={form} prices={prices} />
          )}
        </>
      )}
    </>
  )
}

/**
 * `as const` keeps the two values as literals instead of plain strings; the select gets a copy
 * because the constant is readonly.
 */
const pricingModes = [
  { value: 'fixed', label: 'Cena stała' },
  { value: 'weight_based', label: 'Cena w oparciu o wagę (za kg)' },
] as const

/**
 * The rate is watched here so that the help text under the field follows the choice.
 */
function VatField({ form, prices }: { form: ProductForm; prices: LinkedPrices }) {
  const rate = useWatch({ control: form.control, name: 'vat_rate' })
  return (
    <FormField form={form} name="vat_rate" label="VAT %" help={receiptNoteOf(rate)}>
      {(field) => <Select {...prices.rate(field)} options={POS_VAT_RATE_OPTIONS} />}
    </FormField>
  )
}

/**
 * All three fields go through `prices`: at 23%, a net of 10.00 brings a gross of 12.30, and a
 * change of rate recalculates the amount that was not typed last.
 */
const FixedPrice = ({ form, prices }: { form: ProductForm; prices: LinkedPrices }) => (
  <div className="grid grid-cols-3 gap-3">
    <FormField form={form} name="sell_price_net" label="Netto">
      {(field) => <MoneyInput {...prices.net(field)} unit={null} />}
    </FormField>
    <VatField form={form} prices={prices} />
    <FormField form={form} name="sell_price_gross" label="Brutto">
      {(field) => <MoneyInput {...prices.gross(field)} unit={null} />}
    </FormField>
  </div>
)

/**
 * The price per kilogram is a gross amount with no net field beside it, so it is bound directly
 * and not through the net and gross linking.
 */
const WeightPrice = ({ form, prices }: { form: ProductForm; prices: LinkedPrices }) => (
  <>
    <div className="grid grid-cols-3 gap-3">
      <FormField form={form} name="price_per_kg" label="Cena za kg (brutto)" className="col-span-2">
        {(field) => <MoneyInput {...field} unit="zł/kg" />}
      </FormField>
      <VatField form={form} prices={prices} />
    </div>
    <Hint>
      <strong>Wycena wagowa</strong>
      <br />
      Przy dodawaniu do koszyka system zapyta o wagę produktu i obliczy cenę automatycznie.
    </Hint>
  </>
)
