/*
 * Asks once per station and working day whether yesterday's reports were printed, and records the
 * answer. The day to confirm is kept in state and is part of the query key, so a new day starts a
 * new question by itself. The check and the insert both use that day, and the insert leads back to
 * the check by invalidating it.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { BackendFailure } from '@/core/client/failure'
import { dayAfter, getBusinessDate, onBusinessDay } from '@/core/dates'
import { onReturn } from '@/core/native'
import { useOrganization } from '@/core/organisation'

const KEY = 'pos-daily-report-confirmation'

/**
 * At 3:00 on 13 June the working day is still the 12th, so the day to confirm is the 11th.
 */
const lastDay = () => dayAfter(getBusinessDate(), -1)

/** The last working day, which goes on until 5 in the morning, also on a till that is never closed. */
function useDayToConfirm(isEnabled: boolean): string {
  const queryClient = useQueryClient()
  const [day, setDay] = useState(lastDay)
  useEffect(() => {
    if (!isEnabled) return
    const check = () => {
      const now = lastDay()
      // A return to the till within the same day changes nothing and reads nothing anew.
      if (now === day) return
      setDay(now)
      void queryClient.invalidateQueries({ queryKey: [KEY] })
    }
    const stopWaiting = onBusinessDay(check)
    const stopListening = onReturn(check)
    // The effect runs again when the day changes, so the old listeners, which compare with the old
    // day, have to go first.
    return () => {
      stopWaiting()
      stopListening()
    }
  }, [isEnabled, day, queryClient])
  return day
}

/** Whether somebody has said that yesterday's reports of the station were printed. */
export function usePosDailyReportConfirmation({
  terminalId,
  branchId,
  enabled = true,
}: {
  terminalId: string | undefined
  branchId: string | undefined
  enabled?: boolean
}) {
  const queryClient = useQueryClient()
  const { user } = useAuth()
  const organizationId = useOrganization().currentOrganization?.id
  const confirmationDate = useDayToConfirm(enabled)
  const queryKey = [KEY, terminalId, confirmationDate]

  const check = useQuery({
    queryKey,
    queryFn: async () => {
      const { data, error } = await backendClient
        .from('pos_daily_report_confirmations')
        .select(['id'])
        .eq('terminal_id', terminalId!)
        .eq('report_date', confirmationDate)
        .maybeSingle()
      // nobody is kept from selling because the backend is away
      if (error) console.error('Error checking daily report confirmation:', error)
      // True means that nothing is to be asked: a row exists or the check failed. Only a
      // successful read without a row gives false.
      return error !== null || data !== null
    },
    enabled: enabled && Boolean(terminalId),
    staleTime: 5 * 60_000,
  })

  const confirmation = useMutation({
    mutationFn: async () => {
      if (!terminalId || !branchId || !organizationId || !user)
        throw new Error('Missing required data for confirmation')
      // The row is unique for a station and a day. When another till has inserted it first, the
      // wanted state is reached and the error is swallowed.
      const { error } = await backendClient.from('pos_daily_report_confirmations').insert({
        organization_id: organizationId,
        branch_id: branchId,
        terminal_id: terminalId,
        report_date: confirmationDate,
        confirmed_by: user.id,
      })
      // somebody else was quicker
      if (error && !error.message.includes('uq_terminal_report_date')) throw error
    },
    // The returned promise keeps the mutation pending until the check has been read again.
    onSuccess: () => queryClient.invalidateQueries({ queryKey }),
    // without a backend the question waits until the next check
    onError: (error) => {
      // Status 0 means that no answer came. Other failures leave the question open and show as
      // isFailed.
      if (error instanceof BackendFailure && error.status === 0) queryClient.setQueryData(queryKey, true)
    },
  })

  return {
    needsConfirmation: enabled && check.data === false,
    confirmationDate,
    isLoading: check.isLoading,
    confirmReport: () => confirmation.mutate(),
    isConfirming: confirmation.isPending,
    isFailed: confirmation.isError,
  }
}
