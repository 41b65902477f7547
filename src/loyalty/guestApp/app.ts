/*
 * Defines what a guest app's settings and look consist of, and converts between the stored row and
 * the two forms. settingsOf and lookOf turn a row into form values; settingsSchema and lookSchema
 * check and tidy what was typed on its way back. The token lists drive the look's fields, the
 * reading of a pasted theme and the decision whether a save touches the theme.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { GUEST_APP_THEME_DEFAULTS } from '@/core/colours'
import { GUEST_APP_BASE_DOMAIN } from '@/core/client/guestAppAddress'
import { PRODUCT_WEB_ORIGIN } from '@/core/client/productSettings'
import { RESERVED_GUEST_APP_SUBDOMAINS } from '@/core/deployment'
import { translate } from '@/core/texts'
import { optionalText } from '@/core/ui'

type Theme = Record<string, string>

/**
 * Gives the two JSON columns a type, so that a row's theme and modules can be read by key without
 * casts.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'white_label_apps.theme': Theme
    'white_label_apps.enabled_modules': Record<string, boolean>
  }
}

export type GuestAppRow = Row<'white_label_apps'>

/**
 * One character at each end and 1 to 38 between them make 3 to 40 in all; a hyphen may stand only
 * inside.
 */
export const GUEST_APP_SLUG_PATTERN = /^[a-z0-9][a-z0-9-]{1,38}[a-z0-9]$/

export const colourTokens = Object.keys(GUEST_APP_THEME_DEFAULTS) as (keyof typeof GUEST_APP_THEME_DEFAULTS)[]
/** Each with what its empty field shows. */
export const textTokens = {
  radius: '16px',
  font_heading: "'Playfair Display', serif",
  font_body: "'Inter', sans-serif",
  font_url: 'https://fonts.googleapis.com/css2?family=Inter',
}
export const GUEST_APP_THEME_TOKENS = [
  ...colourTokens,
  ...(Object.keys(textTokens) as (keyof typeof textTokens)[]),
] as const
export type ThemeToken = (typeof GUEST_APP_THEME_TOKENS)[number]

export const layouts = ['classic', 'cards', 'minimal'] as const

/** A domain as browsers ask for it, also from a whole address that was pasted; what is none stays as typed. */
function domainOf(typed: string | null): string | null {
  // Nothing typed, or just spaces, becomes null, which the schema accepts as having no domain.
  const text = typed?.trim().toLowerCase()
  if (!text) return null
  const address = /^https?:\/\//.test(text) ? text : `https://${text}`
  // The hostname drops path and query and writes letters such as ó in their ASCII form. Text that
  // cannot be parsed is returned so that isForeign refuses it; null would silently empty the
  // field.
  return URL.canParse(address) ? new URL(address).hostname : text
}

/**
 * Needs at least one dot and a last label that starts with a letter, which rules out IP addresses.
 * The added leading dots make the comparison go by whole labels: with the base b.pl, x.b.pl and
 * b.pl itself are refused, but ab.pl is not.
 */
const isForeign = (domain: string) =>
  /^([a-z0-9]([a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z][a-z0-9-]*[a-z0-9]$/.test(domain) &&
  domain !== new URL(PRODUCT_WEB_ORIGIN).hostname &&
  !(GUEST_APP_BASE_DOMAIN && `.${domain}`.endsWith(`.${GUEST_APP_BASE_DOMAIN}`))

/**
 * The order inside a field matters: the slug is trimmed and lowercased before the pattern, and the
 * domain is reduced to its hostname before isForeign sees it. Errors are functions so that
 * translate runs when a check fails, not when the module loads.
 */
export const settingsSchema = z.object({
  is_active: z.boolean(),
  app_name: z
    .string({ error: () => translate('guestApp.errors.name') })
    .trim()
    .min(1, { error: () => translate('guestApp.errors.name') }),
  short_name: optionalText(),
  description: optionalText(),
  icon_url: optionalText(),
  splash_url: optionalText(),
  slug: z
    .string({ error: () => translate('guestApp.errors.slug') })
    .trim()
    .toLowerCase()
    .regex(GUEST_APP_SLUG_PATTERN, { error: () => translate('guestApp.errors.slug') })
    .refine((slug) => !RESERVED_GUEST_APP_SUBDOMAINS.includes(slug), {
      error: () => translate('guestApp.errors.reserved'),
    }),
  custom_domain: z
    .string()
    .nullable()
    .transform(domainOf)
    .refine((domain) => domain === null || isForeign(domain), { error: () => translate('guestApp.errors.domain') }),
  loyalty: z.boolean(),
  loyalty_program_id: z.string().nullable(),
  default_branch_id: z.string().nullable(),
})
export type SettingsEntries = z.output<typeof settingsSchema>
export type SettingsForm = UseFormReturn<z.input<typeof settingsSchema>, unknown, SettingsEntries>

/**
 * The modules are one column, the form has a switch for loyalty; a missing key counts as off.
 */
export const settingsOf = (app: GuestAppRow): SettingsEntries => ({
  ...app,
  loyalty: app.enabled_modules.loyalty ?? false,
})

/**
 * Null and blank text both become an empty string, the same value that lookOf gives a token that
 * is not stored.
 */
const token = () =>
  z
    .string()
    .nullable()
    .transform((text) => text?.trim() ?? '')

/**
 * z.object drops keys it does not list, so a token added to textTokens needs its line here too.
 */
export const lookSchema = z.object({
  primary: token(),
  secondary: token(),
  background: token(),
  surface: token(),
  text: token(),
  text_muted: token(),
  radius: token(),
  font_heading: token(),
  font_body: token(),
  font_url: token(),
  layout_variant: z.enum(layouts),
  custom_css: optionalText(),
})
export type LookEntries = z.output<typeof lookSchema>

/**
 * Every known token gets a value, and a stored layout that is not among the known ones falls back
 * to 'classic'. Other keys in the theme are left out here; saveLook preserves them.
 */
export const lookOf = ({ theme, layout_variant, custom_css }: GuestAppRow): LookEntries => ({
  ...(Object.fromEntries(GUEST_APP_THEME_TOKENS.map((token) => [token, theme[token] ?? ''])) as Record<
    ThemeToken,
    string
  >),
  layout_variant: layouts.find((known) => known === layout_variant) ?? 'classic',
  custom_css,
})

/** What of a pasted text are tokens of the look; null when it is no object at all. */
export function readTheme(pasted: string): Partial<Record<ThemeToken, string>> | null {
  try {
    const read: unknown = JSON.parse(pasted)
    // typeof calls null and arrays objects too, hence the two further tests.
    if (typeof read !== 'object' || read === null || Array.isArray(read)) return null
    // Unknown names and values that are not texts are dropped without an error; an object with no
    // usable token gives an empty object, not null.
    return Object.fromEntries(
      Object.entries(read).filter(
        ([name, value]) => (GUEST_APP_THEME_TOKENS as readonly string[]).includes(name) && typeof value === 'string',
      ),
    )
  } catch {
    return null
  }
}
