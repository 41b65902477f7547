/*
 * Turns a restaurant's theme into CSS custom properties on the root element, and rewrites menu
 * data so that it appears under the app's name. Theme colours that are missing or malformed fall
 * back to the defaults, and text too close to the surface colour is replaced. Control enters
 * through dress, which has putOn write the values worked out by lookOf and then add the head
 * elements. inAppsName touches no page element: it works on a copy of the data and reads the
 * shared guestApp.
 */
import { GUEST_APP_THEME_DEFAULTS as usual, isColour, luminance, mixed, textOn } from '@/core/colours'
import { brand, ground } from '../colours'
import type { QRMenuData } from '../records'
import { type GuestApp, guestApp, withApp } from './guestApp'

/** The least by which text parts from its ground, as contrast is counted. */
const READABLE = 3

/**
 * Sorting the two luminances makes the order of the arguments irrelevant, and the added 0.05 keeps
 * the divisor above zero for black. Luminances 1 and 0 give 1.05 / 0.05 = 21; two equal ones give
 * 1.
 */
function contrast(one: string, other: string): number {
  const [low, high] = [luminance(one), luminance(other)].toSorted((a, b) => a - b) as [number, number]
  return (high + 0.05) / (low + 0.05)
}

/** The app's colours, corners and letters by the names under which the pages paint with them. */
export function lookOf({ theme }: Pick<GuestApp, 'theme'>): Record<string, string> {
  const colour = (name: keyof typeof usual) => {
    const chosen = theme[name]
    return typeof chosen === 'string' && isColour(chosen) ? chosen : usual[name]
  }
  // A value that is no string becomes '', which the font spreads below take as not set.
  const text = (name: string) => (typeof theme[name] === 'string' ? theme[name].trim() : '')
  const [surface, primary, secondary] = [colour('surface'), colour('primary'), colour('secondary')]
  const readable = (name: 'text' | 'text_muted') =>
    contrast(colour(name), surface) >= READABLE ? colour(name) : textOn(surface)
  const ink = readable('text')
  // A primary colour that would be lost on the surface gives way to the ink where it serves as
  // text; brand() still gets the primary itself.
  const shown = contrast(primary, surface) >= READABLE ? primary : ink
  // One or two digits pass, with an optional fraction and unit: "8" passes and gets its px below,
  // while "100px" and "50%" become 16px.
  const radius = /^\d{1,2}(\.\d+)?(px|rem|em)?$/.test(text('radius')) ? text('radius') : '16px'
  const inked = (share: number) => mixed(ink, share, surface)
  // The spreads of brand and ground come first, so a name repeated below them takes the later
  // value.
  return {
    ...(brand(primary) as Record<string, string>),
    ...(ground(colour('background')) as Record<string, string>),
    '--brand-text': shown,
    // what has no colour of the restaurant otherwise
    '--color-herb': shown,
    '--color-herb-deep': mixed(shown, 0.86, '#000000'),
    '--chip': secondary,
    '--on-chip': textOn(secondary),
    '--color-sheet': surface,
    '--color-paper': inked(0.04),
    '--color-well': inked(0.09),
    '--color-well-deep': inked(0.14),
    '--color-line': inked(0.14),
    '--color-edge': inked(0.5),
    '--color-ink': ink,
    '--color-soft': readable('text_muted'),
    '--radius-lg': /\d$/.test(radius) ? `${radius}px` : radius,
    '--radius-md': `min(0.75rem, ${/\d$/.test(radius) ? `${radius}px` : radius})`,
    ...(text('font_body') && { '--font-sans': text('font_body') }),
    ...(text('font_heading') && { '--font-heading': text('font_heading') }),
  }
}

/**
 * canParse has to come first, because new URL throws on a malformed address; a relative address
 * fails there too.
 */
const isFontSheet = (address: unknown): address is string =>
  typeof address === 'string' && URL.canParse(address) && new URL(address).origin === 'https://fonts.googleapis.com'

const put = (name: 'link' | 'style' | 'meta', content: Record<string, string>) =>
  document.head.append(Object.assign(document.createElement(name), content))

/** Dresses the page. A fault in the look never keeps the menu away. */
export function dress(app: GuestApp): void {
  try {
    putOn(app)
  } catch (error) {
    console.error('The look of the app is not complete:', error)
  }
}

/** Nothing is written as markup, so what a company enters stays a value. */
function putOn(app: GuestApp): void {
  const { style, dataset } = document.documentElement
  for (const [name, value] of Object.entries(lookOf(app))) style.setProperty(name, value)
  dataset.layout = app.layout_variant
  document.title = app.app_name
  put('link', { rel: 'manifest', href: withApp('/menu/app.webmanifest') })
  put('meta', { name: 'apple-mobile-web-app-title', content: app.short_name ?? app.app_name })
  if (app.icon_url) {
    put('link', { rel: 'apple-touch-icon', href: app.icon_url })
    // The page must already have an icon link; without one this throws, and the font and custom
    // CSS below are not applied.
    document.querySelector<HTMLLinkElement>('link[rel="icon"]')!.href = app.icon_url
  }
  if (isFontSheet(app.theme.font_url)) put('link', { rel: 'stylesheet', href: app.theme.font_url })
  // The values set above are inline on the root element, so a rule in here needs !important to
  // override them there.
  if (app.custom_css) put('style', { textContent: app.custom_css })
}

/** The branch's menu under the app's name, without the branch's own colours. */
export function inAppsName(menu: QRMenuData): QRMenuData {
  if (!guestApp) return menu
  const { config, categories } = menu
  // The branch's name moves into the description, so guests still see where they are, unless it
  // equals the app's name.
  const branch = config.restaurant_name
  return {
    ...menu,
    config: {
      ...config,
      restaurant_name: guestApp.app_name,
      restaurant_description: branch === guestApp.app_name ? config.restaurant_description : branch,
      logo_url: guestApp.icon_url ?? config.logo_url,
      ...(guestApp.layout_variant === 'minimal' && { show_product_images: false }),
    },
    categories: categories.map((category) => ({ ...category, color: null })),
    // the small ones are made for the list
    ...(guestApp.layout_variant === 'cards' && {
      products: menu.products.map((product) => ({ ...product, thumbnail_url: null })),
    }),
  }
}
