/*
 * Charges a card on a terminal in the network through the native plugin and settles how that call
 * ended. payByLanTerminal sets the connection up, deals with an earlier sale that got no answer,
 * waits for the terminal and only then sends the new sale. The ends of a sale are accept, refuse
 * and giveUp, and each records the outcome before it changes the PaymentRun that the cashier sees.
 * A sale without an answer is left with unansweredSales, where the next attempt looks first, so
 * that a guest is not charged twice for one bill.
 */
import { reachesDevices } from '@/core/native'
import type { Subscription } from '@/core/native/plugins'
import { round2 } from '@/core/money'
import { translate } from '@/core/texts'
import { formatAmount, notify } from '@/core/ui'
import { pause, textOf } from '@/core/waiting'
import {
  buildTerminalPrintoutLines,
  EServiceTerminal,
  fromGrosze,
  getEServiceErrorMessage,
  getEServiceStatusLabel,
  normalizeIpAddress,
  sanitizePrintoutLines,
  type TerminalResult,
  toEServiceAmount,
} from '../plugins/gptomApp2App'
import { type AttemptOutcome, recordTerminalAttempt } from './attempts'
import { isOpenCode, lessThanAsked, NOT_SENT, PAYMENT_NOTICE } from './outcome'
import type { PaymentRun } from './PaymentRun'
import { amountsAbove0, tellPaid } from './paymentWords'
import type { TerminalPaymentArgs, TerminalPaymentResult } from './records'
import { answerWithin, leaveUnanswered, takeUnanswered, type UnansweredSale, unansweredSales } from './unansweredSales'

/**
 * The least time a sale gets: a caller's 60 000 is raised to 180 000, a longer patience is kept.
 */
const SALE_PATIENCE_MS = 180_000
const [READINESS_QUERIES, READINESS_PAUSE_MS] = [20, 1000]

const TIMEOUT = 'TIMEOUT'
/**
 * One of the open codes, so a payment that ends with it counts as uncertain and not as refused.
 */
const LOOK_AT_TERMINAL = 'STATUS_UNKNOWN_CONFIRM_MANUALLY'

type Tell = (outcome: AttemptOutcome) => Promise<string | undefined>

/** Shows what the terminal does and asks, and prints what it wants on paper. */
const follow = (run: PaymentRun): Promise<Subscription>[] => [
  EServiceTerminal.addListener('terminalStatus', ({ status }) => {
    // Events can still arrive when the run is over; they must not put it back to waiting.
    if (run.isUnderWay) run.note({ state: 'waiting', terminalStatusLabel: getEServiceStatusLabel(status) })
  }),
  EServiceTerminal.addListener('question', (question) => run.isUnderWay && run.note({ question })),
  EServiceTerminal.addListener('printout', ({ lines }) => run.print(sanitizePrintoutLines(lines))),
  EServiceTerminal.addListener('questionClosed', ({ id }) => {
    // A closing that comes late, when another question is already shown, must leave that other one
    // standing.
    if (run.getStatus().question?.id === id) run.note({ question: null })
  }),
]

/** The id of the terminal that answers, when it is not the one that should. */
async function findStranger(expected: string | null | undefined): Promise<string | null> {
  const wanted = expected?.trim()
  if (!wanted) return null
  try {
    const { ok, terminalId } = await EServiceTerminal.terminalInfo()
    const reported = String(terminalId ?? '').trim()
    // Only a proven difference counts: a terminal that fails to answer or names no id is let
    // through.
    return ok && reported && reported !== wanted ? reported : null
  } catch (failure) {
    console.warn('[eService] Nie udało się zweryfikować TID:', failure)
    return null
  }
}

