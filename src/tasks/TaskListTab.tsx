/*
 * Puts the task list beside the task whose id is in the path, and keeps the choice in the address
 * instead of in state. `useTask` loads that task, and its one result feeds the title, the edit
 * link and the body. With no id on a wide screen, an effect opens the task that `useFirstWaiting`
 * gives. The hint to choose a task appears when that hook gives null.
 */
import { Pencil } from 'lucide-react'
import { useEffect } from 'react'
import { useNavigate, useParams, useSearchParams } from 'react-router'
import type { BackendError } from '@/core/client/connection'
import { useOrganizationAccessCheck, usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, Loaded, Skeleton, Split, useIsWide } from '@/core/ui'
import { TaskList } from './list/TaskList'
import { useFirstWaiting } from './list/useFirstWaiting'
import { TaskView } from './view/TaskView'
import { useTask } from './view/useTask'

/** The list, and beside it the task that the address names. */
export function TaskListTab({ branchId }: { branchId: string | null }) {
  const { t } = useLanguage()
  const { id } = useParams()
  const navigate = useNavigate()
  const [address] = useSearchParams()
  const { hasModulePermission } = usePermissions()
  useOrganizationAccessCheck({
    recordId: id,
    tableName: 'tasks',
    moduleName: 'tasks',
    redirectPath: '/dashboard/tasks',
  })
  const first = useFirstWaiting(branchId)
  const isBeside = useIsWide('64rem')
  // by the address, so that an answer does not bring the next one under somebody's hand
  // this list is still there while another tab opens
  const isLeft = address.has('tab')
  // The address is replaced, not pushed: otherwise Back would lead to the address without an id,
  // and this effect would send the user forward again at once. Once an id is there the condition
  // fails, so a later change of `first` does not move anybody away from the open task.
  useEffect(() => {
    if (isBeside && !id && !isLeft && first) void navigate(`/dashboard/tasks/${first}`, { replace: true })
  }, [isBeside, id, isLeft, first, navigate])
  const shown = useTask(id)
  // somebody has deleted it, perhaps from the list beside it
  const isGone = (shown.error as BackendError | null)?.code === 'PGRST116'
  // The result may hold an earlier answer beside the error; dropping it takes away the old title
  // and the edit link of a task that no longer exists.
  const task = isGone ? undefined : shown.data
  return (
    <Split
      list={<TaskList branchId={branchId} openId={id} />}
      title={id && (task?.title ?? (isGone ? t('tasks.notFound') : <Skeleton width="60%" />))}
      tools={
        task &&
        hasModulePermission('tasks', 'edit') && (
          <ButtonLink variant="plain" icon={Pencil} title={t('tasks.editTask')} to={`/dashboard/tasks/${task.id}/edit`}>
            <span className="max-md:sr-only">{t('tasks.editTask')}</span>
          </ButtonLink>
        )
      }
      onClose={() => void navigate('/dashboard/tasks')}
      empty={first === null && <p className="k-soft pt-6">{t('tasks.chooseOne')}</p>}
    >
      {isGone ? (
        <ButtonLink to="/dashboard/tasks">{t('tasks.backToList')}</ButtonLink>
      ) : (
        <Loaded from={shown}>{(open) => <TaskView key={open.id} task={open} />}</Loaded>
      )}
    </Split>
  )
}
