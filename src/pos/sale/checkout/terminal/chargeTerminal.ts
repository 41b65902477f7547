import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { type PaymentTerminal, sanitizePrintoutLines, type TerminalPaymentOutcome } from '@/pos/terminals'
import { sale, type TerminalCharge } from '../../cart/state'
import { askBlikCode, askTipAndCashback, closeTerminalPayment, runTerminalPayment } from '../../screen/questions'
import type { CurrentTill } from '../context'
import type { TerminalCall } from '../payments'
import { beginCharge, noteNotCharged, noteRecovered } from './charged'
import { isUncertainTerminalOutcome, recordedCharge, wasTerminalAsked } from './outcome'

const [RECHECK_PAUSE_MS, NEXT_CALL_PAUSE_MS] = [1200, 50]
const USUAL_CASHBACK_LIMIT = 200

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

interface Extras {
  blikCode?: string
  tip: number
  cashback: number
}

/** What the cashier has to say before the terminal is called; nothing when they gave up. */
async function askExtras({ kind, amount }: TerminalCall, terminal: PaymentTerminal): Promise<Extras | null> {
  if (kind === 'BLIK_PAYMENT') {
    if (terminal.provider !== 'eservice') return { tip: 0, cashback: 0 }
    const blikCode = await askBlikCode(amount)
    if (!blikCode) notify.error(translate('till.noBlikCode'))
    return blikCode ? { blikCode, tip: 0, cashback: 0 } : null
  }
  const askTip = terminal.tips_enabled && terminal.tip_mode === 'cashier' && terminal.provider !== 'eservice'
  const askCashback = terminal.cashback_enabled && terminal.provider !== 'gptom'
  if (!askTip && !askCashback) return { tip: 0, cashback: 0 }
  const cashbackMax = terminal.cashback_max || USUAL_CASHBACK_LIMIT
  return askTipAndCashback({ amount, askTip, askCashback, cashbackMax })
}

async function callTerminal(
  { kind, amount }: TerminalCall,
  terminal: PaymentTerminal,
  { blikCode, tip, cashback }: Extras,
  idempotencyKey: string,
  anotherTry: boolean,
): Promise<TerminalPaymentOutcome> {
  const outcome = await runTerminalPayment({
    paymentTerminalId: terminal.id,
    amount,
    currency: 'PLN',
    idempotencyKey,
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
  const extras = await askExtras(call, terminal)
  if (!extras) return false
  const { id: terminalId, provider } = terminal
  const request = (): TerminalCharge => ({ ...call, terminalId, provider, key: crypto.randomUUID() })

  let open = request()
  // the terminal settles what it left open before it takes anything
  let before = sale.get().openCharge
  await beginCharge(open)
  let outcome = await callTerminal(call, terminal, extras, open.key, before !== null)
  if (!outcome.ok && isUncertainTerminalOutcome(outcome)) {
    notify.info(translate('till.checkingCharge'), { duration: 6000 })
    await pause(RECHECK_PAUSE_MS)
    if (provider === 'eservice') {
      before ??= open
      open = request()
      await beginCharge(open)
      outcome = await callTerminal(call, terminal, extras, open.key, true)
    } else {
      // only a terminal in the same network knows its last payment: any other would charge again
      const recorded = await recordedCharge(till().branchId, open)
      if (recorded.state === 'charged') outcome = { ok: true, transactionId: recorded.transactionId, recovered: true }
      else if (recorded.state === 'refused') outcome = { ok: false, result: 'DECLINED' }
    }
  }

  if (outcome.ok) {
    if (outcome.recovered) notify.success(translate('till.chargeRecovered'), { duration: 12_000 })
    return noteRecovered(outcome.recovered ? before : null, open, {
      transactionId: outcome.transactionId ?? null,
      printout: sanitizePrintoutLines(outcome.printoutLines),
    })
  }
  if (isUncertainTerminalOutcome(outcome)) notify.error(translate('till.chargeUnknown'), { duration: 20_000 })
  else if (before && !wasTerminalAsked(outcome)) await beginCharge(before)
  else await noteNotCharged()
  await printRefusal(till, outcome)
  return false
}

/** Has the terminal take what is paid by card and BLIK, one after the other; false when the sale cannot go on. */
export async function chargeTerminal(till: CurrentTill, calls: readonly TerminalCall[]): Promise<boolean> {
  const terminal = till().terminals.selectedTerminal
  if (!terminal) {
    notify.error(translate('till.terminalFirst'))
    return false
  }
  for (const [index, call] of calls.entries()) {
    if (index > 0) await pause(NEXT_CALL_PAUSE_MS)
    if (!(await charge(till, call, terminal))) return false
  }
  return true
}
