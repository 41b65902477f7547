/*
 * Turns a stored order of the till into the content of an invoice. `readOrderInvoice` fetches the
 * order with its items, add-ons and receipts, and hands the items to `orderLines`, which lets the
 * fiscal module spread the total over positions and converts each from grosze to zloty. Deposits
 * take a separate path and come back in `deposit_items`, not in `lines`.
 */
import { chosenVariant } from '@/core/soldNames'
import { backendClient } from '@/core/client/backendClient'
import { toPolishDay } from '@/core/dates'
import { round2 } from '@/core/money'
import { fetchData } from '@/core/queries'
import { grossOf, isVoucher, type OrderItem, orderPositions, WITHOUT_NUMBER } from '@/pos/fiscal'
import { amountsFromGross, computeInvoiceLine, type InvoiceLine } from '../invoiceLine'
import { buildDepositInvoiceLines, PAYMENT_METHOD_INVOICE_CODES, toInvoiceVatCode } from './invoiceCodes'

interface SoldItem extends OrderItem {
  variant_path_names: string | null
}

/** An add-on that costs something has a line of its own. */
function nameOf({ product_name, variant_path_names, variant_name, addons }: SoldItem): string {
  const variant = chosenVariant(variant_path_names || variant_name)
  const free = addons.filter(({ total_price }) => total_price === 0).map(({ addon_name }) => addon_name)
  return `${product_name}${variant ? ` > ${variant}` : ''}${free.length ? ` (+ ${free.join(', ')})` : ''}`
}

/** An order that comes to `total` zloty, line by line as on its receipt. */
export function orderLines(items: readonly SoldItem[], total: number): InvoiceLine[] {
  // The variant is now part of the name, so its own field is cleared lest it be named twice.
  const named = items.map((item) => ({ ...item, product_name: nameOf(item), variant_name: null }))
  // What stays off the receipt is not discounted: with a pizza of 30, a voucher of 100 and a total
  // of 127, the pizza has to come to 27.
  const others = items.reduce((sum, item) => sum + (item.exclude_from_fiscal ? item.total_price : 0), 0)
  // no fiscal receipt shows a voucher, the invoice does
  const vouchers = named.filter(isVoucher).map((item) => ({ ...item, exclude_from_fiscal: false }))
  // Each voucher is laid out against its own price, apart from the rest, so the order's discount
  // does not reach it.
  const positions = [
    ...orderPositions(named, round2(total - others)),
    ...vouchers.flatMap((item) => orderPositions([item], item.total_price)),
  ]
  return positions.map((position) => {
    const { name, quantity, vatRate, price } = position
    const vat_rate = toInvoiceVatCode(vatRate)
    const price_gross = price / 100
    // With `gross` as the input mode the `price_net` of 0 is ignored. Just the unit net is taken
    // from here; the amounts below come from the gross of the whole position, so 100 pieces at
    // 1.00 give 81.30 net and not 100 × 0.81.
    const { price_net } = computeInvoiceLine({
      quantity,
      vat_rate,
      price_gross,
      price_net: 0,
      input_mode: 'gross',
      discount_percent: 0,
    })
    return {
      name,
      quantity,
      unit: 'szt.',
      price_net,
      price_gross,
      vat_rate,
      ...amountsFromGross(grossOf(position) / 100, vat_rate),
    }
  })
}

/**
 * These two markers stand where a receipt has no number to quote. They still count as printed, so
 * `fp` can be true while `ksef_notes` is null.
 */
const isNumber = (receipt: string): boolean => receipt !== WITHOUT_NUMBER && receipt !== 'MANUAL-OK'

/** What the invoice of a stored order says: the till issues it so, and the form begins with it. */
export async function readOrderInvoice(orderId: string) {
  const order = await fetchData(
    backendClient
      .from('pos_orders')
      .select([
        'branch_id',
        'contractor_id',
        'created_at',
        'payment_method',
        'total_amount',
        'receipt_number',
        'contractor_nip',
        'customer_nip',
        {
          pos_order_items: [
            'product_name',
            'variant_name',
            'variant_path_names',
            'quantity',
            'unit_price',
            'total_price',
            'deposit_total',
            'vat_rate',
            'exclude_from_fiscal',
            'is_fee',
            { pos_order_item_addons: ['addon_name', 'quantity', 'unit_price', 'total_price', 'vat_rate'] },
          ],
          pos_order_receipts: ['receipt_number'],
        },
      ])
      .eq('id', orderId)
      .nested('pos_order_items', (item) => item.order('id'))
      .single(),
  )
  // Receipt numbers come from the order and from its receipts; nulls fall out and a number found
  // in both is kept once.
  const { pos_order_items: items, pos_order_receipts: receipts } = order
  // a bill that was paid in parts has a receipt for each
  const printed = [...new Set([order, ...receipts].flatMap(({ receipt_number }) => receipt_number ?? []))]
  const numbers = printed.filter(isNumber)
  return {
    branch_id: order.branch_id,
    contractor_id: order.contractor_id,
    sale_date: toPolishDay(order.created_at),
    payment_method: PAYMENT_METHOD_INVOICE_CODES[order.payment_method || 'cash'] ?? 'gotowka',
    deposit_items: buildDepositInvoiceLines(order),
    /** goes with a receipt that was printed already */
    fp: printed.length > 0,
    receipt_nip: order.contractor_nip || order.customer_nip,
    /** perhaps by several guests */
    is_paid_in_parts: receipts.length > 1,
    ksef_notes: numbers.length ? [{ key: 'NumerParagonu', value: numbers.join(', ') }] : null,
    lines: orderLines(
      items.map(({ pos_order_item_addons: addons, ...item }) => ({ ...item, addons, deposits: [] })),
      order.total_amount,
    ),
  }
}
export type OrderInvoice = Awaited<ReturnType<typeof readOrderInvoice>>
