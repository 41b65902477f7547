import { type QueryClient, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData, fetchRows } from '@/core/queries'
import { useSignedIn } from '@/core/signedIn'
import { inOrder } from '../shared/inOrder'
import { orLastKnown } from './lastKnown'

const FRESH_MS = 60_000

export type Lesson = Row<'training_lessons'>
export interface Module {
  id: string
  title: string
  lessons: Lesson[]
}
type Training = Row<'trainings'>
export interface Course {
  training: Training
  /** those that have lessons */
  modules: Module[]
  /** none in the preview */
  assignment: Row<'training_assignments'> | null
  completed: string[]
}

const contents = ['*', { training_modules: ['id', 'title', 'order_index', { training_lessons: ['*'] }] }] as const

type Contents = Training & {
  training_modules: (Pick<Module, 'id' | 'title'> & { order_index: number; training_lessons: Lesson[] })[]
}

function courseOf({ training_modules, ...training }: Contents): Pick<Course, 'training' | 'modules'> {
  const modules = inOrder(training_modules)
    .map(({ id, title, training_lessons }) => ({ id, title, lessons: inOrder(training_lessons) }))
    .filter(({ lessons }) => lessons.length > 0)
  return { training, modules }
}

async function readPreview(trainingId: string): Promise<Course | null> {
  const training = await fetchData(backendClient.from('trainings').select(contents).eq('id', trainingId).maybeSingle())
  return training && { ...courseOf(training), assignment: null, completed: [] }
}

async function readMine(trainingId: string, userId: string): Promise<Course | null> {
  const given = await fetchData(
    backendClient
      .from('training_assignments')
      .select(['*', { trainings: contents, training_lesson_progress: ['lesson_id', 'completed'] }])
      .eq('training_id', trainingId)
      .eq('user_id', userId)
      .maybeSingle(),
  )
  if (!given?.trainings) return null
  const { trainings, training_lesson_progress, ...assignment } = given
  const completed = training_lesson_progress.filter((lesson) => lesson.completed).map(({ lesson_id }) => lesson_id)
  return { ...courseOf(trainings), assignment, completed }
}

/** A training with its lessons and how far the user is with them; null when it was not given to him. */
export function useCourse(trainingId: string, isPreview: boolean) {
  const userId = useSignedIn().user!.id
  return useQuery({
    queryKey: [isPreview ? 'training-preview' : 'my-training-assignment', trainingId, userId],
    queryFn: () =>
      isPreview
        ? readPreview(trainingId)
        : orLastKnown(`${userId} ${trainingId}`, 'lessons', () => readMine(trainingId, userId)),
    staleTime: FRESH_MS,
    networkMode: 'always',
  })
}

/** After a step of the user's own: his list, the training itself, and whether it still comes before other work. */
export function renewMine(queryClient: QueryClient): void {
  for (const key of ['my-training-assignment', 'my-training-assignments', 'blocking-training'])
    void queryClient.invalidateQueries({ queryKey: [key] })
}

/** The final quiz; whoever takes it is not told what is right. */
export function useQuizQuestions(trainingId: string, isPreview: boolean) {
  const userId = useSignedIn().user!.id
  const read = () => fetchRows(backendClient.call('get_training_questions', { p_training_id: trainingId }))
  return useQuery({
    queryKey: ['training-quiz', trainingId, isPreview],
    // a preview does not take the place of what its author is learning himself
    queryFn: () => (isPreview ? read() : orLastKnown(`${userId} ${trainingId}`, 'quiz', read)),
    staleTime: FRESH_MS,
    networkMode: 'always',
  })
}

export type QuizQuestion = NonNullable<ReturnType<typeof useQuizQuestions>['data']>[number]

/** The attempt that counts, and how many are left. */
export function useQuizResult(assignmentId: string | undefined) {
  return useQuery({
    queryKey: ['my-training-result', assignmentId],
    queryFn: async () =>
      (await fetchRows(backendClient.call('get_training_result', { p_assignment_id: assignmentId! })))[0] ?? null,
    enabled: assignmentId !== undefined,
    staleTime: FRESH_MS,
    networkMode: 'always',
  })
}
