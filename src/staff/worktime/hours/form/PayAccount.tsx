/*
 * Lists hours, base pay, bonus and average rate above the total, all from the minutes and pay that
 * the form has worked out.
 */
import { useLanguage } from '@/core/texts'
import { Account, formatAmount } from '@/core/ui'
import { round2 } from '@/core/money'
import { hoursFrom, type payOf } from '../../hoursOf'

/** What the entry earns. */
export function PayAccount({ minutes, pay }: { minutes: number | null; pay: ReturnType<typeof payOf> }) {
  const { t } = useLanguage()
  // Missing or negative minutes count as 0 hours, which also brings up the note under the total.
  const hours = Math.max(0, hoursFrom(minutes ?? 0))
  // The average includes the bonus: a total of 60 for 90 minutes gives 60 * 60 / 90 = 40 zł/h.
  // Without positive minutes it is 0, which avoids dividing by zero.
  return (
    <Account
      title={t('workHoursForm.earningsCalculation')}
      lines={[
        { label: t('workHoursForm.workHours'), value: `${formatAmount(hours)} h` },
        { label: t('workHoursForm.baseSalary'), value: `${formatAmount(pay.base)} zł` },
        { label: t('workHoursForm.bonus'), value: `${formatAmount(pay.bonus)} zł` },
        {
          label: t('workHoursForm.avgHourlyRate'),
          value: `${formatAmount(minutes && minutes > 0 ? round2((pay.total * 60) / minutes) : 0)} zł/h`,
        },
      ]}
      sum={{
        label: t('workHoursForm.total'),
        value: pay.total,
        note: hours === 0 && t('workHoursForm.fillHoursAndRate'),
      }}
    />
  )
}
