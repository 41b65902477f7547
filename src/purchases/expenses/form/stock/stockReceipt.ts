import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { fetchData } from '@/core/queries'
import { translate } from '@/core/texts'
import type { PickedLine } from '@/warehouse'
import type { ExpenseEntries } from '../expense'
import { type ExpenseLine, fromNet, newLine } from '../lines/expenseLine'

/** What of a line goes into which product's stock. */
export interface StockMapping {
  productId: string
  quantity: number | null
}
/** By the id of the line. */
export type StockMappings = Record<string, StockMapping | undefined>

/** Goods picked from the warehouse as lines of the expense, each tied to its product. */
export function linesOfGoods(goods: readonly PickedLine[]): { lines: ExpenseLine[]; mappings: StockMappings } {
  const pairs = goods.map(({ id, name, price, quantity, vat_rate }) => {
    const rate = vat_rate.startsWith('0') ? '0' : /^\d/.test(vat_rate) ? vat_rate : vat_rate === 'zw' ? 'zw' : 'np'
    const line = newLine({ description: name, vat_rate: rate, ...fromNet(round2(price * quantity), rate) })
    return [line, { productId: id, quantity }] as const
  })
  return {
    lines: pairs.map(([line]) => line),
    mappings: Object.fromEntries(pairs.map(([line, mapping]) => [line.id, mapping])),
  }
}

export const receivedLines = (items: readonly ExpenseLine[], mappings: StockMappings) =>
  items.flatMap((line) => {
    const mapping = mappings[line.id]
    return mapping?.quantity && (line.amount_net ?? 0) > 0 ? [{ line, ...mapping, quantity: mapping.quantity }] : []
  })

/** Books what came with the expense, all of it or nothing; sent again, it is the same delivery, as these lines say it. */
export async function receiveExpenseToStock(
  organizationId: string,
  expenseId: string,
  {
    expense_date,
    contractor_id,
    invoice_number,
  }: Pick<ExpenseEntries, 'expense_date' | 'contractor_id' | 'invoice_number'>,
  received: ReturnType<typeof receivedLines>,
  wasCounted = false,
): Promise<void> {
  await fetchData(
    backendClient.call('receive_stock', {
      p_organization_id: organizationId,
      p_batch_id: expenseId,
      p_lines: received.map(({ line, productId, quantity }) => ({
        id: line.id,
        product_id: productId,
        quantity,
        unit_price: line.amount_net! / quantity,
        price: line.amount_net,
        notes: line.description || null,
      })),
      p_movement_date: expense_date!,
      p_contractor_id: contractor_id,
      p_invoice_number: invoice_number,
      p_was_counted: wasCounted,
      p_reason: `${translate('expenses.warehouseReceiptFromExpense')}: ${invoice_number}`,
    }),
  )
}
