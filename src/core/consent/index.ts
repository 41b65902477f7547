export { CookieConsent } from './CookieConsent'
export { askAgain as openCookieSettings } from './kept'
