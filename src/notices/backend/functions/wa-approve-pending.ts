/*
 * Rejects waiting messages, or approves and sends them, after checking that an operator asks.
 * Rejecting is a single update. Approving groups the messages by organisation, since each has its
 * own gateway, marks them as approved and passes them on for sending, with the organisations
 * running side by side.
 */
import { groupBy } from '@/core/groupBy'
import { asService } from '#backend/auth/accounts'
import { requireOperator } from '#backend/functions/requireOperator'
import { refuse, serverFunction } from '#backend/functions/serverFunction'
import { gatewayOf } from '../gateway/gateway'
import { sendNotices } from '../gateway/sendNotices'

const uuid = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i

/** What takes longer goes out by itself a little later. */
const patienceMs = 25_000

interface Decided {
  id: string
  organization_id: string
}

/** Decides about messages that wait. What somebody else has decided meanwhile is passed over. */
export default serverFunction(async ({ message_ids, action }: { message_ids: string[]; action: string }, context) => {
  await requireOperator(context, 'Nie masz do tego uprawnień.')
  const { backend } = context
  if (!['approve', 'reject'].includes(action) || !Array.isArray(message_ids)) refuse('Zaznacz wiadomości')
  const ask = asService(backend)
  // Entries that do not look like a uuid are dropped, and the rest are still decided.
  const ids = message_ids.filter((id) => uuid.test(id))
  if (action === 'reject') {
    await ask(`update wa_pending_messages set status = 'rejected' where id = any ($1) and status = 'pending'`, [ids])
    return { sent: 0 }
  }
  const waiting = await ask<Decided>(
    `select id, organization_id from wa_pending_messages where id = any ($1) and status = 'pending'`,
    [ids],
  )
  const outcomes = await Promise.all(
    [...groupBy(waiting, ({ organization_id }) => organization_id)].map(async ([organization, messages]) => {
      // Looked up before the update, so that without a gateway the messages keep waiting.
      const gateway = await gatewayOf(backend, organization)
      if (!gateway) refuse('Ta firma nie ma jeszcze bramki WhatsApp.')
      // The status is checked again, because another request may have decided since the select.
      // Only the rows this update changed come back, so two approvals at once do not both pass on
      // the same message.
      const approved = await ask<Decided>(
        `update wa_pending_messages set status = 'approved', approved_at = now(), attempts = 0, claimed_until = null
           where id = any ($1) and status = 'pending' returning id, organization_id`,
        [messages.map(({ id }) => id)],
      )
      return sendNotices(backend, organization, {
        ids: approved.map(({ id }) => id),
        until: Date.now() + patienceMs,
        gateway,
      })
    }),
  )
  const sent = outcomes.reduce((sum, outcome) => sum + outcome.sent, 0)
  const trouble = outcomes.find((outcome) => outcome.trouble)?.trouble
  // Trouble is an error only when nothing went out: 2 sent in one organisation and trouble in
  // another still answers with 2.
  if (!sent && trouble) refuse(trouble, 409)
  return { sent }
})
