/*
 * Reads the orders behind the receipts tab, either one page of a branch's list with the overall
 * count, or a single order with its items and their add-ons. The list takes whole days, turns them
 * into moments and filters in the database, so paging and counting see the same rows. Both result
 * types are derived from the functions, and a column added to a select reaches them by itself.
 */
import { backendClient } from '@/core/client/backendClient'
import { momentsOf } from '@/core/dates'
import { fetchData } from '@/core/queries'

export const PAGE_SIZE = 20

export interface ReceiptsWanted {
  branchId: string
  dateFrom: string
  dateTo: string
  cashierId: string | null
  /** counts from 0 */
  page: number
}

/** Orders that brought money and have no printed receipt, and voided ones; newest first. */
export async function readReceipts({ branchId, dateFrom, dateTo, cashierId, page }: ReceiptsWanted) {
  const { start, end } = momentsOf(dateFrom, dateTo)
  // Within the or, one condition is enough, so a voided order stays in even when it has a receipt
  // number. The total above 0 is asked of voided orders as well.
  const found = backendClient
    .from('pos_orders')
    .select([
      'id',
      'order_number',
      'created_at',
      'total_amount',
      'deposit_total',
      'payment_method',
      'receipt_number',
      'is_voided',
      'void_reason',
      { 'cashier:created_by': ['full_name'] },
    ])
    .eq('branch_id', branchId)
    .gte('created_at', start)
    .lte('created_at', end)
    .gt('total_amount', 0)
    .or((order) => order.is('receipt_number', null).eq('is_voided', true))
  // The id settles the order of equal times; without it a row could turn up on two pages or on
  // none. Both ends of the range are included, so page 1 asks for rows 20 to 39.
  const { data, count, error } = await (cashierId ? found.eq('created_by', cashierId) : found)
    .order('created_at', 'desc')
    .order('id')
    .range(page * PAGE_SIZE, (page + 1) * PAGE_SIZE - 1)
    .count()
  if (error) throw error
  return { receipts: data, total: count }
}

export type Receipt = Awaited<ReturnType<typeof readReceipts>>['receipts'][number]

/**
 * Looks an order up by id alone: the list's conditions on total, receipt and voiding do not apply
 * here. Sorting the items by id keeps their sequence the same from one reading to the next.
 */
export const readReceipt = (id: string) =>
  fetchData(
    backendClient
      .from('pos_orders')
      .select([
        'id',
        'created_at',
        'total_amount',
        'deposit_total',
        'payment_method',
        'receipt_number',
        'is_voided',
        'void_reason',
        'discount_amount',
        'discount_name',
        'source',
        'external_display_id',
        'notes',
        {
          'cashier:created_by': ['full_name'],
          pos_order_items: [
            'id',
            'product_name',
            'variant_name',
            'quantity',
            'unit_price',
            'total_price',
            'vat_rate',
            { pos_order_item_addons: ['id', 'addon_name', 'quantity', 'total_price'] },
          ],
        },
      ])
      .eq('id', id)
      .nested('pos_order_items', (item) => item.order('id'))
      .single(),
  )

export type ReceiptDetails = Awaited<ReturnType<typeof readReceipt>>
