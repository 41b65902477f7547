import { isIP } from 'node:net'
import { GUEST_APP_THEME_DEFAULTS, isColour } from '@/core/colours'
import { RESERVED_GUEST_APP_SUBDOMAINS } from '@/core/deployment'
import { asService } from '../auth/accounts'
import type { Backend } from '../backend'

/** A restaurant's own app as its pages need it. */
export interface GuestApp {
  slug: string
  app_name: string
  short_name: string | null
  description: string | null
  icon_url: string | null
  theme: Record<string, unknown>
  custom_css: string | null
}

const hostOf = (address: string | null) =>
  address && URL.canParse(address) ? new URL(address).hostname.toLowerCase() : null

/**
 * Whose app an address belongs to: its subdomain, its own domain or, on the product's own site, `?slug=`. False where an app is
 * switched off or was never made; nothing on the product's own pages. No company gets hold of those by naming them as its domain.
 */
export function guestApps(backend: Backend) {
  const { settings } = backend
  const domain = settings.get('WHITE_LABEL_DOMAIN')?.toLowerCase()
  const own = new Set(
    [settings.publicUrl, settings.get('PRODUCT_WEB_ORIGIN'), settings.get('BACKEND_URL')]
      .map(hostOf)
      .concat(domain ?? null),
  )
  const find = async (address: string, isDomain: boolean) => {
    const [row] = await asService(backend)<{ app: GuestApp | false | null }>('select access.guest_app($1, $2) as app', [
      address,
      isDomain,
    ])
    return row?.app ?? null
  }
  return async (url: URL, isSlugHeard: boolean): Promise<GuestApp | false | null> => {
    const host = url.hostname.toLowerCase()
    const below = domain && host.endsWith(`.${domain}`) ? host.slice(0, -domain.length - 1) : null
    if (below && !own.has(host) && !RESERVED_GUEST_APP_SUBDOMAINS.includes(below))
      return (await find(below, false)) ?? false
    const isOwn = below !== null || own.has(host) || !host.includes('.') || isIP(host.replace(/^\[|\]$/g, '')) > 0
    const named = isOwn ? null : await find(host, true)
    if (named !== null) return named
    const slug = isSlugHeard && url.searchParams.get('slug')
    if (!slug) return null
    const app = (await find(slug.trim().toLowerCase(), false)) ?? false
    // styles can write and cover anything: where apps have addresses of their own, the product's page is nobody's to paint
    return app && domain ? { ...app, custom_css: null } : app
  }
}

/** What a phone keeps when a guest puts the app on his home screen. */
export const manifestOf = (app: GuestApp, start: string) => ({
  name: app.app_name,
  short_name: app.short_name ?? app.app_name,
  ...(app.description && { description: app.description }),
  start_url: start,
  scope: '/',
  display: 'standalone',
  background_color: isColour(app.theme.background) ? app.theme.background : GUEST_APP_THEME_DEFAULTS.background,
  theme_color: isColour(app.theme.primary) ? app.theme.primary : GUEST_APP_THEME_DEFAULTS.primary,
  icons: app.icon_url ? [{ src: app.icon_url, sizes: '512x512', type: 'image/png' }] : [],
})
