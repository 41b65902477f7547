import { NOT_SUBJECT, round2, toGrosze } from '@/core/money'
import type { DeliveryOrder } from '../orders/readDeliveryOrders'
import { readPayloadDetails } from '../payload/details'
import { type BillLine, feeLine, withDeposit } from './billLine'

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

const costOf = ({ total_price, deposit_total = 0 }: BillLine) => total_price + deposit_total

/** The lines with the deposits that the platform names, else with those that the till's menu links to the dishes. */
function depositsOn(lines: BillLine[], told: number, linked: DepositsOf): BillLine[] | null {
  const own = lines.map((line) => {
    const { items, total } = line.is_set ? { items: [], total: 0 } : linked(line)
    return total > 0 ? { ...line, deposit_items: items, deposit_total: total } : line
  })
  const sum = sumOf(own, ({ deposit_total = 0 }) => deposit_total)
  if (told > 0 && sum !== told) return lines.map((line, index) => (index === 0 ? withDeposit(line, told) : line))
  return sum > 0 ? own : null
}

type DepositsOf = (line: BillLine) => { items: NonNullable<BillLine['deposit_items']>; total: number }

/**
 * Makes the bill come to what the guest paid on the platform. Some fees are the restaurant's and some the platform's own,
 * which no order says: those stand on the bill that the order's total holds. What the dishes cost beyond it was a
 * promotion, whether the platform told of it or not.
 */
export function settleBill(
  lines: BillLine[],
  order: Sum,
  linked: DepositsOf = () => ({ items: [], total: 0 }),
): SettledBill {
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
  const withDeposits = depositsOn(lines, details.deposit ?? 0, linked)
  const ways = [lines, ...(withDeposits ? [withDeposits] : [])]
    .flatMap((dishes) => choicesOf(fees).map((billed) => [...dishes, ...billed]))
    .map((billed) => ({ lines: billed, promotion: round2(sumOf(billed, costOf) - total) }))
    .filter(({ promotion }) => promotion >= 0)
    .toSorted((one, other) => one.promotion - other.promotion)
  const asTold = ways.find(({ promotion }) => toGrosze(promotion) === toGrosze(told))
  return asTold ?? ways[0] ?? { lines: [...(withDeposits ?? lines), ...fees], promotion: 0 }
}
