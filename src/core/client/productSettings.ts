import * as usual from '../deployment'

/** What the server wrote into the page; one build runs anywhere. */
function readSettings(): Record<string, string> {
  const text = typeof document === 'undefined' ? null : document.getElementById('settings')?.textContent
  try {
    return JSON.parse(text ?? '{}') as Record<string, string>
  } catch {
    // the development server leaves the page as it is
    return {}
  }
}

const served = readSettings()
const built = import.meta.env as Record<string, string | undefined>

/** A setting by its name: as served, else as built (VITE_ and the name), else nothing. */
export const productSetting = (name: string): string => served[name] ?? built[`VITE_${name}`] ?? ''

const pageOrigin = typeof window === 'undefined' ? 'http://localhost' : window.location.origin

/** Empty where the product has no domain of its own, as on a machine in the restaurant. */
export const PRODUCT_WEB_DOMAIN = productSetting('PRODUCT_WEB_DOMAIN')
export const PRODUCT_WEB_ORIGIN = productSetting('PRODUCT_WEB_ORIGIN') || pageOrigin
export const NATIVE_AUTH_CALLBACK_URL = productSetting('NATIVE_AUTH_CALLBACK_URL')
export const TERMINAL_EMAIL_SUFFIX = productSetting('TERMINAL_EMAIL_SUFFIX') || usual.TERMINAL_EMAIL_SUFFIX
export const DEMO_ACCOUNT_EMAIL = productSetting('DEMO_ACCOUNT_EMAIL') || usual.DEMO_ACCOUNT_EMAIL
/** Empty where nobody is named: `SupportLink` then leads to the contact form. */
export const SUPPORT_EMAIL = productSetting('SUPPORT_EMAIL')
export const IS_GOOGLE_SIGN_IN_OFFERED = Boolean(productSetting('GOOGLE_SIGN_IN'))
export const BOT_CHALLENGE_SITE_KEY = productSetting('BOT_CHALLENGE_SITE_KEY')
/** The backend stands where the page came from, unless it is told otherwise. */
export const BACKEND_URL = productSetting('BACKEND_URL') || pageOrigin
/** Names the application to the backend; it opens nothing by itself. */
export const BACKEND_PUBLISHABLE_KEY = 'kelmora_public_Xq3vT8mWcR5yJ2hN7bKf0sLzG4pDaUe'
