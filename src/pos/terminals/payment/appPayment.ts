/*
 * Takes a payment through a payment app on the same device and records each attempt with its
 * outcome. The order of steps is fixed: find the app, bind to it, register a payment to get its
 * number, then request the charge under that number. The number lets `askApp` ask again after a
 * break without starting another payment. The answer ends in `accept` or `refuse`, which record it
 * before they change the status on the screen. Steps that fail along the way end in `run.fail`,
 * whose result code tells whether the outcome is known.
 */
import { reachesDevices } from '@/core/native'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { pause, textOf } from '@/core/waiting'
import {
  APP_TRANSACTION,
  type AppRequest,
  type AppResult,
  fromGrosze,
  getApp2AppResultMessage,
  GPTomApp2App,
  toApp2AppAmount,
} from '../plugins/gptomApp2App'
import { type AttemptOutcome, recordTerminalAttempt } from './attempts'
import { isOpenCode, lessThanAsked, PAYMENT_NOTICE } from './outcome'
import type { PaymentRun } from './PaymentRun'
import { amountsAbove0, tellPaid } from './paymentWords'
import type { TerminalPaymentArgs, TerminalPaymentResult } from './records'

/** An app that was closed needs a moment to come back. */
const REOPENING_MS = 1500

/** What registering a payment says when the app cannot take one. */
const registrationCodes: Readonly<Record<number, string | undefined>> = {
  [-7]: 'UNAUTHORIZED',
  [-8]: 'NOT_ALLOWED',
  [-9]: 'WRONG_STATUS',
}

/**
 * Gives the cashier advice for the two cases with words of their own, signing in and a busy app;
 * other codes get the app's general message.
 */
function whyNotRegistered(code: string): string {
  if (code === 'UNAUTHORIZED') return translate('cardPayment.appSignIn')
  if (code === 'WRONG_STATUS') return translate('cardPayment.appBusy')
  return getApp2AppResultMessage(code)
}

/**
 * Keeps just numbers that say something: “4.25” becomes 4.25, while an empty string, 0 and “abc”
 * all become undefined.
 */
const numberIn = (value: string | number | undefined) => (value === undefined ? undefined : Number(value) || undefined)

/**
 * Records an outcome and gives the transaction id, if one is known.
 */
type Tell = (outcome: AttemptOutcome) => Promise<string | undefined>

/**
 * Amounts from the app go through `fromGrosze` before they are recorded or returned. The total is
 * also set against the amount asked for, through `lessThanAsked`. The app counts as having printed
 * unless it says false outright, so an answer silent about printing means no printout is owed
 * here.
 */
async function accept(run: PaymentRun, record: Tell, answer: AppResult, asked: number): Promise<TerminalPaymentResult> {
  const { resultCode, maskedPan, authCode } = answer
  const tipAmount = fromGrosze(answer.tipAmount)
  const cashbackAmount = fromGrosze(answer.cashbackAmount)
  // Currency conversion counts only when the guest took it; an offer that was declined leaves no
  // currency, amount or rate in the record.
  const dcc = answer.dcc?.status?.toUpperCase() === 'ACCEPTED' ? answer.dcc : undefined
  const dccCurrency = dcc?.currency || undefined
  const transactionId = await record({
    status: 'confirmed',
    result: 'ACCEPTED',
    maskedPan,
    authCode,
    terminalTxNumber: answer.transactionId,
    tipAmount,
    cashbackAmount,
    totalAmount: fromGrosze(answer.totalAmount),
    dccCurrency,
    dccAmount: numberIn(dcc?.amount),
    dccExchangeRate: numberIn(dcc?.exchangeRate),
  })
  run.become({ state: 'confirmed', transactionId, result: 'ACCEPTED', resultCode, maskedPan, authCode })
  tellPaid({ tipAmount, cashbackAmount, dccCurrency })
  return {
    ok: true,
    transactionId,
    result: 'ACCEPTED',
    resultCode,
    terminalMadePrintout: answer.printByPaymentApp !== false,
    ...lessThanAsked(asked, fromGrosze(answer.totalAmount)),
    ...amountsAbove0({ tipAmount, cashbackAmount }),
    dccCurrency,
  }
}

async function refuse(run: PaymentRun, record: Tell, answer: AppResult): Promise<TerminalPaymentResult> {
  const { resultCode, responseMessage } = answer
  const errorMessage = getApp2AppResultMessage(resultCode)
  // For an open code the field `result` is left out altogether, so the record doesn't claim a
  // refusal that the app never stated.
  const transactionId = await record({
    status: 'failed',
    // an app that does not know says neither yes nor no
    ...(!isOpenCode(resultCode) && { result: 'DECLINED' }),
    errorMessage: `${resultCode ?? ''}: ${responseMessage || errorMessage}`.slice(0, 200),
    terminalTxNumber: answer.transactionId,
  })
  run.become({ state: 'failed', transactionId, result: 'DECLINED', resultCode, errorMessage })
  notify.error(errorMessage, { id: PAYMENT_NOTICE, duration: 10_000 })
  return { ok: false, transactionId, result: 'DECLINED', resultCode }
}

/** After these the app has told how the payment ended; any other word is about the question itself. */
const endings = ['DECLINED', 'FAILED', 'TRANSACTION_NOT_FOUND']

