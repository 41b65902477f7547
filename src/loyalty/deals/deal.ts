import { formatMoney, formatNumber } from '@/core/ui'
import type { Deal } from './useLoyaltyDeals'

export const dealTypes = ['discount_percent', 'discount_fixed', 'free_item', 'bundle'] as const
export const audiences = ['all', 'new_members', 'vip', 'inactive'] as const

/** "-20%", "-15,50 zł"; a free product and a set have words of their own. */
export function discountOf(
  { deal_type, value }: Pick<Deal, 'deal_type' | 'value'>,
  t: (key: string) => string,
): string {
  if (deal_type === 'discount_percent') return `-${formatNumber(value)}%`
  if (deal_type === 'discount_fixed') return `-${formatMoney(value / 100)}`
  return t(deal_type === 'free_item' ? 'loyalty.deals.free' : 'loyalty.deals.set')
}

export type DealState = 'off' | 'planned' | 'over' | 'on'

export function stateOf(
  { is_active, valid_from, valid_until }: Pick<Deal, 'is_active' | 'valid_from' | 'valid_until'>,
  now = Date.now(),
): DealState {
  if (!is_active) return 'off'
  if (Date.parse(valid_from) > now) return 'planned'
  return valid_until && Date.parse(valid_until) < now ? 'over' : 'on'
}
