/*
 * Edits the restaurant's name, texts, picture addresses, colours and opening hours as one form.
 * The columns are picked from the merged config, so a branch without a row starts from the usual
 * values. The schema tidies entries instead of refusing them: long texts are cut, empty ones
 * become null and a malformed colour gives way to the usual one. On submit only the changes go to
 * save, joined by the whole week as long as the row has none of its own.
 */
import { useController, useWatch } from 'react-hook-form'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import { ColourInput, FieldRow, Form, FormField, RecordHead, Textarea, TextInput, useForm } from '@/core/ui'
import { usual } from './config'
import { QRMenuOpeningHoursEditor } from './QRMenuOpeningHoursEditor'
import { FormSection } from './FormSection'
import { pick, type TabProps } from './tab'

/**
 * The order matters: the watched values are unpacked by position as main, second and ground. The
 * names also serve as columns, form fields and the last part of their labels' text keys.
 */
const colours = ['primary_color', 'secondary_color', 'background_color'] as const
/**
 * The same eight names as in the schema. A field added to one belongs in the other too, or it
 * would have either no starting value or no rule.
 */
const columns = [
  'restaurant_name',
  'restaurant_description',
  'logo_url',
  'cover_image_url',
  ...colours,
  'opening_hours',
] as const

/**
 * Without a limit, slice(0, undefined) keeps the whole text. With text(200), 250 characters become
 * the first 200, while an empty string and null both end as null, so a cleared field is stored in
 * one way only.
 */
const text = (most?: number) =>
  z
    .string()
    .nullable()
    .transform((typed) => typed?.slice(0, most) || null)
/**
 * Takes six hex digits after the #, in upper or lower case. '#FFAA00' passes unchanged, while
 * '#fa0' or 'red' as the primary colour becomes '#e11d48', the usual one.
 */
const colour = (name: (typeof colours)[number]) =>
  z.string().transform((typed) => (/^#[0-9a-f]{6}$/i.test(typed) ? typed : usual[name]))

/**
 * The rules apply to what is submitted; the samples below show the colours as they stand in the
 * form, before any replacement.
 */
const schema = z.object({
  restaurant_name: text(200),
  restaurant_description: text(1000),
  logo_url: text(),
  cover_image_url: text(),
  primary_color: colour('primary_color'),
  secondary_color: colour('secondary_color'),
  background_color: colour('background_color'),
  opening_hours: z.array(z.object({ day: z.number(), open: z.string(), close: z.string(), is_closed: z.boolean() })),
})

/** The restaurant as guests see it on their phones. */
export function QRMenuBrandingTab({ row, config, newest, save }: TabProps) {
  const { t } = useLanguage()
  const form = useForm(schema, {
    values: pick(config, columns),
    // Cut to the same columns as the values above, so that the two can be compared field by field.
    newest: async () => pick(await newest(), columns),
  })
  // Watching only the colours redraws the samples with each change, before anything is saved.
  const [main, second, ground] = useWatch({ control: form.control, name: colours })
  // The week is one field holding an array, so the editor hands back a complete new week instead
  // of registering a field for each day.
  const { field: hours } = useController({ control: form.control, name: 'opening_hours' })
  return (
    <>
      <RecordHead title={t('qrMenu.parts.branding')} />
      <Form
        className="gap-0 pt-3"
        form={form}
        saveBar
        saveLabel={t('qrMenu.saveBranding')}
        onSubmit={({ opening_hours }, changes) =>
          // the week that is shown is the one that guests get
          save(row?.opening_hours?.length ? changes : { ...changes, opening_hours })
        }
      >
        <FormSection title={t('qrMenu.about.title')} note={t('qrMenu.about.note')}>
          <FormField form={form} name="restaurant_name" label={t('qrMenu.about.name')}>
            {(field) => <TextInput {...field} placeholder={t('qrMenu.about.nameExample')} />}
          </FormField>
          <FormField form={form} name="restaurant_description" label={t('qrMenu.about.description')}>
            {(field) => <Textarea {...field} rows={2} placeholder={t('qrMenu.about.descriptionExample')} />}
          </FormField>
        </FormSection>
        <FormSection title={t('qrMenu.pictures.title')} note={t('qrMenu.pictures.note')}>
          <FormField form={form} name="logo_url" label={t('qrMenu.pictures.logo')}>
            {(field) => <TextInput {...field} type="url" placeholder="https://..." />}
          </FormField>
          <FormField form={form} name="cover_image_url" label={t('qrMenu.pictures.cover')}>
            {(field) => <TextInput {...field} type="url" placeholder="https://..." />}
          </FormField>
        </FormSection>
        <FormSection title={t('qrMenu.colours.title')}>
          <FieldRow>
            {colours.map((name) => (
              <FormField key={name} form={form} name={name} label={t(`qrMenu.colours.${name}`)}>
                {(field) => <ColourInput {...field} value={field.value ?? ''} />}
              </FormField>
            ))}
          </FieldRow>
          <div className="flex flex-wrap gap-2" aria-hidden>
            <Sample text={t('qrMenu.colours.button')} ground={main} ink="#ffffff" />
            <Sample text={t('qrMenu.colours.accent')} ground={second} ink={main} />
            <Sample text={t('qrMenu.colours.background_color')} ground={ground} />
          </div>
        </FormSection>
        <FormSection title={t('qrMenu.hours.title')} note={t('qrMenu.hours.note')}>
          <QRMenuOpeningHoursEditor value={hours.value} onValueChange={hours.onChange} />
        </FormSection>
      </Form>
    </>
  )
}

/**
 * Without an ink, the sample takes the text colour of the page around it, as the one for the
 * background does.
 */
const Sample = ({ text: label, ground, ink }: { text: string; ground: string; ink?: string }) => (
  <span
    className="grid min-h-control place-items-center rounded-md border border-line px-4 font-semibold"
    style={{ background: ground, color: ink }}
  >
    {label}
  </span>
)
