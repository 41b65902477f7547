/*
 * Shows a stepper for each option and reports all counts together as a new map. The price beside
 * an option is that of the whole chain with it at the end, not just its surcharge.
 */
import { formatMoney, Stepper } from '@/core/ui'
import { calculateVariantPrice } from '@/pos/catalog'
import type { SaleVariant } from '../menu'

/** Several options of one level at once, each with its own number. */
export function MultiSelectStep({
  options,
  chain,
  counts,
  onChange,
}: {
  options: readonly SaleVariant[]
  chain: readonly SaleVariant[]
  counts: ReadonlyMap<string, number>
  onChange: (counts: ReadonlyMap<string, number>) => void
}) {
  const count = (id: string, quantity: number) => {
    const next = new Map(counts).set(id, quantity)
    // An option counted down to zero has to leave the map, because a card is pressed whenever its
    // id is there, whatever the number.
    if (!quantity) next.delete(id)
    onChange(next)
  }
  return (
    <div className="k-options k-options--counted">
      {options.map((option) => (
        <div key={option.id} className="k-option" data-pressed={counts.has(option.id) ? '' : undefined}>
          <b>{option.name}</b>
          <span>{formatMoney(calculateVariantPrice([...chain, option]).totalPrice)}</span>
          <Stepper
            of={option.name}
            value={counts.get(option.id) ?? 0}
            onValueChange={(quantity) => count(option.id, quantity)}
          />
        </div>
      ))}
    </div>
  )
}
