/*
 * Lays out the tasks page: a header with a branch filter, and tabs whose contents all get the
 * chosen branch. The open tab is read from the address, while the branch is local state. Changing
 * tabs therefore goes through navigation, and the new address decides what is shown.
 */
import { type ComponentType, Suspense, useState } from 'react'
import { useNavigate, useParams, useSearchParams } from 'react-router'
import { lazyWithReload } from '@/core/routes'
import { documentationLink } from '@/core/routes/documentationLink'
import { type TextKey, useLanguage } from '@/core/texts'
import { PageHeader, Select, SkeletonLines, TabPanel, Tabs } from '@/core/ui'
import { EventsListView } from '@/invoices'
import { useTaskBranches } from './records/branches'
import { TaskListTab } from './TaskListTab'
import './tasks.css'

/**
 * Made once at module level, since a lazy component created while rendering would be a new type
 * each time and lose its state.
 */
const ChecklistsTab = lazyWithReload(() => import('./checklists/ChecklistsTab'))

/** The page's tabs in their order, with the key of what each is called; `?tab=` names the open one. */
const tabs: { value: string; label: TextKey; Content: ComponentType<{ branchId: string | null }> }[] = [
  { value: 'tasks', label: 'tasks.tabTasks', Content: TaskListTab },
  { value: 'checklists', label: 'checklists.title', Content: ChecklistsTab },
  { value: 'events', label: 'events.tab', Content: EventsListView },
  {
    value: 'calendar',
    label: 'taskCalendars.tab',
    Content: lazyWithReload(() => import('./calendar/TaskMonthCalendar')),
  },
]

/** What people are to do: tasks with their answers, checklists, catering, and what is planned. */
export default function TasksPage() {
  const { t } = useLanguage()
  const { id } = useParams()
  const navigate = useNavigate()
  const [address] = useSearchParams()
  const { branches } = useTaskBranches()
  // Null stands for all branches. The filter appears from two branches on; below that the value
  // stays null unless it was set before.
  const [branchId, setBranchId] = useState<string | null>(null)
  // A task id in the path wins over `?tab=`, because only the first tab shows a task. With
  // `?tab=calendar` and no id the calendar opens; with an id, with no `tab` or with an unknown
  // value, `find` gives nothing and the first entry is taken, so that one must stay the task list.
  const open = tabs.find(({ value }) => !id && value === address.get('tab')) ?? tabs[0]!
  const show = (tab: string) => {
    // A copy, so that other parameters in the address survive the change of tab.
    const next = new URLSearchParams(address)
    // The task list is the default and goes without a parameter. `TaskListTab` also takes the mere
    // presence of `tab` as a sign that it is being left, so a `tab=tasks` would stop it from
    // opening a first task.
    if (tab === 'tasks') next.delete('tab')
    else next.set('tab', tab)
    // The path is given without a task id, since an id would force the first tab open again.
    // Replacing keeps each change of tab out of the history.
    void navigate({ pathname: '/dashboard/tasks', search: next.toString() }, { replace: true })
  }
  return (
    <>
      <PageHeader
        title={t('tasks.title')}
        documentation={documentationLink('/dokumentacja/zadania-tworzenie', t('tasks.documentation'))}
      >
        {branches.length > 1 && (
          <Select<string | null>
            className="w-auto max-w-56"
            aria-label={t('tasks.allBranches')}
            value={branchId}
            onValueChange={setBranchId}
            options={[
              { value: null, label: t('tasks.allBranches') },
              ...branches.map(({ id: value, name: label }) => ({ value, label })),
            ]}
          />
        )}
      </PageHeader>
      <Tabs
        aria-label={t('tasks.views')}
        value={open.value}
        onValueChange={show}
        tabs={tabs.map(({ value, label }) => ({ value, label: t(label) }))}
      >
        {tabs.map(({ value, Content }) => (
          <TabPanel key={value} value={value}>
            <Suspense fallback={<SkeletonLines />}>
              <Content branchId={branchId} />
            </Suspense>
          </TabPanel>
        ))}
      </Tabs>
    </>
  )
}
