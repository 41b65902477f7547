import { Pencil } from 'lucide-react'
import { useNavigate, useParams } from 'react-router'
import { useOrganizationAccessCheck, usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, Skeleton, Split } from '@/core/ui'
import { TaskList } from './list/TaskList'
import type { BranchFilter } from './records/branches'
import { TaskView } from './view/TaskView'
import { useTask } from './view/useTask'

/** The list, and beside it the task that the address names. */
export function TaskListTab(filter: BranchFilter) {
  const { t } = useLanguage()
  const { id } = useParams()
  const navigate = useNavigate()
  const { hasModulePermission } = usePermissions()
  const { hasAccess } = useOrganizationAccessCheck({
    recordId: id,
    tableName: 'tasks',
    moduleName: 'tasks',
    redirectPath: '/dashboard/tasks',
  })
  const { data: task, isError } = useTask(hasAccess ? id : undefined)
  return (
    <Split
      list={<TaskList {...filter} openId={id} />}
      title={id && (task?.title ?? (isError ? t('tasks.notFound') : <Skeleton width="60%" />))}
      tools={
        task &&
        hasModulePermission('tasks', 'edit') && (
          <ButtonLink variant="plain" icon={Pencil} to={`/dashboard/tasks/${task.id}/edit`}>
            {t('tasks.editTask')}
          </ButtonLink>
        )
      }
      onClose={() => void navigate('/dashboard/tasks')}
      empty={<p className="k-soft pt-6">{t('tasks.chooseOne')}</p>}
    >
      {task && <TaskView key={task.id} task={task} />}
    </Split>
  )
}
