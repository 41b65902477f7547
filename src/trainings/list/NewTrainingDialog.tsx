/*
 * Opens a drawer with the settings form of a new training and saves it through useCreateTraining.
 * The drawer closes only after a successful save, so a failed one leaves the entries in place for
 * another try.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Drawer, DrawerContent, Form, SubmitButton, useForm } from '@/core/ui'
import { TrainingFields } from '../shared/TrainingFields'
import { newTraining, trainingSettings } from '../shared/trainingSettings'
import { useCreateTraining } from './useTrainings'

/** Makes a training, which is then filled on its own page. */
export function NewTrainingDialog({ open, onOpenChange }: { open: boolean; onOpenChange: (open: boolean) => void }) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t('trainings.createNewTraining')}>
        <p>{t('trainings.createTrainingDesc')}</p>
        <Entries onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ onDone }: { onDone: () => void }) {
  const { t } = useLanguage()
  // Made once for the life of the form and not per submit. A second try after a failure therefore
  // carries the same id, which lets useCreateTraining treat it as the same training instead of
  // adding another.
  const [id] = useState(() => crypto.randomUUID())
  const create = useCreateTraining()
  const form = useForm(trainingSettings, { defaultValues: newTraining })
  return (
    <Form
      form={form}
      onSubmit={async (settings) => {
        // False tells the form that nothing was saved, and onDone is skipped.
        if (!(await create({ ...settings, id }))) return false
        onDone()
      }}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('trainings.cancel')}</Button>
          <SubmitButton>{t('trainings.createTraining')}</SubmitButton>
        </ActionBar>
      }
    >
      <TrainingFields form={form} />
    </Form>
  )
}
