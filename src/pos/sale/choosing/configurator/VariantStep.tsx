/*
 * Shows the options of one level as cards, marks the chosen one by its id and hands a tapped
 * option to the caller, keeping no state of its own.
 */
import { translate } from '@/core/texts'
import { Badge, formatMoney } from '@/core/ui'
import { formatVariantPriceLabel } from '@/pos/catalog'
import { isWeighed, type SaleVariant } from '../menu'
import { OptionCard } from '../OptionCard'
import type { Step } from './configuration'

function priceOf(option: SaleVariant, level: number): string {
  // Being weighed is checked first, since such an option may have no gross price and would
  // otherwise show the arrow.
  if (isWeighed(option)) return `${formatMoney(option.price_per_kg ?? 0)}/kg`
  // its price comes from a level below
  if (option.sell_price_gross === null) return '→'
  // Level 0 shows a plain amount; deeper down, a price without a type is labelled as additive.
  return level
    ? formatVariantPriceLabel(option.sell_price_gross, option.price_type ?? 'additive')
    : formatMoney(option.sell_price_gross)
}

/** One of the options of a level. */
export const VariantStep = ({
  step: { options, level },
  chosen,
  onChoose,
}: {
  step: Extract<Step, { level: number }>
  chosen: SaleVariant | undefined
  onChoose: (option: SaleVariant) => void
}) => (
  <div className="k-options">
    {options.map((option) => (
      <OptionCard
        key={option.id}
        name={option.name}
        isChosen={option.id === chosen?.id}
        onChoose={() => onChoose(option)}
      >
        <span>
          {isWeighed(option) && <Badge>{translate('till.byWeight')}</Badge>} {priceOf(option, level)}
        </span>
      </OptionCard>
    ))}
  </div>
)
