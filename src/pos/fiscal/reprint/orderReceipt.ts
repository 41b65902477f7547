import { soldName } from '@/core/soldNames'
import { toGrosze } from '@/core/money'
import { depositFooter, fiscalPayments, soldDeposits } from '../payment'
import {
  addonPosition,
  contentOf,
  grossOf,
  type ReceiptContent,
  type ReceiptPosition,
  spreadReceiptDiscount,
  withSum,
} from '../positions'
import type { ReceiptPrintOptions } from '../receipt'
import { validateReceiptVatRates } from '../vatLetters'

interface OrderAddon {
  addon_name: string
  quantity: number
  unit_price: number
  /** for one unit of its line */
  total_price: number
  vat_rate: number | null
}

export interface OrderItem {
  product_name: string
  variant_name: string | null
  quantity: number
  unit_price: number
  /** with add-ons and packaging */
  total_price: number
  vat_rate: number | null
  exclude_from_fiscal: boolean
  is_fee?: boolean
  addons: readonly OrderAddon[]
  deposits: readonly { deposit_name: string; quantity: number; unit_amount: number; total_amount: number }[]
}

/** What the receipt of one payment of a stored order shows. */
export interface ReprintOrder {
  order_number: number
  customer_nip: string | null
  /** those that were paid then */
  items: readonly OrderItem[]
  /** for those that stand on a receipt */
  amount: number
  /** deposits included */
  payments: readonly { method: string; amount: number }[]
}

/** Where nobody has stored one; a receipt is then refused. */
const USUAL_RATE = 23

const nameOf = ({ product_name, variant_name }: OrderItem) => soldName(product_name, variant_name)
const chargedAddons = ({ addons }: OrderItem) => addons.filter(({ total_price }) => total_price > 0)

function positionsOf(item: OrderItem): ReceiptPosition[] {
  const { quantity } = item
  const vatRate = item.vat_rate ?? USUAL_RATE
  const addons = chargedAddons(item).map((addon) =>
    addonPosition({ ...addon, name: addon.addon_name }, quantity, vatRate),
  )
  const own = addons.reduce((rest, addon) => rest - grossOf(addon), toGrosze(item.total_price))
  return [...(own > 0 ? withSum({ name: nameOf(item), vatRate, quantity, isFee: item.is_fee }, own) : []), ...addons]
}

/** The fiscal lines of stored items that came to `amount` zloty. What is given away altogether is no sale. */
export function orderPositions(items: readonly OrderItem[], amount: number): ReceiptPosition[] {
  const paid = toGrosze(amount)
  if (paid <= 0) return []
  const positions = items.filter((item) => !item.exclude_from_fiscal).flatMap(positionsOf)
  const subtotal = positions.reduce((sum, position) => sum + grossOf(position), 0)
  return paid < subtotal ? spreadReceiptDiscount(positions, subtotal - paid) : positions
}

function contentOfOrder({ items, amount }: ReprintOrder): ReceiptContent {
  const sold = items.filter((item) => !item.exclude_from_fiscal)
  const { errors } = validateReceiptVatRates(
    sold.flatMap((item) => [
      { name: nameOf(item), vatRate: item.vat_rate },
      ...chargedAddons(item).map((addon) => ({
        name: `+ ${addon.addon_name}`,
        vatRate: addon.vat_rate ?? item.vat_rate,
      })),
    ]),
  )
  if (errors.length > 0) return { items: [], total: 0, errors }
  return contentOf(orderPositions(items, amount))
}

type OrderReceipt = { receipt: ReceiptPrintOptions; errors?: never } | { receipt: null; errors: string[] }

/** The receipt as it should have come out at the sale; without one, why there can be none. */
export function receiptOfOrder(order: ReprintOrder, printsNumber: boolean): OrderReceipt {
  const { items, total, errors } = contentOfOrder(order)
  if (order.amount <= 0 || total <= 0) return { receipt: null, errors }
  const { customer_nip: customerNip, order_number, payments } = order
  const footerLines = depositFooter(
    [...order.items.flatMap(({ deposits }) => deposits), ...soldDeposits(order.items)],
    payments.reduce((sum, { amount }) => sum + amount, 0),
  )
  return {
    receipt: {
      items,
      payments: fiscalPayments(payments, total),
      cashier: 'Kasjer',
      ...(printsNumber && { systemNo: String(order_number) }),
      ...(customerNip && { customerNip }),
      ...(footerLines.length > 0 && { footerLines }),
    },
  }
}
