/*
 * Edits one training's own fields in a form that starts from the given row, and hands the save
 * hook the changes rather than all the values. A falsy answer from the save reaches the form as
 * false, anything else as undefined.
 */
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Form, useForm } from '@/core/ui'
import { TrainingFields } from '../shared/TrainingFields'
import { trainingSettings } from '../shared/trainingSettings'
import { type Training, useSaveSettings } from './useTraining'

export function TrainingSettings({ training }: { training: Training }) {
  const { t } = useLanguage()
  const save = useSaveSettings(training.id)
  const form = useForm(trainingSettings, { values: training, newest: () => newestRow('trainings', training.id) })
  return (
    <Form
      form={form}
      saveBar
      saveLabel={t('trainings.saveChanges')}
      onSubmit={async (_, changes) => ((await save(changes)) ? undefined : false)}
    >
      <div>
        <h2>{t('trainings.trainingSettings')}</h2>
        <p className="k-help">{t('trainings.trainingSettingsDesc')}</p>
      </div>
      <TrainingFields form={form} />
    </Form>
  )
}
