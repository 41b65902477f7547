/*
 * Reads and writes the assignments of a training through backend functions, wrapped as queries and
 * one mutation. The list is keyed by training, filters and page, so each combination is cached
 * separately; activity and attempt are keyed by assignment id.
 */
import { keepPreviousData, useMutation, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewTraining, useTrainingFailure } from '../editor/useTraining'

/**
 * Sets both the limit and the offset of the query, and the pager must use the same number to count
 * its pages.
 */
export const PAGE_SIZE = 50
const FRESH_MS = 30_000

export interface ParticipantFilters {
  branchId: string | null
  status: string | null
}

/** Who was given a training, the latest first, with sums of what they did. */
export const useParticipants = (trainingId: string, { branchId, status }: ParticipantFilters, page: number) =>
  useQuery({
    queryKey: ['training-participants', trainingId, branchId, status, page],
    // Pages count from 1 and offsets from 0: page 1 skips nothing, page 3 skips 100 rows. While
    // another page or filter loads, the previous rows stay as placeholder data.
    queryFn: () =>
      fetchRows(
        backendClient.call('get_training_participants', {
          p_training_id: trainingId,
          p_branch_id: branchId,
          p_status: status,
          p_limit: PAGE_SIZE,
          p_offset: (page - 1) * PAGE_SIZE,
        }),
      ),
    placeholderData: keepPreviousData,
    staleTime: FRESH_MS,
  })

/**
 * Derived from the query result, so the row type follows the backend function's type.
 */
export type Participant = NonNullable<ReturnType<typeof useParticipants>['data']>[number]

/** What one of them did with each lesson, by the lesson's id. */
export const useActivity = (assignmentId: string) =>
  useQuery({
    queryKey: ['training-activity', assignmentId],
    // Should a lesson id occur twice, the later row wins in the map.
    queryFn: async () => {
      const done = await fetchRows(backendClient.call('get_training_activity', { p_assignment_id: assignmentId }))
      return new Map(done.map((lesson) => [lesson.lesson_id, lesson]))
    },
    staleTime: FRESH_MS,
  })

/** The attempt by which somebody is judged, or null. */
export const useAttempt = (assignmentId: string) =>
  useQuery({
    queryKey: ['training-attempt', assignmentId],
    // Takes the first row only. No rows become null, because a query function must not resolve to
    // undefined.
    queryFn: async () => {
      const [attempt] = await fetchRows(
        backendClient.call('get_participant_attempt', { p_assignment_id: assignmentId }),
      )
      return attempt ?? null
    },
    staleTime: FRESH_MS,
  })

/** Who works here and does not have the training yet. */
export const useCandidates = (trainingId: string) =>
  useQuery({
    queryKey: ['training-candidates', trainingId],
    queryFn: () => fetchRows(backendClient.call('get_training_candidates', { p_training_id: trainingId })),
  })

export function useAssign(trainingId: string) {
  const { t } = useLanguage()
  const renew = useRenewTraining()
  return useMutation({
    mutationFn: ({ people, days }: { people: string[]; days: number | null }) =>
      fetchData(backendClient.call('assign_training', { p_training_id: trainingId, p_user_ids: people, p_days: days })),
    // The renewal is started but not awaited, so the mutation finishes without waiting for it.
    onSuccess: () => {
      notify.success(t('trainings.employeesAssigned'))
      void renew()
    },
    onError: useTrainingFailure(),
  })
}
