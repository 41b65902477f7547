/*
 * Lets a caller send a prepared reply or drop it. Each action finds the connection behind the
 * queue item, checks the 'view' right on it, and only then touches the queue.
 */
import { serverActions } from '#backend/functions/serverFunction'
import { connectionFor } from '../connection/connection'
import { connectionOfReply, dropPrepared, sendPrepared } from '../replies/queue'

/** What becomes of a reply that a rule has prepared. */
export default serverActions<'google-reviews-auto-reply'>({
  async approve({ queue_item_id }, context) {
    const { backend } = context
    const connection = await connectionFor(await connectionOfReply(backend, queue_item_id), 'view', context)
    await sendPrepared(backend, connection, queue_item_id)
    return {}
  },
  async reject({ queue_item_id }, context) {
    // The connection isn't needed for dropping; the call stands here to refuse callers without the
    // right. Cancel does the same and differs only in the status it leaves.
    await connectionFor(await connectionOfReply(context.backend, queue_item_id), 'view', context)
    await dropPrepared(context.backend, queue_item_id, 'rejected')
    return {}
  },
  async cancel({ queue_item_id }, context) {
    await connectionFor(await connectionOfReply(context.backend, queue_item_id), 'view', context)
    await dropPrepared(context.backend, queue_item_id, 'cancelled')
    return {}
  },
})
