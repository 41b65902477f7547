/*
 * Draws the inputs for what is set on a training as a whole, bound to a form that the caller makes
 * and submits. It keeps no state of its own: each field is tied by name to a key of the settings
 * schema, and that schema does the checking and converting. A new setting therefore needs a key
 * there and a field here.
 */
import type { UseFormReturn } from 'react-hook-form'
import type { z } from 'zod'
import { useLanguage } from '@/core/texts'
import { FormField, NumberInput, Switch, Textarea, TextInput } from '@/core/ui'
import type { trainingSettings } from './trainingSettings'

/**
 * Typed values and checked values differ: a cleared pass mark is null on the way in, and the
 * schema's transform makes it 70 on the way out.
 */
type Entries = typeof trainingSettings

/** The same for a new training and for its settings. */
export function TrainingFields({ form }: { form: UseFormReturn<z.input<Entries>, unknown, z.output<Entries>> }) {
  const { t } = useLanguage()
  // Leaving the attempts or the days empty stands for no limit; 0 is refused by the schema, which
  // starts both at 1.
  return (
    <>
      <FormField form={form} name="title" label={t('trainings.trainingName')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="description" label={t('trainings.description')}>
        {(field) => <Textarea {...field} rows={3} />}
      </FormField>
      <FormField form={form} name="passing_score" label={t('trainings.passingScore')} short>
        {(field) => <NumberInput {...field} decimals={0} unit="%" />}
      </FormField>
      <FormField form={form} name="max_attempts" label={t('trainings.maxAttempts')} short>
        {(field) => <NumberInput {...field} decimals={0} placeholder={t('trainings.unlimited')} />}
      </FormField>
      <FormField form={form} name="due_days" label={t('trainings.dueDays')} short>
        {(field) => <NumberInput {...field} decimals={0} placeholder={t('trainings.noLimit')} />}
      </FormField>
      <FormField form={form} name="is_mandatory" help={t('trainings.mandatoryDesc')}>
        {(field) => <Switch {...field} label={t('trainings.mandatoryLabel')} />}
      </FormField>
      <FormField form={form} name="blocks_system" help={t('trainings.blocksSystemDesc')}>
        {(field) => <Switch {...field} label={t('trainings.blocksSystemLabel')} />}
      </FormField>
    </>
  )
}
