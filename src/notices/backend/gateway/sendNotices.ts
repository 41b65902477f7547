import type { Backend } from '#backend/backend'
import { service, type Value } from '#backend/database/database'
import { type Gateway, GatewayRefusal, gatewayOf } from './gateway'

interface Claimed {
  id: string
  phone: string
  content: string
  wa_account: string
  /** somebody took it before and never said what became of it */
  was_sending: boolean
  claimed_at: Date | string | null
}

interface Wish {
  /** only these, which somebody has just approved; what is refused waits for him again */
  ids?: string[]
  /** when to leave the rest to the next run */
  until?: number
  gateway?: Gateway | null
}

const tries = 5

/**
 * Sends what waits at one organisation, one message after another. A message whose answer was lost is looked for at the
 * gateway before it is sent again, so nobody gets it twice. Says how many went out.
 */
export async function sendNotices(backend: Backend, organization: string, wish: Wish = {}): Promise<number> {
  const { ids = null, until = Number.POSITIVE_INFINITY } = wish
  const gateway = wish.gateway === undefined ? await gatewayOf(backend, organization) : wish.gateway
  if (!gateway) return 0
  const run = <Row>(sql: string, values: Value[]) => backend.database.run<Row>(service, sql, values)
  const settle = (id: string, status: string, error: string | null = null) =>
    run('update wa_pending_messages set status = $2, error = $3, claimed_until = null where id = $1', [
      id,
      status,
      error,
    ])

  let sent = 0
  while (Date.now() < until) {
    const [message] = await run<Claimed>('select * from access.claim_notice($1, $2)', [organization, ids])
    if (!message) break
    try {
      const isOut = message.was_sending && (await gateway.hasSent(message, new Date(message.claimed_at!)))
      if (!isOut && message.was_sending) {
        // it did not go out: the next claim asks anew whether its reader is still there
        await settle(message.id, 'approved')
        continue
      }
      if (!isOut) await gateway.send({ ...message, account: message.wa_account })
      await settle(message.id, 'sent')
      sent += 1
    } catch (error) {
      const reason = (error as Error).message
      backend.log('warning', `A WhatsApp notice did not go out: ${reason}`)
      // what nobody knows the outcome of stays claimed, and a gateway that does not answer is left alone for now
      if (!(error instanceof GatewayRefusal)) break
      await run(
        `update wa_pending_messages set error = $2, claimed_until = now() + interval '5 minutes',
           status = case when $3 then 'pending' when attempts >= ${tries} then 'failed' else 'approved' end
         where id = $1`,
        [message.id, reason, ids !== null],
      )
    }
  }
  return sent
}
