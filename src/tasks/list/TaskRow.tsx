/*
 * Draws one line of the task list: a linked title, the due day, a note on who is concerned and
 * whose turn it is, and a menu of actions. Whose turn it is comes from `awaits`, the rule that
 * also divides tasks into tabs, so row and tab agree as long as both get the same `me`. The menu
 * writes through useTaskWrites, which invalidates the task queries; the row keeps no state of its
 * own and changes once the list is fetched again.
 */
import { Paperclip, Pencil, Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { getPolishToday } from '@/core/dates'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Badge,
  DropdownMenuItem,
  DropdownMenuLink,
  DropdownMenuSeparator,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  Row,
} from '@/core/ui'
import { STATUS_TEXTS, TASK_STATUSES } from '../records/status'
import { useTaskWrites } from '../records/useTaskWrites'
import { awaits } from './cards'
import type { TaskListRow } from './useTaskList'

/**
 * Without a name, the part of the email before the @ stands in; with neither, the result is
 * undefined. An empty name is kept, since `??` replaces only null and undefined.
 */
const nameOf = (name: string | null, email: string | null) => name ?? email?.split('@')[0]

/**
 * '2027-01-09' is written as '09.01'. Days are compared as text, which works because year, month
 * and day stand in that order with leading zeros; getPolishToday has to give the same form.
 */
function Due({ task: { due_date, status } }: { task: TaskListRow }) {
  const { t } = useLanguage()
  if (!due_date) return null
  const written = `${due_date.slice(8)}.${due_date.slice(5, 7)}`
  const today = getPolishToday()
  // From here on the day is today or past and the task is still open.
  if (status === 'done' || due_date > today) return written
  const isLate = due_date < today
  return (
    <Badge tone={isLate ? 'wrong' : 'wait'} icon={null}>
      {written} <span className="k-sr">{t(isLate ? 'tasks.overdue' : 'tasks.dueToday')}</span>
    </Badge>
  )
}

/** A task with who gave it, or who does it, and whose answer it waits for. */
export function TaskRow({ task, me, isOpen }: { task: TaskListRow; me: string | undefined; isOpen: boolean }) {
  const { t, count } = useLanguage()
  const isDone = task.status === 'done'
  const awaitsMe = awaits(task, me)
  const isNew = task.last_response_user_id === null
  // The order matters. Once new tasks and those awaiting `me` are ruled out, `me` must have
  // answered last, so the creator alone decides who is waited for.
  const state = isNew
    ? 'new'
    : awaitsMe
      ? 'needsResponse'
      : task.created_by === me
        ? 'waitsForBranch'
        : 'waitsForCreator'
  const creator = nameOf(task.created_by_name, task.created_by_email)
  const worker =
    task.assignment_type === 'multi'
      ? count(task.branch_count, 'tasks.branchesCount')
      : nameOf(task.assigned_to_name, task.assigned_to_email)
  return (
    <Row
      to={`/dashboard/tasks/${task.task_id}`}
      selected={isOpen}
      title={isDone ? <s className="k-soft">{task.title}</s> : task.title}
      value={
        <span className="flex items-center gap-2">
          {task.has_attachments && <Paperclip size={16} aria-label={t('tasks.hasPhotos')} />}
          <Due task={task} />
        </span>
      }
      note={
        <>
          <span>{isDone || awaitsMe ? creator && t('tasks.from', { name: creator }) : worker}</span>
          {!isDone && (isNew ? <b>{t('tasks.new')}</b> : <span>{t(`tasks.${state}`)}</span>)}
        </>
      }
    >
      <TaskMenu task={task} isOpen={isOpen} />
    </Row>
  )
}

function TaskMenu({ task, isOpen }: { task: TaskListRow; isOpen: boolean }) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  const navigate = useNavigate()
  const { changeStatus, deleteTask } = useTaskWrites()
  const remove = async () => {
    // The page is left only if the delete went through and this very task was open; a refused or
    // failed delete gives false and keeps the user where he is.
    if ((await deleteTask(task.task_id)) && isOpen) void navigate('/dashboard/tasks')
  }
  // Changing the status counts as editing, so the submenu and the edit link share one right.
  const [mayEdit, mayDelete] = [hasModulePermission('tasks', 'edit'), hasModulePermission('tasks', 'delete')]
  if (!mayEdit && !mayDelete) return null
  return (
    <ActionMenu label={t('tasks.actionsFor', { name: task.title })}>
      {mayEdit && (
        <>
          <DropdownMenuSub>
            <DropdownMenuSubTrigger>{t('tasks.changeStatus')}</DropdownMenuSubTrigger>
            <DropdownMenuSubContent>
              {TASK_STATUSES.map((status) => (
                <DropdownMenuItem
                  key={status}
                  disabled={status === task.status}
                  onClick={() => changeStatus(task.task_id, status)}
                >
                  {t(STATUS_TEXTS[status])}
                </DropdownMenuItem>
              ))}
            </DropdownMenuSubContent>
          </DropdownMenuSub>
          <DropdownMenuLink icon={Pencil} to={`/dashboard/tasks/${task.task_id}/edit`}>
            {t('tasks.edit')}
          </DropdownMenuLink>
        </>
      )}
      {mayEdit && mayDelete && <DropdownMenuSeparator />}
      {mayDelete && (
        <DropdownMenuItem icon={Trash2} danger onClick={remove}>
          {t('tasks.delete')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}
