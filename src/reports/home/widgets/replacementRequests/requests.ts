/*
 * Loads an organisation's replacement requests and sends the user's answer to one of them. One
 * mutation serves both answers: its argument, true for accepting, picks the notice and tells which
 * button is busy.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { widgetsKey } from '../../grid/useWidgetReads'

export type ReplacementRequest = Procedures['get_replacement_requests']['rows']['row']

export const loadReplacementRequests = (p_organization_id: string) =>
  fetchRows(backendClient.call('get_replacement_requests', { p_organization_id }))

/** Says whether the user takes a shift over; the schedule follows in the same step. */
export function useAnswer({ request_id, shift_date, start_time, end_time }: ReplacementRequest) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  // It stays pending until the promise from onSettled is done, so the buttons remain blocked while
  // the lists in use are fetched again.
  const { mutateAsync, isPending, variables } = useMutation({
    // The date and times sent are those of the request as it was loaded.
    mutationFn: (accepts: boolean) =>
      fetchData(
        backendClient.call('answer_replacement_request', {
          p_request_id: request_id,
          p_accepts: accepts,
          p_date: shift_date,
          p_start_time: start_time,
          p_end_time: end_time,
        }),
      ),
    onSuccess: (_, accepts) =>
      notify.success(t(accepts ? 'dashboard.replacementAccepted' : 'dashboard.replacementDeclined')),
    // The text from failureText goes first; the general one steps in only when that is empty.
    onError: (error, accepts) =>
      notify.error(
        failureText(error) ||
          t(accepts ? 'dashboard.couldNotAcceptReplacement' : 'dashboard.couldNotDeclineReplacement'),
      ),
    // also after a failure: somebody else may have been quicker
    onSettled: () =>
      Promise.all([
        cache.invalidateQueries({ queryKey: [widgetsKey] }),
        cache.invalidateQueries({ queryKey: ['schedules'] }),
      ]),
  })
  // The catch keeps a failure from becoming an unhandled rejection in the click handlers; onError
  // has already told the user. While pending, variables is the answer under way, so false turns on
  // isDeclining alone.
  return {
    answer: (accepts: boolean) => mutateAsync(accepts).catch(() => {}),
    isAccepting: isPending && variables,
    isDeclining: isPending && !variables,
  }
}
