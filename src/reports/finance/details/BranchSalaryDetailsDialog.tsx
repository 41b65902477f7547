/*
 * Lists the employees of one branch with their cost, hours and number of entries over the chosen
 * months. It follows the same path as any `DetailsSheet` list: the branch id goes to
 * `useSalaryDetails`, and the sheet searches by name and sums `total_cost`. Hours are worded by
 * one helper for a row, for the whole list and for the search result.
 */
import { useLanguage } from '@/core/texts'
import { formatAmount, formatMoney, formatNumber, useLast } from '@/core/ui'
import type { BranchFinanceSummary } from '../summary'
import { DetailsSheet } from './DetailsSheet'
import { daysOf, type Months, useSalaryDetails } from './useDetails'

/**
 * 7.25 hours become 72.5, then 73, and are shown as 7,3.
 */
const inTenths = (hours: number) => formatNumber(Math.round(hours * 10) / 10)

/** What each employee of a branch has earned. */
export function BranchSalaryDetailsDialog({
  target,
  months,
  onClose,
}: {
  target: BranchFinanceSummary | null
  months: Months
  onClose: () => void
}) {
  const { t } = useLanguage()
  const shown = useLast(target)
  // Called before the early return to keep the order of hooks; without a branch id it reads
  // nothing.
  const people = useSalaryDetails(shown?.branchId, months)
  if (!shown) return null
  // Adds first and rounds once, so two people with 0.14 hours give 0.28 and read as 0,3, not as
  // twice 0,1. A row passes itself as a list of one.
  const hoursOf = (rows: readonly { total_hours: number }[]) =>
    t('branchFinance.details.hours', { hours: inTenths(rows.reduce((sum, { total_hours }) => sum + total_hours, 0)) })
  return (
    <DetailsSheet
      open={Boolean(target)}
      onClose={onClose}
      title={`${t('branchFinance.salaries')} — ${shown.branchName}`}
      days={daysOf(months)}
      from={people}
      searchPlaceholder={t('branchFinance.details.searchPeople')}
      textOf={({ employee_name }) => [employee_name]}
      amountOf={({ total_cost }) => total_cost}
      countText={(found, count) =>
        found < count
          ? t('branchFinance.details.somePeople', { found, count })
          : t('branchFinance.details.people', { count })
      }
      note={hoursOf}
      filteredText={(found) => {
        // Covers only the people found, whereas `note` receives the full list.
        const sum = formatMoney(found.reduce((total, { total_cost }) => total + total_cost, 0))
        return t('branchFinance.details.filtered', { sum: `${sum} (${hoursOf(found)})` })
      }}
      emptyText={t('branchFinance.details.noEntries')}
      row={({ user_id, employee_name, total_hours, total_cost, entries }) => ({
        key: user_id,
        title: employee_name || t('branchFinance.details.unknown'),
        value: formatAmount(total_cost),
        note: `${hoursOf([{ total_hours }])} • ${t('branchFinance.details.entries', { count: entries })}`,
      })}
    />
  )
}
