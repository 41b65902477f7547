/*
 * Edits the programme's switch, its look and its terms, with a preview of the guests' application.
 * The programme's row is flattened into form entries, the preview follows them as they are typed,
 * and on saving the look is put back together in useSaveSettings.
 */
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ColourInput, Form, FormField, RecordHead, Switch, Textarea, TextInput, useForm } from '@/core/ui'
import { brandingOf } from '../shared/branding'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { Preview } from './Preview'
import { useSaveSettings } from './useSaveSettings'

/**
 * Null and blanks both end as an empty string, so the stored text is never null: " Hi " becomes
 * "Hi".
 */
const text = () =>
  z
    .string()
    .nullable()
    .transform((typed) => typed?.trim() ?? '')

/**
 * Entries start out with all the programme's columns, but Zod keeps only the keys named here. So
 * id, name and background_url do not reach the save.
 */
const settingsSchema = z.object({
  is_active: z.boolean(),
  app_name: text(),
  logo_url: text(),
  primary_color: text(),
  secondary_color: text(),
  welcome_text: text(),
  terms_text: text(),
})

/**
 * Lifts the look out of its nested object, because the form's fields are flat. Missing parts get
 * their defaults: with branding null, primary_color starts as #e11d48. The look is spread last, so
 * it wins over a column of the same name.
 */
const entriesOf = ({ branding, ...program }: LoyaltyProgram) => ({ ...program, ...brandingOf(branding) })

export default function LoyaltySettings() {
  const { t } = useLanguage()
  return (
    <LoyaltyPage part="settings">
      {(program) => (
        <div className="max-w-160">
          <RecordHead title={t('loyalty.settings.title')} />
          <Settings key={program.id} program={program} />
        </div>
      )}
    </LoyaltyPage>
  )
}

/**
 * Keyed by the programme's id where it is used, so another programme gets a fresh form and not the
 * entries typed for the last one.
 */
function Settings({ program }: { program: LoyaltyProgram }) {
  const { t } = useLanguage()
  const save = useSaveSettings(program.id)
  const form = useForm(settingsSchema, {
    values: entriesOf(program),
    // Goes through the same flattening as the starting values, so that the two can be compared
    // field by field.
    newest: async () => entriesOf(await newestRow('loyalty_programs', program.id)),
  })
  // Gives the entries as they stand in the form, before the schema has trimmed them, so they may
  // still be null. An empty app name falls back to the programme's own name in the preview, the
  // same name the field shows as its placeholder.
  const seen = useWatch({ control: form.control })

  return (
    <Form form={form} onSubmit={save} saveBar saveLabel={t('loyalty.settings.save')}>
      <FormField form={form} name="is_active">
        {(field) => (
          <Switch {...field} label={t(field.value ? 'loyalty.setup.isActive' : 'loyalty.settings.isInactive')} />
        )}
      </FormField>
      <h2>{t('loyalty.settings.branding')}</h2>
      <FormField form={form} name="app_name" label={t('loyalty.settings.appName')}>
        {(field) => <TextInput {...field} placeholder={program.name} />}
      </FormField>
      <FormField form={form} name="logo_url" label={t('loyalty.settings.logo')}>
        {(field) => <TextInput {...field} type="url" placeholder="https://…" />}
      </FormField>
      <FormField form={form} name="primary_color" label={t('loyalty.settings.mainColour')} short>
        {(field) => <ColourInput {...field} value={field.value ?? ''} />}
      </FormField>
      <FormField form={form} name="secondary_color" label={t('loyalty.settings.secondColour')} short>
        {(field) => <ColourInput {...field} value={field.value ?? ''} />}
      </FormField>
      <FormField form={form} name="welcome_text" label={t('loyalty.settings.welcome')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('loyalty.settings.welcomeSuch')} />}
      </FormField>
      <Preview
        name={seen.app_name || program.name}
        logo={seen.logo_url}
        colours={[seen.primary_color, seen.secondary_color]}
        welcome={seen.welcome_text}
      />
      <FormField form={form} name="terms_text" label={t('loyalty.terms')}>
        {(field) => <Textarea {...field} rows={6} placeholder={t('loyalty.settings.termsSuch')} />}
      </FormField>
    </Form>
  )
}
