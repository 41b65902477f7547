import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useSignedIn } from '@/core/signedIn'
import { useStore } from '@/core/store'
import { finished, finishLesson, isFinished, keepSendingSteps, whenLessonSent } from './steps/unsentSteps'
import { type Course, renewMine } from './useCourse'

/** Which lessons are done, and the way to finish one. In the preview both last as long as the page. */
export function useProgress({ assignment, completed, modules }: Course) {
  const userId = useSignedIn().user!.id
  const queryClient = useQueryClient()
  const { lessons: done, isWaiting } = useStore(finished, (state) => state)
  const [tried, setTried] = useState<readonly string[]>([])

  useEffect(() => {
    keepSendingSteps()
    const reread = () => renewMine(queryClient)
    whenLessonSent.add(reread)
    return () => void whenLessonSent.delete(reread)
  }, [queryClient])

  const newId = assignment?.status === 'assigned' ? assignment.id : undefined
  useEffect(() => {
    if (!newId) return
    // without a network the first finished lesson says the same
    void backendClient.call('start_training', { p_assignment_id: newId }).then(({ error }) => {
      if (!error) void queryClient.invalidateQueries({ queryKey: ['my-training-assignment'] })
    })
  }, [newId, queryClient])

  const isDone = (lessonId: string) =>
    completed.includes(lessonId) || (assignment ? isFinished(done, assignment.id, lessonId) : tried.includes(lessonId))
  return {
    isDone,
    doneCount: modules.flatMap(({ lessons }) => lessons).filter(({ id }) => isDone(id)).length,
    /** something finished is not sent yet */
    isWaiting: isWaiting && assignment !== null,
    finish(lessonId: string) {
      if (isDone(lessonId)) return
      if (assignment) finishLesson(userId, assignment.id, lessonId)
      else setTried((before) => [...before, lessonId])
    },
  }
}
