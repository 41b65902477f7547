import { useQueryClient } from '@tanstack/react-query'

/** What shows invoices, or what they were made for. */
const shown = [
  'invoice',
  'invoices',
  'invoices-paginated',
  'invoice-payments',
  'existing-correction',
  'invoice-patterns-for-form',
  'branches-with-invoice-settings',
  'event',
  'events-paginated',
]

/** After a change of an invoice or its payments: lists, the record itself and its event are read anew. */
export function useRenewInvoices() {
  const cache = useQueryClient()
  return async () => {
    await Promise.all(shown.map((key) => cache.invalidateQueries({ queryKey: [key] })))
  }
}
