import { translate } from '@/core/texts'
import { backendClient } from '@/core/client/backendClient'

/** How a branch numbers its invoices and their corrections until somebody decides otherwise. */
export const buildDefaultInvoicePatterns = (invoicePrefix: string | null | undefined) =>
  (
    [
      ['Faktura VAT', 'FV', 'VAT'],
      ['Korekta', 'KOR', 'KOR'],
    ] as const
  ).map(([name, prefix, invoice_type]) => ({
    name,
    pattern: `${prefix}/${invoicePrefix ? `${invoicePrefix}/` : ''}{YYYY}/{MM}/{NNN}`,
    prefix,
    invoice_type,
    is_default: true,
    current_number: 0,
    reset_yearly: true,
    reset_monthly: true,
  }))

const readDefaultPattern = (branchId: string) =>
  backendClient
    .from('invoice_patterns')
    .select(['id'])
    .eq('branch_id', branchId)
    .eq('invoice_type', 'VAT')
    .eq('is_default', true)
    .order('created_at')
    .limit(1)
    .maybeSingle()

/** The id of the pattern that numbers the branch's invoices; a branch without patterns gets the usual ones. */
export async function ensureDefaultInvoicePattern(branchId: string, organizationId: string): Promise<string> {
  const known = await readDefaultPattern(branchId)
  if (known.error) throw new Error(translate('till.patternNotRead', { reason: known.error.message }))
  if (known.data) return known.data.id

  const branch = await backendClient.from('branches').select(['invoice_prefix']).eq('id', branchId).maybeSingle()
  const patterns = buildDefaultInvoicePatterns(branch.data?.invoice_prefix)
  const { error } = await backendClient
    .from('invoice_patterns')
    .insert(patterns.map((pattern) => ({ ...pattern, branch_id: branchId, organization_id: organizationId })))
  // another till may have made them at the same moment
  if (error && error.code !== '23505') throw new Error(translate('till.patternNotMade', { reason: error.message }))

  const made = await readDefaultPattern(branchId)
  if (!made.data) throw new Error(translate('till.patternNotFound'))
  return made.data.id
}
