/*
 * Fetches what the monitor shows for one integration, in three separate queries: the week's runs,
 * the latest sent invoices and the counts of sendings by state. Each has its own key with the
 * organization and the integration in it, so each loads and fails by itself. The row types the
 * tables use are derived from the results.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchRows } from '@/core/queries'

const DAYS = 7
/**
 * A day in milliseconds: 24 × 60 × 60 × 1000.
 */
const DAY = 86_400_000
/**
 * Bounds only the list of sent invoices. The counts come from the database and may be higher.
 */
const MOST_SHOWN = 25

/** What the backend did with KSeF for one company: fetches and sendings of a week, and every invoice that was sent. */
export function useMonitor(organizationId: string, integration: string) {
  const cache = useQueryClient()
  const runs = useQuery({
    queryKey: ['ksef-sync-logs', organizationId, integration],
    queryFn: () => {
      // Worked out at each fetch, so a refresh moves the week along. In the query key it would
      // change with every render and start a new query.
      const since = new Date(Date.now() - DAYS * DAY).toISOString()
      // Runs may start at the same instant, so the id settles their order. Without it a row could
      // be repeated or missed between pages.
      return fetchAllPages((from, to) =>
        backendClient
          .from('ksef_sync_log')
          .select()
          .eq('organization_id', organizationId)
          .eq('ksef_credential_id', integration)
          .gte('started_at', since)
          .order('started_at', 'desc')
          .order('id', 'desc')
          .range(from, to),
      )
    },
  })
  const sent = useQuery({
    queryKey: ['ksef-outgoing-invoices', organizationId, integration],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('ksef_outgoing_invoices')
          .select([
            'id',
            'invoice_id',
            'status',
            'ksef_reference_number',
            'submission_timestamp',
            'upo_received_at',
            'error_message',
            { invoices: ['invoice_number', 'ksef_invoice_reference'] },
          ])
          .eq('organization_id', organizationId)
          .eq('ksef_credential_id', integration)
          .order('created_at', 'desc')
          .limit(MOST_SHOWN),
      ),
  })
  const counts = useQuery({
    queryKey: ['ksef-outgoing-stats', organizationId, integration],
    queryFn: async () => {
      const states = await fetchRows(
        backendClient.call('count_ksef_sendings', {
          p_organization_id: organizationId,
          p_ksef_credential_id: integration,
        }),
      )
      // Adds up the counts of the wanted states. With failed 2, rejected 1 and sent 4,
      // of('failed', 'rejected') gives 3, while the total is 7.
      const of = (...wanted: string[]) =>
        states.reduce((sum, { status, count }) => (wanted.includes(status) ? sum + count : sum), 0)
      return {
        total: states.reduce((sum, { count }) => sum + count, 0),
        pending: of('pending'),
        sent: of('sent'),
        confirmed: of('confirmed'),
        failed: of('failed', 'rejected'),
        offline: of('offline'),
      }
    },
  })
  // Refetches the three at once, however fresh they are, and resolves when all have ended.
  const refresh = () =>
    Promise.all([
      runs.refetch(),
      sent.refetch(),
      counts.refetch(),
      // they say when the last fetch was
      cache.invalidateQueries({ queryKey: ['ksef-credentials'] }),
    ])
  return { runs, sent, counts, refresh }
}
type Monitor = ReturnType<typeof useMonitor>
export type Run = NonNullable<Monitor['runs']['data']>[number]
export type Sent = NonNullable<Monitor['sent']['data']>[number]
