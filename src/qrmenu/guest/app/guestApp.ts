/** The restaurant's own app, in whose name and look these pages stand at its addresses. */
export interface GuestApp {
  slug: string
  app_name: string
  short_name: string | null
  description: string | null
  icon_url: string | null
  splash_url: string | null
  theme: Record<string, unknown>
  custom_css: string | null
  layout_variant: 'classic' | 'cards' | 'minimal'
  default_branch_id: string | null
  /** the loyalty programme's address, when the app shows it */
  program: string | null
  branches: { id: string; name: string; address: string | null }[]
}

/** False where the app is switched off; nothing on the product's own pages. */
function readApp(): GuestApp | false | null {
  try {
    return JSON.parse(document.getElementById('app')!.textContent) as GuestApp | false | null
  } catch {
    // the development server leaves the page as it is
    return null
  }
}

export const guestApp = readApp()

const SLUG = 'slug'
const slug = new URLSearchParams(window.location.search).get(SLUG)

/** An address within the app: on the product's own site its name goes along. */
export const withApp = (path: string): string => (slug === null ? path : `${path}?${SLUG}=${encodeURIComponent(slug)}`)

/** What a payment's provider sends the guest back to lacks the app's name, so the tab remembers it. */
export function rememberApp(): void {
  try {
    if (slug !== null && guestApp) sessionStorage.setItem(SLUG, slug)
    else sessionStorage.removeItem(SLUG)
  } catch {
    // after the payment the page then stands in the menu's own look
  }
}

export function returnToApp(): void {
  try {
    const left = sessionStorage.getItem(SLUG)
    if (left !== null && slug === null)
      window.location.replace(`${window.location.href}&${SLUG}=${encodeURIComponent(left)}`)
  } catch {
    // the same
  }
}
