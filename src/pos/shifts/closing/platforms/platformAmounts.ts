import { DELIVERY_PLATFORMS } from '@/core/constants'
import type { PlatformTotals } from './useShiftDeliveryOrders'

/** Those that send the restaurant a report of their own. */
export const platforms = DELIVERY_PLATFORMS.filter(({ id }) => id !== 'other')

/** Amounts by platform: as they stand in the fields, and as the till last filled them in. */
export interface PlatformAmounts {
  typed: Record<string, string>
  filled: Record<string, string>
}

/** An amount follows the till's until somebody types another one. */
export function followTotals({ typed, filled }: PlatformAmounts, totals: PlatformTotals): PlatformAmounts {
  const next = Object.fromEntries(platforms.map(({ id }) => [id, totals[id] > 0 ? totals[id].toFixed(2) : '']))
  const isFollowing = (id: string) => !typed[id] || typed[id] === filled[id]
  return {
    typed: Object.fromEntries(platforms.map(({ id }) => [id, isFollowing(id) ? next[id]! : typed[id]!])),
    filled: next,
  }
}
