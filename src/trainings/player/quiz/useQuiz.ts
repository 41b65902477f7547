/*
 * Keeps the answers of one quiz, works out which questions are still open, and submits the sheet.
 * Each change goes to React state and sessionStorage together, under a name made from the
 * assignment. A successful submission puts the result into the query cache, starts an empty sheet
 * and only then calls onResult; a failed one keeps the answers for another go.
 */
import { useMutation, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { QuizAnswers } from '../../records/shapes'
import { type QuizQuestion, renewMine } from '../useCourse'

interface Sheet {
  /** sent again when its answer got lost, it stays one attempt */
  attempt: string
  answers: QuizAnswers
}

/**
 * One shared id, so that a later success can dismiss the message.
 */
const FAILURE = 'training-quiz'

const emptySheet = (): Sheet => ({ attempt: crypto.randomUUID(), answers: {} })

/** What is answered survives a phone that loads the page anew. */
function useSheet(name: string) {
  const key = `kelmora_quiz ${name}`
  // Storage is read on the first render only; from then on the state leads and keep copies it out.
  const [sheet, setSheet] = useState<Sheet>(() => {
    const kept = sessionStorage.getItem(key)
    return kept ? (JSON.parse(kept) as Sheet) : emptySheet()
  })
  const keep = (next: Sheet) => {
    setSheet(next)
    sessionStorage.setItem(key, JSON.stringify(next))
  }
  return [sheet, keep] as const
}

/** Takes the answers and has them judged; the backend knows what is right. */
export function useQuiz(assignmentId: string | undefined, questions: QuizQuestion[], onResult: () => void) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const [{ attempt, answers }, setSheet] = useSheet(assignmentId ?? 'preview')

  // Brings a single id and a list of ids to one shape, and drops ids the question no longer
  // offers. If the questions were reloaded and a chosen answer is gone, the question counts as
  // open again.
  const chosen = ({ id, answers: offered }: QuizQuestion) => {
    const present = new Set(offered.map((answer) => answer.id))
    return [answers[id] ?? []].flat().filter((answer) => present.has(answer))
  }
  const choose = (question: QuizQuestion, answerId: string) => {
    const before = chosen(question)
    const next = before.includes(answerId) ? before.filter((id) => id !== answerId) : [...before, answerId]
    // With a and b chosen in a 'multiple' question, tapping a leaves [b] and tapping c gives [a,
    // b, c]. For other types the tapped id simply replaces the former one, so tapping it twice
    // does not clear it.
    const entry = question.question_type === 'multiple' ? next : answerId
    // Changed answers get a new attempt id. An unchanged sheet keeps its id, which is what lets a
    // repeated submission count as the same attempt.
    setSheet({ attempt: crypto.randomUUID(), answers: { ...answers, [question.id]: entry } })
  }
  const submit = useMutation({
    // Expects no open question: ids[0] would be undefined for an unanswered single choice.
    // QuizView keeps its button disabled until open is empty.
    mutationFn: () =>
      fetchRows(
        backendClient.call('submit_training_quiz', {
          p_attempt_id: attempt,
          p_assignment_id: assignmentId!,
          p_answers: Object.fromEntries(
            questions.map((question) => {
              const ids = chosen(question)
              return [question.id, question.question_type === 'multiple' ? ids : ids[0]!]
            }),
          ),
        }),
      ),
    onSuccess([result]) {
      notify.dismiss(FAILURE)
      // Must come before onResult, so the result view finds this attempt in the cache under the
      // key useQuizResult uses. renewMine does not renew that key.
      queryClient.setQueryData(['my-training-result', assignmentId], result)
      renewMine(queryClient)
      setSheet(emptySheet())
      onResult()
    },
    onError(error) {
      notify.error(`${t('trainings.error')}: ${failureText(error)}`, { id: FAILURE })
      // The questions may have changed meanwhile; read anew, they let chosen sort out answers that
      // no longer exist.
      void queryClient.invalidateQueries({ queryKey: ['training-quiz'] })
    },
  })
  return { chosen, choose, submit, open: questions.filter((question) => !chosen(question).length) }
}
