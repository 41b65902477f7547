/*
 * Lets the name and the notes of a stocktaking be changed in a drawer. The form starts from the
 * count's present values and hands only the changed ones to `saveWords`; the drawer closes once
 * they are saved and stays open if they are refused.
 */
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  optionalText,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import type { Count } from './useCount'
import { type CountWords, useSaveCountWords } from './useSaveCountWords'

/**
 * Both may be left empty, so a count can also lose its name.
 */
const schema = z.object({ name: optionalText(), notes: optionalText() })

export function EditCountDialog({ count, open, onClose }: { count: Count; open: boolean; onClose: () => void }) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onClose}>
      <DrawerContent title={t('stocktaking.editCount')} description={t('stocktaking.editCountDesc')}>
        <Entries count={count} onClose={onClose} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ count, onClose }: { count: Count; onClose: () => void }) {
  const { t } = useLanguage()
  const form = useForm(schema, { values: count })
  const saveWords = useSaveCountWords(count.id)
  // The form gives all values first and the changed ones second; only the second are sent, so an
  // untouched field isn't written again.
  const save = async (_: CountWords, changes: Partial<CountWords>) => {
    const refused = await saveWords(changes)
    // Handing the refusal back to the form skips `onClose`, so what was typed isn't lost.
    if (refused) return refused
    onClose()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t('warehouse.saveChanges')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('stocktaking.countName')}>
        {(field) => <TextInput {...field} placeholder={t('stocktaking.countNamePlaceholder')} />}
      </FormField>
      <FormField form={form} name="notes" label={t('warehouse.notesMovement')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('stocktaking.countNotesPlaceholder')} />}
      </FormField>
    </Form>
  )
}
