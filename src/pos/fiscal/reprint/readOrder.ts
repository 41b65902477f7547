/*
 * Loads one stored order with its items, add-ons and deposits, cut down to the lines that one owed
 * receipt covers. Amount and payments pass through from that receipt and are not summed from the
 * rows. A second query runs only when a kept line has no VAT rate of its own.
 */
import { backendClient } from '@/core/client/backendClient'
import type { ReprintOrder } from './orderReceipt'
import type { OwedReceipt } from './takenReceipt'

const read = (orderId: string) =>
  backendClient
    .from('pos_orders')
    .select([
      'order_number',
      'contractor_nip',
      'customer_nip',
      {
        pos_order_items: [
          'id',
          'product_name',
          'variant_name',
          'variant_id',
          'quantity',
          'unit_price',
          'total_price',
          'vat_rate',
          'exclude_from_fiscal',
          'is_fee',
          {
            pos_order_item_addons: ['addon_name', 'quantity', 'unit_price', 'total_price', 'vat_rate'],
            pos_order_item_deposits: ['deposit_name', 'quantity', 'unit_amount', 'total_amount'],
          },
        ],
      },
    ])
    .eq('id', orderId)
    .nested('pos_order_items', (item) => item.order('id'))
    .maybeSingle()

/** What stands on an order's missing receipt; null when it cannot be read. */
export async function readReprintOrder(
  orderId: string,
  { item_ids, amount, payments }: OwedReceipt,
): Promise<ReprintOrder | null> {
  const { data } = await read(orderId)
  if (!data) return null
  const { contractor_nip, customer_nip, order_number } = data
  // An order paid in parts owes several receipts, so lines paid by another payment are dropped
  // here.
  const items = data.pos_order_items.filter(({ id }) => item_ids.includes(id))
  // Only null counts as unrated: a stored rate of 0 is kept and not looked up. Lines without a
  // variant have nowhere to look and fall out through the empty array.
  const unrated = items.flatMap(({ vat_rate, variant_id }) => (vat_rate === null && variant_id) || [])
  const { data: variants } =
    unrated.length > 0
      ? await backendClient.from('pos_product_variants').select(['id', 'vat_rate']).in('id', unrated)
      : { data: null }
  // Without variants the map is empty, so such a line keeps null and reaches the VAT check in
  // receiptOfOrder that way.
  const rates = new Map(variants?.map(({ id, vat_rate }) => [id, vat_rate]))
  return {
    order_number,
    amount,
    payments,
    customer_nip: contractor_nip || customer_nip || null,
    items: items.map(({ pos_order_item_addons: addons, pos_order_item_deposits: deposits, variant_id, ...item }) => ({
      ...item,
      vat_rate: item.vat_rate ?? rates.get(variant_id ?? '') ?? null,
      addons,
      deposits,
    })),
  }
}
