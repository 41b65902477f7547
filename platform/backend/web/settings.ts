import type { Backend } from '../backend'

/** What the application must know before it can ask the backend anything; one build runs anywhere. */
export function applicationSettings({ settings }: Backend) {
  const named = [
    // only where the backend has an address of its own: else the page asks where it came from
    'BACKEND_URL',
    'PRODUCT_WEB_DOMAIN',
    'PRODUCT_WEB_ORIGIN',
    'NATIVE_AUTH_CALLBACK_URL',
    'TERMINAL_EMAIL_SUFFIX',
    'DEMO_ACCOUNT_EMAIL',
    'SUPPORT_EMAIL',
    'ASSISTANT_ALLOWED_EMAILS',
    'MONITORING_ENDPOINT',
    'BOT_CHALLENGE_SITE_KEY',
    'NATIVE_UPDATE_HOST',
  ]
  const given = named.flatMap((name) => {
    const value = settings.get(name)
    return value ? [[name, value] as const] : []
  })
  return Object.fromEntries(given)
}
