/*
 * Checks what the settings schema makes of typed subdomains and domains, and what readTheme takes
 * from pasted text. Each table pairs an entry with the value kept, where undefined means refused.
 */
import { expect, it, vi } from 'vitest'
import { readTheme, settingsSchema } from './app'

// Vitest hoists this above the imports, so app.ts already sees the fixed base domain when it
// loads.
vi.mock('@/core/client/guestAppAddress', () => ({ GUEST_APP_BASE_DOMAIN: 'kelmora.pl' }))

/**
 * A valid set of settings with one change on top. A failed parse has no data, so a refusal shows
 * as undefined.
 */
const entered = (change: object) =>
  settingsSchema.safeParse({
    is_active: true,
    app_name: 'Piec',
    short_name: null,
    description: null,
    icon_url: null,
    splash_url: null,
    slug: 'piec',
    custom_domain: null,
    loyalty: false,
    loyalty_program_id: null,
    default_branch_id: null,
    ...change,
  }).data

const refused = (all: string[]) => all.map((one): [string, undefined] => [one, undefined])

// 'www' and 'pos' fit the pattern and fail on the reserved names; 40 characters pass and 41 do
// not.
it.each<[string, string | undefined]>([
  [' Piec-Lipowa ', 'piec-lipowa'],
  ['a'.repeat(40), 'a'.repeat(40)],
  ['menu-2', 'menu-2'],
  ...refused(['a'.repeat(41), '-piec', 'piec-', 'pi_ec', 'pi.ec', 'm', 'www', 'pos', '']),
])('takes the subdomain "%s" as %s', (slug, kept) => expect(entered({ slug })?.slug).toBe(kept))

it.each<[string, string | null | undefined]>([
  [' ZAMOW.Piec.PL ', 'zamow.piec.pl'],
  ['https://zamow.piec.pl/menu?x=1', 'zamow.piec.pl'],
  ['zamów.piec.pl', 'xn--zamw-sqa.piec.pl'],
  ['', null],
  // the product's own addresses, other companies' among them, and what is none
  ...refused(['kelmora.pl', 'inny.kelmora.pl', 'localhost', '10.0.0.1', 'nie domena']),
])('takes the domain "%s" as %s', (custom_domain, kept) => expect(entered({ custom_domain })?.custom_domain).toBe(kept))

it('reads of a pasted theme the tokens that are texts', () => {
  expect(readTheme('{"primary": "#0f766e", "shadow": "none", "radius": 20}')).toEqual({ primary: '#0f766e' })
  // An array and null are valid JSON but no theme; the last text is no JSON, as its key lacks
  // quotes.
  for (const wrong of ['[1]', 'null', '{primary: 1}']) expect(readTheme(wrong)).toBeNull()
})
