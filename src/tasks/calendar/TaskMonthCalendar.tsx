import { Check, Clock, Plus } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { getPolishToday } from '@/core/dates'
import { PermissionGate, usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, Legend, Loaded, MonthGrid, MonthStepper, PageTools, Select, Switch } from '@/core/ui'
import { useTaskCalendars } from '../records/useTaskCalendars'
import { CalendarMenu } from './CalendarMenu'
import { type CalendarTask, useCalendarTasks } from './useCalendarTasks'

const MOST_IN_LEGEND = 4

/** The month before stays until the next one is there, and shares some of its weeks. */
const tasksIn = (month: string, tasks: readonly CalendarTask[]) =>
  tasks.filter(({ due_date }) => due_date.startsWith(month))

/** What is due in a month, in the colours of its calendars. */
export default function TaskMonthCalendar({ branchId }: { branchId: string | null }) {
  const { t, count } = useLanguage()
  const navigate = useNavigate()
  const { hasModulePermission } = usePermissions()
  const { data: calendars = [] } = useTaskCalendars()
  const [month, setMonth] = useState(() => getPolishToday().slice(0, 7))
  const [calendarId, setCalendarId] = useState('all')
  const [includeCompleted, setIncludeCompleted] = useState(false)
  const due = useCalendarTasks(month, { branchId, calendarId, includeCompleted })

  const ofBranch = calendars.filter(({ branch_id }) => !branchId || branch_id === branchId)
  const active = calendars.filter((one) => one.is_active && (ofBranch.includes(one) || one.id === calendarId))
  const isWhole = calendarId === 'all'
  const hidden = active.length - MOST_IN_LEGEND
  const create = '/dashboard/tasks/new'
  return (
    <>
      <PageTools
        className="k-tasks__when"
        when={<MonthStepper value={month} onValueChange={setMonth} />}
        filters={
          <Select
            aria-label={t('tasks.calendars')}
            value={calendarId}
            onValueChange={setCalendarId}
            options={[
              { value: 'all', label: t('taskCalendars.all') },
              ...active.map(({ id, name, color }) => ({ value: id, label: name, colour: color })),
            ]}
          />
        }
        tools={
          <PermissionGate module="tasks" action="create">
            <CalendarMenu
              calendars={ofBranch}
              defaultBranchId={branchId}
              onDeleted={(id) => id === calendarId && setCalendarId('all')}
            />
          </PermissionGate>
        }
        action={
          <PermissionGate module="tasks" action="create">
            <ButtonLink variant="primary" icon={Plus} to={create}>
              {t('tasks.newTask')}
            </ButtonLink>
          </PermissionGate>
        }
      />
      <Loaded from={due}>
        {(tasks) => (
          <MonthGrid
            month={month}
            entries={tasksIn(month, tasks).map((task) => ({
              id: task.id,
              day: task.due_date,
              title: task.title,
              note:
                task.assignment_type === 'multi'
                  ? count(task.branch_count, 'tasks.branchesCount')
                  : task.assigned_to_name,
              colour: (isWhole && task.calendar_color) || undefined,
              state: task.status === 'done' ? 'done' : task.status === 'in_progress' ? 'started' : undefined,
            }))}
            onOpen={({ id }) =>
              void navigate(`/dashboard/tasks/${id}${hasModulePermission('tasks', 'edit') ? '/edit' : ''}`)
            }
            onAdd={
              hasModulePermission('tasks', 'create')
                ? {
                    label: t('tasks.newTask'),
                    add: (day) => void navigate(`${create}?date=${day}${isWhole ? '' : `&calendar=${calendarId}`}`),
                  }
                : undefined
            }
            empty={!due.isPlaceholderData && t('taskCalendars.nothingDue')}
          />
        )}
      </Loaded>
      <div className="mt-2 flex flex-wrap items-center justify-between gap-4">
        <Legend
          marks={[
            ...(isWhole ? active.slice(0, MOST_IN_LEGEND) : []).map(({ name, color }) => ({
              label: name,
              colour: color,
            })),
            ...(isWhole && hidden > 0 ? [{ label: t('taskCalendars.more', { count: hidden }) }] : []),
            { label: t('tasks.done'), icon: Check },
            { label: t('tasks.inProgress'), icon: Clock },
            { label: t('taskCalendars.unmarked') },
          ]}
        />
        <Switch value={includeCompleted} onValueChange={setIncludeCompleted} label={t('taskCalendars.completed')} />
      </div>
    </>
  )
}
