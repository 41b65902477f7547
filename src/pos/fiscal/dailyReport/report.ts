import { toGrosze } from '@/core/money'
import { parseDecimalInput } from '@/core/ui'

export interface RegisterToConfirm {
  cash_register_id: string
  cash_register_name: string
  /** what was sold there on that day, in złoty */
  pos_total: number
  report_date: string
}

/** What the printed report of one register says. */
export interface FiscalConfirmationInput {
  cashRegisterId: string
  /** in złoty */
  fiscalAmount: number
  discrepancyReason?: string
  photoFile?: File
}

/** What is typed and chosen for one register. */
export interface ReportEntry {
  amount: string
  reason: string
  photo: File | null
}

export const EMPTY_ENTRY: ReportEntry = { amount: '', reason: '', photo: null }

/** The report beside the till's own sum. One grosz comes from rounding and is no difference. */
export function compareReport({ amount: text }: ReportEntry, { pos_total }: RegisterToConfirm) {
  const amount = parseDecimalInput(text)
  const grosze = toGrosze(amount - pos_total)
  return { amount, difference: grosze / 100, isDifferent: Math.abs(grosze) > 1 }
}

export const isReportComplete = (entry: ReportEntry, requirePhoto: boolean): boolean =>
  entry.amount !== '' && parseDecimalInput(entry.amount) >= 0 && (!requirePhoto || entry.photo !== null)

/** A reason given for a difference that is gone is not sent. */
export function toConfirmation(entry: ReportEntry, register: RegisterToConfirm): FiscalConfirmationInput {
  const { amount, isDifferent } = compareReport(entry, register)
  return {
    cashRegisterId: register.cash_register_id,
    fiscalAmount: amount,
    discrepancyReason: (isDifferent && entry.reason.trim()) || undefined,
    photoFile: entry.photo ?? undefined,
  }
}
