import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { keepSale } from '../../cart/openSale'
import { type ChargedPayment, sale, type TerminalCharge } from '../../cart/state'
import { withoutParts } from '../payments'

/** Writes a call down before it is made, so that a device that dies meanwhile still knows of it. */
export async function beginCharge(charge: TerminalCharge): Promise<void> {
  sale.set({ openCharge: charge })
  await keepSale()
}

/** The guest has paid this; nobody is to ask for it again. */
export async function noteCharged(charge: TerminalCharge, paid: Partial<ChargedPayment> = {}): Promise<void> {
  sale.set((state) =>
    state.chargedPayments.some(({ key }) => key === charge.key)
      ? { openCharge: null }
      : {
          ...withoutParts(state, charge.parts),
          openCharge: null,
          chargedPayments: [...state.chargedPayments, { transactionId: null, printout: [], ...charge, ...paid }],
        },
  )
  await keepSale()
}

/** What a terminal settled instead of the new call: its call before, with the amount of that. */
export async function noteRecovered(
  before: TerminalCharge | null,
  charge: TerminalCharge,
  paid: Partial<ChargedPayment>,
): Promise<boolean> {
  const isSame = !before || (before.amount === charge.amount && before.kind === charge.kind)
  await noteCharged(isSame ? charge : before, paid)
  if (!isSame) notify.info(translate('till.amountChanged'), { duration: 12_000 })
  return isSame
}

/** Nobody was charged. */
export async function noteNotCharged(): Promise<void> {
  sale.set({ openCharge: null })
  await keepSale()
}
