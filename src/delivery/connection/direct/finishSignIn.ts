/*
 * Turns the address a platform's sign-in returns to into a step the page can show. Both requests
 * go to the same server function and pass through stepOf, so a finished link, a failure and a
 * choice of restaurants look alike whichever request brought them. Choosing comes only after
 * finishing has answered with a list.
 */
import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import type { Outcome } from '../../menu/link/finishLink'
import { describeFunctionError } from '../../orders/describeFunctionError'
import type { LinkOutcome } from '../../serverFunctions'

export type Restaurant = Extract<LinkOutcome, { restaurants: unknown }>['restaurants'][number]

/** How the sign-in has ended, or the restaurants of which the owner chooses one. */
export type Step = Outcome | { restaurants: Restaurant[] }

const failed = (message: string): Outcome => ({ status: 'error', message })

/**
 * Failure is looked at first, and an answer without data counts as one. A list of restaurants is
 * handed on as it is; what remains is a finished link, which names its restaurant.
 */
async function stepOf({ data, error }: { data: LinkOutcome | null; error: Error | null }): Promise<Step> {
  if (error || !data) return failed(await describeFunctionError(error))
  if ('restaurants' in data) return data
  return { status: 'success', message: translate('directLinks.linked', { restaurant: data.restaurant }) }
}

/** Completes the link with what the platform's sign-in has put into the address. */
export async function finishSignIn(search: string): Promise<Step> {
  const answer = new URLSearchParams(search)
  const [code, state] = [answer.get('code'), answer.get('state')]
  // Asked before the code is missed: a refused sign-in may well bring no code, and would otherwise
  // be called incomplete.
  if (answer.has('error')) return failed(translate('deliveryMenu.link.denied'))
  if (!code || !state) return failed(translate('deliveryMenu.link.incomplete'))
  return stepOf(await backendClient.invoke('delivery-links', { body: { action: 'finish', code, state } }))
}

export async function chooseRestaurant(search: string, restaurant: Restaurant): Promise<Step> {
  // The second request is tied to the first by the same state from the address; the code is not
  // sent again.
  const state = new URLSearchParams(search).get('state') ?? ''
  return stepOf(await backendClient.invoke('delivery-links', { body: { action: 'choose', state, restaurant } }))
}
