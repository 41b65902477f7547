import type { Backend } from '../backend'
import { service } from '../database/database'
import { Refusal } from '../refusal'

/** What is counted, how many tries are allowed, and within how many minutes. */
export type Limit = readonly [what: string, most: number, minutes: number]

/** Counts one try under each limit, up to the first that is used up; whether there is none. */
export async function mayTry(backend: Backend, ...limits: Limit[]): Promise<boolean> {
  const [row] = await backend.database.run<{ allowed: boolean }>(
    service,
    'select auth.may_try_all($1::text[], $2::int[], $3::int[]) as allowed',
    [limits.map(([what]) => what), limits.map(([, most]) => most), limits.map(([, , minutes]) => minutes)],
  )
  return row!.allowed
}

export async function countTry(backend: Backend, ...limits: Limit[]): Promise<void> {
  if (!(await mayTry(backend, ...limits)))
    throw new Refusal(429, 'over_request_rate_limit', 'Request rate limit reached')
}

/** What ended well was no guess. */
export async function forgetTries(backend: Backend, ...whats: string[]): Promise<void> {
  await backend.database.run(service, 'delete from auth.tries where key = any ($1::text[])', [whats])
}
