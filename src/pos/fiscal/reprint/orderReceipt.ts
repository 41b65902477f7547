import { round2, toGrosze } from '@/core/money'
import { depositFooter, toFiscalPaymentMethod } from '../payment'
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

interface OrderItem {
  product_name: string
  variant_name: string | null
  quantity: number
  unit_price: number
  /** with add-ons and packaging */
  total_price: number
  vat_rate: number | null
  exclude_from_fiscal: boolean
  addons: readonly OrderAddon[]
  deposits: readonly { deposit_name: string; quantity: number; unit_amount: number; total_amount: number }[]
}

/** A stored order with what its receipt shows. */
export interface ReprintOrder {
  id: string
  order_number: number
  /** after the discount, without deposits */
  total_amount: number
  discount_amount: number | null
  payment_method: string
  customer_nip: string | null
  items: readonly OrderItem[]
}

const nameOf = ({ product_name, variant_name }: OrderItem) => `${product_name} ${variant_name ?? ''}`.trim()
const chargedAddons = ({ addons }: OrderItem) => addons.filter(({ total_price }) => total_price > 0)

function positionsOf(item: OrderItem): ReceiptPosition[] {
  const { quantity } = item
  const vatRate = item.vat_rate!
  const addons = chargedAddons(item).map((addon) =>
    addonPosition({ ...addon, name: addon.addon_name }, quantity, vatRate),
  )
  const own = addons.reduce((rest, addon) => rest - grossOf(addon), toGrosze(item.total_price))
  return [...(own > 0 ? withSum({ name: nameOf(item), vatRate, quantity }, own) : []), ...addons]
}

/** The lines of a stored order as they stood on its receipt, and what the guest paid for them in grosze. */
function contentOfOrder({ items, total_amount, discount_amount }: ReprintOrder): ReceiptContent & { paid: number } {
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
  if (errors.length > 0) return { items: [], total: 0, paid: 0, errors }
  // deposits that are sold as lines stand on no receipt, and no discount lowers them
  const others = items.reduce((sum, item) => sum + (item.exclude_from_fiscal ? item.total_price : 0), 0)
  const paid = toGrosze(round2(total_amount - others))
  const positions = sold.flatMap(positionsOf)
  const subtotal = positions.reduce((sum, position) => sum + grossOf(position), 0)
  const isReduced = (discount_amount ?? 0) > 0 && paid > 0 && paid < subtotal
  return { ...contentOf(isReduced ? spreadReceiptDiscount(positions, subtotal - paid) : positions), paid }
}

type OrderReceipt = { receipt: ReceiptPrintOptions; errors?: never } | { receipt: null; errors: string[] }

/** A copy of an order's receipt; without one, why there can be none, if there is a reason but having sold nothing. */
export function receiptOfOrder(order: ReprintOrder): OrderReceipt {
  const { items, total, paid, errors } = contentOfOrder(order)
  if (paid <= 0 || total <= 0) return { receipt: null, errors }
  const { payment_method: method, customer_nip: customerNip, order_number } = order
  const footerLines = depositFooter(
    order.items.flatMap(({ deposits }) => deposits),
    order.total_amount,
  )
  return {
    receipt: {
      items,
      payments: [{ method: toFiscalPaymentMethod(method), amount: method === 'cash' ? Math.max(paid, total) : total }],
      cashier: 'Ponowny wydruk',
      headerLines: [`KOPIA - Zamówienie #${order_number}`],
      ...(customerNip && { customerNip }),
      ...(footerLines.length > 0 && { footerLines }),
    },
  }
}
