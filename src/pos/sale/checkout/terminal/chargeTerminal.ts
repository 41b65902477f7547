/*
 * Puts card and BLIK amounts through the selected terminal one at a time and stops at the first
 * that does not go through in full. For each amount it asks for extras, calls the terminal under
 * an idempotency key, checks an uncertain answer once more and writes the result to the sale. The
 * sale's openCharge carries a call with an unknown result from one attempt to the next, and while
 * it is set, it is dealt with before anything else.
 */
import { translate } from '@/core/texts'
import { formatMoney, notify } from '@/core/ui'
import { pause } from '@/core/waiting'
import {
  findTerminalPayment,
  hasSettledBefore,
  isUncertainTerminalOutcome,
  lessThanAsked,
  PAYMENT_NOTICE,
  type PaymentTerminal,
  sanitizePrintoutLines,
  type TerminalPaymentOutcome,
} from '@/pos/terminals'
import { sale, type TerminalCharge } from '../../cart/state'
import { askBlikCode, askTipAndCashback, closeTerminalPayment, runTerminalPayment } from '../../screen/questions'
import type { CurrentTill } from '../context'
import type { TerminalCall } from '../payments'
import { noteCharged, noteOpen } from './charged'

const [RECHECK_PAUSE_MS, NEXT_CALL_PAUSE_MS] = [1200, 50]
const USUAL_CASHBACK_LIMIT = 200

interface Extras {
  blikCode?: string
  tip: number
  cashback: number
}

/** What the cashier has to say before the terminal is called; nothing when they gave up. */
async function askExtras({ kind, amount }: TerminalCall, terminal: PaymentTerminal): Promise<Extras | null> {
  if (kind === 'BLIK_PAYMENT') {
    // Other providers go ahead without a code. For eservice, a missing code gives null, and charge
    // then stops before the terminal is called, leaving openCharge as it was.
    if (terminal.provider !== 'eservice') return { tip: 0, cashback: 0 }
    const blikCode = await askBlikCode(amount)
    if (!blikCode) notify.error(translate('till.noBlikCode'))
    return blikCode ? { blikCode, tip: 0, cashback: 0 } : null
  }
  const askTip = terminal.tips_enabled && terminal.tip_mode === 'cashier' && terminal.provider !== 'eservice'
  const askCashback = terminal.cashback_enabled && terminal.provider !== 'gptom'
  if (!askTip && !askCashback) return { tip: 0, cashback: 0 }
  // A cashback_max of 0 also falls back to 200, so it does not switch cashback off;
  // cashback_enabled does.
  const cashbackMax = terminal.cashback_max || USUAL_CASHBACK_LIMIT
  return askTipAndCashback({ amount, askTip, askCashback, cashbackMax })
}

async function callTerminal(
  { kind, amount }: TerminalCall,
  terminal: PaymentTerminal,
  { blikCode, tip, cashback }: Extras,
  charge: TerminalCharge,
  anotherTry: boolean,
): Promise<TerminalPaymentOutcome> {
  const outcome = await runTerminalPayment({
    paymentTerminalId: terminal.id,
    amount,
    currency: 'PLN',
    idempotencyKey: charge.key,
    title: 'Sprzedaż POS',
    originReference: sale.get().key,
    transactionType: kind,
    provider: terminal.provider,
    terminalIp: terminal.terminal_ip,
    terminalPort: terminal.terminal_port,
    cashRegisterId: terminal.cash_register_id,
    terminalTid: terminal.terminal_tid,
    app2appBrand: terminal.app2app_brand,
    app2appEnv: terminal.app2app_env,
    ...(blikCode && { blikCode }),
    ...(tip > 0 && { tipAmount: tip }),
    tipCollect: terminal.tips_enabled && terminal.tip_mode !== 'cashier' && tip === 0,
    ...(cashback > 0 && { cashbackAmount: cashback }),
    anotherTry,
    // This overwrites the sale's openCharge, which is why charge reads the earlier one into before
    // ahead of the call.
    beforeCharge: () => noteOpen(charge),
  })
  closeTerminalPayment()
  return outcome
}

async function printRefusal(till: CurrentTill, { printoutLines }: TerminalPaymentOutcome): Promise<void> {
  const lines = sanitizePrintoutLines(printoutLines)
  if (lines.length === 0) return
  const { printer } = till()
  if (!(await printer.printNonFiscal(lines.map((text) => ({ text })))))
    console.error('[POS] Wydruk odmowy terminala:', printer.error)
}

