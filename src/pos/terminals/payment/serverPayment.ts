/*
 * Charges a card by asking a server function to create a payment and then polling it until it is
 * final, the time is up or the caller stops waiting. create and pollServerPayment turn the replies
 * into plain values, and payByServer carries them into the PaymentRun, the notice and the result.
 * An outcome has a result only when the service gave a clear answer; without one, the charge
 * counts as uncertain. pollServerPayment also serves findTerminalPayment, which asks about a
 * payment later on.
 */
import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { formatAmount, notify } from '@/core/ui'
import { textOf } from '@/core/waiting'
import { lessThanAsked, PAYMENT_NOTICE } from './outcome'
import type { PaymentRun } from './PaymentRun'
import type { TerminalPaymentArgs, TerminalPaymentResult } from './records'

/** The server functions that drive terminals, by the terminals' providers. */
export const SERVER_PAYMENT_FUNCTIONS = { gptom: 'send_payment_gptom' } as const

/** After these a payment does not change any more. */
export const FINAL_PAYMENT_STATUSES: readonly string[] = ['confirmed', 'failed', 'cancelled']

/**
 * The pause comes before each poll, and the time limit is checked only before a pause. With 2000
 * and 5000 and quick replies, polls happen after about 2, 4 and 6 seconds.
 */
export interface Patience {
  pollIntervalMs: number
  timeoutMs: number
}

/** Ends with the pause, or as soon as nobody waits any more. */
const pauseUnless = (stopped: AbortSignal, milliseconds: number) =>
  new Promise<void>((resolve) => {
    // Timer and abort both end here, and each clears the other away, so a long payment does not
    // pile up listeners on the signal.
    const end = () => {
      clearTimeout(timer)
      stopped.removeEventListener('abort', end)
      resolve()
    }
    const timer = setTimeout(end, milliseconds)
    stopped.addEventListener('abort', end)
    // A signal that was aborted earlier fires no event any more, so it has to be checked by hand.
    if (stopped.aborted) end()
  })

/** The payment service itself said no, and did not merely fall silent. */
const isAnswer = (status = 0) => status >= 400 && status < 500 && status !== 408

/**
 * Asks the service to start the payment. A reply with a body or a status such as 409 gives
 * REFUSED, which means nobody was charged. A 408, a 500 or no status at all gives no result,
 * because the payment may have been created nonetheless.
 */
async function create(
  args: TerminalPaymentArgs,
): Promise<{ transactionId: string } | { error: string; result?: string }> {
  const { data, error } = await backendClient.invoke(SERVER_PAYMENT_FUNCTIONS.gptom, {
    body: {
      action: 'create',
      payment_terminal_id: args.paymentTerminalId,
      amount: args.amount,
      currency: args.currency ?? 'PLN',
      idempotency_key: args.idempotencyKey,
      pos_order_id: args.posOrderId ?? null,
      title: args.title ?? 'Sprzedaż POS',
      transaction_type: args.transactionType ?? 'CARD',
      origin_reference: args.originReference ?? args.idempotencyKey,
      tip_amount: args.tipAmount ?? 0,
      tip_collect: args.tipCollect === true,
    },
  })
  if (data?.success && data.transaction_id) return { transactionId: data.transaction_id }
  return {
    error: data?.error || error?.message || translate('cardPayment.notSent'),
    ...((data || isAnswer(error?.status)) && { result: 'REFUSED' }),
  }
}

/** How a payment stands that the server drives; nothing when that cannot be heard now. */
export async function pollServerPayment(transactionId: string) {
  try {
    const { data } = await backendClient.invoke(SERVER_PAYMENT_FUNCTIONS.gptom, {
      body: { action: 'poll', transaction_id: transactionId },
    })
    // An unsuccessful reply and a failed call both give null, which the polling loop takes as a
    // reason to ask again.
    return data?.success ? data : null
  } catch {
    return null
  }
}

/** Charges a card on a terminal that the payment service drives. One key is one payment, however often it is sent. */
export async function payByServer(
  run: PaymentRun,
  args: TerminalPaymentArgs,
  { pollIntervalMs, timeoutMs }: Patience,
  stopped: AbortSignal,
): Promise<TerminalPaymentResult> {
  let transactionId: string | undefined
  // Ends the call without a confirmed payment. It reads transactionId when it is called, so the id
  // is included once the service has given one.
  const end = (
    state: 'failed' | 'error',
    errorMessage: string,
    said: Pick<TerminalPaymentResult, 'result' | 'resultCode'> = {},
  ): TerminalPaymentResult => {
    run.become({ state, transactionId, errorMessage, ...said })
    notify.error(errorMessage, { id: PAYMENT_NOTICE })
    return { ok: false, transactionId, ...said }
  }
  try {
    run.become({ state: 'sending' })
    await args.beforeCharge?.()
    const created = await create(args)
    // Whoever stopped waiting gets neither a new state nor a notice, whatever the service replied.
    if (stopped.aborted) return { ok: false, transactionId, stopped: true }
    if ('error' in created) return end('failed', created.error, { result: created.result })
    transactionId = created.transactionId
    run.become({ state: 'waiting', transactionId })
    notify.info(translate('cardPayment.sentToTerminal'), { id: PAYMENT_NOTICE })

    const startedAt = Date.now()
    while (Date.now() - startedAt < timeoutMs) {
      await pauseUnless(stopped, pollIntervalMs)
      const answer = stopped.aborted ? null : await pollServerPayment(transactionId)
      // Checked again because the abort may have come during the poll; its answer is then left
      // aside.
      if (stopped.aborted) return { ok: false, transactionId, stopped: true }
      if (answer?.status === 'confirmed') {
        const tipAmount = Number(answer.tip_amount ?? 0)
        run.become({ state: 'confirmed', transactionId, result: 'ACCEPTED' })
        notify.success(
          tipAmount > 0
            ? translate('cardPayment.acceptedWithTip', { amount: formatAmount(tipAmount) })
            : translate('cardPayment.accepted'),
          { id: PAYMENT_NOTICE },
        )
        return {
          ok: true,
          transactionId,
          result: 'ACCEPTED',
          ...lessThanAsked(args.amount, answer.amount),
          ...(tipAmount > 0 && { tipAmount }),
          dccCurrency: answer.dcc?.currency,
          terminalMadePrintout: true,
        }
      }
      // the service does not know it: only the terminal shows whether it took the money
      if (answer?.status === 'waiting' && answer.error_message === 'UNHEARD') break
      if (answer?.status === 'failed' || answer?.status === 'cancelled') {
        // A missing result is filled in from the status: cancelled gives CANCELLED, failed gives
        // DECLINED. The words for the cashier follow the result, the resultCode follows the
        // status.
        const result = answer.result || (answer.status === 'cancelled' ? 'CANCELLED' : 'DECLINED')
        return end(
          'failed',
          translate(result === 'CANCELLED' ? 'cardPayment.cancelledOnTerminal' : 'cardPayment.declined'),
          { result, resultCode: answer.status === 'cancelled' ? 'CANCELLED' : 'DECLINED' },
        )
      }
    }
    // Reached when the time is up or the service has not heard of the payment. No result is given,
    // so the sale does not take it for a refusal.
    return end('error', translate('cardPayment.serverTimeout'))
  } catch (failure) {
    // Also catches a failing beforeCharge; the outcome carries no result and stays uncertain.
    return end('error', textOf(failure) || translate('cardPayment.unknownFailure'))
  }
}
