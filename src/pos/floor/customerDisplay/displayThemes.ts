/*
 * Holds the looks of the customer display and turns a branch's set-up into styles. The theme key
 * leads through getDisplayTheme to fixed colours; for "custom", stageStyle derives the background,
 * spots, accent and muted text from two chosen colours. Either way the result carries the same CSS
 * custom properties, so what is drawn on the screen need not know which theme is on.
 */
import type { CSSProperties } from 'react'
import type { Row } from '@/core/client/tables'

/**
 * Taken from the database column, so a theme added there must also get an entry in DISPLAY_THEMES
 * before the code compiles.
 */
export type DisplayThemeKey = NonNullable<Row<'customer_display_config'>['background_theme']>

interface DisplayTheme {
  label: string
  /** the background runs through them, from one corner to the other */
  background: readonly [string, string, string]
  /** large shapes on the background */
  spots: readonly [string, string, string]
  /** what matters most */
  accent: string
  border: string
  /** second headings */
  muted: string
  /** the background of its place in a list to choose from */
  swatch: string
}

const [night, dusk] = ['#0f172a', '#18181b']
const [BORDER, MUTED] = ['#ffffff26', '#ffffff80']
const [CUSTOM_BACKGROUND, CUSTOM_TEXT] = ['#1e1b4b', '#ffffff']

/**
 * Builds a theme that runs from night through its own middle colour and back. The accent is the
 * first spot unless another is given.
 */
const dark = (
  label: string,
  middle: string,
  spots: DisplayTheme['spots'],
  swatch: string,
  accent = spots[0],
): DisplayTheme => ({ label, background: [night, middle, night], spots, accent, border: BORDER, muted: MUTED, swatch })

/** How the customer display may look; "custom" takes the colours of the set-up. */
export const DISPLAY_THEMES: Readonly<Record<DisplayThemeKey, DisplayTheme>> = {
  indigo: dark('Indygo', '#1e1b4b', ['#818cf8', '#c084fc', '#60a5fa'], '#4f46e5'),
  emerald: dark('Szmaragd', '#022c22', ['#34d399', '#2dd4bf', '#4ade80'], '#059669'),
  purple: dark('Fiolet', '#3b0764', ['#c084fc', '#e879f9', '#a78bfa'], '#9333ea'),
  rose: dark('Róż', '#4c0519', ['#fb7185', '#f472b6', '#f87171'], '#e11d48'),
  amber: dark('Bursztyn', '#451a03', ['#fbbf24', '#fb923c', '#facc15'], '#d97706'),
  slate: {
    ...dark('Grafitowy', night, ['#94a3b8', '#a1a1aa', '#9ca3af'], '#475569', '#cbd5e1'),
    background: [dusk, night, dusk],
    border: '#ffffff1a',
    muted: '#ffffff66',
  },
  custom: {
    ...dark('Własny', CUSTOM_BACKGROUND, ['#818cf8', '#c084fc', '#60a5fa'], ''),
    swatch: 'linear-gradient(135deg, #ef4444, #22c55e, #3b82f6)',
  },
}

/**
 * Only own keys count, so a missing, unknown or inherited name such as 'toString' ends in indigo.
 */
export const getDisplayTheme = (key: string | null | undefined): DisplayTheme =>
  DISPLAY_THEMES[key && Object.hasOwn(DISPLAY_THEMES, key) ? (key as DisplayThemeKey) : 'indigo']

/** The colour "#rrggbb" with so many per cent of white light on top. */
export function lightenColor(colour: string, percent: number): string {
  // 8% gives 20.4, rounded to 20, so #1e1b4b becomes #322f5f.
  const more = Math.round((255 * percent) / 100)
  // Each channel stops at 255, or the sum could need three hex digits. All six digits must be
  // there: a short form like #fff leaves nothing to parse for blue.
  const channels = [1, 3, 5].map((place) => Math.min(255, Number.parseInt(colour.slice(place, place + 2), 16) + more))
  return `#${channels.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`
}

const through = (stops: readonly string[]) => `linear-gradient(135deg, ${stops.join(', ')})`

export const customBackgroundStyle = (background: string, text: string): CSSProperties => ({
  background: through([background, lightenColor(background, 8), background]),
  color: text,
})
/**
 * The three spots are 20, 35 and 50 per cent lighter than the background; any other index gets 30.
 */
export const customOrbStyle = (background: string, spot: number): CSSProperties => ({
  background: lightenColor(background, [20, 35, 50][spot] ?? 30),
})
export const customAccentStyle = (text: string): CSSProperties => ({ color: text })
/**
 * Appends 80 as the alpha channel, about half opaque, which works only on a colour in the form
 * #rrggbb.
 */
export const customMutedStyle = (text: string): CSSProperties => ({ color: `${text}80` })

type Colours = Pick<Row<'customer_display_config'>, 'background_theme' | 'custom_bg_color' | 'custom_text_color'>

/** The colours of the whole screen, as the names by which its parts take them. */
export function stageStyle(setUp: Colours | null): CSSProperties {
  const theme = getDisplayTheme(setUp?.background_theme)
  // Spots are numbered from 1 in the property names though their index starts at 0. The border
  // comes from the theme in both cases.
  const names = (spots: readonly unknown[], accent: unknown, muted: unknown) => ({
    ...Object.fromEntries(spots.map((spot, place) => [`--spot-${place + 1}`, spot])),
    '--accent': accent,
    '--muted': muted,
    '--border': theme.border,
  })
  // A set-up that is still null goes this way too and gets indigo.
  if (setUp?.background_theme !== 'custom')
    return { background: through(theme.background), color: '#fff', ...names(theme.spots, theme.accent, theme.muted) }
  // With || an empty colour falls back to the default just as null does; ?? would let it through
  // to the parsing of channels.
  const background = setUp.custom_bg_color || CUSTOM_BACKGROUND
  const text = setUp.custom_text_color || CUSTOM_TEXT
  return {
    ...customBackgroundStyle(background, text),
    ...names(
      [0, 1, 2].map((spot) => customOrbStyle(background, spot).background),
      customAccentStyle(text).color,
      customMutedStyle(text).color,
    ),
  }
}
