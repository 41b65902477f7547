/*
 * Shows one checklist read-only: a block of facts on top, then its items in their order. The items
 * hold the wording, and stateOf looks up by item id what was done about each. Start, finish and
 * notes appear only where the list has them.
 */
import { Check, Square } from 'lucide-react'
import { formatClock, toPolishDay, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Facts } from '@/core/ui'
import './checklist.css'
import { ProofPhotos } from './ProofPhotos'
import { stateOf } from './records/checklist'
import type { ChecklistInstance } from './records/useChecklists'

/** A list as it was left: who did it, each item with its proof. */
export function ChecklistDetails({ list }: { list: ChecklistInstance }) {
  const { t, currentLanguage } = useLanguage()
  // Writes an instant as clock time and person, without the name if there is none.
  const moment = (instant: string | null, person: { full_name: string | null } | null) => {
    if (!instant) return null
    const day = toPolishDay(instant)
    // The day is added only where it differs from the day the list was meant for. A list finished
    // at 00:20 on the next day shows that day, then 00:20; one finished on its own day shows the
    // time alone. The instant is first turned into a Polish day, as scheduled_date is compared as
    // such.
    const time = [day !== list.scheduled_date && writeDay(day, currentLanguage), formatClock(instant)]
    return [...time, person?.full_name].filter(Boolean).join(', ')
  }
  return (
    <div className="k-run">
      <Facts
        facts={[
          [t('checklists.date'), writeDay(list.scheduled_date, currentLanguage)],
          [t('checklists.branch'), list.branches?.name],
          list.started_at !== null && [t('checklists.wasStarted'), moment(list.started_at, list.starter)],
          list.completed_at !== null && [t('checklists.wasFinished'), moment(list.completed_at, list.completer)],
          list.notes !== null && [t('checklists.notes'), list.notes],
        ]}
      />
      <ol className="mt-4" aria-label={t('checklists.checklistItems')}>
        {list.items.map(({ id, text }) => {
          // Comment and photos are shown whether or not the item is ticked; the time needs both a
          // tick and an instant.
          const { done, done_at, comment, photo_urls } = stateOf(list, id)
          const Mark = done ? Check : Square
          return (
            <li key={id} className="k-job" data-done={done ? '' : undefined}>
              <Mark aria-label={t(done ? 'checklists.itemDone' : 'checklists.itemOpen')} className="text-soft" />
              <span className="k-job__name">{text}</span>
              <ProofPhotos paths={photo_urls} />
              {done && done_at && <time dateTime={done_at}>{formatClock(done_at)}</time>}
              {comment && <p className="k-job__note">{comment}</p>}
            </li>
          )
        })}
      </ol>
    </div>
  )
}
