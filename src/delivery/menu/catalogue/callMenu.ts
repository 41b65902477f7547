import { backendClient } from '@/core/client/backendClient'
import type { ServerFunctions } from '@/core/client/schema'
import { fetchData } from '@/core/queries'

type Entries = ServerFunctions['hubrise-menu']
type ResultOf<Action> = Exclude<Extract<Entries, { body: { action: Action } }>['result'], { error: string }>

/** Asks the server function of the delivery menu; what it cannot do fails with its own words. */
export async function callMenu<const Body extends Entries['body']>(body: Body): Promise<ResultOf<Body['action']>> {
  const answer = (await fetchData(backendClient.invoke('hubrise-menu', { body }))) as { error?: string }
  if (answer.error) throw new Error(answer.error)
  return answer as ResultOf<Body['action']>
}
