import { useLanguage } from '@/core/texts'
import { Figures, formatAmount, formatWhole, Stat } from '@/core/ui'
import type { HoursOf } from '../hours/useTimesheets'
import { useBranchEmployees } from '../schedule/useBranchEmployees'
import { useWording } from '../schedule/useWording'
import { ScheduleVerificationPanel } from '../verification/ScheduleVerificationPanel'
import { useVerification } from '../verification/useVerification'
import { EarningsTables } from './EarningsTables'
import { useEarningsSummary } from './useEarningsSummary'

/** Who is paid by the month: of his pay, the sums hold bonuses alone. */
function useSalaried({ branchId, userId }: HoursOf): ReadonlySet<string> {
  const { data: people = [] } = useBranchEmployees(branchId)
  return new Set(
    people
      .filter(({ id, payment_type }) => payment_type === 'monthly' && (!userId || id === userId))
      .map(({ id }) => id),
  )
}

/** What a branch owes for the work of these months, and what is to be explained before it pays. */
export function WorkSummary({
  shown,
  parameters,
}: {
  shown: HoursOf
  /** What the page shows, for the way back of the forms that it leads to. */
  parameters: string
}) {
  const { t, count } = useLanguage()
  const { monthName } = useWording()
  const earnings = useEarningsSummary(shown)
  const verification = useVerification(shown)
  const months = [...new Set([shown.monthFrom, shown.monthTo])].map((month) => monthName(`${month}-01`)).join(' – ')
  const title = `${t('workHoursPage.earningsSummary')}, ${months}`
  const { total, employees = [] } = earnings.data ?? {}
  const paidInCash = employees.filter(({ payment_methods }) => payment_methods.cash > 0).length
  const open = verification.data?.discrepancies.filter(({ type }) => type !== 'match').length
  const salaried = useSalaried(shown)
  const notes = [
    salaried.size > 0 && `${t('workHoursPage.withoutSalaries')}: ${count(salaried.size, 'workHoursPage.peoplePaid')}`,
    open && `${count(open, 'verification.toExplain')} ${t('verification.beforePaying')}`,
  ]
  return (
    <>
      {/* keeps its height while the sums are on their way */}
      <Figures lead>
        <Stat
          hero
          label={title}
          value={total ? formatWhole(total.total_earnings) : '—'}
          unit="zł"
          note={notes.filter(Boolean).join(' · ') || '\u00a0'}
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
      <ScheduleVerificationPanel key={JSON.stringify(shown)} from={verification} parameters={parameters} />
      <EarningsTables from={earnings} title={title} salaried={salaried} />
    </>
  )
}
