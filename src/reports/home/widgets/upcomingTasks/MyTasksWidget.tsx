/*
 * Lists the user's tasks with their state, branch and due date, or a line of text when there are
 * none. Rows lead to their task only if the user may open the task pages.
 */
import type { Procedures } from '@/core/client/schema'
import { getPolishToday, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Row, Rows } from '@/core/ui'
import { WidgetSection } from '../../grid/WidgetSection'
import { useMayOpen } from '../../useMayOpen'

const TASKS = '/dashboard/tasks'

export function MyTasksWidget({ data: tasks }: { data: Procedures['get_upcoming_tasks']['rows']['row'][] }) {
  const { t } = useLanguage()
  const mayOpen = useMayOpen()(TASKS)
  // Compared with due_date as text, which holds as long as both are written year first with
  // leading zeros. A task due today is not yet overdue, and one without a due date has neither a
  // value nor a tone.
  const today = getPolishToday()
  return (
    <WidgetSection title={t('dashboard.myTasks')} link={{ to: TASKS, text: t('dashboard.allTasks') }}>
      {tasks.length === 0 ? (
        <p className="k-soft">{t('dashboard.noAssignedTasks')}</p>
      ) : (
        <Rows>
          {tasks.map(({ task_id, title, status, due_date, branch_name }) => (
            <Row
              key={task_id}
              to={mayOpen ? `${TASKS}/${task_id}` : undefined}
              title={title}
              note={[t(status === 'in_progress' ? 'dashboard.taskInProgress' : 'dashboard.taskToDo'), branch_name]
                .filter(Boolean)
                .join(' · ')}
              value={
                due_date ? (due_date === today ? t('dashboard.today') : shortDay(due_date, { year: false })) : undefined
              }
              heavy
              tone={due_date && due_date < today ? 'wrong' : undefined}
            />
          ))}
        </Rows>
      )}
    </WidgetSection>
  )
}
