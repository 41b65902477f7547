import { createStore, useStore } from '@/core/store'
import { suggestProductMatch } from '@/organisation'
import type { StockProduct } from '@/warehouse'
import { thousandths } from '../../shared/quantities'
import type { TradeLine } from '../records/useTradeOrder'

/** What the buyer has entered himself; what he left alone follows the order. */
interface Entries {
  /** by line; null is an empty field */
  quantities: Readonly<Record<string, number | null>>
  /** by the seller's product, or by a line that has none; null is "none of ours" */
  products: Readonly<Record<string, string | null>>
}

/** What is chosen once holds for all lines of the product. */
export const sourceOf = ({ id, seller_product_id }: TradeLine): string => seller_product_id ?? id

export const createReceipt = () => createStore<Entries>({ quantities: {}, products: {} })
export type Receipt = ReturnType<typeof createReceipt>

export const expectedOf = ({ shipped_quantity, ordered_quantity }: TradeLine): number =>
  shipped_quantity ?? ordered_quantity

export const quantityIn = ({ quantities }: Entries, line: TradeLine): number | null => {
  const entered = quantities[line.id]
  return entered === undefined ? expectedOf(line) : entered
}

/** The buyer's product that a line most likely is: as it was last time, else one of the same unit by its name. */
export function suggestFor(
  line: TradeLine,
  products: readonly StockProduct[],
  known: ReadonlyMap<string, string>,
): { id: string; isSure: boolean } | null {
  const kept = products.find(({ id }) => id === known.get(sourceOf(line)))
  if (kept) return { id: kept.id, isSure: true }
  const alike = suggestProductMatch(
    line.product_name,
    products.filter(({ unit }) => unit === line.unit),
  )
  return alike ? { id: alike.id, isSure: false } : null
}

export type Suggestions = ReadonlyMap<string, { id: string; isSure: boolean } | null>

/** The buyer's product for a line, as chosen or else as suggested. */
export function productIn({ products }: Entries, line: TradeLine, suggestions: Suggestions): string | null {
  const source = sourceOf(line)
  const chosen = products[source]
  return chosen === undefined ? (suggestions.get(source)?.id ?? null) : chosen
}

export function summaryOf(entries: Entries, lines: readonly TradeLine[], suggestions: Suggestions) {
  const entered = lines.map((line) => ({ line, quantity: quantityIn(entries, line) }))
  return {
    empty: entered.filter(({ quantity }) => quantity === null).map(({ line }) => line.product_name),
    different: entered.filter(
      ({ line, quantity }) => quantity !== null && thousandths(quantity) !== thousandths(expectedOf(line)),
    ).length,
    /** of these nothing enters the stock */
    unmapped: [
      ...new Map(
        lines.filter((line) => !productIn(entries, line, suggestions)).map((line) => [sourceOf(line), line]),
      ).values(),
    ],
  }
}

/** What the backend is told of it. */
export function receiptOf(entries: Entries, lines: readonly TradeLine[], suggestions: Suggestions) {
  const mapped = new Map(
    lines.flatMap((line) => {
      const target = productIn(entries, line, suggestions)
      return line.seller_product_id && target ? [[line.seller_product_id, target] as const] : []
    }),
  )
  return {
    p_items: lines.map((line) => ({
      item_id: line.id,
      received_quantity: quantityIn(entries, line) ?? 0,
      buyer_product_id: productIn(entries, line, suggestions),
      shipped_quantity: line.shipped_quantity,
    })),
    p_mappings: [...mapped].map(([source_product_id, target_product_id]) => ({ source_product_id, target_product_id })),
  }
}

export const useEntry = <Part>(receipt: Receipt, select: (entries: Entries) => Part): Part => useStore(receipt, select)
