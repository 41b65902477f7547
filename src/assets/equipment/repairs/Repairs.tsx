/*
 * Shows the repair history of one piece and holds the state for working on it. Rows come from
 * useRepairs; RepairItem reports presses, which set either the repair being edited or the id whose
 * notes are open, and the two drawers follow that state. Deletion runs here after a confirmation,
 * while saving is left to RepairDrawer. Each change ends in renew, which invalidates the queries
 * so that the list is read again.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Loaded, notify, Section, useLast } from '@/core/ui'
import { notesOf } from '../../notes/notes'
import { NotesDrawer } from '../../notes/NotesDrawer'
import { useRenewEquipment } from '../record/equipment'
import { isOnlyReported, type Repair, type RepairEntries } from './repair'
import { RepairDrawer } from './RepairDrawer'
import { RepairItem } from './RepairItem'
import { addNote, deleteNote, deleteRepair, useRepairs } from './useRepairs'

/**
 * With 7 repairs, 5 are drawn and a button offers all 7; with exactly 5 there is no button.
 */
const SHOWN_FIRST = 5

/** What was wrong with a piece, who repaired it and what that cost. Whoever may edit works on it here. */
export function Repairs({ equipmentId, canEdit }: { equipmentId: string; canEdit: boolean }) {
  const { t } = useLanguage()
  const renew = useRenewEquipment()
  const repairs = useRepairs(equipmentId)
  // Goes one way: once the whole list is shown, nothing here shortens it again.
  const [isWhole, showWhole] = useState(false)
  /** `begun` is what one press has already said. */
  const [edited, edit] = useState<{ repair: Repair | null; begun?: Partial<RepairEntries> } | null>(null)
  // An id and not the row, so that the open drawer finds the repair anew in each fetched list and
  // shows a note just added.
  const [notedId, openNotes] = useState<string | null>(null)
  const noted = useLast(repairs.data?.find(({ id }) => id === notedId) ?? null)
  // Empty until the first load, so the title counts 0 up to then.
  const all = repairs.data ?? []

  const remove = async ({ id, description }: Repair) => {
    const question = {
      title: t('equipmentRepairs.deleteConfirm'),
      text: description,
      action: t('equipmentRepairs.delete'),
    }
    if (!(await confirm(question))) return
    try {
      await deleteRepair(id)
      notify.success(t('equipmentRepairs.repairDeleted'))
    } catch (error) {
      notify.error(`${t('equipmentRepairs.errorDeleting')}: ${failureText(error)}`)
    }
    // Runs after a failed deletion as well, which brings the list back in line with the backend.
    void renew()
  }
  // The next step saves nothing by itself. It opens the editor with begun filled in: today's
  // sent_date for a reported fault, or naprawiony and today's return_date for one that was sent.
  // For notes, the promise handed to NotesDrawer settles only after renew has finished, and a
  // failure is passed on to it uncaught.
  return (
    <Section
      title={`${t('equipmentProfile.repairHistory')} (${all.length})`}
      tools={
        canEdit && (
          <Button variant="plain" icon={Plus} onClick={() => edit({ repair: null })}>
            {t('equipmentRepairs.addRepair')}
          </Button>
        )
      }
    >
      <Loaded from={repairs}>
        {(known) => (
          <>
            {known.length === 0 && <p className="k-soft">{t('equipmentProfile.noRepairs')}</p>}
            <ol className="divide-y divide-line">
              {(isWhole ? known : known.slice(0, SHOWN_FIRST)).map((repair) => (
                <RepairItem
                  key={repair.id}
                  repair={repair}
                  canEdit={canEdit}
                  onEdit={() => edit({ repair })}
                  onNextStep={() =>
                    edit({
                      repair,
                      begun: isOnlyReported(repair)
                        ? { sent_date: getPolishToday() }
                        : { status: 'naprawiony', return_date: getPolishToday() },
                    })
                  }
                  onNotes={() => openNotes(repair.id)}
                  onDelete={() => void remove(repair)}
                />
              ))}
            </ol>
            {!isWhole && known.length > SHOWN_FIRST && (
              <Button className="mt-4" onClick={() => showWhole(true)}>
                {t('equipmentProfile.showAll')} ({known.length})
              </Button>
            )}
          </>
        )}
      </Loaded>
      {canEdit && (
        <>
          <RepairDrawer equipmentId={equipmentId} edited={edited} onClose={() => edit(null)} />
          {noted && (
            <NotesDrawer
              about={noted.description}
              notes={notesOf(noted.notes_history)}
              open={notedId !== null}
              onClose={() => openNotes(null)}
              onAdd={(id, text) => addNote(noted.id, id, text).then(renew)}
              onDelete={(id) => deleteNote(noted.id, id).then(renew)}
            />
          )}
        </>
      )}
    </Section>
  )
}
