import { NATIVE_AUTH_CALLBACK_URL, PRODUCT_WEB_DOMAIN, PRODUCT_WEB_ORIGIN } from '@/core/client/productSettings'
import { isNativeShell } from '@/core/native'

/** Whether the page comes from the product's own site, and not from a machine in a restaurant. */
export function isOnProductSite(): boolean {
  const { hostname } = window.location
  return PRODUCT_WEB_DOMAIN !== '' && (hostname === PRODUCT_WEB_DOMAIN || hostname.endsWith(`.${PRODUCT_WEB_DOMAIN}`))
}

/** Where somebody arrives who confirms an address or comes from another sign-in service. */
export const entryAddress = () => (isNativeShell() ? NATIVE_AUTH_CALLBACK_URL : `${PRODUCT_WEB_ORIGIN}/dashboard`)

export const passwordResetAddress = () =>
  `${isNativeShell() || isOnProductSite() ? PRODUCT_WEB_ORIGIN : window.location.origin}/reset-password`
