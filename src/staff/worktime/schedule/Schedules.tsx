/*
 * Keeps the state of the schedule page: view, day, employee, branch and which dialog is open. The
 * header and tabs change that state and get it at once, while the entries are drawn from a
 * deferred copy of it. Dialogs stand beside the page and are opened by state alone, so the header
 * or a calendar only has to call a setter.
 */
import { useCallback, useDeferredValue, useMemo, useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState } from '@/core/ui'
import type { View } from '../papers/exportSchedule'
import { SchedulesHeader } from './SchedulesHeader'
import { ShownEntries } from './ShownEntries'
import { isOfWeek } from './useShownEntries'
import { ViewTabs } from './ViewTabs'
import { WeekStepper } from './WeekStepper'

const AddScheduleDialog = afterPage(
  async () => (await import('./dialogs/AddScheduleDialog')).AddScheduleDialog,
  ({ open }) => open,
)
/**
 * The id doubles as the open flag: null means closed, and `onClose` sets it back to null.
 */
const EditScheduleDialog = afterPage(
  async () => (await import('./dialogs/EditScheduleDialog')).EditScheduleDialog,
  ({ scheduleId }) => scheduleId !== null,
)
const ScheduleGeneratorDialog = afterPage(
  async () => (await import('../generator/ScheduleGeneratorDialog')).ScheduleGeneratorDialog,
  ({ open }) => open,
)
const FindReplacementDialog = afterPage(
  async () => (await import('../replacements/FindReplacementDialog')).FindReplacementDialog,
  ({ open }) => open,
)

/**
 * Those who can access all branches get a link to the branches page; others only read that they
 * have none.
 */
function NoBranch({ inCompany }: { inCompany: boolean }) {
  const { t } = useLanguage()
  if (!inCompany) return <EmptyState title={t('schedules.noBranch')}>{t('schedules.noBranchText')}</EmptyState>
  return (
    <EmptyState
      title={t('schedules.noBranchYet')}
      action={<ButtonLink to="/dashboard/branches">{t('nav.branches')}</ButtonLink>}
    >
      {t('schedules.noBranchYetText')}
    </EmptyState>
  )
}

/** Who works in a branch, and when. */
export default function Schedules() {
  const [view, setView] = useState<View>('month-calendar')
  const [day, setDay] = useState(getPolishToday)
  const [employeeId, setEmployee] = useState('all')
  const [chosenBranch, setBranch] = useState<string | null>(null)
  // The day to add on is kept apart from the day on show, so pressing a day's add button doesn't
  // move the calendar. Closing changes `open` alone and keeps the day.
  const [adding, setAdding] = useState({ open: false, day })
  const [openEntry, setOpenEntry] = useState<string | null>(null)
  const [dialog, setDialog] = useState<'generator' | 'replacement' | null>(null)

  const {
    accessibleBranches: branches,
    canAccessAllBranches,
    loading,
  } = useUserBranches({ moduleName: 'schedules', includeInactive: false })
  // A chosen branch counts only while it is in the list; otherwise the first one is taken. It is
  // null when the list is empty, which also holds while loading, hence the `loading` check before
  // `NoBranch`.
  const branchId = (branches.find(({ id }) => id === chosenBranch) ?? branches[0])?.id ?? null
  // The object must stay the same between renders while its four values do. A fresh one each time
  // would start a deferred render again and defeat `memo` in the header and entries.
  const chosen = useMemo(() => ({ view, day, branchId, employeeId }), [view, day, branchId, employeeId])
  // what one presses answers at once, also where the shifts of forty people take a while to draw
  const shown = useDeferredValue(chosen)
  const addOn = useCallback((on: string) => setAdding({ open: true, day: on }), [])
  return (
    <>
      <SchedulesHeader
        shown={chosen}
        branches={branches}
        onDayChange={setDay}
        onBranchChange={setBranch}
        onEmployeeChange={setEmployee}
        onAdd={addOn}
        onAsk={setDialog}
      />
      <ViewTabs view={view} onViewChange={setView} />
      {isOfWeek(shown.view) && <WeekStepper day={day} onDayChange={setDay} />}
      {!branchId && !loading ? (
        <NoBranch inCompany={canAccessAllBranches} />
      ) : (
        <ShownEntries shown={shown} onDay={setDay} onAdd={addOn} onOpen={setOpenEntry} />
      )}
      <AddScheduleDialog
        open={adding.open}
        onOpenChange={(open) => setAdding({ ...adding, open })}
        branches={branches}
        defaultDate={adding.day}
        defaultBranchId={branchId}
      />
      <ScheduleGeneratorDialog
        open={dialog === 'generator'}
        onOpenChange={(open) => setDialog(open ? 'generator' : null)}
        branches={branches}
        defaultBranchId={branchId}
        defaultMonth={day.slice(0, 7)}
        onSuccess={(planned, month) => {
          // Shows what was just planned: for branch b and month "2024-06" the page moves to b and
          // 2024-06-01.
          setBranch(planned)
          setDay(`${month}-01`)
        }}
      />
      <FindReplacementDialog
        open={dialog === 'replacement'}
        onOpenChange={(open) => setDialog(open ? 'replacement' : null)}
        branches={branches}
        defaultBranchId={branchId}
        defaultDate={day}
      />
      <EditScheduleDialog scheduleId={openEntry} branches={branches} onClose={() => setOpenEntry(null)} />
    </>
  )
}
