import { round2 } from '@/core/money'
import { isSoldDeposit } from '@/pos/fiscal'

/** How the till's payment methods are called on an invoice. */
export const PAYMENT_METHOD_INVOICE_CODES: Readonly<Record<string, string | undefined>> = {
  cash: 'gotowka',
  card: 'karta',
  // KSeF's code of a mobile payment
  blik: '7',
  transfer: 'przelew',
  voucher: 'bon',
  mixed: 'gotowka',
}

/** A rate of the catalogue as invoices write it: "23", "zw", "np". */
export const toInvoiceVatCode = (rate: number): string => (rate === -1 ? 'zw' : rate === -2 ? 'np' : String(rate))

interface DepositItem {
  product_name: string | null
  deposit_total?: number | null | undefined
  total_price?: number
  variant_name?: string | null
  vat_rate?: number | null
  exclude_from_fiscal?: boolean
  is_fee?: boolean
}

/** What the line holds in deposits: its own, and all of it when a returnable cup was sold. */
const depositOf = (item: DepositItem) =>
  round2((item.deposit_total ?? 0) + (isSoldDeposit(item) ? (item.total_price ?? 0) : 0))

/** The statutory deposits of a stored order, each as a line of its own. */
export const buildDepositInvoiceLines = (order: { pos_order_items?: readonly DepositItem[] | null }) =>
  (order.pos_order_items ?? [])
    .map((item) => ({
      description: `Kaucja za opakowania zwrotne — ${item.product_name || 'produkt'}`,
      amount: depositOf(item),
    }))
    .filter(({ amount }) => amount > 0)
