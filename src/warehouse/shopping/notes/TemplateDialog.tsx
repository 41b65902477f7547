/*
 * Lets somebody edit the text of a branch's note template in a drawer. The content loads the
 * template through useNote and shows the form once it is there. The form saves through the same
 * hook, and the drawer closes itself only after a save that went through.
 */
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  Loaded,
  notify,
  SubmitButton,
  Textarea,
  useForm,
} from '@/core/ui'
import type { ListPlace } from '../list/useShoppingList'
import { noteSchema } from './NoteField'
import { useNote } from './useNote'

/** The text that a full reset writes into the note. */
export function TemplateDialog({
  open,
  onOpenChange,
  ...place
}: ListPlace & { open: boolean; onOpenChange: (open: boolean) => void }) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('shoppingLists.configureNoteTemplate')}>
        <Template {...place} onClose={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * The template is loaded here and not in the form, so TemplateForm can count on a template being
 * there when it sets up its fields.
 */
function Template({ onClose, ...place }: ListPlace & { onClose: () => void }) {
  const { found } = useNote(place, 'template')
  return <Loaded from={found}>{(template) => <TemplateForm {...place} template={template} onClose={onClose} />}</Loaded>
}

function TemplateForm({
  template,
  onClose,
  ...place
}: ListPlace & { template: { text: string | null }; onClose: () => void }) {
  const { t } = useLanguage()
  const { read, save } = useNote(place, 'template')
  // The form starts from the loaded template, while newest is the hook's own read, which asks the
  // backend again and passes by the cached result.
  const form = useForm(noteSchema, { values: template, newest: read })
  const saveNoteTemplate = async ({ text }: { text: string | null }) => {
    try {
      // save also waits for the cached template to be invalidated, so the success message comes
      // after that.
      await save(text)
    } catch (error) {
      notify.error(`${t('shoppingLists.errorSavingTemplate')}: ${failureText(error)}`)
      // Leaving here skips the success message and onClose, so the drawer stays open for another
      // try.
      return false
    }
    notify.success(t('shoppingLists.successTemplateSaved'))
    onClose()
  }
  return (
    <Form
      form={form}
      onSubmit={saveNoteTemplate}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t('shoppingLists.saveTemplate')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField
        form={form}
        name="text"
        label={t('shoppingLists.noteTemplate')}
        help={t('shoppingLists.noteTemplateHelp')}
      >
        {(field) => <Textarea {...field} rows={6} />}
      </FormField>
    </Form>
  )
}
