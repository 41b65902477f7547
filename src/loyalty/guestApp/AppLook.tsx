/*
 * Shows the form for the look of an organisation's guest app: colour and text tokens, a layout,
 * custom CSS, and a box where a whole theme can be pasted as JSON. The stored row is turned into
 * form values by lookOf, and what the form reports as changed goes to saveLook. A pasted theme
 * takes a detour through readTheme into the same form fields, so it reaches the database only when
 * the form is submitted. The pasted text itself is local state and is not part of the form.
 */
import { useState } from 'react'
import { GUEST_APP_THEME_DEFAULTS } from '@/core/colours'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Button,
  ColourInput,
  Form,
  FormField,
  notify,
  RecordHead,
  Section,
  Select,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import {
  colourTokens,
  type GuestAppRow,
  layouts,
  lookOf,
  lookSchema,
  readTheme,
  type ThemeToken,
  textTokens,
} from './app'
import { readGuestApp, useSaveGuestApp } from './useGuestApp'

export function AppLook({ app }: { app: GuestAppRow }) {
  const { t } = useLanguage()
  // This permission only disables the custom CSS field here; the tokens, the layout and the paste
  // box do not depend on it.
  const { canAccessConfig } = usePosPermissions()
  const { saveLook } = useSaveGuestApp(app)
  const [pasted, setPasted] = useState('')
  const form = useForm(lookSchema, {
    values: lookOf(app),
    // Reads the row again and maps it the same way as the values above, so the two can be compared
    // field by field. If no row comes back, the app passed in stands in for it.
    newest: async () => lookOf((await readGuestApp(app.organization_id)) ?? app),
  })

  // Fills the form from the pasted JSON. Pasting {"radius": "20px"} sets that one field and leaves
  // the others as they are in the form, edited or not.
  const applyThemeJson = () => {
    const theme = readTheme(pasted)
    // Null means the text was not a JSON object. Returning here keeps the pasted text in the box,
    // so it can be corrected.
    if (!theme) return notify.error(t('guestApp.errors.json'))
    // Without shouldDirty the new values would not count as edits. The cast is needed because
    // Object.entries widens the keys to string; readTheme has already dropped names that are not
    // tokens.
    for (const [token, value] of Object.entries(theme)) form.setValue(token as ThemeToken, value, { shouldDirty: true })
    setPasted('')
    notify.success(t('guestApp.themeApplied'))
  }
  return (
    <>
      <RecordHead title={t('guestApp.parts.look')} />
      <Form
        className="gap-0"
        form={form}
        saveBar
        saveLabel={t('guestApp.save')}
        onSubmit={(_, changes) => saveLook(changes)}
      >
        <Section title={t('guestApp.tokens')} note={t('guestApp.tokensNote')}>
          <div className="grid grid-cols-1 gap-5 md:grid-cols-2">
            {colourTokens.map((token) => (
              <FormField key={token} form={form} name={token} label={t(`guestApp.tokenNames.${token}`)}>
                {(field) => (
                  <ColourInput
                    {...field}
                    value={field.value ?? ''}
                    placeholder={GUEST_APP_THEME_DEFAULTS[token]}
                    usual={GUEST_APP_THEME_DEFAULTS[token]}
                  />
                )}
              </FormField>
            ))}
            {Object.entries(textTokens).map(([token, such]) => (
              <FormField key={token} form={form} name={token as ThemeToken} label={t('guestApp.tokenNames', token)}>
                {(field) => <TextInput {...field} spellCheck={false} placeholder={such} />}
              </FormField>
            ))}
          </div>
        </Section>
        <Section title={t('guestApp.layout')}>
          <FormField form={form} name="layout_variant">
            {(field) => (
              <Select
                {...field}
                aria-label={t('guestApp.layout')}
                options={layouts.map((value) => ({ value, label: t(`guestApp.layouts.${value}`) }))}
              />
            )}
          </FormField>
        </Section>
        <Section title={t('guestApp.paste')} note={t('guestApp.pasteNote')}>
          <div className="grid justify-items-start gap-3">
            <Textarea
              className="w-full font-mono"
              aria-label={t('guestApp.paste')}
              rows={4}
              spellCheck={false}
              placeholder={'{\n  "primary": "#0f766e",\n  "background": "#fafaf9",\n  "radius": "20px"\n}'}
              value={pasted}
              onValueChange={setPasted}
            />
            <Button disabled={!pasted.trim()} onClick={applyThemeJson}>
              {t('guestApp.applyTheme')}
            </Button>
          </div>
        </Section>
        <Section title={t('guestApp.css')} note={t('guestApp.cssNote')}>
          <FormField form={form} name="custom_css" disabled={!canAccessConfig}>
            {(field) => (
              <Textarea
                {...field}
                className="font-mono"
                aria-label={t('guestApp.css')}
                rows={5}
                spellCheck={false}
                placeholder=".qr-header { letter-spacing: 0.05em; }"
              />
            )}
          </FormField>
        </Section>
      </Form>
    </>
  )
}
