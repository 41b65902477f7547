/*
 * Turns the recorded changes of an order into what the tables and the log show. The kind and the
 * product are packed into field_name, so formerValues and removedLines both go through readChange
 * first. Values are kept as text, a figure and its unit, which writeValue formats for reading.
 */
import { formatMoney, formatNumber } from '@/core/ui'
import type { OrderChange } from '../records/useTradeOrder'

export type ChangeKind = 'quantity' | 'unitPrice' | 'deleted' | 'notes'

/** "quantity:Mąka: typ 500" → a quantity of "Mąka: typ 500" */
export function readChange({ field_name }: Pick<OrderChange, 'field_name'>): { kind: ChangeKind; product: string } {
  const end = field_name.indexOf(':')
  return end < 0
    ? { kind: field_name as ChangeKind, product: '' }
    : { kind: field_name.slice(0, end) as ChangeKind, product: field_name.slice(end + 1) }
}

/** "2.5 kg" → "2,5 kg", "8.2 zł" → "8,20 zł" */
export function writeValue(value: string | null): string | null {
  // Text that isn't a plain figure, a space and a unit, such as a note, comes back as it is, and
  // null stays null.
  const [, figure, unit] = value?.match(/^(\d+(?:\.\d+)?) (.*)$/) ?? []
  if (!figure) return value
  return unit === 'zł' ? formatMoney(Number(figure)) : `${formatNumber(Number(figure))} ${unit}`
}

export interface FormerValues {
  quantity?: string | null
  unitPrice?: string | null
}

/** What stood in each line before the seller's first change. */
export function formerValues(changes: readonly OrderChange[]): Map<string, FormerValues> {
  const former = new Map<string, FormerValues>()
  // Oldest first, so that the first value found for a line and kind is kept: after 5 → 3 and 3 → 4
  // the former quantity is 5. The check is for the key, so an old value of null also counts as
  // found.
  for (const change of changes.toSorted((one, other) => one.created_at.localeCompare(other.created_at))) {
    const { kind } = readChange(change)
    if (!change.item_id || (kind !== 'quantity' && kind !== 'unitPrice')) continue
    const known = former.get(change.item_id) ?? {}
    if (!(kind in known)) former.set(change.item_id, { ...known, [kind]: change.old_value })
  }
  return former
}

/** Lines that the seller has removed, under the category in which they stood. */
export const removedLines = (changes: readonly OrderChange[]) =>
  changes.flatMap((change) => {
    const { kind, product } = readChange(change)
    return kind === 'deleted'
      ? [{ removed: change, id: change.id, product_name: product, category: change.change_note }]
      : []
  })