/** Gives a busy terminal time; the sale is sent to it in any case. */
async function waitUntilReady(run: PaymentRun): Promise<void> {
  for (let query = 0; query < READINESS_QUERIES; query++) {
    const { ok, status } = await EServiceTerminal.getStatus().catch(() => ({ ok: false, status: undefined }))
    // A failed query ends the wait just as readiness does, so a terminal that cannot tell its
    // status does not hold up the sale.
    if (!ok || status === 'STATUS_READY_FOR_NEW_TRAN') return
    // The batch is handled and the status asked again without a pause; the round still counts,
    // which keeps this from going on for ever.
    if (status === 'STATUS_BATCH_COMPLETED') {
      await EServiceTerminal.handleBatch().catch(() => undefined)
      continue
    }
    if (run.getStatus().state === 'waiting') run.note({ terminalStatusLabel: getEServiceStatusLabel(status) })
    await pause(READINESS_PAUSE_MS)
  }
}

/** The guest was to get cash with this payment, and the terminal has not charged it. */
function warnOfCashback(asked: number, { questionsSeen }: TerminalResult): void {
  notify.error(
    [
      translate('cardPayment.noCashback', { amount: formatAmount(asked) }),
      questionsSeen
        ? translate('cardPayment.questionsSeen', { questions: questionsSeen })
        : translate('cardPayment.notAskedForCashback'),
    ].join(' '),
    { duration: 20_000 },
  )
}

/** What the terminal found again is another guest's payment, as far as its amount tells. */
function isOthers(answer: TerminalResult, { amount }: TerminalPaymentArgs): boolean {
  // The bill is what remains without tip and cashback: a total of 25, a tip of 5 and no cashback
  // give 20, which fits an amount of 20. round2 keeps fractions of floating-point sums from making
  // equal amounts differ.
  const [total, tip, cashback] = [answer.totalAmount, answer.tipAmount, answer.cashbackAmount].map(fromGrosze)
  return answer.recovered === true && total! > 0 && round2(total! - tip! - cashback!) !== amount
}

/** As the backend is told of it. */
function outcomeOf(answer: TerminalResult): AttemptOutcome {
  const { accepted, resultCode, dcc } = answer
  if (accepted)
    return {
      status: 'confirmed',
      result: 'ACCEPTED',
      maskedPan: answer.maskedPan,
      authCode: answer.authCode,
      terminalTxNumber: answer.transactionNumber,
      tipAmount: fromGrosze(answer.tipAmount),
      cashbackAmount: fromGrosze(answer.cashbackAmount),
      totalAmount: fromGrosze(answer.totalAmount),
      dccCurrency: dcc?.currency || undefined,
      dccAmount: dcc?.amount ? fromGrosze(dcc.amount) : undefined,
    }
  // An interrupted payment becomes cancelled with a result, a declined one failed with a result,
  // and an open code such as UNKNOWN failed without one. findTerminalPayment relies on this:
  // without a result it answers unknown instead of refused.
  const isBrokenOff = resultCode === 'INTERRUPTED'
  return {
    status: isBrokenOff ? 'cancelled' : 'failed',
    // a terminal that does not know says neither yes nor no
    ...(!isOpenCode(resultCode) && { result: isBrokenOff ? 'CANCELLED' : 'DECLINED' }),
    errorMessage: `${resultCode ?? ''}: ${getEServiceErrorMessage(resultCode)}`,
    terminalTxNumber: answer.transactionNumber,
  }
}

/**
 * Ends a payment that was charged. It stays ok when the backend gives no row, and then
 * transactionId is undefined. With a bill of 20 and a total of 10, lessThanAsked adds a paidAmount
 * of 10, so the sale knows that 10 is still due.
 */
