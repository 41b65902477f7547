import { createStore, useStore } from '@/core/store'
import { thousandths } from '../../shared/quantities'
import type { TradeLine } from '../records/useTradeOrder'

type Figures = Readonly<Record<string, number | null>>

/** What the seller has changed; lines that he left alone are not in it. Null is an empty field. */
interface Edits {
  quantities: Figures
  prices: Figures
  removed: ReadonlySet<string>
  /** once the buyer has the goods: the quantities that still wait for his answer */
  proposed: Figures | null
}

export const createEditing = (proposed: Edits['proposed']) =>
  createStore<Edits>({ quantities: proposed ?? {}, prices: {}, removed: new Set(), proposed })
export type Editing = ReturnType<typeof createEditing>

const figureIn = (figures: Figures, { id }: TradeLine, known: number): number | null => {
  const typed = figures[id]
  return typed === undefined ? known : typed
}
export const quantityIn = ({ quantities }: Edits, line: TradeLine) => figureIn(quantities, line, line.ordered_quantity)
export const priceIn = ({ prices }: Edits, line: TradeLine) => figureIn(prices, line, line.unit_price ?? 0)

/** What a quantity is compared with: who agrees to what the buyer has counted, or insists on what he shipped, changes one. */
const knownOf = ({ proposed }: Edits, line: TradeLine): readonly (number | null)[] => {
  if (!proposed) return [line.ordered_quantity]
  return line.id in proposed ? [proposed[line.id]!] : [line.received_quantity, line.shipped_quantity]
}

/** Whether the seller has touched any of it, so that leaving would lose something. */
export const isTouched = (edits: Edits, lines: readonly TradeLine[]) =>
  changesIn(edits, lines).some(
    ({ item_id: id }) => id in edits.quantities || id in edits.prices || edits.removed.has(id),
  )

/** What the backend is told: only what differs. */
export const changesIn = (edits: Edits, lines: readonly TradeLine[]) =>
  lines.flatMap((line) => {
    const quantity = edits.removed.has(line.id) ? 0 : (quantityIn(edits, line) ?? 0)
    const price = priceIn(edits, line) ?? 0
    const isOther = knownOf(edits, line).some((known) => thousandths(quantity) !== thousandths(known ?? 0))
    const isRepriced = quantity > 0 && price !== (line.unit_price ?? 0)
    if (!isOther && !isRepriced) return []
    return [{ item_id: line.id, quantity: isOther ? quantity : null, unit_price: isRepriced ? price : null }]
  })

export const useEdits = <Part>(editing: Editing, select: (edits: Edits) => Part): Part => useStore(editing, select)
