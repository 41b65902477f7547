/*
 * Renders one quiz question as a list item: checkboxes for the type 'multiple', a radio group for
 * anything else. It keeps no state; the chosen ids come in and a tapped id goes out through
 * onChoose, and the caller works out the new selection.
 */
import { useId } from 'react'
import { useLanguage } from '@/core/texts'
import { Checkbox, Field, RadioGroup } from '@/core/ui'
import type { QuizQuestion } from '../useCourse'

/** Answers are keys, the chosen one is ink. Round is one, square is several. */
export function Question({
  question: { id, question_text, question_type, points, answers },
  number,
  chosen,
  onChoose,
}: {
  question: QuizQuestion
  number: number
  /**
   * An array for both kinds. The radio group reads the first id only, and null stands for nothing
   * chosen yet.
   */
  chosen: string[]
  /**
   * Gets the tapped id, not whether it is now on or off: a checkbox reports the same id for
   * ticking and unticking, so the receiver has to toggle.
   */
  onChoose: (answerId: string) => void
}) {
  const { t, count } = useLanguage()
  const name = useId()
  const isMultiple = question_type === 'multiple'
  return (
    <li className="k-question" id={`question-${id}`}>
      <h3 id={name}>
        <span>{number}</span>
        {question_text}
      </h3>
      <p>
        {t(isMultiple ? 'trainings.selectAllCorrect' : 'trainings.selectOneAnswer')}
        <span>{count(points, 'trainings.points')}</span>
      </p>
      {isMultiple ? (
        <fieldset aria-labelledby={name} className="contents">
          {answers.map((answer) => (
            <Checkbox
              key={answer.id}
              label={answer.answer_text}
              value={chosen.includes(answer.id)}
              onValueChange={() => onChoose(answer.id)}
            />
          ))}
        </fieldset>
      ) : (
        <Field>
          <RadioGroup
            aria-label={question_text}
            options={answers.map((answer) => ({ value: answer.id, label: answer.answer_text }))}
            value={chosen[0] ?? null}
            onValueChange={onChoose}
          />
        </Field>
      )}
    </li>
  )
}
