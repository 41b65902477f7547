/*
 * Reads one lesson for the editor and writes it, either as a new row whose id the caller has
 * already chosen or as a partial change to an existing one. Both writes go through useWriting,
 * which reports the outcome and then has the training queries read anew. The key of the lesson's
 * own query starts with 'training-', so it is among them.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, fetchData, newestRow } from '@/core/queries'
import { useWriting } from '../useTraining'
import type { SavedLesson } from './lesson'

/** A lesson with what it says, as it is now. */
export const useLesson = (id: string) =>
  useQuery({
    queryKey: ['training-lesson', id],
    queryFn: () => fetchData(backendClient.from('training_lessons').select().eq('id', id).maybeSingle()),
  })

export const newestLesson = (id: string) => newestRow('training_lessons', id)

/** Both answer false when nothing was saved. */
export function useLessonWrites() {
  const write = useWriting()
  return {
    // The id comes with the lesson, so the insert and the update that stands behind it aim at the
    // same row.
    createLesson: (lesson: SavedLesson & { id: string; module_id: string }) =>
      write(
        addOnce(
          backendClient.from('training_lessons').insert(lesson),
          () => backendClient.from('training_lessons').update(lesson).eq('id', lesson.id),
          lesson,
        ),
        'trainings.lessonAdded',
      ),
    updateLesson: (id: string, changes: Partial<SavedLesson>) =>
      write(
        fetchData(backendClient.from('training_lessons').update(changes).eq('id', id).select(['id']).single()),
        'trainings.lessonUpdated',
      ),
  }
}
