/*
 * Shows the shifts of cashiers or their fiscal reports, filtered by branch, period and cashier.
 * The filters live here and are handed to both parts, while each part has its own page number.
 * Shifts come from one hook, are narrowed to the chosen branches and given branch names, and the
 * list of cashiers is drawn from what remains. Permissions decide whether somebody sees
 * everybody's shifts or just their own.
 */
import { useState } from 'react'
import { useAuth } from '@/auth'
import { dayAfter, getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { type Days, EmptyState, PageTools, Select, Strip } from '@/core/ui'
import { cashiersOf } from '@/pos/shifts'
import { useReportBranches } from '../page/useReportBranches'
import { WithBranches } from '../page/WithBranches'
import { FiscalReports } from './FiscalReports'
import { ReportShifts } from './ReportShifts'
import { useReportShifts } from './useReportShifts'

/**
 * Stands for no choice in the list of cashiers. It is not a user's id, so the lookup below turns
 * it into null.
 */
const EVERYBODY = 'all'

/** What cashiers sold and handed over, and what their fiscal printers say. */
export default function CashiersReportTab() {
  const { t } = useLanguage()
  const { user } = useAuth()
  const { isAdministrator } = useOrganization()
  const pos = usePosPermissions()
  // While permissions load this may still be false for a manager, which is why the hook below is
  // also told to wait for pos.loading.
  const isManager = isAdministrator || pos.cashScope === 'all'
  const place = useReportBranches()
  const { accessibleBranches: branches, accessibleBranchIds } = place

  // Switching parts does not go through change, so each part keeps its page when the user comes
  // back to it.
  const [part, open] = useState<'shifts' | 'fiscal'>('shifts')
  const [branchId, setBranch] = useState<string | null>(null)
  const [cashier, setCashier] = useState(EVERYBODY)
  const [days, setDays] = useState<Days>(() => ({ from: dayAfter(getPolishToday(), -30), to: getPolishToday() }))
  const [pages, setPages] = useState({ shifts: 1, fiscal: 1 })
  // A shorter list may not have the page that was open, so each changed filter sends both parts
  // back to page 1. React applies the two updates together, and no render sees the new filter with
  // the old page.
  const change = (apply: () => void) => {
    apply()
    setPages({ shifts: 1, fiscal: 1 })
  }

  // No chosen branch means the accessible ones, not every branch of the organization.
  const branchIds = branchId ? [branchId] : accessibleBranchIds
  // Null lifts the limit to one person. An unknown user gives an empty string instead, so that a
  // missing id is never mistaken for a manager's view.
  const ownerId = isManager ? null : (user?.id ?? '')
  // The chosen cashier is not among the arguments: that filter works below, on the rows that have
  // been fetched.
  const found = useReportShifts(
    { branchIds, days, page: pages.shifts, ownerId },
    accessibleBranchIds,
    !pos.loading && Boolean(user),
  )
  // Accepts undefined, so lists are empty while data loads. The shifts are copied before the name
  // is added, which leaves the cached rows untouched; a branch that is not found gives an
  // undefined name.
  const inPlace = <Shift extends { branch_id: string }>(shifts: readonly Shift[] = []) =>
    shifts
      .filter((shift) => branchIds.includes(shift.branch_id))
      .map((shift) => ({ ...shift, branch_name: branches.find(({ id }) => id === shift.branch_id)?.name }))
  const closed = inPlace(found.closed.data?.rows)
  const active = inPlace(found.open.data)
  const cashiers = cashiersOf(closed, active)
  // A cashier who has no shift among those found counts as no choice, so the list is not emptied
  // by a name that the menu no longer offers. The state itself stays: choose Anna, go to a branch
  // without her shifts and everybody is shown; go back and Anna is chosen again.
  const cashierId = cashiers.some(({ value }) => value === cashier) ? cashier : null
  // With no cashier chosen, everyone passes.
  const isChosen = ({ user_id }: { user_id: string }) => !cashierId || user_id === cashierId

  return (
    <>
      <PageTools
        branch={{
          branches,
          value: branchId,
          any: t('cashiersReport.allBranches'),
          // Clearing the branch gives null, which is the view of all accessible branches. The
          // period differs: an empty value is ignored and the last days stay.
          onValueChange: (id) => change(() => setBranch(id)),
        }}
        period={{ value: days, max: getPolishToday(), onValueChange: (next) => next && change(() => setDays(next)) }}
        filters={
          cashiers.length > 0 && (
            <Select
              aria-label={t('cashiersReport.cashier')}
              options={[{ value: EVERYBODY, label: t('cashiersReport.everybody') }, ...cashiers]}
              value={cashierId ?? EVERYBODY}
              onValueChange={(id) => change(() => setCashier(id))}
            />
          )
        }
      />
      <Strip
        aria-label={t('cashiersReport.parts')}
        className="my-3 sm:max-w-md"
        options={[
          { value: 'shifts', label: t('cashiersReport.shifts') },
          { value: 'fiscal', label: t('cashiersReport.fiscal') },
        ]}
        value={part}
        onValueChange={open}
      />
      <WithBranches place={place} empty={<EmptyState title={t('cashiersReport.noBranches')} />}>
        {part === 'shifts' ? (
          <ReportShifts
            closed={closed.filter(isChosen)}
            // what goes on belongs to today
            active={pages.shifts === 1 && days.to >= getPolishToday() ? active.filter(isChosen) : []}
            found={found}
            isManager={isManager}
            userId={user?.id}
            page={pages.shifts}
            onPageChange={(shifts) => setPages({ ...pages, shifts })}
          />
        ) : (
          <FiscalReports
            {...{ branches, branchId, days, isManager, cashierId }}
            userId={user?.id}
            page={pages.fiscal}
            onPageChange={(fiscal) => setPages({ ...pages, fiscal })}
          />
        )}
      </WithBranches>
    </>
  )
}
