import { serverActions } from '#backend/functions/serverFunction'
import { answerOrder } from '../answerOrder'

const reasonOf = ({ reason }: { reason: string }) => ({ reason: String(reason).slice(0, 500) })
const timeOf = ({ confirmed_time }: { confirmed_time?: string }) =>
  confirmed_time === undefined ? {} : { readyAt: new Date(confirmed_time) }

/** What staff can do with an order that came through the aggregator. */
export default serverActions<'hubrise-manage'>({
  accept_order: (body, context) => answerOrder('hubrise', 'accept', body, context, timeOf(body)),
  reject_order: (body, context) => answerOrder('hubrise', 'deny', body, context, reasonOf(body)),
  cancel_order: (body, context) => answerOrder('hubrise', 'cancel', body, context),
  mark_ready: (body, context) => answerOrder('hubrise', 'ready', body, context),
  update_time: (body, context) => answerOrder('hubrise', null, body, context, timeOf(body)),
})
