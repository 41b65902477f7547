import { startAnalytics, startPixel } from './trackers'

/** What a visitor allows to be kept on the device. */
export interface ConsentChoice {
  necessary: true
  functional: boolean
  analytics: boolean
  marketing: boolean
}

const GIVEN_KEY = 'kelmora_cookie_consent'
const CHOICE_KEY = 'kelmora_cookie_choice'

export const isConsentGiven = () => localStorage.getItem(GIVEN_KEY) === 'true'

/** Keeps the choice and starts what it allows; on later visits nothing of it is started again. */
export function saveConsent(choice: ConsentChoice): void {
  localStorage.setItem(GIVEN_KEY, 'true')
  localStorage.setItem(CHOICE_KEY, JSON.stringify(choice))
  window.dispatchEvent(new CustomEvent('cookieConsentChanged', { detail: choice }))
  if (choice.analytics) startAnalytics()
  if (choice.marketing) startPixel()
}
