/** The colours of a restaurant's own app where it has chosen none. */
export const GUEST_APP_THEME_DEFAULTS = {
  primary: '#e11d48',
  secondary: '#fecdd3',
  background: '#f8f8fa',
  surface: '#ffffff',
  text: '#1a1a1a',
  text_muted: '#6b7280',
}

/** From here on dark text reads better than white; between the two only black is dark enough. */
const LIGHT = 0.18
const LIGHT_ENOUGH_FOR_INK = 0.25
/** The brightest that still reads on white, at more than 5 : 1 */
const READABLE = 0.13

const channels = (colour: string) =>
  [1, 3, 5].map((at) => {
    const part = Number.parseInt(colour.slice(at, at + 2), 16) / 255
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  })

/** How bright the eye finds the colour, from 0 to 1, as contrast is counted from it. */
export function luminance(colour: string): number {
  const [red, green, blue] = channels(colour) as [number, number, number]
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

export const isColour = (colour: unknown): colour is string =>
  typeof colour === 'string' && /^#[0-9a-f]{6}$/i.test(colour)

export function textOn(colour: string): string {
  const bright = luminance(colour)
  return bright < LIGHT ? '#ffffff' : bright > LIGHT_ENOUGH_FOR_INK ? '#23201b' : '#000000'
}

/** The colour itself, or as much darker as it takes to be read on white. */
export function asText(colour: string): string {
  const factor = Math.min(1, READABLE / Math.max(luminance(colour), 0.001))
  const parts = channels(colour).map((part) => {
    const dark = part * factor
    const shown = dark <= 0.0031308 ? dark * 12.92 : 1.055 * dark ** (1 / 2.4) - 0.055
    return Math.floor(shown * 255)
      .toString(16)
      .padStart(2, '0')
  })
  return `#${parts.join('')}`
}

/** So much of the one in the other, from 0 to 1: tills and phones that cannot mix colours themselves draw it, too. */
export const mixed = (one: string, share: number, other: string): string =>
  `#${[1, 3, 5]
    .map((at) => {
      const part = (colour: string) => Number.parseInt(colour.slice(at, at + 2), 16)
      return Math.round(part(one) * share + part(other) * (1 - share))
        .toString(16)
        .padStart(2, '0')
    })
    .join('')}`
