import type { OrderFormLine } from './line'

/** All that the form holds; kept in the tab, so that a reload or a look at another page loses nothing. */
export interface OrderWizardState {
  step: number
  selectedPartnerId: string | null
  selectedPartnerName: string
  selectedBranchId: string | null
  selectedBranchName: string
  expectedDeliveryDate: string | null
  cartItems: OrderFormLine[]
  message: string
  /** of the form's making; the order has it from its first save on */
  draftOrderId: string | null
}

const KEY = 'b2b-new-order-wizard'
const LIFETIME = 2 * 60 * 60 * 1000

export const emptyOrder: OrderWizardState = {
  step: 1,
  selectedPartnerId: null,
  selectedPartnerName: '',
  selectedBranchId: null,
  selectedBranchName: '',
  expectedDeliveryDate: null,
  cartItems: [],
  message: '',
  draftOrderId: null,
}

/** `owner` is who orders, and for which company: a shared tablet tells nobody what others have begun. */
export function readWizardState(owner: string): OrderWizardState | null {
  try {
    const { timestamp, owner: known, ...kept } = JSON.parse(sessionStorage.getItem(KEY) ?? 'null')
    if (known === owner && Date.now() - timestamp <= LIFETIME) return { ...emptyOrder, ...kept }
    sessionStorage.removeItem(KEY)
  } catch {
    // nothing was kept, or nothing that can be read
  }
  return null
}

export function keepWizardState(owner: string, state: OrderWizardState): void {
  try {
    sessionStorage.setItem(KEY, JSON.stringify({ ...state, owner, timestamp: Date.now() }))
  } catch {
    // the draft in the backend remains
  }
}

export function dropWizardState(): void {
  try {
    sessionStorage.removeItem(KEY)
  } catch {
    // there is none
  }
}
