/*
 * Loads the day's lists and shows them in two groups, to do and finished, beside the one that is
 * open. Only the id of the open list is kept as state; the list itself is looked up in the latest
 * data on every render, so ticks and refetches reach the open pane without copying. Which pane
 * appears depends on the status and on unsent work: a finished list is shown as details, unless
 * something typed or photographed for it still waits, and then it stays workable.
 */
import { ClipboardCheck, RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { formatClock, getPolishToday, shortDay, titleDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { EmptyState, IconButton, Loaded, Row, Rows, Section, Split, useIsWide } from '@/core/ui'
import { ChecklistDetails } from '../ChecklistDetails'
import { ListMenu } from '../ListMenu'
import { useHasUnsent } from '@/core/unsent'
import { progressOf, subjectOf } from '../records/checklist'
import { type ChecklistInstance, useTodayChecklistInstances } from '../records/useChecklists'
import { OpenChecklist } from './OpenChecklist'

/**
 * One subject per item, over all the lists given. Two lists of three items give six subjects, and
 * no lists give an empty array.
 */
const subjectsIn = (lists: ChecklistInstance[]) =>
  lists.flatMap((list) => list.items.map(({ id }) => subjectOf(list, id)))

/** The day's lists, and the one that somebody works through. */
export function ChecklistExecutionView({ branchId }: { branchId: string | null }) {
  const { t } = useLanguage()
  const lists = useTodayChecklistInstances(branchId)
  return (
    <Loaded from={lists}>
      {(known) =>
        known.length ? (
          <Day lists={known} onRefresh={() => lists.refetch()} />
        ) : (
          <EmptyState icon={ClipboardCheck} title={t('checklists.noneToday')}>
            {t('checklists.noneTodayText')}
          </EmptyState>
        )
      }
    </Loaded>
  )
}

function Day({ lists, onRefresh }: { lists: ChecklistInstance[]; onRefresh: () => unknown }) {
  const { t, locale } = useLanguage()
  const isWide = useIsWide('64rem')
  const today = getPolishToday()
  const toDo = lists.filter(({ status }) => status !== 'completed')
  const finished = lists.filter(({ status }) => status === 'completed')
  // Read once, when the component mounts: a wide screen starts with the first unfinished list, a
  // narrow one with none. Later changes of width or status do not move the choice.
  const [openId, setOpenId] = useState(isWide ? (toDo[0]?.id ?? null) : null)
  // Undefined when nothing is chosen, and also when a refetch no longer brings the chosen list;
  // the pane then falls back to its empty text.
  const open = lists.find(({ id }) => id === openId)
  // Asked for the open list alone, because it decides between details and the workable list.
  // Without it, a list that somebody else finishes would take a half-typed comment off the screen.
  const hasUnsent = useHasUnsent(subjectsIn(open ? [open] : []))
  // Asked for all lists, so the header carries `data-unsaved` even while the list with the waiting
  // work is closed.
  const isUnsaved = useHasUnsent(subjectsIn(lists))

  // The branch is named only where it tells rows apart. Lists from "A", "A" and "B" make a set of
  // two, so every row that has a branch names it; "A" and "A" make one, and none does. A missing
  // branch counts as a value of its own.
  const saysBranch = new Set(lists.map(({ branches }) => branches?.name)).size > 1
  const nameOf = (list: ChecklistInstance) => list.checklist_templates?.name ?? t('checklists.unnamed')
  const place = (list: ChecklistInstance) => [
    saysBranch && list.branches?.name,
    list.scheduled_date !== today && shortDay(list.scheduled_date),
  ]
  // Joins what is known into one line and drops the empty parts. A status "Pending", no starter, a
  // single branch and yesterday's date give "Pending, " and the short day; today's date would
  // leave just "Pending".
  const row = (list: ChecklistInstance, note: (string | false | null | undefined)[]) => ({
    title: nameOf(list),
    note: [...note, ...place(list)].filter(Boolean).join(', '),
    selected: list.id === openId,
    onOpen: () => setOpenId(list.id),
  })
  return (
    <Split
      list={
        <>
          <header className="mb-4 flex items-center justify-between" data-unsaved={isUnsaved || undefined}>
            <div>
              <h2>{t('checklists.todayTitle')}</h2>
              <p className="k-soft">{titleDay(today, locale)}</p>
            </div>
            <IconButton icon={RefreshCw} label={t('checklists.refresh')} onClick={onRefresh} />
          </header>
          {toDo.length > 0 && (
            <Section title={t('checklists.toDo', { number: toDo.length })}>
              <Rows large className="k-runs">
                {toDo.map((list) => (
                  <Row
                    key={list.id}
                    {...row(list, [
                      t(`checklists.status.${list.status === 'pending' ? 'pending' : 'in_progress'}`),
                      list.starter?.full_name,
                    ])}
                    value={progressOf(list)}
                    heavy
                  />
                ))}
              </Rows>
            </Section>
          )}
          {finished.length > 0 && (
            <Section title={t('checklists.finished', { number: finished.length })}>
              <Rows large>
                {finished.map((list) => (
                  <Row
                    key={list.id}
                    {...row(list, [list.completer?.full_name])}
                    value={list.completed_at && formatClock(list.completed_at)}
                  >
                    <ListMenu list={list} name={nameOf(list)} />
                  </Row>
                ))}
              </Rows>
            </Section>
          )}
        </>
      }
      title={open && nameOf(open)}
      tools={open && <b>{progressOf(open)}</b>}
      onClose={() => setOpenId(null)}
      empty={t('checklists.choose')}
    >
      {open &&
        (open.status === 'completed' && !hasUnsent ? (
          <ChecklistDetails list={open} />
        ) : (
          <OpenChecklist key={open.id} list={open} />
        ))}
    </Split>
  )
}
