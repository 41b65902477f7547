/*
 * Shows one page of tasks, divided by tab and grouped into a card for each branch. The request
 * knows only whether finished tasks are wanted, besides the page, search and branch; tasksOf then
 * picks from the loaded page what belongs to the open tab for the signed-in user. The two tabs of
 * unfinished tasks therefore share one request, and counts and empty texts must allow for tasks on
 * other pages.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { PermissionGate } from '@/core/permissions'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { EmptyState, IconLink, Loaded, Pages, Rows, SearchInput, Tabs, usePageOf } from '@/core/ui'
import { useSettled } from '@/core/useSettled'
import { useTaskBranches } from '../records/branches'
import { sortTasksIntoBranchCards, type AnswerTab, tasksOf } from './cards'
import { TaskRow } from './TaskRow'
import { TASKS_PAGE_SIZE, useTaskList } from './useTaskList'

const emptyTexts = {
  needs_response: 'tasks.emptyNeedsResponse',
  waiting: 'tasks.emptyWaiting',
  archived: 'tasks.emptyArchived',
} as const

/** Tasks by branch: those that wait for the user's answer, those where he waits for others, and finished ones. */
export function TaskList({ openId, branchId }: { openId?: string; branchId: string | null }) {
  const { t, count } = useLanguage()
  const me = useSignedIn().user?.id
  const { allBranches } = useTaskBranches()
  const [tab, setTab] = useState<AnswerTab>('needs_response')
  const [typed, setTyped] = useState('')
  // The box follows typed at once, while the request and the page wait for the settled text, so
  // not every key press asks the server.
  const search = useSettled(typed, 300)
  // a page belongs to what it was opened for
  const listed = [tab, search, branchId].join()
  const [page, turnTo] = usePageOf(listed)
  const isArchived = tab === 'archived'
  const list = useTaskList({ isArchived, page, search, branchId })
  const countOf = (one: AnswerTab) => {
    // Only the open tab gets a number, and none while the answer to an earlier request stands in,
    // since that would count another page or search.
    if (one !== tab || !list.data || list.isPlaceholderData) return undefined
    // Finished tasks are counted over all pages, the others only on the loaded page, because the
    // total does not tell the two answer tabs apart. A count of 0 becomes undefined, so no zero is
    // shown.
    return (isArchived ? list.data.totalCount : tasksOf(one, list.data.tasks, me).length) || undefined
  }
  return (
    <div className="k-tasks">
      <div className="k-tools">
        <SearchInput placeholder={t('tasks.searchTasks')} value={typed} onValueChange={setTyped} />
        <PermissionGate module="tasks" action="create">
          <IconLink icon={Plus} label={t('tasks.newTask')} variant="primary" to="/dashboard/tasks/new" />
        </PermissionGate>
      </div>
      <Tabs
        aria-label={t('tasks.answers')}
        value={tab}
        onValueChange={setTab}
        tabs={[
          { value: 'needs_response', label: t('tasks.needsResponse'), count: countOf('needs_response') },
          { value: 'waiting', label: t('tasks.waiting'), count: countOf('waiting') },
          { value: 'archived', label: t('tasks.archived'), count: countOf('archived') },
        ]}
      />
      <Loaded from={list}>
        {({ tasks, totalCount }) => {
          // May be empty although the page has tasks, when all of them belong to the other tab.
          const shown = tasksOf(tab, tasks, me)
          const names = { several: t('tasks.severalBranches'), none: t('tasks.noBranch') }
          // With more tasks than fit on one page, an empty tab points to the other pages, where
          // some may still be; otherwise it says that the tab has none. The page links stay in
          // both cases, so the user can move on from an empty page.
          return (
            <>
              {sortTasksIntoBranchCards(shown, allBranches, names).map((card) => (
                <section key={card.key} className="k-tasks__card">
                  <h2>
                    {card.name} <span>{count(card.tasks.length, 'tasks.tasksCount')}</span>
                  </h2>
                  <Rows large>
                    {card.tasks.map((task) => (
                      <TaskRow key={task.task_id} task={task} me={me} isOpen={task.task_id === openId} />
                    ))}
                  </Rows>
                </section>
              ))}
              {shown.length === 0 &&
                (totalCount > TASKS_PAGE_SIZE ? (
                  <EmptyState title={t('tasks.emptyPage')}>{t('tasks.otherPages')}</EmptyState>
                ) : (
                  <EmptyState title={t(emptyTexts[tab])} />
                ))}
              <Pages from={list} page={page} pageSize={TASKS_PAGE_SIZE} total={totalCount} onPageChange={turnTo} />
            </>
          )
        }}
      </Loaded>
      <p className="k-tasks__note">{t('tasks.removedLater')}</p>
    </div>
  )
}
