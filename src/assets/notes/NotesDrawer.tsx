/*
 * Shows the notes on one record in a drawer, with a delete button where allowed and a form for a
 * new note. No copy of the notes is kept: onAdd and onDelete do the writing, and the list changes
 * only when the parent passes new notes. A changed number of notes also replaces the entry form,
 * which gives the next note its own id. A failed delete is told in a notice, a failed add in the
 * form.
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
import type { Note } from './notes'

/** What people wrote down while something was being mended, the newest first. */
export function NotesDrawer({
  about,
  notes,
  open,
  onClose,
  onAdd,
  onDelete,
  mayDelete = () => true,
}: {
  about: string | null
  /** the oldest first */
  notes: Note[]
  open: boolean
  onClose: () => void
  /** Both throw what the backend refuses. The same id sent again is the same note. */
  onAdd: (id: string, text: string) => Promise<unknown>
  onDelete: (id: string) => Promise<unknown>
  /**
   * Decides note by note whether the delete button is drawn; left out, it is drawn for each.
   */
  mayDelete?: (note: Note) => boolean
}) {
  const { t } = useLanguage()
  // Sends nothing until the user has agreed, and a refusal ends without a notice. A failure of
  // onDelete is caught here, so the button need not wait for the promise.
  const remove = async ({ id, text }: Note) => {
    if (!(await confirm({ title: t('assetNotes.deleteConfirm'), text, action: t('assetNotes.delete') }))) return
    try {
      await onDelete(id)
      notify.success(t('assetNotes.deleted'))
    } catch (error) {
      notify.error(`${t('assetNotes.notDeleted')}: ${failureText(error)}`)
    }
  }
  // toReversed makes a copy, so the parent's array keeps its order. The key of NewNote is the
  // number of notes: when it goes from 3 to 4, React mounts a new form with empty text and a new
  // id.
  return (
    <Drawer open={open} onOpenChange={onClose}>
      <DrawerContent title={t('assetNotes.title')} description={about}>
        {notes.length === 0 && <p className="k-soft">{t('assetNotes.none')}</p>}
        <ul className="divide-y divide-line">
          {notes.toReversed().map((note) => (
            <li key={note.id} className="flex items-start gap-3 py-3 text-sm">
              <div className="w-0 grow">
                <p className="break-words whitespace-pre-line">{note.text}</p>
                <p className="k-soft text-xs">
                  {note.created_by_name}, {formatMoment(note.created_at)}
                </p>
              </div>
              {mayDelete(note) && (
                <IconButton icon={Trash} label={t('assetNotes.delete')} onClick={() => void remove(note)} />
              )}
            </li>
          ))}
        </ul>
        <NewNote key={notes.length} onAdd={onAdd} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Stands outside the component so that each render uses the same schema object.
 */
const schema = z.object({ text: requiredText() })

function NewNote({ onAdd }: { onAdd: (id: string, text: string) => Promise<unknown> }) {
  const { t } = useLanguage()
  // Made once for each mounted form and kept over renders, so a second try after a failure sends
  // the same id. Making it inside onSubmit would turn a repeat into a second note.
  const [id] = useState(() => crypto.randomUUID())
  const form = useForm(schema)
  return (
    <Form
      form={form}
      onSubmit={async ({ text }) => {
        try {
          await onAdd(id, text)
        } catch (error) {
          // Returning here skips the reset, so the typed text stays and can be sent again.
          return { form: `${t('assetNotes.notAdded')}: ${failureText(error)}` }
        }
        notify.success(t('assetNotes.added'))
        form.reset()
      }}
      foot={
        <ActionBar>
          <SubmitButton>{t('assetNotes.add')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="text" label={t('assetNotes.new')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('assetNotes.placeholder')} />}
      </FormField>
    </Form>
  )
}
