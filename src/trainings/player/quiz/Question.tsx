import { Check } from 'lucide-react'
import { useId } from 'react'
import { useLanguage } from '@/core/texts'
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
  chosen: string[]
  onChoose: (answerId: string) => void
}) {
  const { t, count } = useLanguage()
  const name = useId()
  const isMultiple = question_type === 'multiple'
  return (
    <li className="k-question" id={`question-${id}`} role={isMultiple ? 'group' : 'radiogroup'} aria-labelledby={name}>
      <h3 id={name}>
        <span>{number}</span>
        {question_text}
      </h3>
      <p>
        {t(isMultiple ? 'trainings.selectAllCorrect' : 'trainings.selectOneAnswer')}
        <span>{count(points, 'trainings.points')}</span>
      </p>
      {answers.map((answer) => {
        const isChosen = chosen.includes(answer.id)
        const mark = isChosen ? '' : undefined
        return (
          <button
            key={answer.id}
            type="button"
            role={isMultiple ? 'checkbox' : 'radio'}
            aria-checked={isChosen}
            className="k-answer"
            data-checked={mark}
            onClick={() => onChoose(answer.id)}
          >
            <span className={isMultiple ? 'k-box' : 'k-box k-box--radio'} data-checked={mark}>
              {isMultiple && isChosen && <Check aria-hidden />}
            </span>
            {answer.answer_text}
          </button>
        )
      })}
    </li>
  )
}
