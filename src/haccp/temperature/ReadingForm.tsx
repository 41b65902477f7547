/*
 * Corrects the temperature, limits and notes of a stored reading. Time and place are shown but
 * cannot be changed. The form starts from the given record, can fetch the newest row for
 * comparison, and sends what changed to `change`.
 */
import { z } from 'zod'
import { formatMoment } from '@/core/dates'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Facts, FieldRow, FormField, optionalText, Textarea, useForm } from '@/core/ui'
import { RecordForm } from '../registers/RecordForm'
import { TemperatureInput } from '../registers/TemperatureInput'
import type { Reading } from './useReadings'
import { useReadingWrites } from './useReadingWrites'

/**
 * The limits are those stored with the reading, not looked up from the device, and either may be
 * missing. The alert flag is not among these fields, so a corrected temperature does not send a
 * new one.
 */
const schema = z.object({
  temperature: z.number(),
  min_threshold: z.number().nullable(),
  max_threshold: z.number().nullable(),
  notes: optionalText(),
})

/**
 * Picks the editable fields out of a full row. The first values and the newest ones both pass
 * through it, so they have the same shape.
 */
const enteredFrom = ({ temperature, min_threshold, max_threshold, notes }: z.input<typeof schema>) => ({
  temperature,
  min_threshold,
  max_threshold,
  notes,
})

/** Corrects a reading; what was an alert stays one. */
export function ReadingForm({ branchId, record, onDone }: { branchId: string; record: Reading; onDone: () => void }) {
  const { t } = useLanguage()
  const { change } = useReadingWrites(branchId)
  const form = useForm(schema, {
    values: enteredFrom(record),
    // Reads the row again by its id, since it may have changed after the list was loaded.
    newest: async () => enteredFrom(await newestRow('haccp_temperature_readings', record.id)),
  })
  // `save` ignores the full values and passes on the second argument, the changes.
  return (
    <RecordForm
      form={form}
      save={(_, changes) => change(record.id, changes, t('haccp.readingUpdated'))}
      onDone={onDone}
    >
      <Facts
        facts={[
          [t('haccp.dateTime'), formatMoment(record.reading_time)],
          [t('haccp.locationLabel'), record.location_name],
        ]}
      />
      <FormField form={form} name="temperature" label={t('haccp.tempInCelsius')}>
        {(field) => <TemperatureInput {...field} />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="min_threshold" label={t('haccp.minAllowedTemp')}>
          {(field) => <TemperatureInput {...field} />}
        </FormField>
        <FormField form={form} name="max_threshold" label={t('haccp.maxAllowedTemp')}>
          {(field) => <TemperatureInput {...field} />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="notes" label={t('common.notes')}>
        {(field) => <Textarea {...field} />}
      </FormField>
    </RecordForm>
  )
}
