/*
 * Draws the due tasks and the catering events of one month in a single grid, with filters above it
 * and a legend below. Month, calendar and the switch for completed tasks are local state that
 * feeds the task query, whereas the events depend on branch and month alone. Both results pass
 * through entriesOf, which merges them into one list. From there on an entry's icon tells the two
 * kinds apart, for the order within a day as well as for the page that a click opens.
 */
import { ChefHat, Check, Clock, Plus } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { getPolishToday } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { PermissionGate, usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ButtonLink,
  Legend,
  Loaded,
  type MonthEntry,
  MonthGrid,
  MonthStepper,
  PageTools,
  Select,
  Switch,
} from '@/core/ui'
import { type CalendarEvent, eventPath, NEW_EVENT, useEventsCalendar } from '@/invoices'
import { useTaskCalendars } from '../records/useTaskCalendars'
import { CalendarMenu } from './CalendarMenu'
import { inSightFirst } from './inSight'
import { type CalendarTask, useCalendarTasks } from './useCalendarTasks'

/**
 * How many calendars the legend names; the others are only counted.
 */
const MOST_IN_LEGEND = 4

/** What is due in a month, in the colours of its calendars, and its catering events. */
export default function TaskMonthCalendar({ branchId }: { branchId: string | null }) {
  const { t, count } = useLanguage()
  const navigate = useNavigate()
  const { hasModulePermission } = usePermissions()
  const { data: calendars = [] } = useTaskCalendars()
  // Year and month, the first seven characters of the day, so a day belongs to the month exactly
  // when it starts with this text. Passing a function reads today's date on mounting and not on
  // later renders.
  const [month, setMonth] = useState(() => getPolishToday().slice(0, 7))
  const [calendarId, setCalendarId] = useState('all')
  const [includeCompleted, setIncludeCompleted] = useState(false)
  const due = useCalendarTasks(month, { branchId, calendarId, includeCompleted })
  const events = useEventsCalendar(branchId, month)

  // Without a branch, the calendars of every branch count.
  const ofBranch = calendars.filter(({ branch_id }) => !branchId || branch_id === branchId)
  // Inactive calendars cannot be chosen. The chosen one stays in the list even after a change to a
  // branch that it does not belong to, because the select would otherwise hold a value that is
  // missing from its options.
  const active = calendars.filter((one) => one.is_active && (ofBranch.includes(one) || one.id === calendarId))
  const isWhole = calendarId === 'all'
  // Negative with fewer than four calendars, hence the test for more than 0 in the legend. Six
  // active ones give 2: four are named and two are counted.
  const hidden = active.length - MOST_IN_LEGEND
  const create = '/dashboard/tasks/new'

  // Turns both kinds into grid entries, drops days outside the month and arranges each day by
  // itself. The result is one flat list again, day after day.
  const entriesOf = (tasks: readonly CalendarTask[], catering: readonly CalendarEvent[]): MonthEntry[] => {
    // The note joins the number of people and the delivery time, cut from 14:30:00 to 14:30; the
    // filter drops a missing time, so no stray comma is left. The icon is what marks an entry as
    // an event further on.
    const cooked: MonthEntry[] = catering.map((event) => ({
      id: event.id,
      day: event.event_date,
      title: event.event_name,
      note: [t('events.peopleShort', { count: event.people_count }), event.delivery_time?.slice(0, 5)]
        .filter(Boolean)
        .join(', '),
      icon: ChefHat,
      state: event.status === 'delivered' ? 'done' : undefined,
    }))
    // Tasks must not get an icon here, or they would be taken for events. They are coloured only
    // while all calendars are shown, since within a single calendar the colour would tell nothing
    // apart.
    const todo: MonthEntry[] = tasks.map((task) => ({
      id: task.id,
      day: task.due_date,
      title: task.title,
      note: task.assignment_type === 'multi' ? count(task.branch_count, 'tasks.branchesCount') : task.assigned_to_name,
      colour: (isWhole && task.calendar_color) || undefined,
      state: task.status === 'done' ? 'done' : task.status === 'in_progress' ? 'started' : undefined,
    }))
    // the month before stays until the next one is there, and shares some of its weeks
    const shown = groupBy(
      [...cooked, ...todo].filter(({ day }) => day.startsWith(month)),
      ({ day }) => day,
    )
    // Events and tasks are split by their icon again, because inSightFirst decides from both
    // counts which entries take the first places of the day.
    return [...shown.values()].flatMap((entries) =>
      inSightFirst(
        entries.filter(({ icon }) => icon),
        entries.filter(({ icon }) => !icon),
      ),
    )
  }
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
            <ButtonLink variant="plain" icon={ChefHat} to={NEW_EVENT}>
              {t('events.new')}
            </ButtonLink>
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
          <Loaded from={events}>
            {(catering) => (
              <MonthGrid
                month={month}
                entries={entriesOf(tasks, catering)}
                onOpen={({ id, icon }) =>
                  void navigate(
                    icon
                      ? eventPath(id)
                      : `/dashboard/tasks/${id}${hasModulePermission('tasks', 'edit') ? '/edit' : ''}`,
                  )
                }
                onAdd={
                  hasModulePermission('tasks', 'create')
                    ? {
                        label: t('tasks.newTask'),
                        // Hands the chosen day to the page for a new task, and the calendar too,
                        // unless all are shown and there is no single one to preset.
                        add: (day) => void navigate(`${create}?date=${day}${isWhole ? '' : `&calendar=${calendarId}`}`),
                      }
                    : undefined
                }
                empty={!due.isPlaceholderData && t('taskCalendars.nothingDue')}
              />
            )}
          </Loaded>
        )}
      </Loaded>
      <div className="mt-2 flex flex-wrap items-center justify-between gap-4">
        <Legend
          marks={[
            { label: t('taskCalendars.catering'), icon: ChefHat },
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
