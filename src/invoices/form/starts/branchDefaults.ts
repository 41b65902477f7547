/*
 * Reads the branches of an organisation with their invoicing settings and turns one of them into
 * starting values for an invoice form. The query options stand apart from the hook, so other code
 * can use the same cache entry. Details that the branch lacks give no key at all, so spreading the
 * result does not blank out values that are there already.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { dayAfter, getPolishToday } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import { toInvoicePaymentMethod } from '../../shared/codes'

const readBranchesWithInvoiceSettings = (organizationId: string) =>
  fetchRows(
    backendClient
      .from('branches')
      .select([
        'id',
        'name',
        'company_bank_account',
        'company_bank_name',
        'invoice_payment_days',
        'invoice_payment_method',
        'email',
        'phone',
        'company_city',
        'company_nip',
        { organizations: ['nip'] },
      ])
      .eq('organization_id', organizationId),
  )
/**
 * Derived from the columns selected above, so a column added there is known here as well.
 */
export type BranchSettings = Awaited<ReturnType<typeof readBranchesWithInvoiceSettings>>[number]

/**
 * The organisation is part of the key, so branches of one are not served from the cache for
 * another.
 */
export const branchesWithInvoiceSettings = (organizationId: string) => ({
  queryKey: ['branches-with-invoice-settings', organizationId],
  queryFn: () => readBranchesWithInvoiceSettings(organizationId),
  staleTime: 60_000,
})
export const useBranchesWithInvoiceSettings = (organizationId: string) =>
  useQuery(branchesWithInvoiceSettings(organizationId))

/** What an invoice takes from the branch that issues it. */
export const applyBranchDefaults = (branch: BranchSettings) => ({
  branch_id: branch.id,
  ...(branch.company_bank_account && {
    bank_accounts: [
      {
        account_number: branch.company_bank_account,
        bank_name: branch.company_bank_name ?? '',
        swift: '',
        description: '',
      },
    ],
  }),
  ...(branch.email && { seller_email: branch.email }),
  ...(branch.phone && { seller_phone: branch.phone }),
  ...(branch.company_city && { place_of_issue: branch.company_city }),
  due_date: dayAfter(getPolishToday(), branch.invoice_payment_days),
  payment_method: toInvoicePaymentMethod(branch.invoice_payment_method),
})
