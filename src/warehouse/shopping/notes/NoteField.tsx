/*
 * Edits the branch's note in a form that submits itself when the text is left after a change. The
 * note comes from the parent, while saving and reading the newest version go through `useNote`. An
 * error on the text stops the automatic saving and brings up a button instead.
 */
import { z } from 'zod'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Form, FormField, notify, optionalText, SubmitButton, Textarea, useForm } from '@/core/ui'
import type { ListPlace } from '../list/useShoppingList'
import { useNote } from './useNote'

export const noteSchema = z.object({ text: optionalText() })
type Note = { text: string | null }

/**
 * The branch's note, saved when it is left after a change. Where somebody else has changed it meanwhile, it says so and waits
 * for a press.
 */
export function NoteField({
  note,
  branchName,
  disabled,
  ...place
}: ListPlace & { note: Note; branchName: string; disabled: boolean }) {
  const { t } = useLanguage()
  const { read, save } = useNote(place, 'note')
  // `values` supplies the loaded note, and `newest` gives the form a way to read the current one,
  // so that it can notice a change made by somebody else.
  const form = useForm(noteSchema, { values: note, newest: read })
  const { isDirty, errors } = form.formState
  const saveListNotes = async ({ text }: Note) => {
    try {
      await save(text)
      notify.success(t('shoppingLists.successNotesSaved'))
    } catch (error) {
      notify.error(`${t('shoppingLists.errorSavingNotes')}: ${failureText(error)}`)
      // The failure is caught here for the notice, so false is what tells the form that nothing
      // was saved.
      return false
    }
  }
  return (
    <Form form={form} onSubmit={saveListNotes} className="py-0!">
      <FormField form={form} name="text" label={`${t('shoppingLists.notesLabel')} — ${branchName}`} disabled={disabled}>
        {(field) => (
          <Textarea
            {...field}
            rows={4}
            placeholder={t('shoppingLists.notesPlaceholder')}
            onBlur={(event) => {
              // This handler replaces the one spread from `field`, so the field's own must be
              // called by hand or the form would not learn that it was left.
              field.onBlur()
              // Leaving unchanged text sends nothing. With an error standing, leaving the field
              // does not submit either, so a conflicting note is not sent without a press on the
              // button.
              if (isDirty && !errors.text) event.target.form?.requestSubmit()
            }}
          />
        )}
      </FormField>
      {errors.text && <SubmitButton>{t('shoppingLists.keepMine')}</SubmitButton>}
    </Form>
  )
}
