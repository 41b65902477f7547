/*
 * Draws the controls above the schedule and reports each choice to the page through callbacks,
 * keeping no state of its own. The controls follow the current choice, while the action menu works
 * on a deferred copy, so that export and clearing concern the period being drawn. Permissions
 * decide which of the actions appear, and the width decides where the generator is offered.
 */
import { BookOpen, Eraser, FileDown, Plus, UserRoundSearch, WandSparkles } from 'lucide-react'
import { memo, useDeferredValue } from 'react'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Button, DropdownMenuItem, MonthStepper, PageHeader, Select, useIsWide } from '@/core/ui'
import { exportView } from '../papers/exportSchedule'
import { useBranchEmployees } from './useBranchEmployees'
import { useClearScheduleMonth } from './useClearScheduleMonth'
import { type Shown, useShownEntries } from './useShownEntries'

const documentation = '/dokumentacja/grafik-przeglad'

type Branch = { id: string; name: string }

type HeaderProps = {
  shown: Shown
  branches: readonly Branch[]
  onDayChange: (day: string) => void
  onBranchChange: (id: string) => void
  onEmployeeChange: (id: string) => void
  onAdd: (day: string) => void
  /**
   * The names are those of the page's `dialog` state, whose setter is passed in here.
   */
  onAsk: (dialog: 'generator' | 'replacement') => void
}

/**
 * Takes the two ids instead of the whole of `shown`, so that `memo` can skip it when only the day
 * or view changes. The value 'all' is no id but stands for no filter.
 */
const EmployeeFilter = memo(function EmployeeFilter({
  branchId,
  employeeId,
  onEmployeeChange,
}: Pick<HeaderProps, 'onEmployeeChange'> & Pick<Shown, 'branchId' | 'employeeId'>) {
  const { t } = useLanguage()
  // Until the employees have arrived the list is empty, and 'all' is the one option.
  const { data: employees = [] } = useBranchEmployees(branchId)
  return (
    <Select
      aria-label={t('schedules.employee')}
      value={employeeId}
      onValueChange={onEmployeeChange}
      options={[
        { value: 'all', label: t('schedules.allEmployees') },
        ...employees.map(({ id, name }) => ({ value: id, label: name || t('schedules.noName') })),
      ]}
    />
  )
})

/**
 * The rest object `chosen` holds only `shown`, which leaves that name free for the deferred value
 * below.
 */
function Actions({ branch, onAsk, ...chosen }: Pick<HeaderProps, 'shown' | 'onAsk'> & { branch: Branch }) {
  const shown = useDeferredValue(chosen.shown)
  const { t } = useLanguage()
  const { hasModulePermission, canUseScheduleAutogenerator } = usePermissions()
  // Export is disabled while there is no data or only placeholder data. This is what allows
  // `entries.data!` in the click handler, and keeps placeholder rows from being exported under the
  // new day.
  const entries = useShownEntries(shown)
  // While a month is being cleared the whole menu is disabled, so neither a second clearing nor an
  // export can be started from it.
  const { clearScheduleMonth, isClearing } = useClearScheduleMonth()
  const isRoomy = useIsWide('40rem')
  return (
    <ActionMenu label={t('schedules.actions')} disabled={isClearing}>
      <DropdownMenuItem
        icon={FileDown}
        disabled={!entries.data || entries.isPlaceholderData}
        onClick={() => void exportView(shown.view, entries.data!, shown.day)}
      >
        {t('schedulePapers.export')}
      </DropdownMenuItem>
      {canUseScheduleAutogenerator() && !isRoomy && (
        <DropdownMenuItem icon={WandSparkles} onClick={() => onAsk('generator')}>
          {t('autoGenerator.open')}
        </DropdownMenuItem>
      )}
      <DropdownMenuItem icon={UserRoundSearch} onClick={() => onAsk('replacement')}>
        {t('findReplacement.title')}
      </DropdownMenuItem>
      <DropdownMenuItem icon={BookOpen} onClick={() => window.open(documentation, '_blank', 'noopener,noreferrer')}>
        {t('schedules.documentation')}
      </DropdownMenuItem>
      {hasModulePermission('schedules', 'delete') && (
        <DropdownMenuItem danger icon={Eraser} onClick={() => clearScheduleMonth(branch, shown)}>
          {t('schedules.clear.action')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}

/** Chooses what is shown, and begins what changes it. */
export const SchedulesHeader = memo(function SchedulesHeader({
  shown,
  branches,
  onDayChange,
  onBranchChange,
  onEmployeeChange,
  onAdd,
  onAsk,
}: HeaderProps) {
  const { t } = useLanguage()
  const { hasModulePermission, canUseScheduleAutogenerator } = usePermissions()
  const { day, branchId, employeeId } = shown
  // Undefined when no branch is selected; the action menu is then left out, since clearing needs
  // the branch itself and not just its id.
  const branch = branches.find(({ id }) => id === branchId)
  // The same width as in `Actions`, and the two must agree: from 40rem the generator is a button
  // here, below that a menu item. With different widths it could appear twice or not at all.
  const isRoomy = useIsWide('40rem')
  return (
    <PageHeader
      title={t('schedules.title')}
      when={<MonthStepper value={day.slice(0, 7)} onValueChange={(month) => onDayChange(`${month}-01`)} />}
      branch={{ branches, value: branchId, onValueChange: (id) => id && onBranchChange(id) }}
      filters={<EmployeeFilter branchId={branchId} employeeId={employeeId} onEmployeeChange={onEmployeeChange} />}
      second={
        canUseScheduleAutogenerator() &&
        isRoomy && (
          <Button icon={WandSparkles} onClick={() => onAsk('generator')}>
            {t('autoGenerator.open')}
          </Button>
        )
      }
      action={
        hasModulePermission('schedules', 'create') && (
          <Button variant="primary" icon={Plus} disabled={!branchId} onClick={() => onAdd(day)}>
            {t('schedules.addEntry')}
          </Button>
        )
      }
    >
      {branch && <Actions shown={shown} branch={branch} onAsk={onAsk} />}
    </PageHeader>
  )
})
