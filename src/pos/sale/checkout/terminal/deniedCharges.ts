import { createStore, useStore } from '@/core/store'
import { notify } from '@/core/ui'
import { translate } from '@/core/texts'
import { findTerminalPayment } from '@/pos/terminals'
import { sale, type TerminalCharge } from '../../cart/state'
import { screen } from '../../screen/state'
import { dueOf } from '../due'
import { noteCharged } from './charged'

/** A payment of which somebody said that the terminal has not taken it. */
export interface DeniedCharge {
  charge: TerminalCharge
  branchId: string
  /** of the sale that it was for */
  saleKey: string
  deniedAt: number
  /** the terminal says otherwise */
  wasTaken: boolean
}

const KEY = 'kelmora_denied_charges'
/** A terminal that has not answered by then never will. */
const LATEST_ANSWER_MS = 2 * 60 * 60_000

function findKept(): DeniedCharge[] {
  try {
    return JSON.parse(localStorage.getItem(KEY) ?? '[]') as DeniedCharge[]
  } catch {
    return []
  }
}

const store = createStore<{ all: readonly DeniedCharge[] }>({ all: findKept() })

export const useDeniedCharges = () => useStore(store, ({ all }) => all)

/** Another window of the till may have written since. */
function change(next: (all: readonly DeniedCharge[]) => readonly DeniedCharge[]): void {
  const all = next(findKept())
  store.set({ all })
  try {
    localStorage.setItem(KEY, JSON.stringify(all))
  } catch (failure) {
    console.error('[POS] A denied payment could not be kept on the device:', failure)
  }
}

export const noteDenied = (charge: TerminalCharge, branchId: string): void =>
  change((all) => [...all, { charge, branchId, saleKey: sale.get().key, deniedAt: Date.now(), wasTaken: false }])

export const forgetDenied = ({ charge: { key } }: DeniedCharge): void =>
  change((all) => all.filter(({ charge }) => charge.key !== key))

/** The bill that it was for is still there, and has room for it. */
function isStillDue({ charge, saleKey }: DeniedCharge): boolean {
  const state = sale.get()
  return state.key === saleKey && state.openCharge === null && charge.amount <= dueOf(state).amount
}

/** Asks whether a terminal took money after all: it then pays the bill that still waits, or the guest gets it back. */
export async function checkDenied(): Promise<void> {
  for (const denied of store.get().all) {
    const { charge, branchId, deniedAt, wasTaken } = denied
    if (wasTaken) continue
    const found = await findTerminalPayment(branchId, { idempotencyKey: charge.key, provider: charge.provider })
    if (found.is === 'charged') {
      const amount = found.amount ?? charge.amount
      // a payment that runs now has to end first
      if (screen.get().isProcessing) return
      if (isStillDue(denied)) {
        forgetDenied(denied)
        await noteCharged(charge, [], amount)
        notify.success(translate('till.chargeRecovered'), { duration: 12_000 })
      } else
        change((all) =>
          all.map((one) =>
            one.charge.key === charge.key ? { ...one, charge: { ...charge, amount }, wasTaken: true } : one,
          ),
        )
    } else if (Date.now() - deniedAt > LATEST_ANSWER_MS) forgetDenied(denied)
  }
}
