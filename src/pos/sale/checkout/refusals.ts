import { toGrosze } from '@/core/money'
import { amountsOf, type SaleState } from '../cart/state'
import type { SalePaymentMethod } from '../records/startData'
import { amountIn } from './amountText'
import { dueOf } from './due'
import { partsToPay } from './payments'

const isBuyerComplete = ({ privateBuyer }: Pick<SaleState, 'privateBuyer'>): boolean =>
  Object.values(privateBuyer).every((entry) => entry.trim())

const isTooLittle = (state: SaleState): boolean =>
  !state.mixedPayment &&
  state.paymentMethodCode === 'cash' &&
  (amountIn(state.receivedAmount) ?? Infinity) < dueOf(state).amount

/** A grosz is what rounding may leave over. */
function isSumWrong(state: SaleState): boolean {
  const sum = partsToPay(state).reduce((reached, { amount }) => reached + amount, 0)
  return state.mixedPayment && Math.abs(toGrosze(sum) - toGrosze(dueOf(state).amount)) > 1
}

/** Why a sale cannot be paid as it was entered: a text, or the key of one. */
export function refusalOf(state: SaleState): string | null {
  const { splitMode, splitSelection, mixedPayment } = state
  if (state.cart.length === 0 || amountsOf(state).unpaidLines === 0) return 'pos.emptyCart'
  if (state.invoiceRequested && state.buyerType === 'private' && !isBuyerComplete(state))
    return 'Uzupełnij dane nabywcy faktury (imię i nazwisko, ulica, kod, miasto) albo wyłącz fakturę.'
  if (isTooLittle(state)) return 'pos.insufficientPayment'
  if (mixedPayment && partsToPay(state).some(({ amount }) => amount <= 0))
    return 'Wszystkie kwoty płatności muszą być większe od 0'
  if (isSumWrong(state)) return 'Suma płatności nie zgadza się z kwotą zamówienia'
  return splitMode && splitSelection.length === 0 ? 'Wybierz pozycje do zapłaty' : null
}

/** What the cashier still has to do before the sale can be confirmed: a text, or the key of one. */
export function missingStep(state: SaleState, methods: readonly SalePaymentMethod[]): string | null {
  const { selectedDiscount: discount, mixedPayment, paymentMethodCode } = state
  const method = methods.find(({ code }) => code === paymentMethodCode)
  const { amount, charged } = dueOf(state)
  const isPaidByCard = charged > 0 && amount === 0
  if (state.splitMode && state.splitSelection.length === 0) return 'Wybierz pozycje do zapłaty'
  if (!mixedPayment && !method && !isPaidByCard) return 'Wybierz sposób zapłaty'
  if (isTooLittle(state)) return 'pos.insufficientPayment'
  if (isSumWrong(state)) return 'Suma płatności nie zgadza się z kwotą zamówienia'
  if (discount?.note_enabled && discount.note_required && !state.discountNote.trim())
    return 'Notatka jest wymagana dla tego rabatu'
  if (!mixedPayment && method?.is_delivery_platform && method.delivery_platform_required && !state.platformSource)
    return 'Wybierz platformę'
  return null
}
