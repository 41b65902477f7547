/*
 * Draws the options of one level as buttons with a price hint, and reports the tapped one; moving
 * on is left to the parent.
 */
import { Badge, formatMoney } from '@/core/ui'
import { formatVariantPriceLabel } from '@/pos/catalog'
import { isWeighed, type Step } from './configuration'
import type { SaleVariant } from './menu'

/**
 * Weight is tested first, so a weighed option shows its price per kilo at any level. An option
 * without a price that leads further shows an arrow, as 0 would look like its final price. At
 * level 0 the price stands alone; deeper down the label depends on price_type, and a missing one
 * counts as additive.
 */
function priceOf(option: SaleVariant, level: number, hasBelow: boolean): string {
  if (isWeighed(option)) return `${formatMoney(option.price_per_kg ?? 0)}/kg`
  if (!option.sell_price_gross && hasBelow) return '→'
  const price = option.sell_price_gross ?? 0
  return level ? formatVariantPriceLabel(price, option.price_type ?? 'additive') : formatMoney(price)
}

/** One of the options of a level. */
export function VariantStep({
  step: { options, level },
  chosen,
  hasBelow,
  onChoose,
}: {
  step: Extract<Step, { level: number }>
  chosen: SaleVariant | undefined
  hasBelow: (option: SaleVariant) => boolean
  onChoose: (option: SaleVariant) => void
}) {
  return (
    <div className="k-options">
      {options.map((option) => (
        <button
          key={option.id}
          type="button"
          className="k-option"
          data-pressed={option.id === chosen?.id ? '' : undefined}
          aria-pressed={option.id === chosen?.id}
          onClick={() => onChoose(option)}
        >
          <b>{option.name}</b>
          <span>
            {isWeighed(option) && <Badge>na wagę</Badge>} {priceOf(option, level, hasBelow(option))}
          </span>
        </button>
      ))}
    </div>
  )
}
