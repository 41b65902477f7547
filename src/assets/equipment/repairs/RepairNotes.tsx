/*
 * Lists the notes of one repair in a drawer, with deletion on each and a form for another below.
 * Adding and deleting go to the backend, and then the cached queries are invalidated. The list
 * itself is not changed here: it follows the repair prop, so a new note appears once the parent
 * passes a fresh row.
 */
import { Trash } from 'lucide-react'
import { useState } from 'react'
import { z } from 'zod'
import { formatMoment } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  confirm,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  IconButton,
  notify,
  requiredText,
  SubmitButton,
  Textarea,
  useForm,
} from '@/core/ui'
import { useRenewEquipment } from '../record/equipment'
import { notesOf, type Repair } from './repair'
import { addNote, deleteNote } from './useRepairs'

/** What people wrote down while a repair went on, the newest first. */
export function RepairNotes({ repair, open, onClose }: { repair: Repair; open: boolean; onClose: () => void }) {
  const { t } = useLanguage()
  const renew = useRenewEquipment()
  // toReversed makes a copy, so the order of the source list stays as it was.
  const notes = notesOf(repair).toReversed()
  const remove = async (id: string, text: string) => {
    const question = {
      title: t('equipmentRepairs.deleteNoteConfirm'),
      text,
      action: t('equipmentRepairs.deleteNote'),
    }
    // The question carries the note's own text, so the user sees which one would go. A refusal
    // ends here, with nothing sent and nothing renewed.
    if (!(await confirm(question))) return
    try {
      await deleteNote(repair.id, id)
      notify.success(t('equipmentRepairs.noteDeleted'))
    } catch (error) {
      notify.error(`${t('equipmentRepairs.errorDeletingNote')}: ${failureText(error)}`)
    }
    // Reached after success and failure alike, so the list is fetched again even when the deletion
    // was turned down.
    void renew()
  }
  // The count of notes is the key of NewNote: once the list goes from 2 to 3, a fresh form mounts
  // with an empty field and a new id.
  return (
    <Drawer open={open} onOpenChange={onClose}>
      <DrawerContent title={t('equipmentRepairs.notes')} description={repair.description}>
        {notes.length === 0 && <p className="k-soft">{t('equipmentRepairs.noNotes')}</p>}
        <ul className="divide-y divide-line">
          {notes.map((note) => (
            <li key={note.id} className="flex items-start gap-3 py-3 text-sm">
              <div className="w-0 grow">
                <p className="break-words whitespace-pre-line">{note.text}</p>
                <p className="k-soft text-xs">
                  {note.created_by_name}, {formatMoment(note.created_at)}
                </p>
              </div>
              <IconButton
                icon={Trash}
                label={t('equipmentRepairs.deleteNote')}
                onClick={() => void remove(note.id, note.text)}
              />
            </li>
          ))}
        </ul>
        <NewNote key={notes.length} repairId={repair.id} onAdded={() => void renew()} />
      </DrawerContent>
    </Drawer>
  )
}

const schema = z.object({ text: requiredText() })

function NewNote({ repairId, onAdded }: { repairId: string; onAdded: () => void }) {
  const { t } = useLanguage()
  // Kept for the life of this mount, so trying again after a failure sends the same note id.
  const [id] = useState(() => crypto.randomUUID())
  const form = useForm(schema)
  return (
    <Form
      form={form}
      onSubmit={async ({ text }) => {
        try {
          await addNote(repairId, id, text)
        } catch (error) {
          // Returning here skips the reset below, so the text stays in the field for another try.
          return { form: `${t('equipmentRepairs.errorAddingNote')}: ${failureText(error)}` }
        }
        notify.success(t('equipmentRepairs.noteAdded'))
        // Empties the field at once, without waiting for the refreshed list to remount the form.
        form.reset()
        onAdded()
      }}
      foot={
        <ActionBar>
          <SubmitButton>{t('equipmentRepairs.addNote')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="text" label={t('equipmentRepairs.newNote')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('equipmentRepairs.notePlaceholder')} />}
      </FormField>
    </Form>
  )
}
