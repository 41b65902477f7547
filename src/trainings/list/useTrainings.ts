/*
 * Reads and changes the trainings behind the list page. Two queries supply the managed trainings
 * of the current organization and the user's own assignments, and two hooks create a training and
 * publish it. The row types are derived from the queries, so a changed selection shows up in the
 * components at compile time.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import type { z } from 'zod'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, fetchAllPages, fetchData, fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useRenewTraining, useTrainingFailure, useWriting } from '../editor/useTraining'
import type { trainingSettings } from '../shared/trainingSettings'

/**
 * One minute, during which coming back to the page uses the cached list.
 */
const FRESH_MS = 60_000

/** The company's trainings with what they hold, newest first, as far as the user manages them. */
export function useManagedTrainings() {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['trainings', organizationId],
    // The second order by id matters for the paging: rows with an equal created_at would otherwise
    // have no fixed order and could be repeated or left out between two pages.
    queryFn: () =>
      fetchAllPages((from, to) =>
        backendClient
          .from('trainings')
          .select(['*', { training_modules: 'count', training_questions: 'count', training_assignments: 'count' }])
          .eq('organization_id', organizationId!)
          .order('created_at', 'desc')
          .order('id')
          .range(from, to),
      ),
    enabled: organizationId !== undefined,
    staleTime: FRESH_MS,
  })
}

export type ManagedTraining = NonNullable<ReturnType<typeof useManagedTrainings>['data']>[number]

/** What the user was given to learn, by any employer, the latest first. */
export function useMyTrainings() {
  // The key holds the user and no organization, because the list spans employers and stays the
  // same when one switches between them.
  const userId = useSignedIn().user?.id
  return useQuery({
    queryKey: ['my-training-assignments', userId],
    queryFn: async () => {
      const given = await fetchRows(
        backendClient
          .from('training_assignments')
          .select(['*', { trainings: ['title', 'description', 'is_mandatory'] }])
          .eq('user_id', userId!)
          .order('assigned_at', 'desc')
          .order('id'),
      )
      // An assignment that comes without its training is left out, so cards can rely on training
      // being there. The others get the joined row under the singular name.
      return given.flatMap(({ trainings, ...assignment }) =>
        trainings ? [{ ...assignment, training: trainings }] : [],
      )
    },
    enabled: userId !== undefined,
    staleTime: FRESH_MS,
  })
}

export type MyTraining = NonNullable<ReturnType<typeof useMyTrainings>['data']>[number]

/**
 * Expects an id from the caller that stays the same across retries. addOnce gets the insert, an
 * update for that same id, and the row itself.
 */
export function useCreateTraining() {
  const organizationId = useOrganization().currentOrganization?.id
  const write = useWriting()
  /** False when it was not saved. */
  return ({ id, ...settings }: z.output<typeof trainingSettings> & { id: string }) => {
    // The update is given the settings alone, so id and organization are set by the insert only.
    const training = { id, ...settings, organization_id: organizationId! }
    return write(
      addOnce(
        backendClient.from('trainings').insert(training),
        () => backendClient.from('trainings').update(settings).eq('id', id),
        training,
      ),
      'trainings.trainingCreated',
    )
  }
}

export function usePublish() {
  const { t } = useLanguage()
  return useMutation({
    // Only the one flag is written, so other settings changed meanwhile are not overwritten by an
    // old row.
    mutationFn: ({ id, is_published }: Pick<ManagedTraining, 'id' | 'is_published'>) =>
      fetchData(backendClient.from('trainings').update({ is_published }).eq('id', id).select(['id']).single()),
    onSuccess: () => void notify.success(t('trainings.publishStatusChanged')),
    onError: useTrainingFailure(),
    onSettled: useRenewTraining(),
  })
}