async function accept(
  run: PaymentRun,
  record: Tell,
  args: TerminalPaymentArgs,
  answer: TerminalResult,
): Promise<TerminalPaymentResult> {
  const { resultCode, maskedPan, authCode, terminalMadePrintout, recovered } = answer
  const outcome = outcomeOf(answer)
  const { tipAmount = 0, cashbackAmount = 0, dccCurrency } = outcome
  const transactionId = await record(outcome)
  run.become({ state: 'confirmed', transactionId, result: 'ACCEPTED', resultCode, maskedPan, authCode, recovered })
  const asked = args.cashbackAmount ?? 0
  if (asked > 0 && cashbackAmount === 0) warnOfCashback(asked, answer)
  tellPaid({ tipAmount, cashbackAmount, dccCurrency, recovered })
  return {
    ok: true,
    transactionId,
    result: 'ACCEPTED',
    resultCode,
    printoutLines: buildTerminalPrintoutLines(answer),
    terminalMadePrintout,
    recovered,
    ...lessThanAsked(args.amount, outcome.totalAmount),
    ...amountsAbove0({ tipAmount, cashbackAmount }),
    dccCurrency,
  }
}

/**
 * Ends a payment that does not count for this bill. The answer may have been accepted, when it
 * seems to be another guest's, so accepted is set to false before it is recorded. The result then
 * reads DECLINED, but isUncertainTerminalOutcome looks at the open resultCode first.
 */
async function refuse(run: PaymentRun, record: Tell, answer: TerminalResult): Promise<TerminalPaymentResult> {
  const { resultCode, terminalMadePrintout } = answer
  const errorMessage = getEServiceErrorMessage(resultCode)
  const result = resultCode === 'INTERRUPTED' ? 'CANCELLED' : 'DECLINED'
  const transactionId = await record(outcomeOf({ ...answer, accepted: false }))
  run.become({ state: 'failed', transactionId, result, resultCode, errorMessage })
  notify.error(errorMessage, { id: PAYMENT_NOTICE, duration: 10_000 })
  return {
    ok: false,
    transactionId,
    result,
    resultCode,
    printoutLines: buildTerminalPrintoutLines(answer),
    terminalMadePrintout,
  }
}

/** The terminal has not said what became of the sale. It may still take the money, unless it hears that nobody waits. */
async function giveUp(run: PaymentRun, record: Tell, sale: UnansweredSale): Promise<TerminalPaymentResult> {
  // An answer that still comes is recorded under the key of this sale and replaces the timeout.
  void leaveUnanswered(sale, (answer) => recordTerminalAttempt(sale.args, outcomeOf(answer)))
  void EServiceTerminal.cancel().catch(() => undefined)
  // No result goes with it, here or in what is returned: nobody knows yet whether the guest was
  // charged.
  const transactionId = await record({ status: 'failed', errorMessage: TIMEOUT })
  const errorMessage = translate('cardPayment.lanTimeout')
  run.become({ state: 'error', transactionId, errorMessage })
  notify.error(errorMessage, { id: PAYMENT_NOTICE })
  return { ok: false, transactionId }
}

