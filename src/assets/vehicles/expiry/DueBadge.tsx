import { useLanguage } from '@/core/texts'
import { Badge } from '@/core/ui'
import type { Due } from './expiry'

/** "za 9 dni", or that it is over. */
function useWord({ state, days }: Due) {
  const { t, count } = useLanguage()
  return state === 'expired' ? t('components.vehicleAlerts.expired') : count(days, 'components.vehicleAlerts.inDays')
}

export const DueBadge = ({ due }: { due: Due }) => (
  <Badge tone={due.state === 'expired' ? 'wrong' : 'wait'}>{useWord(due)}</Badge>
)

/** The same below a date. */
export const DueWord = ({ due }: { due: Due }) => (
  <b className={due.state === 'expired' ? 'text-red' : 'text-amber'}>{useWord(due)}</b>
)
