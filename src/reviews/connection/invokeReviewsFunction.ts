import { backendClient } from '@/core/client/backendClient'
import type { ServerFunctions } from '@/core/client/schema'

type Name = Extract<keyof ServerFunctions, `google-${string}`>
type Entry<Of extends Name> = Extract<ServerFunctions[Of], { body: unknown; result: unknown }>

/** What a server function of the reviews gives. Whatever it refuses becomes an error with its words. */
export async function invokeReviewsFunction<Of extends Name, const Body extends Entry<Of>['body']>(
  name: Of,
  body: Body,
): Promise<Extract<Entry<Of>, { body: { action: Body['action'] } }>['result']> {
  const { data, error } = await backendClient.invoke(name, { body } as never)
  if (error) throw error
  const said = data as { error?: string; success?: boolean } | null
  if (said?.error && !said.success) throw new Error(said.error)
  return data as never
}
