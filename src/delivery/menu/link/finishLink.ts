/*
 * Turns the query string of the sign-in's return address into an outcome, asking the backend only
 * when both code and state are there. Refusals and backend errors that are returned become
 * messages, not exceptions.
 */
import { backendClient } from '@/core/client/backendClient'
import type { translate } from '@/core/texts'

export interface Outcome {
  status: 'success' | 'error'
  message: string
}

/** Completes the link with what the aggregator's sign-in has put into the address, and says how that went. */
export async function finishLink(search: string, t: typeof translate): Promise<Outcome> {
  const answer = new URLSearchParams(search)
  const [refused, code, state] = ['error', 'code', 'state'].map((name) => answer.get(name))
  const failed = (message: string): Outcome => ({ status: 'error', message })
  // Refusals are checked first, so they get their own message instead of the one about missing
  // parameters.
  if (refused === 'access_denied') return failed(t('deliveryMenu.link.denied'))
  if (refused) return failed(t('deliveryMenu.link.refused', { reason: refused }))
  if (!code || !state) return failed(t('deliveryMenu.link.incomplete'))
  const { data, error } = await backendClient.invoke('hubrise-oauth', { body: { action: 'callback', code, state } })
  // The backend can also report a failure inside data, with error left null.
  const reason = error ? error.message || t('deliveryMenu.link.failed') : data.error
  if (reason || !data) return failed(reason!)
  const name = data.location_name || t('deliveryMenu.link.platforms')
  return { status: 'success', message: t('deliveryMenu.link.done', { name }) }
}
