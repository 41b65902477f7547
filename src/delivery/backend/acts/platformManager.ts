/*
 * Turns what staff ask for about a platform's order into an act for answerOrder. Every handler
 * hands over the request body and the context unchanged, so finding the order and checking rights
 * are left to answerOrder. Only the act is built here: minutes become a moment, and free text is
 * cut.
 */
import { serverActions } from '#backend/functions/serverFunction'
import type { Platform } from '../../orders/orderStates'
import { textOf } from '../../payload/entries'
import { answerOrder, inMinutes } from './answerOrder'

/**
 * Missing text stays missing, and longer text loses what follows its first 500 UTF-16 units.
 */
export const wordsOf = (text: unknown) => textOf(text)?.slice(0, 500)

/** What staff can do with an order that came from a platform directly. */
export const platformManager = (platform: Exclude<Platform, 'hubrise'>) =>
  serverActions<'uber-eats-manage'>({
    // Without a preparation time readyAt stays undefined, as undefined minutes would give no valid
    // moment.
    accept_order: (body, context) =>
      answerOrder(
        platform,
        body,
        {
          act: 'accept',
          readyAt: body.prep_time_minutes === undefined ? undefined : inMinutes(body.prep_time_minutes),
          pickup: wordsOf(body.order_pickup_instructions),
        },
        context,
      ),
    deny_order: (body, context) =>
      answerOrder(
        platform,
        body,
        { act: 'deny', reason: wordsOf(body.deny_reason), reasonId: String(body.deny_reason_id) },
        context,
      ),
    cancel_order: (body, context) =>
      answerOrder(platform, body, { act: 'cancel', reason: wordsOf(body.cancel_reason) }, context),
    mark_ready: (body, context) => answerOrder(platform, body, { act: 'ready' }, context),
    update_ready_time: (body, context) =>
      answerOrder(platform, body, { act: 'time', readyAt: inMinutes(body.prep_time_minutes) }, context),
    update_delivery_status: (body, context) =>
      answerOrder(platform, body, { act: 'delivery', progress: body.delivery_status }, context),
    // This 'time' act carries issues and no readyAt.
    resolve_fulfillment_issues: (body, context) =>
      answerOrder(platform, body, { act: 'time', issues: body.fulfillment_issues }, context),
  })
