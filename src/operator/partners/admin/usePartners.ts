/*
 * Reads partners for the administration and writes changes to them. The three queries share the
 * first part of their key, so one invalidation covers list pages, applicants and totals. `save`
 * and `pay` start `reread` without awaiting it, so their callers go on before fresh data is there.
 */
import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { fetchData, fetchRows } from '@/core/queries'

/**
 * Shared with the pager of the table; another size there would give a wrong number of pages.
 */
export const PARTNERS_PAGE_SIZE = 50

export type ManagedPartner = Procedures['get_partners']['rows']['row']

const key = 'managed-partners'

export const usePartners = (page: number) =>
  useQuery({
    queryKey: [key, page],
    // Page 1 starts at offset 0, page 3 at 100. The former page stays visible as a placeholder
    // while the next one loads.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_partners', {
          p_limit: PARTNERS_PAGE_SIZE,
          p_offset: (page - 1) * PARTNERS_PAGE_SIZE,
        }),
      ),
    placeholderData: keepPreviousData,
  })

/** The latest who wait for an answer. */
export const useApplicants = () =>
  useQuery({
    queryKey: [key, 'pending'],
    queryFn: () => fetchRows(backendClient.call('get_partners', { p_status: 'pending', p_limit: 3 })),
  })

export const usePartnerTotals = () =>
  useQuery({
    queryKey: [key, 'totals'],
    // Unwraps the first row as the totals; the `!` is a promise to the type checker, not a check
    // at run time.
    queryFn: async () => (await fetchRows(backendClient.call('get_partner_totals', {})))[0]!,
  })

export function usePartnerChanges() {
  const cache = useQueryClient()
  // one of the partners who manage the others may change his own figures
  const reread = () =>
    Promise.all([key, 'partner', 'partner-lists'].map((changed) => cache.invalidateQueries({ queryKey: [changed] })))
  return {
    save: async (
      id: string,
      changes: { status?: string; commission_percent?: number; commission_months?: number; notes?: string | null },
    ): Promise<void> => {
      // Null notes become an empty string while absent ones stay undefined, so clearing notes
      // remains distinct from leaving them alone. An error thrown here skips the reread, unlike in
      // `pay`.
      await fetchData(
        backendClient.call('save_partner', {
          p_partner_id: id,
          p_status: changes.status,
          p_commission_percent: changes.commission_percent,
          p_commission_months: changes.commission_months,
          p_notes: changes.notes === null ? '' : changes.notes,
        }),
      )
      void reread()
    },
    pay: async (
      partner: ManagedPartner,
      payout: { amount: number; method: string | null; notes: string | null },
    ): Promise<void> => {
      // Has no catch, so the error still reaches the caller, who looks at its code.
      // `p_paid_before` carries the paid total this payout was based on.
      try {
        await fetchData(
          backendClient.call('pay_partner', {
            p_partner_id: partner.id,
            p_amount: payout.amount,
            p_method: payout.method,
            p_notes: payout.notes,
            p_paid_before: partner.total_paid_out,
          }),
        )
      } finally {
        // also when somebody else was quicker
        void reread()
      }
    },
  }
}
