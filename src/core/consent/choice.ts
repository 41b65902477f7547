import { backendClient } from '@/core/client/backendClient'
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
  if (choice.analytics || choice.marketing) void measure(choice)
}

/** The operator has said under which ids; without them, or without a network, nothing is measured. */
async function measure({ analytics, marketing }: ConsentChoice): Promise<void> {
  const { data } = await backendClient.call('get_visit_measuring')
  const { analytics_id, pixel_id } = data?.[0] ?? {}
  if (analytics && analytics_id) startAnalytics(analytics_id)
  if (marketing && pixel_id) startPixel(pixel_id)
}
