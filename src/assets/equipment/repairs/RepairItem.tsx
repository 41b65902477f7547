/*
 * Draws one repair as a list item: fault, state, dates, cost, exchanged serial number and last
 * note. It holds no state and saves nothing; each press goes to a callback of the parent. isOpen
 * and isOnlyReported decide the ground, the badge and the wording of the next step. Without
 * canEdit the fault is plain text, and the menu, the last note and the buttons are left out.
 */
import { Pencil, StickyNote, Trash } from 'lucide-react'
import { shortDay, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Badge, Button, cx, DropdownMenuItem, formatMoney } from '@/core/ui'
import { notesOf } from '../../notes/notes'
import { isOnlyReported, isOpen, REPAIR_STATUSES } from './repair'
import type { ListedRepair } from './useRepairs'

/** One repair. One that goes on has a ground of its own and its next step. */
export function RepairItem({
  repair,
  canEdit,
  onEdit,
  onNextStep,
  onNotes,
  onDelete,
}: {
  repair: ListedRepair
  canEdit: boolean
  onEdit: () => void
  /**
   * Offered only while the repair is open: it reads as sending when sent_to is empty, and as
   * coming back otherwise.
   */
  onNextStep: () => void
  onNotes: () => void
  onDelete: () => void
}) {
  const { t, locale } = useLanguage()
  const goesOn = isOpen(repair)
  // Not every status has a tone, so undefined is laid down first and the spread overrides it where
  // there is one. naprawiony keeps undefined, w_naprawie gets wait.
  const { label, tone, icon } = { tone: undefined, ...REPAIR_STATUSES[repair.status] }
  const fault = repair.description || t('equipmentProfile.noDescription')
  const notes = notesOf(repair.notes_history)
  // Undefined when there are no notes, which hides the quoted line below.
  const lastNote = notes.at(-1)
  // A missing date leaves an empty value that the filter drops. With only sent_date set, one entry
  // remains and no stray comma is joined in.
  const days = [
    repair.sent_date && `${t('equipmentRepairs.sentDate')} ${shortDay(repair.sent_date)}`,
    repair.return_date && `${t('equipmentRepairs.returnDate')} ${shortDay(repair.return_date)}`,
  ].filter(Boolean)
  // The edit button stretches over the whole item through its after:inset-0, measured from the
  // relative li. The menu and the lower buttons carry z-1 to lie above it; without that, pressing
  // them would open the editor. A cost of 0 is left out just like null.
  return (
    <li className={cx('relative grid gap-1 py-4 text-sm', goesOn && 'my-2 rounded-lg border-0! bg-amber-tint px-4')}>
      <div className="flex items-start gap-3">
        <b className="w-0 grow text-base break-words whitespace-pre-line">
          {canEdit ? (
            <button type="button" className="cursor-pointer text-left after:absolute after:inset-0" onClick={onEdit}>
              {fault}
            </button>
          ) : (
            fault
          )}
        </b>
        {isOnlyReported(repair) ? (
          <Badge tone="wrong">{t('equipmentRepairs.onlyReported')}</Badge>
        ) : (
          <Badge tone={tone} icon={icon}>
            {t(label)}
          </Badge>
        )}
        {canEdit && (
          <span className="relative z-1 -my-2.5">
            <ActionMenu>
              <DropdownMenuItem icon={Pencil} onClick={onEdit}>
                {t('common.edit')}
              </DropdownMenuItem>
              <DropdownMenuItem icon={StickyNote} onClick={onNotes}>
                {t('equipmentRepairs.notes')}
              </DropdownMenuItem>
              <DropdownMenuItem icon={Trash} danger onClick={onDelete}>
                {t('common.delete')}
              </DropdownMenuItem>
            </ActionMenu>
          </span>
        )}
      </div>
      <div className="flex justify-between gap-3">
        <p>
          {[writeDay(repair.repair_date, locale), repair.sent_to || repair.profiles?.full_name]
            .filter(Boolean)
            .join(', ')}
        </p>
        {Boolean(repair.cost) && <strong className="whitespace-nowrap">{formatMoney(repair.cost!)}</strong>}
      </div>
      {days.length > 0 && <p className="k-soft">{days.join(', ')}</p>}
      {repair.replacement_serial_number && (
        <p>
          {t('equipmentRepairs.equipmentExchanged')}: <del>{repair.previous_serial_number || '?'}</del> →{' '}
          {repair.replacement_serial_number}
        </p>
      )}
      {canEdit && lastNote && (
        <p className="line-clamp-3 break-words">
          „{lastNote.text}” <span className="k-soft">{lastNote.created_by_name}</span>
        </p>
      )}
      {canEdit && (goesOn || lastNote) && (
        <div className="relative z-1 mt-2 flex flex-wrap gap-2 justify-self-start">
          {goesOn && (
            <Button className="bg-sheet" onClick={onNextStep}>
              {t(isOnlyReported(repair) ? 'equipmentRepairs.send' : 'equipmentRepairs.cameBack')}
            </Button>
          )}
          <Button className={goesOn ? 'bg-sheet' : undefined} onClick={onNotes}>
            {t('equipmentRepairs.notes')} ({notes.length})
          </Button>
        </div>
      )}
    </li>
  )
}
