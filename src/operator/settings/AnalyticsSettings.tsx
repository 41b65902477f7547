/*
 * Edits the two ids under which visits are measured. The hook supplies the saved row, a way to
 * read it anew and the save; Loaded hands the row to the form once it is there. Only the changed
 * fields go to save, which tells the user the outcome itself.
 */
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { useLanguage } from '@/core/texts'
import { Form, FormField, Loaded, optionalText, Section, TextInput, useForm } from '@/core/ui'
import { useVisitMeasuring } from './useVisitMeasuring'

/**
 * Covers the two ids only; the row's own id is no field of the form.
 */
const schema = z.object({ analytics_id: optionalText(), pixel_id: optionalText() })

export default function AnalyticsSettings() {
  const { t } = useLanguage()
  const { saved, read, save } = useVisitMeasuring()
  return (
    <Section title={t('operator.analytics.title')} note={t('operator.analytics.description')}>
      <Loaded from={saved}>{(ids) => <Entries ids={ids} read={read} save={save} />}</Loaded>
    </Section>
  )
}

/**
 * Apart from the section so that useForm starts with a loaded row.
 */
function Entries({
  ids,
  read,
  save,
}: {
  ids: Row<'visit_measuring'>
  read: () => Promise<Row<'visit_measuring'>>
  save: ReturnType<typeof useVisitMeasuring>['save']
}) {
  const { t } = useLanguage()
  // The read goes straight to the backend, past the query cache, so it can bring a newer row than
  // ids.
  const form = useForm(schema, { values: ids, newest: read })
  return (
    <Form form={form} onSubmit={(_, changes) => save(changes)} saveBar saveLabel={t('operator.analytics.save')}>
      <FormField
        form={form}
        name="analytics_id"
        label="Google Analytics 4: Measurement ID (G-XXXXXXXXXX)"
        help={t('operator.analytics.analyticsHint')}
      >
        {(field) => <TextInput {...field} placeholder="G-XXXXXXXXXX" />}
      </FormField>
      <FormField form={form} name="pixel_id" label="Meta Pixel: Pixel ID" help={t('operator.analytics.pixelHint')}>
        {(field) => <TextInput {...field} placeholder="123456789012345" />}
      </FormField>
    </Form>
  )
}
