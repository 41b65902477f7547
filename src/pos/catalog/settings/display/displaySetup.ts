/*
 * Defines what the display form may hold and what it starts with. `formValues` turns a stored
 * set-up, or null, into the input of `DISPLAY_SCHEMA`, and the schema turns the edited form into
 * the columns to save. A column added to one must be added to the other.
 */
import { z } from 'zod'
import { translate } from '@/core/texts'
import { DISPLAY_THEMES, type DisplayConfig, type DisplayThemeKey } from '@/pos/floor'

export const IDLE_MODES = ['logo', 'slideshow', 'slideshow_info'] as const

/**
 * Swatches follow the key order of `DISPLAY_THEMES`. A theme added there also has to join the enum
 * in the schema, or choosing it would not validate.
 */
export const THEMES = (Object.keys(DISPLAY_THEMES) as DisplayThemeKey[]).map((value) => ({
  value,
  fill: DISPLAY_THEMES[value].swatch,
}))

/** What is shown for no time at all would only flicker. */
const seconds = z
  .number()
  .nullable()
  .transform((given) => Math.max(given ?? 5, 1))

/**
 * Wants all six digits, in either case: `#1E1b4b` passes, `#fff` and `red` do not.
 */
const isColour = (text: string) => /^#[0-9a-f]{6}$/i.test(text)

/**
 * Both durations go through `seconds`: an emptied field (null) becomes 5, 0 becomes 1, and 12
 * stays 12.
 */
export const DISPLAY_SCHEMA = z
  .object({
    is_enabled: z.boolean(),
    idle_mode: z.enum(IDLE_MODES),
    slide_duration_seconds: seconds,
    greeting_text: z.string(),
    company_info_hours: z.string(),
    company_info_social: z.string(),
    company_info_promotions: z.string(),
    thank_you_text: z.string(),
    thank_you_duration_seconds: seconds,
    idle_timeout_seconds: z.number(),
    background_theme: z.enum(['indigo', 'emerald', 'purple', 'rose', 'amber', 'slate', 'custom']),
    custom_bg_color: z.string(),
    custom_text_color: z.string(),
  })
  .superRefine((setup, context) => {
    // The colour fields are hidden for other themes, so a bad colour left in them must not block
    // saving.
    if (setup.background_theme !== 'custom') return
    // The path puts the message at the field concerned, and both fields can be reported at once.
    for (const name of ['custom_bg_color', 'custom_text_color'] as const)
      if (!isColour(setup[name]))
        context.addIssue({ code: 'custom', path: [name], message: translate('posConfig.display.badColour') })
  })

/** What the form shows of a stored set-up, and of none yet. */
export const formValues = (stored: DisplayConfig | null): z.input<typeof DISPLAY_SCHEMA> => ({
  is_enabled: stored?.is_enabled ?? false,
  idle_mode: stored?.idle_mode ?? 'logo',
  slide_duration_seconds: stored?.slide_duration_seconds ?? 5,
  greeting_text: stored?.greeting_text ?? 'Witamy!',
  company_info_hours: stored?.company_info_hours ?? '',
  company_info_social: stored?.company_info_social ?? '',
  company_info_promotions: stored?.company_info_promotions ?? '',
  thank_you_text: stored?.thank_you_text ?? 'Dziękujemy!',
  thank_you_duration_seconds: stored?.thank_you_duration_seconds ?? 5,
  idle_timeout_seconds: stored?.idle_timeout_seconds ?? 3,
  background_theme: stored?.background_theme ?? 'indigo',
  custom_bg_color: stored?.custom_bg_color ?? '#1e1b4b',
  custom_text_color: stored?.custom_text_color ?? '#ffffff',
})
