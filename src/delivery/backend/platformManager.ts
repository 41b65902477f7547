/*
 * Turns what staff ask for an order into calls of answerOrder, which gets the platform, the act
 * and, where there is one, a time or a reason.
 */
import { serverActions } from '#backend/functions/serverFunction'
import type { Platform } from '../orders/orderStates'
import { answerOrder, inMinutes } from './answerOrder'

/** What staff can do with an order that came from a platform directly. */
export const platformManager = (platform: Exclude<Platform, 'hubrise'>) =>
  serverActions<'uber-eats-manage'>({
    // Without prep_time_minutes no time is handed on at all.
    accept_order: (body, context) =>
      answerOrder(platform, 'accept', body, context, {
        readyAt: body.prep_time_minutes === undefined ? undefined : inMinutes(body.prep_time_minutes),
      }),
    deny_order: (body, context) =>
      answerOrder(platform, 'deny', body, context, { reason: String(body.deny_reason).slice(0, 500) }),
    cancel_order: (body, context) => answerOrder(platform, 'cancel', body, context),
    mark_ready: (body, context) => answerOrder(platform, 'ready', body, context),
    // Null instead of an act: only the promised time changes.
    update_ready_time: (body, context) =>
      answerOrder(platform, null, body, context, { readyAt: inMinutes(body.prep_time_minutes) }),
  })
