/*
 * Reads the questions of a training with their answers, reads how they were answered, and saves a
 * question. The list and the single fresh read share one selection and one shaping step, so both
 * give the form the same kind of object. Saving goes through useWriting, after which both queries
 * here are read anew, since their keys start with 'training-'.
 */
import { useQuery } from '@tanstack/react-query'
import type { z } from 'zod'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import type { TextKey } from '@/core/texts'
import type { WrittenAnswer } from '../../records/shapes'
import { inOrder } from '../../shared/inOrder'
import { useWriting } from '../useTraining'
import type { questionEntries } from './question'

/**
 * For a minute what was read counts as fresh, unless a write makes it stale sooner.
 */
const FRESH_MS = 60_000

const read = () =>
  backendClient
    .from('training_questions')
    .select(['*', { training_answers: ['id', 'answer_text', 'is_correct', 'order_index'] }])

/**
 * Puts the answers in order and then drops order_index, which leaves just the three fields that
 * the form's schema knows. From here on the place in the array is the only order there is.
 */
const withAnswers = <Answer extends WrittenAnswer & { order_index: number }, Rest>({
  training_answers,
  ...question
}: Rest & { training_answers: Answer[] }) => ({
  ...question,
  answers: inOrder(training_answers).map(({ id, answer_text, is_correct }) => ({ id, answer_text, is_correct })),
})

/** The questions with all their answers, for whoever writes them or reads results. */
export const useQuestions = (trainingId: string) =>
  useQuery({
    queryKey: ['training-questions', trainingId],
    // Sorted here after reading, as the request itself asks for no order; withAnswers then does
    // the same for the answers of each question.
    queryFn: async () => inOrder(await fetchRows(read().eq('training_id', trainingId))).map(withAnswers),
    staleTime: FRESH_MS,
  })

export const newestQuestion = async (id: string) => withAnswers(await fetchData(read().eq('id', id).single()))

export type Question = NonNullable<ReturnType<typeof useQuestions>['data']>[number]

/** How often each question was answered, and answered right. */
export const useQuestionStats = (trainingId: string) =>
  useQuery({
    queryKey: ['training-question-stats', trainingId],
    queryFn: async () => {
      const stats = await fetchRows(backendClient.call('get_training_question_stats', { p_training_id: trainingId }))
      // Keyed by question id for the cards; a question without a row here gives undefined.
      return new Map(stats.map((stat) => [stat.question_id, stat]))
    },
    staleTime: FRESH_MS,
  })

/** Answers false when nothing was saved. */
export function useSaveQuestion(trainingId: string) {
  const write = useWriting()
  // Question and answers go out in one call, the same for new and changed ones. The answers carry
  // no number, so the array must already be in the order wanted.
  return (question: z.output<typeof questionEntries> & { id: string }, done: TextKey) =>
    write(
      fetchData(
        backendClient.call('save_training_question', {
          p_id: question.id,
          p_training_id: trainingId,
          p_question_text: question.question_text,
          p_question_type: question.question_type,
          p_explanation: question.explanation,
          p_points: question.points,
          p_answers: question.answers,
        }),
      ),
      done,
    )
}