/** Charges one amount. What came of it stands in the sale; false when the sale cannot go on by itself. */
async function charge(till: CurrentTill, call: TerminalCall, terminal: PaymentTerminal): Promise<boolean> {
  const { amount } = call
  const { id: terminalId, provider } = terminal
  // the terminal settles what it left open before it takes anything
  let before = sale.get().openCharge
  // the server sends a payment on once, however often it is asked for it under its key
  const key = provider === 'gptom' ? before?.key : undefined
  // A reused key repeats the earlier request, so the cashier is not asked for extras again.
  const extras = key ? { tip: 0, cashback: 0 } : await askExtras(call, terminal)
  if (!extras) return false

  const { cashback } = extras
  let next: TerminalCharge = { ...call, terminalId, provider, key: key ?? crypto.randomUUID(), cashback }
  let outcome = await callTerminal(call, terminal, extras, next, provider === 'eservice' && before !== null)
  if (!outcome.ok && isUncertainTerminalOutcome(outcome)) {
    if (!outcome.stopped) notify.info(translate('till.checkingCharge'), { id: PAYMENT_NOTICE, duration: 6000 })
    await pause(RECHECK_PAUSE_MS)
    if (provider === 'eservice') {
      // The first call becomes the earlier one here, as the second runs under a new key. If the
      // second is plainly refused, before is what goes back into openCharge.
      before ??= next
      next = { ...next, key: crypto.randomUUID() }
      outcome = await callTerminal(call, terminal, extras, next, true)
    } else if (provider === 'gptom' && !outcome.transactionId && !outcome.stopped)
      outcome = await callTerminal(call, terminal, extras, next, false)
    else {
      // another call would be another payment
      const found = await findTerminalPayment(till().branchId, { idempotencyKey: next.key, provider })
      // When the lookup finds neither a charge nor a refusal, the outcome stays uncertain and is
      // handled as such below.
      if (found.is === 'charged') outcome = { ok: true, recovered: true, ...lessThanAsked(amount, found.amount) }
      else if (found.is === 'refused') outcome = { ok: false, result: 'DECLINED' }
    }
  }

  if (outcome.ok) {
    if (outcome.recovered) notify.success(translate('till.chargeRecovered'), { id: PAYMENT_NOTICE, duration: 12_000 })
    // A recovered payment may be the earlier call, so its cashback counts: with 50 on the open
    // call and 0 on this one, 50 is noted.
    const { cashback } = (outcome.recovered && before) || next
    await noteCharged(
      { ...next, key: outcome.paidKey ?? next.key, cashback },
      sanitizePrintoutLines(outcome.printoutLines),
      outcome.paidAmount,
    )
    // Without a paidAmount the full amount was noted. If 80 was asked and the card held 30, 30 is
    // noted and false stops the sale, leaving 50 to be paid.
    if (outcome.paidAmount === undefined) return true
    const paid = formatMoney(outcome.paidAmount)
    notify.warning(translate('till.cardHeldLess', { paid, asked: formatMoney(amount) }), { duration: 20_000 })
    return false
  }
  // While the result is uncertain, openCharge stays as the call left it, so the next attempt can
  // settle it. Any other failure clears it, or puts the earlier call back unless that one has been
  // settled.
  if (isUncertainTerminalOutcome(outcome)) {
    // beside what the terminal said last: that it cannot be reached, say
    if (!outcome.stopped) notify.error(translate('till.chargeUnknown'), { duration: 20_000 })
  } else await noteOpen(hasSettledBefore(outcome) ? null : before)
  await printRefusal(till, outcome)
  return false
}

const isSameCall = (one: TerminalCall, other: TerminalCall | undefined) =>
  one.kind === other?.kind && one.amount === other.amount

/** Has the terminal take what is paid by card and BLIK, one after the other; false when the sale cannot go on. */
export async function chargeTerminal(till: CurrentTill, calls: readonly TerminalCall[]): Promise<boolean> {
  const terminal = till().terminals.selectedTerminal
  if (!terminal) {
    notify.error(translate('till.terminalFirst'))
    return false
  }
  const { openCharge } = sale.get()
  // An empty list of calls counts as a changed bill too, since an undefined call matches nothing.
  if (openCharge && !isSameCall(openCharge, calls[0])) {
    // the bill has changed since: what is left of it comes after this
    if (await charge(till, openCharge, terminal)) notify.info(translate('till.amountChanged'), { duration: 12_000 })
    // False even after a successful charge, because calls was worked out before that payment and
    // would ask for too much.
    return false
  }
  for (const [index, call] of calls.entries()) {
    if (index > 0) await pause(NEXT_CALL_PAUSE_MS)
    // Payments that went through earlier in the loop stay noted in the sale when a later one
    // fails.
    if (!(await charge(till, call, terminal))) return false
  }
  return true
}
