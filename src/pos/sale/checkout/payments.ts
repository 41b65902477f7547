import { round2 } from '@/core/money'
import { readNumber } from '@/core/ui'
import type { SaleState, TerminalCharge } from '../cart/state'
import type { OrderPaymentInput } from '../records/orderPayload'
import type { SalePaymentMethod } from '../records/startData'
import { dueOf } from './due'

/** How what is left to pay is going to be paid. */
export function partsToPay(state: SaleState): OrderPaymentInput[] {
  if (state.mixedPayment)
    return state.paymentParts.map(({ method, amount }) => ({ method, amount: round2(readNumber(amount) ?? 0) }))
  const { amount } = dueOf(state)
  return amount > 0 ? [{ method: state.paymentMethodCode, amount }] : []
}

export type TerminalCall = Pick<TerminalCharge, 'kind' | 'amount' | 'parts'>

const kindOf = (method: string): TerminalCall['kind'] => (/blik/i.test(method) ? 'BLIK_PAYMENT' : 'CARD')

/** One call for all that is paid by card, and one for all that is paid by BLIK, in the order in which they were entered. */
export function terminalCalls(
  parts: readonly OrderPaymentInput[],
  methods: readonly SalePaymentMethod[],
): TerminalCall[] {
  const calls = new Map<TerminalCall['kind'], OrderPaymentInput[]>()
  for (const part of parts) {
    if (part.amount <= 0 || !methods.find(({ code }) => code === part.method)?.requires_terminal) continue
    const kind = kindOf(part.method)
    calls.set(kind, [...(calls.get(kind) ?? []), part])
  }
  return Array.from(calls, ([kind, paid]) => ({
    kind,
    amount: round2(paid.reduce((sum, { amount }) => sum + amount, 0)),
    parts: paid,
  }))
}

/** What is still to be entered once a terminal has paid these parts. */
export function withoutParts(state: SaleState, paid: readonly OrderPaymentInput[]): Partial<SaleState> {
  if (!state.mixedPayment) return {}
  const left = state.paymentParts.filter(
    ({ method, amount }) =>
      !paid.some((part) => part.method === method && part.amount === round2(readNumber(amount) ?? 0)),
  )
  return { mixedPayment: false, paymentParts: [], paymentMethodCode: left[0]?.method ?? paid[0]?.method ?? '' }
}

/** As the order is told of its payment. */
export function orderPayment(
  state: Pick<SaleState, 'paymentMethodCode'>,
  parts: readonly OrderPaymentInput[],
): { method: string; payments: OrderPaymentInput[] | null } {
  return parts.length > 1
    ? { method: 'mixed', payments: [...parts] }
    : { method: parts[0]?.method ?? state.paymentMethodCode, payments: null }
}
