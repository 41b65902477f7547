import type { HubriseConnection } from './useHubriseConnection'

type Intake = Pick<HubriseConnection, 'ordering_activated' | 'busy_mode' | 'busy_until'>

/** Whether a branch takes orders. A time that is up has ended also before the server says so. */
export function restaurantStatus({ ordering_activated, busy_mode, busy_until }: Intake, now = Date.now()) {
  if (busy_until !== null && new Date(busy_until).getTime() < now) return 'open'
  return !ordering_activated ? 'paused' : busy_mode ? 'busy' : 'open'
}
