/*
 * Lays out the items of one list and keeps track of which one is open. Ticking the open item moves
 * on to the next that waits, while ticking a different one leaves the open item alone if it still
 * waits. When all items are done and the list is not yet completed, a button opens the
 * `CompletionDialog`.
 */
import { useMemo, useState } from 'react'
import { formatClock } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, Pieces, useSettledPress } from '@/core/ui'
import { countDone, stateOf } from '../records/checklist'
import { type ChecklistInstance, useIsMarking } from '../records/useChecklists'
import '../checklist.css'
import { ChecklistItem } from './ChecklistItem'
import { CompletionDialog } from './CompletionDialog'

/** A list to work through; the first item that waits is open, unless somebody opens another one. */
export function OpenChecklist({ list }: { list: ChecklistInstance }) {
  const { t } = useLanguage()
  // No id counts as not waiting, so a tick made while nothing is open goes on to look for the next
  // item.
  const waits = (id: string | undefined) => id !== undefined && !stateOf(list, id).done
  // Looks behind the ticked item first, then from the top, and leaves the ticked one out because
  // `list` here still shows it as not done. For A, B, C, D with B ticked, `from` is 2 and the
  // order is C, D, A. Without an id `findIndex` gives -1, `from` is 0 and the whole list is
  // searched in order. Undefined when nothing else waits.
  const nextAfter = (ticked?: string) => {
    const from = list.items.findIndex(({ id }) => id === ticked) + 1
    const others = [...list.items.slice(from), ...list.items.slice(0, Math.max(0, from - 1))]
    return others.find(({ id }) => waits(id))?.id
  }
  // what others tick moves nothing here
  const [open, setOpen] = useState(() => nextAfter())
  const [isCompleting, setCompleting] = useState(false)
  const { dropMistaken } = useSettledPress(useMemo(() => [open ?? ''], [open]))
  const done = countDone(list)
  // The last tick may complete the list by itself, so the button for completing by hand holds back
  // until marking has ended.
  const isMarking = useIsMarking()
  const starter = list.starter?.full_name
  return (
    <div className="k-run">
      <Pieces of={list.items.length} done={done} />
      <ol>
        {list.items.map((item) => (
          <ChecklistItem
            key={item.id}
            list={list}
            item={item}
            isOpen={item.id === open}
            onOpen={() => setOpen(item.id)}
            onTicked={() => setOpen((now) => (now !== item.id && waits(now) ? now : nextAfter(item.id)))}
            dropMistaken={dropMistaken}
          />
        ))}
      </ol>
      {list.status !== 'completed' && done > 0 && done === list.items.length && !isMarking && (
        <Button variant="primary" large className="mt-4" onClick={() => setCompleting(true)}>
          {t('checklists.markCompleted')}
        </Button>
      )}
      {list.started_at && (
        <p className="k-soft py-4 text-sm">
          {t(starter ? 'checklists.startedBy' : 'checklists.started', {
            time: formatClock(list.started_at),
            name: starter,
          })}
        </p>
      )}
      <CompletionDialog list={list} open={isCompleting} onOpenChange={setCompleting} />
    </div>
  )
}
