/*
 * Undoes a payment through the server instead of talking to the terminal. It creates a VOID
 * transaction, then asks for its state at intervals until the server names an end or the waiting
 * time is over. A refusal therefore means one of three things: nothing was created, the server
 * reported an end without success, or the end is unknown and somebody has to look at the device.
 */
import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { pause } from '@/core/waiting'
import { pollServerPayment, SERVER_PAYMENT_FUNCTIONS } from '../payment/serverPayment'
import type { TerminalRefundRequest, TerminalRefundResult } from './records'

/**
 * 65 rounds with a pause of 2000 ms make 130 seconds of waiting, to which the time of the requests
 * themselves is added.
 */
const [POLLS, POLL_MS] = [65, 2000]

/** On a terminal that the server drives: all of a payment goes back without the card. The server keeps the books. */
export async function voidGptomPayment({
  terminal,
  amountPln,
  originTransactionRef,
  idempotencyKey,
}: TerminalRefundRequest): Promise<TerminalRefundResult> {
  const refuse = (resultCode: string, message: string) => ({ accepted: false, resultCode, message })
  // The key identifies the void to the server and is also sent as its `origin_reference`, so
  // nothing is sent without one.
  if (!idempotencyKey) return refuse('PARAMETER_INVALID', translate('cardRefund.noKey'))
  if (!originTransactionRef) return refuse('PARAMETER_INVALID', translate('cardRefund.noServiceNumber'))
  // The amount goes out in zloty as it came in, unlike on the network terminal, where it is
  // converted first. `mode` is not read: whatever was asked for is sent as a void.
  const { data, error } = await backendClient.invoke(SERVER_PAYMENT_FUNCTIONS.gptom, {
    body: {
      action: 'create',
      operation: 'VOID',
      payment_terminal_id: terminal.id,
      amount: amountPln,
      currency: 'PLN',
      idempotency_key: idempotencyKey,
      origin_transaction_id: originTransactionRef,
      origin_reference: idempotencyKey,
    },
  })
  const id = data?.success ? data.transaction_id : undefined
  // Without an id there is nothing to poll for. The server's own words come first, then those of
  // the failed call, then a general text; empty strings are passed over.
  if (!id) return refuse('CREATE_FAILED', data?.error || error?.message || translate('cardRefund.notSent'))

  for (let poll = 0; poll < POLLS; poll++) {
    await pause(POLL_MS)
    // An empty answer ends nothing: it matches none of the checks below, and the next round asks
    // again.
    const answer = await pollServerPayment(id)
    // The number handed back is the id of the void that was created, not one that the terminal
    // reported. No total is set, so callers must allow for its absence.
    if (answer?.status === 'confirmed')
      return {
        accepted: true,
        resultCode: 'ACCEPTED',
        message: translate('cardRefund.annulled'),
        terminalTxNumber: id,
        maskedPan: answer.masked_pan,
        authCode: answer.auth_code,
        terminalMadePrintout: true,
      }
    if (answer?.status === 'failed' || answer?.status === 'cancelled') {
      // Cancelled and failed get different fallback words, since the first was broken off and the
      // second was refused.
      const otherwise = translate(answer.status === 'cancelled' ? 'cardRefund.brokenOff' : 'cardRefund.declined')
      // a bare code, such as ALREADY_VOIDED, says nothing to a cashier
      const reason = /^[A-Z_]+$/.test(answer.error_message ?? '') ? null : answer.error_message
      // The test for a bare code needs at least one character, so a missing message isn't taken
      // for a code but still ends in the fallback. 'ALREADY_VOIDED' is dropped, while 'Card
      // expired' is shown as it is.
      return refuse(answer.result || 'DECLINED', reason || otherwise)
    }
    // Further polling is given up, but this is not a refusal: it leads to the same open answer as
    // running out of rounds.
    if (answer?.error_message === 'UNHEARD') break
  }
  // The void may have gone through, so this must not be reported as declined; a cashier who
  // believed that could give the money back twice.
  return refuse('STATUS_UNKNOWN_CONFIRM_MANUALLY', translate('cardRefund.noAnswer'))
}
