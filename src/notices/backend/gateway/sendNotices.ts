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
  tried_at: Date | string
}

interface Wish {
  /** only these */
  ids?: string[]
  /** when to leave the rest to the next run */
  until?: number
  gateway?: Gateway | null
}

export interface Outcome {
  sent: number
  /** why the last message that did not go out stayed here */
  trouble?: string
}

const NO_ANSWER = 'Bramka WhatsApp nie odpowiada. Zatwierdzone wiadomości wyjdą same, gdy odpowie.'

/** After so many refusals somebody has to look at it. */
const tries = 5

/**
 * Sends what waits at one organisation, one message after another. A message whose answer was lost is looked for at the
 * gateway before it is sent again, so nobody gets it twice.
 */
export async function sendNotices(backend: Backend, organization: string, wish: Wish = {}): Promise<Outcome> {
  const { ids = null, until = Number.POSITIVE_INFINITY } = wish
  const gateway = wish.gateway === undefined ? await gatewayOf(backend, organization) : wish.gateway
  const outcome: Outcome = { sent: 0 }
  if (!gateway) return outcome
  const run = <Row>(sql: string, values: Value[]) => backend.database.run<Row>(service, sql, values)
  const settle = (id: string, status: string) =>
    run('update wa_pending_messages set status = $2, error = null, claimed_until = null where id = $1', [id, status])

  while (Date.now() < until) {
    const [message] = await run<Claimed>('select * from access.claim_notice($1, $2)', [organization, ids])
    if (!message) break
    try {
      const isOut = message.was_sending && (await gateway.hasSent(message, new Date(message.tried_at)))
      if (!isOut && message.was_sending) {
        // it did not go out: the next claim asks anew whether its reader is still there
        await settle(message.id, 'approved')
        continue
      }
      if (!isOut) await gateway.send({ ...message, account: message.wa_account })
      await settle(message.id, 'sent')
      outcome.sent += 1
    } catch (error) {
      const { message: reason } = error as Error
      backend.log('warning', `A WhatsApp notice did not go out: ${reason}`)
      // what nobody knows the outcome of stays claimed, and a gateway that does not answer is left alone for now
      if (!(error instanceof GatewayRefusal)) {
        outcome.trouble = NO_ANSWER
        break
      }
      outcome.trouble = reason
      await run(
        `update wa_pending_messages set error = $2, claimed_until = now() + interval '5 minutes',
           status = case when approved_at is not null or attempts >= ${tries} then 'pending' else 'approved' end
         where id = $1`,
        [message.id, reason],
      )
    }
  }
  return outcome
}