/** Charges a card on a terminal in the network, which asks for a tip by itself. */
export async function payByLanTerminal(run: PaymentRun, args: TerminalPaymentArgs, patienceMs: number) {
  const { terminalIp, terminalPort, cashbackAmount = 0 } = args
  if (!reachesDevices()) return run.fail(translate('cardPayment.lanInShell'), 'NOT_NATIVE')
  if (!terminalIp || !terminalPort) return run.fail(translate('cardPayment.noAddress'), NOT_SENT)

  run.become({ state: 'sending' })
  // Not awaited, so a slow backend does not delay the terminal. Its row id serves later, when the
  // final record brings none.
  const begun = recordTerminalAttempt(args, { status: 'waiting' })
  const record: Tell = async (outcome) => (await recordTerminalAttempt(args, outcome)) ?? begun
  // Sorts an answer of the terminal. A recovered payment with a foreign amount is refused with an
  // open code, so the cashier has to look at the terminal.
  const end = (answer: TerminalResult) => {
    if (isOthers(answer, args)) return refuse(run, record, { ...answer, resultCode: LOOK_AT_TERMINAL })
    return answer.accepted ? accept(run, record, args, answer) : refuse(run, record, answer)
  }
  // While an earlier sale on this terminal is open, a failure here does not prove that nobody was
  // charged, so NOT_SENT must not be reported.
  let isSent = args.anotherTry === true && unansweredSales.has(args.paymentTerminalId)
  const listening = follow(run)
  try {
    // The listeners have to be in place before the terminal is used, or its first questions and
    // printouts could be missed.
    await Promise.all(listening)
    await EServiceTerminal.configure({
      ip: normalizeIpAddress(terminalIp),
      port: terminalPort,
      cashRegisterId: args.cashRegisterId || '1',
      language: 'PL',
    })
    const stranger = await findStranger(args.terminalTid)
    if (stranger) {
      const names = { expected: args.terminalTid!.trim(), reported: stranger }
      await record({
        status: 'failed',
        result: 'DECLINED',
        errorMessage: `TID_MISMATCH: oczekiwano ${names.expected}, urządzenie zgłasza ${names.reported}`,
      })
      return run.fail(translate('cardPayment.otherTerminal', names), 'TID_MISMATCH')
    }
    run.become({ state: 'waiting', terminalStatusLabel: translate('cardPayment.sendingToTerminal') })

    const patience = Math.max(patienceMs, SALE_PATIENCE_MS)
    const before = takeUnanswered(args)
    // The earlier sale was paid after the till gave up. The new key is recorded as cancelled, and
    // accept gets a recorder that writes nothing, because the money is booked under the earlier
    // key. That key goes back as paidKey.
    if (before?.late) {
      await record({ status: 'cancelled', result: 'CANCELLED', errorMessage: 'PAID_BEFORE' })
      const paid = await accept(run, () => Promise.resolve(undefined), args, { ...before.late, recovered: true })
      return { ...paid, paidKey: before.args.idempotencyKey }
    }
    // The earlier sale is still open, so its answer is awaited before anything new is sent. Null
    // leads to giveUp, an accepted answer ends this call as recovered, and a refusal or failure
    // lets the new sale go ahead. In that last case beforeCharge runs a second time below.
    if (before) {
      await args.beforeCharge?.()
      const answer = await run.unlessInVain(answerWithin(patience, before.answer)).catch(() => undefined)
      if (answer === null) return await giveUp(run, record, { ...before, args })
      if (answer?.accepted) return await end({ ...answer, recovered: true })
    }
    await waitUntilReady(run)

    if (run.isCancelled) {
      const refused = await refuse(run, record, { accepted: false, resultCode: 'INTERRUPTED' })
      // the terminal has not heard of this one, and so has not settled the one before it either
      return { ...refused, resultCode: NOT_SENT }
    }

    await args.beforeCharge?.()
    // Set after beforeCharge, whose failure still means that nothing was sent, and before the
    // sale, which may reach the terminal even if the call then fails.
    isSent = true
    const sale = EServiceTerminal.sale({
      amount: toEServiceAmount(args.amount),
      blikCode: args.blikCode,
      ...(cashbackAmount > 0 && { cashbackAmount: toEServiceAmount(cashbackAmount) }),
      anotherTry: args.anotherTry === true,
    })
    const answer = await run.unlessInVain(answerWithin(patience, sale))
    // Awaited here so that a failure while ending the payment still lands in the catch below.
    return await (answer ? end(answer) : giveUp(run, record, { answer: sale, args }))
  } catch (failure) {
    const text = textOf(failure)
    // Recorded without a result, since the failure alone does not tell whether money was taken.
    await record({ status: 'failed', errorMessage: text.slice(0, 500) })
    return run.fail(translate('cardPayment.lanFailure', { text }), isSent ? undefined : NOT_SENT)
  } finally {
    // Each listener is removed on its own, so one that could not be added does not keep the others
    // alive.
    for (const each of listening) void each.then((subscription) => subscription.remove()).catch(() => undefined)
  }
}
