/*
 * Reads a program's campaigns and changes single ones from the list. The list asks again by itself
 * while a planned message is about to leave, and the three changes each touch one row by its id
 * and name 'loyalty-campaigns', the first part of the list's key. Two tests on status and time
 * sort out what is due and what is overdue.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useLoyaltyChange } from '../shared/useLoyaltyChange'

export type Campaign = Row<'loyalty_campaigns'>

/**
 * Two hours, 7,200,000 ms: a campaign planned for 10:00 counts as late just after 12:00 if it is
 * still scheduled.
 */
const LATE_MS = 2 * 3_600_000

/** It was not sent when it should have been, and waits for somebody to say whether it still makes sense. */
export const isLate = ({ status, scheduled_at }: Campaign) =>
  status === 'scheduled' && scheduled_at !== null && new Date(scheduled_at).getTime() < Date.now() - LATE_MS

/**
 * True from a minute before the planned time and for as long as the status stays scheduled: one
 * planned for 10:00 is due just after 09:59. A row without a time isn't due.
 */
const isDue = ({ status, scheduled_at }: Campaign) =>
  status === 'scheduled' && scheduled_at !== null && new Date(scheduled_at).getTime() < Date.now() + 60_000

export const useLoyaltyCampaigns = (programId: string) =>
  useQuery({
    queryKey: ['loyalty-campaigns', programId],
    // Newest first; the id settles the order of rows created at the same moment, so they don't
    // swap places between two reads.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('loyalty_campaigns')
          .select()
          .eq('program_id', programId)
          .order('created_at', 'desc')
          .order('id'),
      ),
    // one sees it leave
    refetchInterval: ({ state }) => (state.data?.some(isDue) ? 5000 : false),
  })

/**
 * Changes the status alone. The row and its planned time stay, but isLate and isDue no longer
 * hold, as both ask for 'scheduled'.
 */
export function useCancelCampaign() {
  const { t } = useLanguage()
  return useLoyaltyChange(
    (id: string) => fetchData(backendClient.from('loyalty_campaigns').update({ status: 'cancelled' }).eq('id', id)),
    'loyalty-campaigns',
    t('loyalty.campaigns.cancelled'),
  )
}

/** By the server's clock. */
export function useSendCampaignNow() {
  // Empties the planned time instead of writing this browser's own, which may be wrong. The status
  // stays as it was.
  const { t } = useLanguage()
  return useLoyaltyChange(
    (id: string) => fetchData(backendClient.from('loyalty_campaigns').update({ scheduled_at: null }).eq('id', id)),
    'loyalty-campaigns',
    t('loyalty.campaigns.sendsNow'),
  )
}

/**
 * Removes the row itself, unlike a cancelling, which keeps it in the list.
 */
export function useDeleteCampaign() {
  const { t } = useLanguage()
  return useLoyaltyChange(
    (id: string) => fetchData(backendClient.from('loyalty_campaigns').delete().eq('id', id)),
    'loyalty-campaigns',
    t('loyalty.campaigns.deleted'),
  )
}
