import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { useNavigate } from 'react-router'
import type { z } from 'zod'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { inOrder } from '../shared/inOrder'
import type { trainingSettings } from '../shared/trainingSettings'

const FRESH_MS = 60_000

export const TRAININGS = '/dashboard/trainings'

/** A training with the numbers of what it holds beside its lessons; null when there is none to be seen. */
export const useTraining = (id: string) =>
  useQuery({
    queryKey: ['training', id],
    queryFn: () =>
      fetchData(
        backendClient
          .from('trainings')
          .select(['*', { training_questions: 'count', training_assignments: 'count' }])
          .eq('id', id)
          .maybeSingle(),
      ),
    staleTime: FRESH_MS,
  })

export type Training = NonNullable<ReturnType<typeof useTraining>['data']>

/** The modules with their lessons in order, without what the lessons say. */
export const useModules = (trainingId: string) =>
  useQuery({
    queryKey: ['training-modules', trainingId],
    queryFn: async () => {
      const modules = await fetchRows(
        backendClient
          .from('training_modules')
          .select(['*', { training_lessons: ['id', 'title', 'content_type', 'duration_minutes', 'order_index'] }])
          .eq('training_id', trainingId),
      )
      return inOrder(modules).map(({ training_lessons: lessons, ...module }) => ({
        ...module,
        lessons: inOrder(lessons),
      }))
    },
    staleTime: FRESH_MS,
  })

export type Module = NonNullable<ReturnType<typeof useModules>['data']>[number]
export type Lesson = Module['lessons'][number]

/** Everything that pages of trainings have read is read anew when it is shown next: an author may take his own, too. */
export function useRenewTraining() {
  const queryClient = useQueryClient()
  return () =>
    queryClient.invalidateQueries({
      predicate: ({ queryKey: [name] }) => typeof name === 'string' && /^(my-|blocking-)?trainings?(-|$)/.test(name),
    })
}

export function useTrainingFailure() {
  const { t } = useLanguage()
  return (error: unknown) => void notify.error(`${t('trainings.error')}: ${failureText(error)}`)
}

/** Waits for something to be written and says how it went. False when it was not: the form then stays as it is. */
export function useWriting() {
  const { t } = useLanguage()
  const renew = useRenewTraining()
  const tell = useTrainingFailure()
  return async (write: Promise<unknown>, done: TextKey): Promise<boolean> => {
    try {
      await write
    } catch (error) {
      tell(error)
      return false
    }
    notify.success(t(done))
    // nobody waits for what the page reads anew
    void renew()
    return true
  }
}

export function useSaveSettings(id: string) {
  const write = useWriting()
  return (changes: Partial<z.output<typeof trainingSettings>>) =>
    write(
      fetchData(backendClient.from('trainings').update(changes).eq('id', id).select(['id']).single()),
      'trainings.trainingUpdated',
    )
}

/** Deletes a row with all that hangs on it. */
export function useRemove(
  table: 'trainings' | 'training_modules' | 'training_lessons' | 'training_questions' | 'training_assignments',
  done: TextKey,
) {
  const { t } = useLanguage()
  const renew = useRenewTraining()
  return useMutation({
    mutationFn: (id: string) => fetchData(backendClient.from(table).delete().eq('id', id)),
    onSuccess: () => {
      notify.success(t(done))
      void renew()
    },
    onError: useTrainingFailure(),
  })
}

export function useDeleteTraining() {
  const navigate = useNavigate()
  const remove = useRemove('trainings', 'trainings.trainingDeleted')
  return {
    isPending: remove.isPending,
    // the page of a training that is gone has nothing to read anew
    run: (id: string) => remove.mutate(id, { onSuccess: () => void navigate(TRAININGS) }),
  }
}
