export const INVOICES = '/dashboard/invoices'
export const RECURRING_INVOICES = '/dashboard/recurring-invoices'
export const invoicePage = (id: string) => `${INVOICES}/${id}`
export const invoiceForm = (id: string) => `${INVOICES}/${id}/edit`

/** What a new invoice starts from; nothing for an empty one. */
interface Start {
  correction_for?: string
  duplicate_of?: string
  /** of the copy: a pro forma becomes an invoice */
  force_type?: 'VAT'
  event_id?: string
  pos_order_id?: string
  branch_id?: string
  contractor_id?: string
}

export const newInvoice = (start: Start = {}) => {
  const query = new URLSearchParams(Object.entries(start)).toString()
  return `${INVOICES}/new${query && `?${query}`}`
}
