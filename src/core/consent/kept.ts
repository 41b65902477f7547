/** What a visitor allows to be kept on the device. */
export interface ConsentChoice {
  necessary: true
  functional: boolean
  analytics: boolean
  marketing: boolean
}

export const onlyNecessary: ConsentChoice = { necessary: true, functional: false, analytics: false, marketing: false }
export const everything: ConsentChoice = { necessary: true, functional: true, analytics: true, marketing: true }

const GIVEN_KEY = 'kelmora_cookie_consent'
const CHOICE_KEY = 'kelmora_cookie_choice'

export const isConsentGiven = () => localStorage.getItem(GIVEN_KEY) === 'true'

/** The choice made on an earlier visit. */
export function keptConsent(): ConsentChoice {
  try {
    return isConsentGiven() ? { ...onlyNecessary, ...JSON.parse(localStorage.getItem(CHOICE_KEY)!) } : onlyNecessary
  } catch {
    return onlyNecessary
  }
}

const ASK_AGAIN = 'cookieSettingsOpened'

/** Shows the question once more, with the choice that was made: it can be taken back as easily as it was given. */
export const askAgain = () => window.dispatchEvent(new Event(ASK_AGAIN))

export function onAskAgain(ask: () => void): () => void {
  window.addEventListener(ASK_AGAIN, ask)
  return () => window.removeEventListener(ASK_AGAIN, ask)
}

export function keepConsent(choice: ConsentChoice): void {
  localStorage.setItem(GIVEN_KEY, 'true')
  localStorage.setItem(CHOICE_KEY, JSON.stringify(choice))
  window.dispatchEvent(new CustomEvent('cookieConsentChanged', { detail: choice }))
}
