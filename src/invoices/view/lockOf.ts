import type { ShownInvoice } from './useInvoice'

type Lock = 'InKsef' | 'Corrected' | 'Settled'

/** Why an invoice is neither changed nor deleted any more, and the number of the one that builds on it. */
export function lockOf({ ksef_status, correction, finalInvoice }: ShownInvoice): { by: Lock; number: string } | null {
  if (['sending', 'sent', 'confirmed'].includes(ksef_status)) return { by: 'InKsef', number: '' }
  if (correction) return { by: 'Corrected', number: correction.invoice_number }
  return finalInvoice && { by: 'Settled', number: finalInvoice.invoice_number }
}
