/*
 * Draws one unknown dish with the controls to settle it, either by a VAT rate or by a product and
 * perhaps its variant. It holds no state: the full choice comes in from the dialog, and each
 * control reports only the fields it changes. The product part is rendered in `map` mode only, so
 * variants are not asked for while a dish goes by its rate.
 */
import { useLanguage } from '@/core/texts'
import { Badge, Checkbox, Field, formatMoney, formatNumber, SearchSelect, Strip } from '@/core/ui'
import { POS_VAT_RATE_OPTIONS } from '@/pos/catalog'
import type { MenuProduct, UnmappedLine } from '../bill/billLine'
import { isNamesake, type MappingChoice } from './choice'
import { useVariants } from './useMenu'

const SHOWN_AT_ONCE = 50

/**
 * The controls work with strings, so rates are turned into text here and back with Number when one
 * is picked.
 */
const rates = POS_VAT_RATE_OPTIONS.map(({ value, label }) => ({ value: String(value), label }))

/**
 * A product without a rate is labelled as if it had 23. A rate that is not among the options is
 * shown as the bare number with a percent sign.
 */
const rateLabel = (rate: number | null) => rates.find(({ value }) => value === String(rate ?? 23))?.label ?? `${rate}%`

interface Props {
  line: UnmappedLine
  choice: MappingChoice
  /**
   * Gets only the changed fields, and the parent has to merge them into the rest. That is why a
   * product picked earlier is still there after switching to the VAT rate and back.
   */
  onChange: (change: Partial<MappingChoice>) => void
  /** undefined while they are read */
  products: MenuProduct[] | undefined
  /**
   * False when the platform's item or the account has no id; the checkbox is then not offered, as
   * a later order could not be matched.
   */
  canBeKept: boolean
}

function ProductChoice({ line, choice, onChange, products, canBeKept }: Props) {
  const { t } = useLanguage()
  const { product, variant, saveMapping } = choice
  // Without a product, or until its variants are read, the list is empty and the variant strip
  // stays away.
  const { data: variants = [] } = useVariants(product?.id)
  // Puts products with the dish's own name first: if `one` is a namesake and `other` is not, the
  // result is 0 - 1 = -1. The sort is stable, so the others keep their order, and toSorted makes a
  // copy, which leaves the array from the query untouched.
  const likeliest = (products ?? []).toSorted(
    (one, other) => Number(isNamesake(other, line)) - Number(isNamesake(one, line)),
  )
  // Picking a product also clears the variant, since one of the former product would otherwise
  // stay in the choice and be rung up with the new one. A variant is optional; one without a price
  // is shown with a question mark.
  return (
    <>
      <SearchSelect
        aria-label={t('deliveryMapping.product')}
        placeholder={products ? t('deliveryMapping.search') : t('deliveryMapping.loading')}
        searchPlaceholder={t('deliveryMapping.search')}
        shownAtOnce={SHOWN_AT_ONCE}
        disabled={!products}
        options={likeliest.map(({ id, name, vat_rate }) => ({
          value: id,
          label: name,
          note: `VAT ${rateLabel(vat_rate)}`,
          chosenLabel: `${name} (VAT ${rateLabel(vat_rate)})`,
        }))}
        value={product?.id ?? null}
        onValueChange={(id) => onChange({ product: products?.find((one) => one.id === id) ?? null, variant: null })}
      />
      {variants.length > 0 && (
        <Field label={t('deliveryMapping.variant')}>
          <Strip
            className="k-strip--wrap"
            options={variants.map(({ id, name, sell_price_gross: price }) => ({
              value: id,
              label: `${name} ${price === null ? '?' : formatMoney(price)}`,
            }))}
            value={variant?.id ?? null}
            onValueChange={(id) => onChange({ variant: variants.find((one) => one.id === id) ?? null })}
            onClear={() => onChange({ variant: null })}
          />
        </Field>
      )}
      {product && canBeKept && (
        <Checkbox
          label={t('deliveryMapping.keep')}
          value={saveMapping}
          onValueChange={(isKept) => onChange({ saveMapping: isKept })}
        />
      )}
    </>
  )
}

/** A dish that the till's menu does not know, and what it is to be rung up as. */
export function UnknownDish(props: Props) {
  const { t } = useLanguage()
  const { line, choice, onChange } = props
  // A quantity of 1 is left out, while 2 gives "2x Zupa". An empty variant name is dropped
  // together with its dash. A price of 0 still gets its badge; only null, no price told, has none.
  return (
    <li className="grid gap-3 border-t border-line py-4">
      <p className="flex items-start justify-between gap-4">
        <b>
          {line.quantity > 1 && `${formatNumber(line.quantity)}x `}
          {[line.name, line.variantName].filter(Boolean).join(' — ')}
        </b>
        {line.price !== null && <Badge>{formatMoney(line.price)}</Badge>}
      </p>
      <Strip
        aria-label={t('deliveryMapping.how')}
        className="k-strip--wrap"
        options={[
          { value: 'vat', label: t('deliveryMapping.byRate') },
          { value: 'map', label: t('deliveryMapping.byProduct') },
        ]}
        value={choice.mode}
        onValueChange={(mode) => onChange({ mode })}
      />
      {choice.mode === 'map' ? (
        <ProductChoice {...props} />
      ) : (
        <Strip
          aria-label={t('deliveryMapping.rate')}
          className="k-strip--wrap"
          options={rates}
          value={String(choice.vatRate)}
          onValueChange={(rate) => onChange({ vatRate: Number(rate) })}
        />
      )}
    </li>
  )
}
