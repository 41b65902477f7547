/*
 * Asks the backend which registers still lack a confirmed fiscal report and sends the
 * confirmations. The list stays in the query cache and never goes stale by itself; it is read
 * again through invalidation by a new day, a return to the till, a signal row or a finished
 * submission. A submission stores the photo first, then sends its reference with the amount, and
 * takes the report date from the list itself.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { BackendFailure } from '@/core/client/failure'
import { onBusinessDay } from '@/core/dates'
import { onReturn } from '@/core/native'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows, isUnreached } from '@/core/queries'
import type { FiscalConfirmationInput, RegisterToConfirm } from './report'
import { storeReportPhoto } from './reportPhoto'

const KEY = 'fiscal-report-confirmation'
const ALREADY_THERE = '23505'
/**
 * One shared array, so that an empty result keeps its identity between renders.
 */
const NONE: readonly RegisterToConfirm[] = []

/** The list is read anew when a day has ended, and whenever somebody comes back to the till. */
function useNewDays(isEnabled: boolean): void {
  const queryClient = useQueryClient()
  useEffect(() => {
    if (!isEnabled) return
    // The key without a branch matches the lists of all branches in the cache.
    const readAgain = () => void queryClient.invalidateQueries({ queryKey: [KEY] })
    const stopWaiting = onBusinessDay(readAgain)
    const stopListening = onReturn(readAgain)
    const channel = backendClient
      .channel('midnight-fiscal-signal')
      .onRows({ event: 'INSERT', table: 'midnight_fiscal_signals' }, readAgain)
      .subscribe()
    return () => {
      stopWaiting()
      stopListening()
      channel.close()
    }
  }, [isEnabled, queryClient])
}

/** The registers of a branch whose fiscal report of yesterday somebody still has to confirm. */
export function useFiscalReportConfirmation({
  branchId,
  enabled = true,
}: {
  branchId: string | undefined
  enabled?: boolean
}) {
  const queryClient = useQueryClient()
  const { user } = useAuth()
  const organizationId = useOrganization().currentOrganization?.id
  useNewDays(enabled)

  const list = useQuery({
    queryKey: [KEY, branchId],
    queryFn: () =>
      fetchRows(backendClient.call('get_registers_needing_fiscal_confirmation', { p_branch_id: branchId! })),
    enabled: enabled && Boolean(branchId),
    staleTime: Infinity,
    refetchOnWindowFocus: false,
    // while the server is away nothing is wrong with the reports
    retry: (times, error) => isUnreached(error) || times < 3,
    // Once the query has failed for good it is tried again every 30 seconds; in any other state
    // there is no polling.
    refetchInterval: ({ state }) => state.status === 'error' && 30_000,
  })
  // also while it is asked for again
  const isUnread = enabled && list.data === undefined && list.errorUpdateCount > 0
  const registersNeedingConfirmation = (enabled && list.data) || NONE
  // The first row gives the date for a submission of any register in the list; with an empty list
  // it is null and submitting fails.
  const reportDate = registersNeedingConfirmation[0]?.report_date ?? null

  const submission = useMutation({
    mutationFn: async ({ cashRegisterId, fiscalAmount, discrepancyReason, photoFile }: FiscalConfirmationInput) => {
      if (!organizationId || !user || !reportDate) throw new Error('Missing required data for fiscal confirmation')
      const place = { organizationId, registerId: cashRegisterId, day: reportDate }
      // Must come before the call, which needs the reference. If storing fails, nothing is
      // confirmed.
      const photo = photoFile ? await storeReportPhoto(place, photoFile) : null
      try {
        await fetchData(
          backendClient.call('submit_fiscal_report_confirmation', {
            p_cash_register_id: cashRegisterId,
            p_report_date: reportDate,
            p_fiscal_amount: fiscalAmount,
            p_discrepancy_reason: discrepancyReason || null,
            p_photo_url: photo,
          }),
        )
      } catch (error) {
        // somebody else was quicker
        if (!(error instanceof BackendFailure && error.code === ALREADY_THERE)) throw error
      }
      void queryClient.invalidateQueries({ queryKey: ['fiscal-reports-list'] })
      // Awaited, so that the submission stays pending until the list has been read again; the list
      // of reports above is refreshed without waiting.
      await queryClient.invalidateQueries({ queryKey: [KEY, branchId] })
    },
  })
  // Turns a failure into false, so callers need no catch of their own.
  const submitConfirmation = async (input: FiscalConfirmationInput): Promise<boolean> => {
    try {
      await submission.mutateAsync(input)
      return true
    } catch (error) {
      console.error('Error submitting fiscal report confirmation:', error)
      return false
    }
  }

  return {
    registersNeedingConfirmation,
    isLoading: list.isLoading && !isUnread,
    isError: isUnread,
    reportDate,
    submitConfirmation,
    isSubmitting: submission.isPending,
  }
}
