import { backendClient } from '@/core/client/backendClient'
import type { ServerFunctions } from '@/core/client/schema'

type Call = ServerFunctions['two-factor-auth']
type ReplyTo<Body, Each = Call> = Each extends { body: infer Taken; result: infer Given }
  ? Body extends Taken
    ? Given
    : never
  : never

/** Whether the backend does not know the caller's session any more. */
export const isUnauthorizedError = (error: unknown) => error instanceof Error && error.message.includes('Unauthorized')

/** The sign-in has ended; only a new one leads on. */
export class SignInEnded extends Error {}

async function renewSession(): Promise<void> {
  const { error } = await backendClient.auth.refreshSession()
  if (!error) return
  // a network that is gone for a moment ends no sign-in
  throw error.status === 401 ? new SignInEnded() : error
}

/** Asks for or about a code. A session that has lapsed meanwhile is renewed once. */
export async function askTwoFactor<const Body extends Call['body']>(body: Body): Promise<ReplyTo<Body>> {
  const ask = async () => {
    const { data, error } = await backendClient.invoke('two-factor-auth', { body })
    if (error) throw error
    return data as ReplyTo<Body>
  }
  try {
    return await ask()
  } catch (error) {
    if (!isUnauthorizedError(error)) throw error
  }
  await renewSession()
  try {
    return await ask()
  } catch (error) {
    throw isUnauthorizedError(error) ? new SignInEnded() : error
  }
}
