import { useLanguage } from '@/core/texts'
import { Figures, formatAmount, formatWhole, Stat } from '@/core/ui'
import type { HoursOf } from '../hours/useTimesheets'
import { useWording } from '../schedule/useWording'
import { ScheduleVerificationPanel } from '../verification/ScheduleVerificationPanel'
import { useVerification } from '../verification/useVerification'
import { EarningsTables } from './EarningsTables'
import { useEarningsSummary } from './useEarningsSummary'

/** What a branch owes for the work of these months, and what is to be explained before it pays. */
export function WorkSummary({ shown, entryPath }: { shown: HoursOf; entryPath: (id: string) => string }) {
  const { t, count } = useLanguage()
  const { monthName } = useWording()
  const earnings = useEarningsSummary(shown)
  const verification = useVerification(shown)
  const months = [...new Set([shown.monthFrom, shown.monthTo])].map((month) => monthName(`${month}-01`)).join(' – ')
  const title = `${t('workHoursPage.earningsSummary')}, ${months}`
  const { total, employees = [] } = earnings.data ?? {}
  const paidInCash = employees.filter(({ payment_methods }) => payment_methods.cash > 0).length
  const open = verification.data?.discrepancies.filter(({ type }) => type !== 'match').length
  return (
    <>
      {/* keeps its height while the sums are on their way */}
      <Figures lead>
        <Stat
          hero
          label={title}
          value={total ? formatWhole(total.total_earnings) : '—'}
          unit="zł"
          note={open ? `${count(open, 'verification.toExplain')} ${t('verification.beforePaying')}` : '\u00a0'}
        />
        <Stat label={t('workHoursPage.hours')} value={total ? formatAmount(total.total_hours) : '—'} unit="h" />
        {total && paidInCash > 0 && (
          <Stat
            label={t('workHoursPage.cash')}
            value={formatAmount(total.payment_methods.cash)}
            unit="zł"
            note={count(paidInCash, 'workHoursPage.peoplePaid')}
          />
        )}
      </Figures>
      <ScheduleVerificationPanel key={JSON.stringify(shown)} from={verification} entryPath={entryPath} />
      <EarningsTables from={earnings} title={title} />
    </>
  )
}
