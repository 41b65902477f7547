/*
 * Draws the answers of one question as boxes to tick and texts to write. It keeps no state: each
 * change builds a new list from the answers it was given and hands that to onValueChange, so the
 * form above remains the owner.
 */
import { Plus, X } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Checkbox, Field, IconButton, TextInput } from '@/core/ui'
import type { WrittenAnswer } from '../../records/shapes'
import { blankAnswer, marked, type QuestionType } from './question'

/**
 * The button that removes an answer is shown from three answers on; once two are left it is gone,
 * as a question needs two written ones to be saved.
 */
const FEWEST = 2

/** What can be chosen; the box marks what is right. */
export function Answers({
  type,
  value: answers,
  onValueChange,
}: {
  type: QuestionType
  value: WrittenAnswer[]
  onValueChange: (answers: WrittenAnswer[]) => void
}) {
  const { t } = useLanguage()
  // marked also changes the other answers: ticking B in a single choice clears A, while in a
  // multiple choice A stays as it was.
  const mark = (id: string) => (isRight: boolean) => onValueChange(marked(type, answers, id, isRight))
  // True and false have fixed texts, so here they are mere labels, and nothing can be written,
  // added or removed.
  if (type === 'true_false')
    return answers.map(({ id, answer_text, is_correct }) => (
      <Field key={id}>
        <Checkbox label={answer_text} value={is_correct} onValueChange={mark(id)} />
      </Field>
    ))
  const write = (id: string) => (answer_text: string) =>
    onValueChange(answers.map((answer) => (answer.id === id ? { ...answer, answer_text } : answer)))
  return (
    <>
      <ul className="k-answers">
        {answers.map(({ id, answer_text, is_correct }, place) => (
          <li key={id}>
            {/* the boxes and texts go by names of their own, not by that of the whole */}
            <Field>
              <Checkbox
                aria-label={t('trainings.answerIsRight', { number: place + 1 })}
                value={is_correct}
                onValueChange={mark(id)}
              />
              <TextInput
                aria-label={t('trainings.answerNumber', { number: place + 1 })}
                value={answer_text}
                onValueChange={write(id)}
              />
            </Field>
            {answers.length > FEWEST && (
              <IconButton
                icon={X}
                label={t('trainings.removeAnswer')}
                onClick={() => onValueChange(answers.filter((answer) => answer.id !== id))}
              />
            )}
          </li>
        ))}
      </ul>
      <Button
        variant="plain"
        className="justify-self-start"
        icon={Plus}
        onClick={() => onValueChange([...answers, blankAnswer()])}
      >
        {t('trainings.addAnswer')}
      </Button>
    </>
  )
}
