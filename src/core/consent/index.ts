export { CookieConsent } from './CookieConsent'
