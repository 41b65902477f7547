import { round2, toGrosze } from '@/core/money'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'
import { readPayloadDetails } from '../payload/details'
import { type BillLine, feeLine, NOT_SUBJECT } from './billLine'

type Sum = Pick<
  DeliveryOrder,
  'source' | 'channel' | 'raw_webhook_payload' | 'total_amount' | 'delivery_fee' | 'tip_amount'
>

interface SettledBill {
  lines: BillLine[]
  /** what the platform took off the price, in zloty */
  promotion: number
}

const sumOf = <Item>(items: readonly Item[], amountOf: (item: Item) => number) =>
  round2(items.reduce((sum, item) => sum + amountOf(item), 0))

/** The rate of most of the food: whatever is charged for bringing or wrapping it belongs to it. */
function mainRate(lines: readonly BillLine[]): number {
  const rates = [...new Set(lines.map(({ vat_rate }) => vat_rate))]
  const valueOf = (rate: number) => sumOf(lines, (line) => (line.vat_rate === rate ? line.total_price : 0))
  return rates.toSorted((one, other) => valueOf(other) - valueOf(one))[0]!
}

/** All ways to take some of these and leave the others, the earlier ones first. */
const choicesOf = <Item>(items: readonly Item[]): Item[][] =>
  items.reduce<Item[][]>((choices, item) => [...choices, ...choices.map((choice) => [...choice, item])], [[]])

/**
 * Makes the bill come to what the guest paid on the platform. Some fees are the restaurant's and some the platform's own,
 * which no order says: those stand on the bill that the order's total holds. What the dishes cost beyond it was a
 * promotion, whether the platform told of it or not.
 */
export function settleBill(lines: BillLine[], order: Sum): SettledBill {
  const details = readPayloadDetails(order)
  // its columns hold one fee of each kind, and the payload names them all
  const { delivery_fee = null, tip_amount = null }: Partial<Sum> = order.channel ? {} : order
  const told = sumOf(details.promotions, ({ value }) => value)
  const { total_amount: total } = order
  // without a total nobody knows which fees are in it
  if (total === null)
    return {
      lines,
      promotion: Math.min(
        told,
        sumOf(lines, ({ total_price }) => total_price),
      ),
    }
  if (total <= 0 && told === 0) return { lines, promotion: 0 }
  const rate = mainRate(lines)
  const fees = [
    feeLine('Dostawa', delivery_fee ?? details.deliveryFee ?? 0, rate),
    feeLine('Torba', details.bagFee ?? 0, rate),
    feeLine('Opłata za małe zamówienie', details.smallOrderFee ?? 0, rate),
    feeLine('Opłata serwisowa', details.otherFees ?? 0, rate),
    feeLine('Napiwek', tip_amount ?? details.tip ?? 0, NOT_SUBJECT),
  ].filter(({ total_price }) => total_price > 0)
  const ways = choicesOf(fees)
    .map((billed) => [...lines, ...billed])
    .map((billed) => ({ lines: billed, promotion: round2(sumOf(billed, ({ total_price }) => total_price) - total) }))
    .filter(({ promotion }) => promotion >= 0)
    .toSorted((one, other) => one.promotion - other.promotion)
  const asTold = ways.find(({ promotion }) => toGrosze(promotion) === toGrosze(told))
  return asTold ?? ways[0] ?? { lines: [...lines, ...fees], promotion: 0 }
}
