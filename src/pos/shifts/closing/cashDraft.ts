import type { CashCount } from '../count/cashCount'

/** What was typed for a shift that is still open, kept on the device. */
export interface CashDraft extends CashCount {
  terminalCardAmount: string
  /** by platform */
  manualDeliveryAmounts: Record<string, string>
  notes: string
}

const nameOf = (shiftId: string) => `shift-cash-draft-${shiftId}`

export function readCashDraft(shiftId: string): Partial<CashDraft> {
  try {
    const stored = JSON.parse(localStorage.getItem(nameOf(shiftId)) ?? '{}') as Partial<CashDraft> | null
    return typeof stored === 'object' && stored ? stored : {}
  } catch {
    return {}
  }
}

/** The rest of the draft stays as it is. */
export function writeCashDraft(shiftId: string, draft: Partial<CashDraft>): void {
  try {
    localStorage.setItem(nameOf(shiftId), JSON.stringify({ ...readCashDraft(shiftId), ...draft }))
  } catch {
    // what is typed stays on the screen
  }
}

export function removeCashDraft(shiftId: string): void {
  try {
    localStorage.removeItem(nameOf(shiftId))
  } catch {
    // nothing was kept
  }
}

/** After the drawer has been counted, or emptied into the safe. */
export const noCount = { manualCash: '', denominations: {} }

/** The count of a draft, where it has one. */
export const countIn = ({ cashInputMode, manualCash, denominations }: Partial<CashDraft>): Partial<CashCount> => ({
  ...(cashInputMode && { cashInputMode }),
  ...(manualCash !== undefined && { manualCash }),
  ...(denominations && { denominations }),
})
