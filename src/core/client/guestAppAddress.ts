import { PRODUCT_WEB_ORIGIN, productSetting } from './productSettings'

/** Below which the guest apps of restaurants stand; empty where they have no addresses of their own. */
export const GUEST_APP_BASE_DOMAIN = productSetting('WHITE_LABEL_DOMAIN')

/** A page of a restaurant's own guest app. Without an address of its own, the app stands on the product's site. */
export function guestAppAddress(app: { slug: string; custom_domain: string | null }, path = ''): string {
  const host = app.custom_domain || (GUEST_APP_BASE_DOMAIN && `${app.slug}.${GUEST_APP_BASE_DOMAIN}`)
  return host ? `https://${host}${path}` : `${PRODUCT_WEB_ORIGIN}${path || '/menu/'}?slug=${app.slug}`
}
