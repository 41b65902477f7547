/*
 * Takes the received quantity of one line and names what is missing or extra. A field that was not
 * touched shows the shipped quantity, or the ordered one if none was recorded. What is typed goes
 * into the shared receipt under the line's id, where the foot's summary finds it.
 */
import { useLanguage } from '@/core/texts'
import { formatNumber, NumberInput } from '@/core/ui'
import { thousandths } from '../../shared/quantities'
import type { TradeLine } from '../records/useTradeOrder'
import { expectedOf, quantityIn, type Receipt, useEntry } from './receipt'

/** How much of a line has arrived. */
export function ReceivedField({ line, receipt }: { line: TradeLine; receipt: Receipt }) {
  const { t } = useLanguage()
  const quantity = useEntry(receipt, (entries) => quantityIn(entries, line))
  // Subtracts in thousandths so that binary fractions show no false difference. With 24 expected
  // and 22.5 entered it is (22500 - 24000) / 1000 = -1.5, shown as 1.5 missing. An empty field
  // counts as no difference and is marked invalid instead.
  const difference = quantity === null ? 0 : (thousandths(quantity) - thousandths(expectedOf(line))) / 1000
  return (
    <span className="k-take">
      <span>
        <NumberInput
          aria-label={`${t('b2b.colReceived')}: ${line.product_name}`}
          placeholder={t('b2b.colReceived')}
          aria-invalid={quantity === null || undefined}
          value={quantity}
          onValueChange={(typed) =>
            receipt.set(({ quantities }) => ({ quantities: { ...quantities, [line.id]: typed } }))
          }
          onFocus={(event) => event.target.select()}
        />
        <span>{line.unit}</span>
      </span>
      {difference !== 0 && (
        <small data-diff={difference < 0 ? 'less' : 'more'}>
          {t(difference < 0 ? 'b2b.missingQuantity' : 'b2b.extraQuantity', {
            quantity: `${formatNumber(Math.abs(difference))} ${line.unit}`,
          })}
        </small>
      )}
    </span>
  )
}
