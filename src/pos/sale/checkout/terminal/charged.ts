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

/** The guest has paid this; nobody is to ask for it again. The print is for below the receipt. */
export async function noteCharged(charge: TerminalCharge, printout: readonly string[] = []): Promise<void> {
  sale.set((state) =>
    state.chargedPayments.some(({ key }) => key === charge.key)
      ? { openCharge: null }
      : {
          ...withoutParts(state, charge.parts),
          openCharge: null,
          chargedPayments: [...state.chargedPayments, { ...charge, printout }],
        },
  )
  await keepSale()
}
