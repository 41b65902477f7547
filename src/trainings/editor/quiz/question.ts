/*
 * Holds the rules for a question and its answers: which types there are, what may be saved, and
 * how marks change. The form checks its entries against the schema, while marked and answersFor
 * keep a single choice to one right answer, which the schema itself does not check.
 */
import { z } from 'zod'
import { translate } from '@/core/texts'
import { optionalText, requiredText } from '@/core/ui'
import type { WrittenAnswer } from '../../records/shapes'

export const questionTypes = {
  single: 'trainings.singleChoice',
  multiple: 'trainings.multipleChoice',
  true_false: 'trainings.trueFalse',
} as const
export type QuestionType = keyof typeof questionTypes

export const blankAnswer = (text = ''): WrittenAnswer => ({
  id: crypto.randomUUID(),
  answer_text: text,
  is_correct: false,
})

/**
 * An answer of spaces alone counts as empty.
 */
const isWritten = ({ answer_text }: WrittenAnswer) => answer_text.trim() !== ''

/**
 * Points left empty or set to 0 come out as 1. Empty answers are not counted by the checks below,
 * yet they stay in the result.
 */
export const questionEntries = z.object({
  question_text: requiredText(),
  question_type: z.enum(['single', 'multiple', 'true_false']),
  points: z
    .number()
    .int()
    .min(0)
    .nullable()
    .transform((points) => points || 1),
  answers: z
    .array(z.object({ id: z.string(), answer_text: z.string(), is_correct: z.boolean() }))
    .refine((answers) => answers.filter(isWritten).length >= 2, {
      // The abort beside this message stops the checks here, so that too few answers give one
      // message and not two.
      error: () => translate('trainings.minTwoAnswers'),
      abort: true,
    })
    .refine((answers) => answers.some((answer) => isWritten(answer) && answer.is_correct), {
      error: () => translate('trainings.selectCorrectAnswer'),
    }),
  explanation: optionalText(),
})

/** The answers as another type of question has them: true and false are its own, and of a single choice one is right. */
export function answersFor(type: QuestionType, answers: WrittenAnswer[], [yes, no]: [string, string]): WrittenAnswer[] {
  if (type === 'true_false') return [blankAnswer(yes), blankAnswer(no)]
  if (type === 'multiple') return answers
  const right = answers.find((answer) => answer.is_correct)
  // Compares the objects themselves, so only the first right answer keeps its mark: of A wrong, B
  // right and C right, B remains. With none right, none is marked.
  return answers.map((answer) => ({ ...answer, is_correct: answer === right }))
}

/** The answers after one was marked right, or no more. */
export const marked = (type: QuestionType, answers: WrittenAnswer[], id: string, isRight: boolean): WrittenAnswer[] =>
  answers.map((answer) =>
    answer.id === id
      ? { ...answer, is_correct: isRight }
      : { ...answer, is_correct: type === 'multiple' && answer.is_correct },
  )
