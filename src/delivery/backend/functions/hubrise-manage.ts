/*
 * Translates staff requests into the acts of the shared order and status code. Order actions go to
 * answerOrder with the whole body and an act; pauses and slow mode go to changeStatusAs with the
 * branch and an action. Nothing is decided or stored here.
 */
import { serverActions } from '#backend/functions/serverFunction'
import { answerOrder } from '../acts/answerOrder'
import { wordsOf } from '../acts/platformManager'
import { changeStatusAs } from '../connection/restaurantStatus'
import { changeSettings } from '../connection/settings'

/**
 * Keeps a missing time as undefined, since new Date(undefined) would give an invalid date instead
 * of no time at all.
 */
const timeOf = (time: string | undefined) => (time === undefined ? undefined : new Date(time))

/** What staff can do with an order that came through the aggregator, and with how their branch takes orders there. */
export default serverActions<'hubrise-manage'>({
  accept_order: (body, context) =>
    answerOrder('hubrise', body, { act: 'accept', readyAt: timeOf(body.confirmed_time) }, context),
  reject_order: (body, context) => answerOrder('hubrise', body, { act: 'deny', reason: wordsOf(body.reason) }, context),
  cancel_order: (body, context) =>
    answerOrder('hubrise', body, { act: 'cancel', reason: wordsOf(body.reason) }, context),
  mark_ready: (body, context) => answerOrder('hubrise', body, { act: 'ready' }, context),
  // Carries the same readyAt as accepting does, but as the act time.
  update_time: (body, context) =>
    answerOrder('hubrise', body, { act: 'time', readyAt: timeOf(body.confirmed_time) }, context),
  update_delivery_status: (body, context) =>
    answerOrder('hubrise', body, { act: 'delivery', progress: body.delivery_status }, context),
  pause_ordering: ({ branch_id, duration_minutes: duration }, context) =>
    changeStatusAs(context, branch_id, 'paused', { duration }),
  resume_ordering: ({ branch_id }, context) => changeStatusAs(context, branch_id, 'resumed'),
  // Renames the request's minutes: extra_minutes 15 with duration_minutes 60 becomes extra 15 and
  // duration 60.
  set_busy: ({ branch_id, extra_minutes: extra, duration_minutes: duration }, context) =>
    changeStatusAs(context, branch_id, 'busy', { extra, duration }),
  clear_busy: ({ branch_id }, context) => changeStatusAs(context, branch_id, 'busy_cleared'),
  update_settings: changeSettings,
})
