/*
 * Runs a refund or reversal through the payment app on the same device. The steps build on each
 * other: the app has to be installed and bound, then a transaction is registered, and its id goes
 * into the order that askApp sends. Failures before that order come back as unaccepted results
 * with a code and a message for staff.
 */
import { translate } from '@/core/texts'
import { askApp } from '../payment/appPayment'
import {
  APP_TRANSACTION,
  type AppResult,
  fromGrosze,
  getApp2AppResultMessage,
  GPTomApp2App,
  toApp2AppAmount,
} from '../plugins/gptomApp2App'
import type { RefundMode, TerminalRefundRequest, TerminalRefundResult } from './records'

/**
 * Looks for wording by code and mode together, such as "DECLINED refund", and otherwise takes the
 * general text for the code.
 */
function explain(mode: RefundMode, { resultCode, responseMessage }: AppResult): string {
  const own: Record<string, string> = {
    'NOT_ALLOWED refund': translate('cardRefund.appNoRefunds'),
    'NOT_ALLOWED reversal': translate('cardRefund.appNotAllowed'),
    'TRANSACTION_NOT_FOUND reversal': translate('cardRefund.appUnknown'),
    'DECLINED refund': translate('cardRefund.refundDeclined'),
    'DECLINED reversal': translate('cardRefund.refundDeclined'),
  }
  const message = own[`${resultCode} ${mode}`] ?? getApp2AppResultMessage(resultCode)
  // The app's own words follow in brackets unless the text contains them already, so nothing is
  // said twice.
  return responseMessage && !message.includes(responseMessage) ? `${message} [${responseMessage}]` : message
}

/** By the payment app on this device, which prints by itself. */
export async function refundByApp({
  terminal,
  mode,
  amountPln,
  originTransactionRef,
  beforeMoney,
}: TerminalRefundRequest): Promise<TerminalRefundResult> {
  // An empty brand or environment falls back to the default just as null does.
  const app = { brand: terminal.app2app_brand || 'eservice', environment: terminal.app2app_env || 'prod' } as const
  const { installed } = await GPTomApp2App.isAppInstalled(app)
  if (!installed) return { accepted: false, resultCode: 'APP_NOT_INSTALLED', message: translate('cardRefund.noApp') }
  await GPTomApp2App.bind(app)
  // Stops before anything is registered, and lets the order below rely on the reference.
  if (mode === 'reversal' && !originTransactionRef)
    return { accepted: false, resultCode: 'PARAMETER_INVALID', message: translate('cardRefund.appNoNumber') }
  const registered = await GPTomApp2App.registerTransaction({ paymentMethod: 'CARD' })
  if (!registered.ok || !registered.transactionId) {
    // Only this code leads to the advice to sign in; other failures, a missing id among them, get
    // the general text.
    const message = getApp2AppResultMessage(registered.resultCode === -7 ? 'UNAUTHORIZED' : 'FAILED')
    return { accepted: false, resultCode: 'REGISTER_FAILED', message }
  }
  // Must stay directly before the order: the returns above have moved no money and do not call it.
  beforeMoney?.()
  // The original transaction is named for a reversal only; in refund mode the spread of false adds
  // no field.
  const order = {
    transactionId: registered.transactionId,
    amount: toApp2AppAmount(amountPln),
    transactionType: APP_TRANSACTION[mode],
    paymentMethod: 'CARD' as const,
    ...(mode === 'reversal' && { originTransactionId: originTransactionRef! }),
    printByPaymentApp: true,
  }
  const answer = await askApp(order, app)
  // The printout counts as made unless the app explicitly says false, so an answer that leaves
  // this out does not cause a second one.
  return {
    accepted: answer.accepted,
    resultCode: answer.resultCode,
    message: explain(mode, answer),
    terminalTxNumber: answer.transactionId ?? null,
    maskedPan: answer.maskedPan ?? null,
    authCode: answer.authCode ?? null,
    totalAmount: fromGrosze(answer.totalAmount),
    terminalMadePrintout: answer.printByPaymentApp !== false,
  }
}
