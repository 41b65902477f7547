/*
 * Voids an order for a signed-in user by calling access.void_order in the database, and hands back
 * the error text that function gives.
 */
import { serverFunction } from '#backend/functions/serverFunction'
import type { ServerFunctions } from '@/core/client/schema'

type Entry = ServerFunctions['void-order']

export default serverFunction<Entry['body'], Entry['result']>(
  async ({ order_id, void_reason, void_photo_url, till, missing_receipt, is_open }, { run, requireUser }) => {
    await requireUser()
    // The values go by position, so their order must match $1 to $6.
    const [answer] = await run<{ error: string | null }>('select access.void_order($1, $2, $3, $4, $5, $6) as error', [
      order_id,
      void_reason ?? null,
      void_photo_url ?? null,
      till ?? null,
      missing_receipt ?? null,
      is_open ?? false,
    ])
    return answer?.error ? { error: answer.error } : {}
  },
)
