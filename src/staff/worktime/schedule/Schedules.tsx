import { BookOpen, Eraser, FileDown, Plus, UserRoundSearch, WandSparkles } from 'lucide-react'
import { useCallback, useState } from 'react'
import { formatLocalDate } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { isOffered } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Button,
  ButtonLink,
  DropdownMenuItem,
  EmptyState,
  Loaded,
  MonthStepper,
  PageHeader,
  Select,
  useIsWide,
} from '@/core/ui'
import { ScheduleGeneratorDialog } from '../generator/ScheduleGeneratorDialog'
import { exportView, type View } from '../papers/exportSchedule'
import { FindReplacementDialog } from '../replacements/FindReplacementDialog'
import { isAnswered } from '../replacements/isAnswered'
import { MonthCalendarView } from './calendar/MonthCalendarView'
import { WeekCalendarView } from './calendar/WeekCalendarView'
import { AddScheduleDialog } from './dialogs/AddScheduleDialog'
import { EditScheduleDialog } from './dialogs/EditScheduleDialog'
import { MonthListView, WeekListView } from './lists/EntryList'
import { monthOf, weekOf } from './period'
import { MonthlyHoursSummary } from './summary/MonthlyHoursSummary'
import { useBranchEmployees } from './useBranchEmployees'
import { useClearScheduleMonth } from './useClearScheduleMonth'
import { type ListedEntry, useScheduleEntries } from './useScheduleEntries'
import { ViewTabs } from './ViewTabs'
import { WeekStepper } from './WeekStepper'

const documentation = '/dokumentacja/grafik-wideo'

/** The days stay in place while their shifts are on their way. */
const none: ListedEntry[] = []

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
  const { t } = useLanguage()
  const { hasModulePermission, canUseScheduleAutogenerator } = usePermissions()
  const [view, setView] = useState<View>('month-calendar')
  const [day, setDay] = useState(() => formatLocalDate(new Date()))
  const [employeeId, setEmployee] = useState('all')
  const [chosenBranch, setBranch] = useState<string | null>(null)
  const [adding, setAdding] = useState({ open: false, day })
  const [openEntry, setOpenEntry] = useState<string | null>(null)
  const [dialog, setDialog] = useState<'generator' | 'replacement' | null>(null)

  const {
    accessibleBranches: branches,
    canAccessAllBranches,
    loading,
  } = useUserBranches({ moduleName: 'schedules', includeInactive: false })
  const branch = branches.find(({ id }) => id === chosenBranch) ?? branches[0]
  const branchId = branch?.id ?? null
  const { data: employees = [] } = useBranchEmployees(branchId)

  const ofWeek = view === 'week-calendar' || view === 'week-list'
  const week = weekOf(day)
  const { first, last } = ofWeek ? { first: week[0]!, last: week[6]! } : monthOf(day)
  const entries = useScheduleEntries({ from: first, to: last, branchId, employeeId })
  const { clearScheduleMonth, isClearing } = useClearScheduleMonth()

  const mayAdd = hasModulePermission('schedules', 'create')
  const addOn = useCallback((on: string) => setAdding({ open: true, day: on }), [])
  const calendar = {
    day,
    ofOnePerson: employeeId !== 'all',
    isWaiting: !entries.data,
    onAdd: mayAdd && branchId ? addOn : undefined,
    onOpen: setOpenEntry,
  }
  const list = { from: entries, onOpen: hasModulePermission('schedules', 'edit') ? setOpenEntry : undefined }
  const mayClear = hasModulePermission('schedules', 'delete')
  const mayPlan = canUseScheduleAutogenerator()
  const isRoomy = useIsWide('40rem')
  const hasDocumentation = isOffered(documentation)
  return (
    <>
      <PageHeader
        title={t('schedules.title')}
        note={branches.length > 1 && <span className="lg:hidden">{branch?.name}</span>}
        when={<MonthStepper value={day.slice(0, 7)} onValueChange={(month) => setDay(`${month}-01`)} />}
        filters={
          <>
            <Select
              aria-label={t('schedules.branch')}
              placeholder={t('schedules.branch')}
              value={branchId}
              onValueChange={setBranch}
              options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            />
            <Select
              aria-label={t('schedules.employee')}
              value={employeeId}
              onValueChange={setEmployee}
              options={[
                { value: 'all', label: t('schedules.allEmployees') },
                ...employees.map(({ id, name }) => ({ value: id, label: name || t('schedules.noName') })),
              ]}
            />
          </>
        }
        second={
          mayPlan &&
          isRoomy && (
            <Button icon={WandSparkles} onClick={() => setDialog('generator')}>
              {t('autoGenerator.open')}
            </Button>
          )
        }
        action={
          mayAdd && (
            <Button variant="primary" icon={Plus} disabled={!branchId} onClick={() => addOn(day)}>
              {t('schedules.addEntry')}
            </Button>
          )
        }
      >
        {branchId && (
          <ActionMenu label={t('schedules.actions')} disabled={isClearing}>
            <DropdownMenuItem
              icon={FileDown}
              disabled={!entries.data || entries.isPlaceholderData}
              onClick={() => void exportView(view, entries.data!, day)}
            >
              {t('schedulePapers.export')}
            </DropdownMenuItem>
            {mayPlan && !isRoomy && (
              <DropdownMenuItem icon={WandSparkles} onClick={() => setDialog('generator')}>
                {t('autoGenerator.open')}
              </DropdownMenuItem>
            )}
            {isAnswered && (
              <DropdownMenuItem icon={UserRoundSearch} onClick={() => setDialog('replacement')}>
                {t('findReplacement.title')}
              </DropdownMenuItem>
            )}
            {hasDocumentation && (
              <DropdownMenuItem
                icon={BookOpen}
                onClick={() => window.open(documentation, '_blank', 'noopener,noreferrer')}
              >
                {t('schedules.documentation')}
              </DropdownMenuItem>
            )}
            {mayClear && (
              <DropdownMenuItem
                danger
                icon={Eraser}
                disabled={!branchId}
                onClick={() => void clearScheduleMonth(branch!, day)}
              >
                {t('schedules.clear.action')}
              </DropdownMenuItem>
            )}
          </ActionMenu>
        )}
      </PageHeader>
      <ViewTabs view={view} onViewChange={setView} />
      {ofWeek && <WeekStepper day={day} onDayChange={setDay} />}
      {!branchId && !loading ? (
        <NoBranch inCompany={canAccessAllBranches} />
      ) : (
        <>
          {view === 'month-list' && <MonthListView {...list} />}
          {view === 'week-list' && <WeekListView {...list} />}
          {view.endsWith('calendar') && (
            <Loaded from={{ ...entries, data: entries.data ?? (entries.isFetching ? none : undefined) }}>
              {(shown) =>
                ofWeek ? (
                  <WeekCalendarView {...calendar} entries={shown} />
                ) : (
                  <MonthCalendarView {...calendar} entries={shown} />
                )
              }
            </Loaded>
          )}
          {entries.data && <MonthlyHoursSummary day={day} entries={entries.data} />}
        </>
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
