import { serverNow } from '@/core/client/serverClock'

const [WARNING_MINUTES, URGENT_MINUTES] = [3, 5]

/** How pressing an unanswered order is: platforms take it back after some minutes. */
export function getOrderUrgency(createdAt: string, now = serverNow()): 'normal' | 'warning' | 'urgent' {
  const minutes = (now - new Date(createdAt).getTime()) / 60_000
  if (minutes >= URGENT_MINUTES) return 'urgent'
  return minutes >= WARNING_MINUTES ? 'warning' : 'normal'
}
