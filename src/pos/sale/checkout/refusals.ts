/*
 * Decides whether a sale can be paid as entered and, if not, which text tells the cashier why.
 * Both exported functions return the first reason that applies, so the order of their checks
 * decides what is shown, and null means that nothing stands in the way. They share the checks on
 * cash received and on the sum of a mixed payment, both measured against what dueOf leaves to pay.
 */
import { toGrosze } from '@/core/money'
import type { TextKey } from '@/core/texts'
import { readNumber } from '@/core/ui'
import { amountsOf, type SaleState } from '../cart/state'
import type { SalePaymentMethod } from '../records/startData'
import { dueOf } from './due'
import { partsToPay } from './payments'

/**
 * Goes over whatever fields privateBuyer has, so a field added there becomes required at once.
 */
const isBuyerComplete = ({ privateBuyer }: Pick<SaleState, 'privateBuyer'>): boolean =>
  Object.values(privateBuyer).every((entry) => entry.trim())

/**
 * An amount that cannot be read counts as enough, as Infinity is never below what is due.
 */
const isTooLittle = (state: SaleState): boolean =>
  !state.mixedPayment &&
  state.paymentMethodCode === 'cash' &&
  (readNumber(state.receivedAmount) ?? Infinity) < dueOf(state).amount

/** A grosz is what rounding may leave over. */
function isSumWrong(state: SaleState): boolean {
  // For 33.33 due, parts of 33.32 in all pass and 33.31 do not.
  const sum = partsToPay(state).reduce((reached, { amount }) => reached + amount, 0)
  return state.mixedPayment && Math.abs(toGrosze(sum) - toGrosze(dueOf(state).amount)) > 1
}

/** Why a sale cannot be paid as it was entered: the key of a text. */
export function refusalOf(state: SaleState): TextKey | null {
  const { splitMode, splitSelection, mixedPayment } = state
  if (state.cart.length === 0 || amountsOf(state).unpaidLines === 0) return 'pos.emptyCart'
  if (state.invoiceRequested && state.buyerType === 'private' && !isBuyerComplete(state)) return 'till.buyerIncomplete'
  if (isTooLittle(state)) return 'pos.insufficientPayment'
  // The sum alone would let this through: 20 and 0 do add up to 20.
  if (mixedPayment && partsToPay(state).some(({ amount }) => amount <= 0)) return 'till.partsAboveZero'
  if (isSumWrong(state)) return 'till.sumDiffers'
  return splitMode && splitSelection.length === 0 ? 'till.linesFirst' : null
}

/** What the cashier still has to do before the sale can be confirmed: the key of a text. */
export function missingStep(state: SaleState, methods: readonly SalePaymentMethod[]): TextKey | null {
  const { selectedDiscount: discount, mixedPayment, paymentMethodCode } = state
  const method = methods.find(({ code }) => code === paymentMethodCode)
  const { amount, charged } = dueOf(state)
  // When cards have covered the whole bill, no further way of paying has to be chosen.
  const isPaidByCard = charged > 0 && amount === 0
  if (state.splitMode && state.splitSelection.length === 0) return 'till.linesFirst'
  if (!mixedPayment && !method && !isPaidByCard) return 'till.wayFirst'
  if (isTooLittle(state)) return 'pos.insufficientPayment'
  if (isSumWrong(state)) return 'till.sumDiffers'
  if (discount?.note_enabled && discount.note_required && !state.discountNote.trim()) return 'till.noteNeeded'
  if (!mixedPayment && method?.is_delivery_platform && method.delivery_platform_required && !state.platformSource)
    return 'till.platformFirst'
  return null
}
