/*
 * Shows one banner for all tasks that wait for the user, and nothing while there are none. A
 * single task is named and linked directly, several lead to the task list, and accepting settles
 * all of them in one mutation.
 */
import { ArrowRight, Check, ClipboardCheck } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Banner, Button, ButtonLink } from '@/core/ui'
import { useUnacknowledgedTasks } from './useUnacknowledgedTasks'

/**
 * 1 gives titleOne, 2 to 4 titleFew, 5 and more titleMany; 0 does not get here, as the banner
 * returns before.
 */
const titleKey = (count: number) => (count === 1 ? 'titleOne' : count < 5 ? 'titleFew' : 'titleMany')

/** Tells of new tasks until the user has taken note of them. */
export function NewTaskBanner() {
  const { t } = useLanguage()
  const { unacknowledgedTasks, hasUnacknowledgedTasks, count, acknowledgeAllTasks } = useUnacknowledgedTasks()
  const [first] = unacknowledgedTasks
  // Below this line the list has at least one task, which the `first!` further down relies on.
  if (!hasUnacknowledgedTasks) return null
  return (
    <Banner
      tone="wait"
      icon={ClipboardCheck}
      className="k-topline"
      action={
        <>
          <ButtonLink icon={ArrowRight} to={count === 1 ? `/dashboard/tasks/${first!.task_id}` : '/dashboard/tasks'}>
            {t('tasks.newTaskBanner.check')}
          </ButtonLink>
          <Button icon={Check} busy={acknowledgeAllTasks.isPending} onClick={() => acknowledgeAllTasks.mutate()}>
            {t('tasks.newTaskBanner.accept')}
          </Button>
        </>
      }
    >
      {t(`tasks.newTaskBanner.${titleKey(count)}`, { count })}
      {count === 1 && <span className="max-lg:hidden"> — {first!.title}</span>}
    </Banner>
  )
}
