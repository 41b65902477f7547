import { challengePath } from '../auth/challengeStandIn'
import { isLocal } from '../auth/redirects'
import { vatRegisterPath } from '../auth/vatRegister'
import type { Backend } from '../backend'

/** What the application must know before it can ask the backend anything; one build runs anywhere. */
export function applicationSettings(backend: Backend) {
  const { settings } = backend
  const named = [
    // only where the backend has an address of its own: else the page asks where it came from
    'BACKEND_URL',
    'PRODUCT_WEB_DOMAIN',
    'PRODUCT_WEB_ORIGIN',
    'NATIVE_AUTH_CALLBACK_URL',
    'TERMINAL_EMAIL_SUFFIX',
    'DEMO_ACCOUNT_EMAIL',
    'SUPPORT_EMAIL',
    'MONITORING_ENDPOINT',
    'BOT_CHALLENGE_SITE_KEY',
    'BOT_CHALLENGE_SCRIPT_URL',
    'VAT_REGISTER_URL',
    'NATIVE_UPDATE_HOST',
    'ANALYTICS_TAG_HOST',
    'AD_PIXEL_HOST',
    'MONTONIO_URL',
    'MONTONIO_TEST_URL',
    'MONTONIO_PAGE_HOSTS',
    'MONTONIO_DOCS_URL',
    'AUTOPAY_URL',
    'AUTOPAY_TEST_URL',
    'AUTOPAY_DOCS_URL',
    'WHITE_LABEL_DOMAIN',
    'LOYALTY_APP_ANDROID_STORE_URL',
    'LOYALTY_APP_IOS_STORE_URL',
    'WA_API_URL',
    'COMPANY_INVOICES_SINCE',
  ]
  const given = named.flatMap((name) => {
    const value = settings.get(name)
    return value ? [[name, value] as const] : []
  })
  // the addresses themselves are nobody else's business; whether one is among them, the assistant's function tells its owner
  if (settings.get('AI_ASSISTANT_ALLOWED_EMAILS')) given.push(['ASSISTANT', 'on'])
  if (settings.get('GOOGLE_CLIENT_ID') && settings.get('GOOGLE_CLIENT_SECRET')) given.push(['GOOGLE_SIGN_IN', 'on'])
  // which service takes them is nobody's business, either
  if (settings.get('PUSH_URL')) given.push(['PUSH_MESSAGES', 'on'])
  const standIns = {
    VAT_REGISTER_URL: vatRegisterPath,
    BOT_CHALLENGE_SCRIPT_URL: `${challengePath}/script.js`,
    BOT_CHALLENGE_SITE_KEY: 'stand-in',
    PAYMENT_STAND_IN: 'on',
    PUSH_MESSAGES: 'on',
  }
  return { ...(isLocal(backend) && standIns), ...Object.fromEntries(given) }
}
