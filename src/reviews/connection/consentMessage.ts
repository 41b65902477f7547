/*
 * Turns the query parameters of the consent's return address into the message for the waiting
 * page.
 */
import { worded } from '@/core/client/failure'
import type { ConsentMessage } from './useConsent'

/** What the address says that the server sent the window to. */
export function consentMessage(said: URLSearchParams, failed: string): ConsentMessage {
  const type = 'GOOGLE_REVIEWS_OAUTH'
  // Anything but "1" counts as failure, even a missing parameter; `failed` steps in when there are
  // no words for the error.
  if (said.get('success') !== '1') return { type, success: false, error: worded(said.get('error') ?? '') || failed }
  // A missing or empty id is left out altogether, and missing counts become 0.
  return {
    type,
    success: true,
    ...(said.get('credentials_id') && { credentials_id: said.get('credentials_id')! }),
    needs_location_selection: said.get('needs_location_selection') === 'true',
    accounts_count: Number(said.get('accounts_count') ?? 0),
    locations_count: Number(said.get('locations_count') ?? 0),
    auto_linked: said.get('auto_linked') === 'true',
  }
}