/** One registered number is one payment: an app that broke off is asked again how that one ended. */
export async function askApp(order: AppRequest, app: Parameters<typeof GPTomApp2App.bind>[0]): Promise<AppResult> {
  // The second request carries the very same order, with its registered number, and the app is
  // bound again before it, as it may have been closed.
  try {
    return await GPTomApp2App.requestTransaction(order)
  } catch (failure) {
    await pause(REOPENING_MS)
    // A failure of the second try becomes null, so that the first failure is the one thrown below.
    const answer = await GPTomApp2App.bind(app)
      .then(() => GPTomApp2App.requestTransaction(order))
      .catch(() => null)
    // Say the second answer is “TRANSACTION_NOT_FOUND”: that is an ending and is returned. An
    // unlisted code without acceptance tells nothing about the first request, so the payment stays
    // a failure.
    if (answer?.accepted || endings.includes(answer?.resultCode ?? '')) return answer!
    throw failure
  }
}

/** Charges a card by a payment app on this device, which talks to the guest and prints by itself. */
export async function payByApp(run: PaymentRun, args: TerminalPaymentArgs): Promise<TerminalPaymentResult> {
  if (!reachesDevices()) return run.fail(translate('cardPayment.appInShell'), 'NOT_NATIVE')
  const brand = args.app2appBrand || 'eservice'
  const environment = args.app2appEnv || 'prod'
  const paymentMethod = args.transactionType ?? 'CARD'
  const { tipAmount = 0, cashbackAmount = 0 } = args

  run.become({ state: 'sending' })
  // Not awaited, so the app is looked for while the attempt is still being written.
  const begun = recordTerminalAttempt(args, { status: 'waiting' })
  // When recording the outcome gives no id, the one from the first record is used.
  const record: Tell = async (outcome) => (await recordTerminalAttempt(args, outcome)) ?? begun
  // Separates failures before the charge was requested from those after it; the last `catch`
  // depends on it.
  let isSent = false
  try {
    const { installed, packageName = '' } = await GPTomApp2App.isAppInstalled({ brand, environment })
    if (!installed) return run.fail(translate('cardPayment.appMissing'), 'APP_NOT_INSTALLED')
    try {
      await GPTomApp2App.bind({ brand, environment })
    } catch (failure) {
      const text = textOf(failure)
      await record({ status: 'failed', errorMessage: `BIND_FAILED: ${text}`.slice(0, 200) })
      return run.fail(translate('cardPayment.appUnreachable', { name: packageName, text }), 'BIND_FAILED')
    }

    run.become({ state: 'waiting', terminalStatusLabel: translate('cardPayment.preparing') })
    const registered = await GPTomApp2App.registerTransaction({ paymentMethod })
    if (!registered.ok || !registered.transactionId) {
      const { resultCode = 0, responseMessage = '' } = registered
      // Code -9 becomes WRONG_STATUS and the cashier reads that the app is busy. Unlisted codes,
      // and a missing one counted as 0, become REGISTER_FAILED.
      const code = registrationCodes[resultCode] ?? 'REGISTER_FAILED'
      await record({ status: 'failed', errorMessage: `${code}(${resultCode}): ${responseMessage}`.slice(0, 200) })
      return run.fail(whyNotRegistered(code), code)
    }
    // the cashier gave up before the guest was asked for anything
    if (run.isCancelled) {
      // The last point at which giving up stops the payment: after this `isCancelled` is not
      // looked at here again.
      await record({ status: 'cancelled', result: 'CANCELLED' })
      return { ok: false, result: 'CANCELLED' }
    }

    run.become({ state: 'waiting', terminalStatusLabel: translate('cardPayment.guestTaps') })
    // Awaited before `isSent` is set: if it fails, no money was asked for, and the result is
    // APP_ERROR.
    await args.beforeCharge?.()
    isSent = true
    // Tip and cashback are left out of the order when they are 0 and not sent as zeros.
    // `tipCollect` is true just for an explicit true.
    const order: AppRequest = {
      transactionId: registered.transactionId,
      amount: toApp2AppAmount(args.amount),
      transactionType: APP_TRANSACTION.sale,
      paymentMethod,
      originReference: args.originReference,
      currencyCode: args.currency ?? 'PLN',
      printByPaymentApp: true,
      ...(tipAmount > 0 && { tipAmount: toApp2AppAmount(tipAmount) }),
      tipCollect: args.tipCollect === true,
      ...(cashbackAmount > 0 && { cashbackAmount: toApp2AppAmount(cashbackAmount) }),
    }
    const answer = await askApp(order, { brand, environment })
    // The `await` keeps failures inside `accept` and `refuse` within this `try`; without it they
    // would reach the caller as a rejected promise.
    return await (answer.accepted ? accept(run, record, answer, args.amount) : refuse(run, record, answer))
  } catch (failure) {
    const text = textOf(failure)
    // The text is cut to 400 characters for the record, while the cashier sees it in full.
    await record({ status: 'failed', errorMessage: `APP_ERROR: ${text}`.slice(0, 400) })
    // an app that dies with a payment in its hands may have taken the money
    return run.fail(translate('cardPayment.appFailure', { text }), isSent ? 'UNKNOWN' : 'APP_ERROR')
  }
}
