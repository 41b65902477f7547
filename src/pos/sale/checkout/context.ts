import type { TextKey } from '@/core/texts'
import type { PaymentTerminalSelection } from '@/pos/terminals'
import type { Devices, TillContextValue } from '../screen/TillProvider'

/** What a checkout works with. */
export interface Till extends TillContextValue, Devices {
  terminals: PaymentTerminalSelection
  /** the organisation can send invoices to KSeF */
  hasKsef: boolean
  t: (key: TextKey) => string
  showTables: () => void
  /** takes what was paid without a network off the table's bill, as this device shows it */
  payKnownBill: (orderId: string, amount: number, isSettled: boolean) => void
  /** asks again for the cashier's shift */
  refreshShift: () => void
}

/** The till at the moment of asking: a sale can take minutes, in which a network comes and goes. */
export type CurrentTill = () => Till
