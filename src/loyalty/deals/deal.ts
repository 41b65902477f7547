/*
 * Turns a stored deal into what lists show of it: a short label for the discount and a state for
 * the present moment. It also holds the allowed types and audiences, from which the form takes
 * both its choices and its checks.
 */
import type { Translate } from '@/core/texts'
import { formatMoney, formatNumber } from '@/core/ui'
import type { Deal } from './useLoyaltyDeals'

export const dealTypes = ['discount_percent', 'discount_fixed', 'free_item', 'bundle'] as const
export const audiences = ['all', 'new_members', 'vip', 'inactive'] as const

/** "-20%", "-15,50 zł", or the price that stands for a discount; a free product and a set have words of their own. */
export function discountOf(
  { deal_type, value, promo_price }: Pick<Deal, 'deal_type' | 'value' | 'promo_price'>,
  t: Translate,
): string {
  // These two types return first, so their value is never formatted as a discount.
  if (deal_type === 'free_item') return t('loyalty.deals.free')
  if (deal_type === 'bundle') return t('loyalty.deals.set')
  // A value of 0 with a promo price shows that price: 1999 grosze gives 19.99 zł. With a value of
  // 1550 a fixed discount shows as 15.50 zł off, while a percentage is not divided.
  if (!value && promo_price !== null) return formatMoney(promo_price / 100)
  return deal_type === 'discount_percent' ? `-${formatNumber(value)}%` : `-${formatMoney(value / 100)}`
}

export type DealState = 'off' | 'planned' | 'over' | 'on'

export function stateOf(
  { is_active, valid_from, valid_until }: Pick<Deal, 'is_active' | 'valid_from' | 'valid_until'>,
  now = Date.now(),
): DealState {
  // The switch outranks the dates, so a deal that is off never counts as planned or over. Both
  // limits are inclusive, and without an end the deal stays on.
  if (!is_active) return 'off'
  if (Date.parse(valid_from) > now) return 'planned'
  return valid_until && Date.parse(valid_until) < now ? 'over' : 'on'
}
