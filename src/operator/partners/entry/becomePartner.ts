import { backendClient } from '@/core/client/backendClient'
import type { ServerFunctions } from '@/core/client/schema'
import { failureText } from '@/core/queries'

/** Makes a partner of whoever is signed in; says what went wrong. */
export async function becomePartner(body: ServerFunctions['become-partner']['body']): Promise<string | null> {
  const { error } = await backendClient.invoke('become-partner', { body })
  return error && failureText(error)
}
