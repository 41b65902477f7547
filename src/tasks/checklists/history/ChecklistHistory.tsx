/*
 * Shows past lists in a table, either completed or left incomplete, and opens one in a drawer. The
 * rows come from one query whose limit grows by a page each time older lists are asked for, so the
 * table gets longer and is not split into pages. As in the day view, only an id is kept for the
 * open list and the row is looked up in the current data. An unfinished list can still be worked
 * through in the drawer.
 */
import { writeDay } from '@/core/dates'
import { ClipboardCheck } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, type Column, Drawer, DrawerContent, EmptyState, Table, useLast } from '@/core/ui'
import { ChecklistDetails } from '../ChecklistDetails'
import { OpenChecklist } from '../day/OpenChecklist'
import { ListMenu } from '../ListMenu'
import { progressOf } from '../records/checklist'
import { type ChecklistInstance, usePastChecklistInstances } from '../records/useChecklists'

const CHECKLIST_HISTORY_PAGE_SIZE = 50

/** Finished lists, or those of past days that were not finished. */
export function ChecklistHistory({ branchId, mode }: { branchId: string | null; mode: 'completed' | 'incomplete' }) {
  const { t, currentLanguage } = useLanguage()
  // A full result is taken as a sign that there may be more. With 50 rows at limit 50 the button
  // shows and a press asks for 100; if 73 come back it goes away. With exactly 50 in existence it
  // shows once and disappears after the press.
  const [limit, setLimit] = useState(CHECKLIST_HISTORY_PAGE_SIZE)
  const found = usePastChecklistInstances(mode, branchId, limit)
  const lists = found.data
  const [openId, setOpenId] = useState<string | null>(null)
  // Becomes null when the data no longer holds the chosen list, and that closes the drawer as well
  // as a press does.
  const open = lists?.find(({ id }) => id === openId) ?? null
  // The drawer opens and closes by `open` but draws its content from `shown`, so the two must not
  // be swapped.
  const shown = useLast(open)

  const nameOf = (list: ChecklistInstance) => list.checklist_templates?.name ?? t('checklists.unnamed')
  const columns: Column<ChecklistInstance>[] = [
    { key: 'name', head: t('checklists.name'), phone: 'title', cell: nameOf },
    {
      key: 'date',
      head: t('checklists.date'),
      phone: 'meta',
      cell: ({ scheduled_date }) => writeDay(scheduled_date, currentLanguage),
    },
    { key: 'branch', head: t('checklists.branch'), phone: 'meta', cell: ({ branches }) => branches?.name },
    {
      key: 'who',
      head: t('checklists.who'),
      phone: 'meta',
      // Picks a person first and the name afterwards: whoever completed the list, or the starter
      // when nobody has. A completer without a name leaves the cell empty and does not fall back
      // to the starter.
      cell: ({ completer, starter }) => (completer ?? starter)?.full_name,
    },
    { key: 'items', head: t('checklists.items'), phone: 'sum', number: true, cell: progressOf },
    {
      key: 'actions',
      head: t('checklists.actions'),
      tools: true,
      cell: (list) => <ListMenu list={list} name={nameOf(list)} />,
    },
  ]
  // Also the stem of the longer text: `checklists.noneCompleted` is the title and
  // `checklists.noneCompletedText` the body, so a new mode needs both keys.
  const none = mode === 'completed' ? 'checklists.noneCompleted' : 'checklists.noneIncomplete'
  return (
    <>
      <Table
        aria-label={t(mode === 'completed' ? 'checklists.done' : 'checklists.incomplete')}
        rows={lists}
        from={found}
        columns={columns}
        onOpen={({ id }) => setOpenId(id)}
        empty={
          <EmptyState icon={ClipboardCheck} title={t(none)}>
            {t(`${none}Text`)}
          </EmptyState>
        }
      />
      {lists && lists.length >= limit && (
        <Button className="mt-4" onClick={() => setLimit(limit + CHECKLIST_HISTORY_PAGE_SIZE)}>
          {t('checklists.older')}
        </Button>
      )}
      <Drawer open={open !== null} onOpenChange={() => setOpenId(null)}>
        {shown && (
          <DrawerContent title={nameOf(shown)}>
            {/* somebody may still finish it */}
            {shown.status === 'completed' ? <ChecklistDetails list={shown} /> : <OpenChecklist list={shown} />}
          </DrawerContent>
        )}
      </Drawer>
    </>
  )
}
