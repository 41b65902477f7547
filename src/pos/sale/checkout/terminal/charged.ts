import { round2 } from '@/core/money'
import { keepSale } from '../../cart/openSale'
import { sale, type TerminalCharge } from '../../cart/state'
import { withoutParts } from '../payments'

/**
 * Writes a call down before it is made, so that a device that dies meanwhile still knows of it; nothing once it is known that
 * nobody was charged.
 */
export async function noteOpen(charge: TerminalCharge | null): Promise<void> {
  sale.set({ openCharge: charge })
  await keepSale()
}

/** What a card has paid of these parts, the first ones first. */
function partsPaid(parts: TerminalCharge['parts'], paid: number): TerminalCharge['parts'] {
  let left = paid
  return parts.flatMap((part) => {
    const amount = Math.min(part.amount, left)
    left = round2(left - amount)
    return amount > 0 ? [{ ...part, amount }] : []
  })
}

/**
 * The guest has paid this, or as much of it as his card held; nobody is to ask for it again. The print is for below the
 * receipt.
 */
export async function noteCharged(
  charge: TerminalCharge,
  printout: readonly string[] = [],
  paid: number = charge.amount,
): Promise<void> {
  sale.set((state) =>
    state.chargedPayments.some(({ key }) => key === charge.key)
      ? { openCharge: null }
      : {
          ...withoutParts(state, charge.parts),
          openCharge: null,
          chargedPayments: [
            ...state.chargedPayments,
            { ...charge, amount: paid, parts: partsPaid(charge.parts, paid), printout },
          ],
        },
  )
  await keepSale()
}
