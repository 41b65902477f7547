/*
 * Creates or edits a module in a drawer that is open as long as the module prop is not null. It
 * never closes itself: cancelling, a successful save and the drawer all call onClose, and the
 * parent then sets the prop to null. A new module is sent with all its values and an id made here,
 * an existing one with its changes.
 */
import { useState } from 'react'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  optionalText,
  requiredText,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import type { Module } from '../useTraining'
import { useModuleWrites } from './useModuleWrites'

const entries = z.object({ title: requiredText(), description: optionalText() })

interface Props {
  trainingId: string
  /** Null while nothing is edited. */
  module: Module | 'new' | null
  onClose: () => void
}

export function TrainingModuleDialog({ module, ...rest }: Props) {
  const { t } = useLanguage()
  // The prop is already null while the drawer closes; holding on to the last module keeps the
  // title and the fields in place meanwhile.
  const shown = useLast(module)
  return (
    <Drawer open={module !== null} onOpenChange={rest.onClose}>
      <DrawerContent
        title={t(shown === 'new' ? 'trainings.newModule' : 'trainings.editModule')}
        description={t('trainings.moduleDescription')}
      >
        {shown && <Entries {...rest} module={shown} />}
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ trainingId, module, onClose }: Props & { module: Module | 'new' }) {
  const { t } = useLanguage()
  const { create, update } = useModuleWrites()
  // Stays the same between attempts, so trying again after a failure does not send a second id. It
  // matters for a new module only.
  const [newId] = useState(() => crypto.randomUUID())
  const form = useForm(
    entries,
    module === 'new' ? {} : { values: module, newest: () => newestRow('training_modules', module.id) },
  )
  return (
    <Form
      form={form}
      onSubmit={async (values, changes) => {
        const isSaved = await (module === 'new'
          ? create({ ...values, id: newId, training_id: trainingId })
          : update(module.id, changes))
        // Returning before onClose keeps the drawer open with what was typed.
        if (!isSaved) return false
        onClose()
      }}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('trainings.cancel')}</Button>
          <SubmitButton>{t(module === 'new' ? 'trainings.addModule' : 'trainings.saveChanges')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="title" label={t('trainings.moduleName')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="description" label={t('trainings.moduleDesc')}>
        {(field) => <Textarea {...field} rows={3} />}
      </FormField>
    </Form>
  )
}
