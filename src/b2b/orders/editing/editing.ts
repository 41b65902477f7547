import { createStore, useStore } from '@/core/store'
import { thousandths } from '../../shared/quantities'
import type { TradeLine } from '../records/useTradeOrder'

type Figures = Readonly<Record<string, number | null>>

/** What the seller has changed; lines that he left alone are not in it. Null is an empty field. */
interface Edits {
  quantities: Figures
  prices: Figures
  removed: ReadonlySet<string>
}

export const createEditing = (quantities: Edits['quantities'] = {}) =>
  createStore<Edits>({ quantities, prices: {}, removed: new Set() })
export type Editing = ReturnType<typeof createEditing>

const figureIn = (figures: Figures, { id }: TradeLine, known: number): number | null => {
  const typed = figures[id]
  return typed === undefined ? known : typed
}
export const quantityIn = ({ quantities }: Edits, line: TradeLine) => figureIn(quantities, line, line.ordered_quantity)
export const priceIn = ({ prices }: Edits, line: TradeLine) => figureIn(prices, line, line.unit_price ?? 0)

/** What the backend is told: only what differs. */
export const changesIn = (edits: Edits, lines: readonly TradeLine[]) =>
  lines.flatMap((line) => {
    const quantity = edits.removed.has(line.id) ? 0 : (quantityIn(edits, line) ?? 0)
    const price = priceIn(edits, line) ?? 0
    const isOther = thousandths(quantity) !== thousandths(line.ordered_quantity)
    const isRepriced = quantity > 0 && price !== (line.unit_price ?? 0)
    if (!isOther && !isRepriced) return []
    return [{ item_id: line.id, quantity: isOther ? quantity : null, unit_price: isRepriced ? price : null }]
  })

export const useEdits = <Part>(editing: Editing, select: (edits: Edits) => Part): Part => useStore(editing, select)
