/*
 * Changes an order that is already stored: takes back its void, records by hand whether its
 * receipts were printed, or swaps its payment method or delivery platform. Plain field changes run
 * through one shared update, while receipts are answered through the fiscal module and a backend
 * call. The actions tell the cashier about success or failure themselves and resolve to true once
 * the change went through, so a caller has only to act on the boolean.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Update } from '@/core/client/tables'
import { DELIVERY_PLATFORMS } from '@/core/constants'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { answerReceipt, takeReceipt } from '@/pos/fiscal'
import { CONFIRMED_BY_HAND, type HistoryOrder } from '../records'

/** True once it is stored; else the cashier has been told why not. */
async function correct({ id }: HistoryOrder, change: Update<'pos_orders'>, failure: string): Promise<boolean> {
  const { error } = await backendClient.from('pos_orders').update(change).eq('id', id)
  if (error) notify.error(`${failure}: ${failureText(error)}`)
  return !error
}

/** Takes a void back. */
export async function restoreOrder(order: HistoryOrder): Promise<boolean> {
  // The record of the void goes in the same update as its flag, so an order that counts again
  // keeps no reason, photo or time of a void that no longer holds.
  const voided = { voided_at: null, voided_by: null, void_reason: null, void_photo_url: null }
  const isDone = await correct(order, { is_voided: false, ...voided }, translate('posHistory.changed.restoreFailed'))
  if (isDone) notify.success(translate('posHistory.changed.restored'))
  return isDone
}

/** The receipt came out of the printer, and nobody knows its number. */
export async function markPrinted(order: HistoryOrder): Promise<boolean> {
  const number = order.order_number
  const isSure = await confirm({
    title: translate('posHistory.changed.askPrinted', { number }),
    text: translate('posHistory.changed.willBePrinted'),
    action: translate('posHistory.markPrinted'),
    danger: false,
  })
  // A cashier who declines gets no message, as nothing was changed.
  if (!isSure) return false
  const refuse = (reason: string) => {
    notify.error(`${translate('posHistory.changed.failed')}: ${reason}`)
    return false
  }
  // each payment has a receipt of its own
  for (;;) {
    // Each round takes one receipt and answers it, until the state is no longer 'taken'. With two
    // receipts waiting, the first two rounds answer them and the third leaves the loop.
    const { data: taken, error } = await takeReceipt(order.id)
    if (error) return refuse(failureText(error))
    // 'busy' has to be caught before the check below, which would otherwise end the loop and
    // report success.
    if (taken.state === 'busy') return refuse(translate('fiscal.busyElsewhere'))
    if (taken.state !== 'taken') break
    const { error: unanswered } = await answerReceipt(order.id, taken.receipt.id, CONFIRMED_BY_HAND)
    // Receipts answered in earlier rounds stay answered; nothing here takes them back.
    if (unanswered) return refuse(failureText(unanswered))
  }
  notify.success(translate('posHistory.changed.printed', { number }))
  return true
}

/** Nobody saw the receipt come out after all: it is missing again. */
export async function unmarkPrinted({ id, order_number: number }: HistoryOrder): Promise<boolean> {
  const isSure = await confirm({
    title: translate('posHistory.changed.askUnprinted', { number }),
    text: translate('posHistory.changed.willBeMissing'),
    action: translate('posHistory.unmarkPrinted'),
  })
  if (!isSure) return false
  const { error } = await backendClient.call('take_back_receipt_answer', { p_order_id: id })
  if (error) notify.error(`${translate('posHistory.changed.failed')}: ${failureText(error)}`)
  else notify.success(translate('posHistory.changed.unprinted', { number }))
  return !error
}

export async function changePaymentMethod(
  order: HistoryOrder,
  payment_method: string,
  methods: readonly { code: string; name: string }[],
): Promise<boolean> {
  const isDone = await correct(order, { payment_method }, translate('posHistory.changed.paymentFailed'))
  // The list serves the message alone: a code it lacks is stored all the same and shown as it is.
  const name = methods.find(({ code }) => code === payment_method)?.name ?? payment_method
  if (isDone) notify.success(translate('posHistory.changed.payment', { name }))
  return isDone
}

/** The platform as people call it. */
export const platformName = (source: string) =>
  DELIVERY_PLATFORMS.find((platform) => platform.source === source)?.name ?? source

export async function changePlatform(order: HistoryOrder, source: string | null): Promise<boolean> {
  const isDone = await correct(order, { source }, translate('posHistory.changed.platformFailed'))
  const name = source === null ? translate('posHistory.changed.noPlatform') : platformName(source)
  if (isDone) notify.success(translate('posHistory.changed.platform', { name }))
  return isDone
}
