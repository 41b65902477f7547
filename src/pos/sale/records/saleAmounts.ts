import { round2 } from '@/core/money'
import type { CartLine } from './cartLine'
import type { SaleDiscount } from './startData'

type PricedLine = Pick<
  CartLine,
  'total_price' | 'sup_total' | 'deposit_total' | 'quantity' | 'isPaid' | 'exclude_from_fiscal'
>

export interface LoyaltyRewardTerms {
  reward_type: string
  value: number
  min_order_value?: number | null
}

/** What the amounts of a sale follow from. */
export interface SaleToPay {
  cart: readonly PricedLine[]
  discount?: Pick<SaleDiscount, 'discount_type' | 'value'> | null
  reward?: LoyaltyRewardTerms | null
  /** the positions of the lines to pay now, when the bill is split */
  selected?: ReadonlySet<number> | null
  /** what was paid for the lines that are paid, without deposits; as much as they cost, unless somebody knows better */
  collected?: number
}

/** Goods of a whole bill, what of them was not paid before, and what a discount took off the rest. */
export interface WholeBill {
  goods: number
  unpaid: number
  taken: number
}

/** Amounts in zloty, all of them whole grosze: what the till shows, collects and prints is what the order stores. */
export interface SaleAmounts {
  /** of all lines, paid ones included */
  subtotal: number
  packagingFees: number
  deposits: number
  itemCount: number
  paidLines: number
  unpaidLines: number
  /** of an earlier payment: what was handed over, deposits included, and what it got off */
  paidBefore: { total: number; discount: number }
  /** what these lines share a discount with, when they are only a part of the bill */
  sharedWith: WholeBill | null
  /** of the lines to pay now, as everything below: the selected ones, else all that are not paid yet */
  payNow: {
    subtotal: number
    discount: number
    reward: number
    /** without the lines' deposits */
    amount: number
    /** what of it stands on the fiscal receipt: all but deposits that are sold as lines, which no discount lowers */
    fiscal: number
    deposits: number
    /** what the guest hands over */
    total: number
  }
  /** other lines remain to be paid */
  isPartial: boolean
  /** the reward or coupon is taken off; not in a split bill, and not below its minimum */
  rewardApplies: boolean
}

const sum = <Item>(items: readonly Item[], amountOf: (item: Item) => number | undefined) =>
  round2(items.reduce((reached, item) => reached + (amountOf(item) ?? 0), 0))

const total = (lines: readonly PricedLine[]) => sum(lines, (line) => line.total_price)

/**
 * What a discount takes off the goods that are paid now. Per cents count for each payment by itself. A sum counts for the
 * whole bill: what earlier payments really got off is left out, and the rest is shared by what is still to be paid.
 */
function discountOn(
  discount: SaleToPay['discount'],
  { now, unpaid, all, taken }: { now: number; unpaid: number; all: number; taken: number },
): number {
  if (!discount || unpaid <= 0) return 0
  const { discount_type, value } = discount
  if (discount_type === 'percentage') return round2(now - round2((now * (100 - value)) / 100))
  const whole = discount_type === 'final_price' ? Math.max(0, all - value) : Math.min(value, all)
  return Math.min(round2((round2(Math.max(0, whole - taken)) * now) / unpaid), now)
}

function rewardOn(base: number, { reward_type, value }: LoyaltyRewardTerms): number {
  if (reward_type === 'discount_percent') return Math.min(round2((base * value) / 100), base)
  return reward_type === 'discount_fixed' || reward_type === 'free_item' ? Math.min(round2(value), base) : 0
}

export function saleAmounts({ cart, discount, reward, selected, collected }: SaleToPay): SaleAmounts {
  const goods = (lines: readonly PricedLine[]) => total(lines.filter((line) => !line.exclude_from_fiscal))
  const paid = cart.filter(({ isPaid }) => isPaid)
  const now = cart.filter((line, index) => !line.isPaid && (!selected || selected.has(index)))
  const [all, before, toPay] = [goods(cart), goods(paid), goods(now)]
  const taken = round2(Math.max(0, total(paid) - (collected ?? total(paid))))
  const unpaid = round2(all - before)
  const off = discountOn(discount, { now: toPay, unpaid, all, taken })
  const base = round2(Math.max(0, toPay - off))
  const rewardApplies = !!reward && !selected && base >= (reward.min_order_value ?? 0)
  const rewarded = rewardApplies ? rewardOn(base, reward) : 0
  const fiscal = round2(base - rewarded)
  const subtotal = total(now)
  const amount = round2(fiscal + subtotal - toPay)
  const deposits = sum(now, (line) => line.deposit_total)
  return {
    subtotal: total(cart),
    packagingFees: sum(cart, (line) => line.sup_total),
    deposits: sum(cart, (line) => line.deposit_total),
    itemCount: cart.reduce((count, { quantity }) => count + (quantity || 1), 0),
    paidLines: paid.length,
    unpaidLines: cart.length - paid.length,
    paidBefore: { total: round2(total(paid) - taken + sum(paid, (line) => line.deposit_total)), discount: taken },
    sharedWith: now.length < cart.length ? { goods: all, unpaid, taken } : null,
    payNow: { subtotal, discount: off, reward: rewarded, amount, fiscal, deposits, total: round2(amount + deposits) },
    isPartial: now.length > 0 && now.length < cart.length - paid.length,
    rewardApplies,
  }
}

/** What the guest gets back; an amount that cannot be read counts as nothing. */
export const changeOf = (received: number, toCollect: number): number =>
  round2(Math.max(0, (Number.isFinite(received) ? received : 0) - toCollect))
