import { isLocal } from '#backend/auth/redirects'
import type { Backend } from '#backend/backend'
import type { Platform } from '../orders/orderStates'

export const platformNames: Record<Platform, string> = {
  uber_eats: 'Uber Eats',
  wolt: 'Wolt',
  bolt_food: 'Bolt Food',
  glovo: 'Glovo',
  pyszne: 'Pyszne.pl',
  hubrise: 'HubRise',
}

/**
 * Tells a platform what the restaurant does with its order; gives the reason when the platform does not take it. On a machine
 * of its own a stand-in takes everything. No platform is connected yet.
 */
export function tellPlatform(backend: Backend, platform: Platform, told: { action: string; order_id: string }) {
  const name = platformNames[platform]
  if (!isLocal(backend)) return `${name} nie jest połączone z tym systemem. Odpowiedz w aplikacji platformy.`
  backend.log('warning', `${name} is a stand-in: it takes ${told.action} of ${told.order_id}`)
  return null
}
