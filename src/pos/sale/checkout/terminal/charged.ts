import { type ChargedPayment, sale, type TerminalCharge } from '../../cart/state'
import { withoutParts } from '../payments'
import { keepChargedSale } from './keptSale'

/** Writes a call down before it is made, so that a device that dies meanwhile still knows of it. */
export async function beginCharge(charge: TerminalCharge): Promise<void> {
  sale.set({ openCharge: charge })
  await keepChargedSale()
}

/** The guest has paid this; nobody is to ask for it again. */
export async function noteCharged(charge: TerminalCharge, paid: Partial<ChargedPayment> = {}): Promise<void> {
  sale.set((state) => ({
    ...withoutParts(state, charge.parts),
    openCharge: null,
    chargedPayments: [...state.chargedPayments, { transactionId: null, printout: [], ...charge, ...paid }],
  }))
  await keepChargedSale()
}

/** Nobody was charged. */
export async function noteNotCharged(): Promise<void> {
  sale.set({ openCharge: null })
  await keepChargedSale()
}
