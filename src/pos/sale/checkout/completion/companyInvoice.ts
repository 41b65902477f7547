import { productSetting } from '@/core/client/productSettings'
import { getPolishToday } from '@/core/dates'
import { nipIn } from '@/core/nip'

/** Since this day a receipt with a company's NIP is no invoice any more. */
const RECEIPTS_ARE_NO_INVOICES = productSetting('COMPANY_INVOICES_SINCE') || '2027-01-01'
/** Up to this amount it was one before. */
const HIGHEST_RECEIPT_WITH_NIP = 450

export const isReceiptAnInvoice = (day = getPolishToday()): boolean => day < RECEIPTS_ARE_NO_INVOICES

/** Whether a company is owed an invoice for what it pays, and not only a receipt with its NIP. */
export const needsInvoice = (nip: string | null | undefined, amount: number, day?: string): boolean =>
  nipIn(nip) !== null && amount > (isReceiptAnInvoice(day) ? HIGHEST_RECEIPT_WITH_NIP : 0)
