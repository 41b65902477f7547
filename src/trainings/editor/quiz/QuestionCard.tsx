/*
 * Shows one question of the quiz with its answers, the share of right replies and a menu to edit
 * or delete it. The card holds no data of its own: the question and its numbers come from the list
 * above. Editing is handed back through onEdit, while deleting is done here, after a confirmation,
 * and the list then follows because useRemove has the training queries read anew.
 */
import { Check, Pencil, Trash2 } from 'lucide-react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionMenu, confirm, DropdownMenuItem } from '@/core/ui'
import { useRemove } from '../useTraining'
import { questionTypes } from './question'
import type { Question } from './useQuestions'
import { Sign } from '../../shared/Sign'

/**
 * Below this share of right replies the numbers take the 'wait' tone: 4 of 10 is less than 10 *
 * 0.5 and gets it, 5 of 10 does not.
 */
const HARD = 0.5

/**
 * Turns a place counted from 0 into a capital letter: 0 gives A, 2 gives C. The letters last up to
 * place 25, which is Z.
 */
export const letterOf = (place: number) => String.fromCharCode(65 + place)

export function QuestionCard({
  question,
  place,
  stat,
  onEdit,
}: {
  question: Question
  place: number
  stat: { total: number; correct: number } | undefined
  /**
   * Undefined for those who may not write questions; the menu then has no entry for editing.
   */
  onEdit: (() => void) | undefined
}) {
  const { t, count } = useLanguage()
  return (
    <li>
      <header>
        <i>{place + 1}</i>
        <h3>{question.question_text}</h3>
        <span>
          {t(questionTypes[question.question_type])}, {count(question.points, 'trainings.sum.points')}
        </span>
      </header>
      <Share stat={stat} />
      <QuestionMenu question={question} onEdit={onEdit} />
      <ol>
        {question.answers.map((answer, at) => (
          <li key={answer.id} data-right={answer.is_correct || undefined}>
            <i>{letterOf(at)}</i> {answer.answer_text}
            {answer.is_correct && <Sign icon={Check} says={t('trainings.right')} />}
          </li>
        ))}
      </ol>
      {question.explanation && (
        <p>
          <b>{t('trainings.explanation')}:</b> {question.explanation}
        </p>
      )}
    </li>
  )
}

/** What most people miss waits for a better lesson. */
function Share({ stat }: { stat: { total: number; correct: number } | undefined }) {
  const { t } = useLanguage()
  return (
    <dl data-tone={stat && stat.correct < stat.total * HARD ? 'wait' : undefined}>
      <dt>{t('trainings.statsCorrectness')}</dt>
      {stat ? (
        <>
          <dd>{Math.round((stat.correct / stat.total) * 100)}%</dd>
          <dd>
            {stat.correct}/{stat.total}
          </dd>
        </>
      ) : (
        <dd className="k-quiz__none">{t('trainings.noAnswersYet')}</dd>
      )}
    </dl>
  )
}

function QuestionMenu({ question, onEdit }: { question: Question; onEdit: (() => void) | undefined }) {
  const { t } = useLanguage()
  const { canDelete } = useModulePermissions('trainings')
  const remove = useRemove('training_questions', 'trainings.questionDeleted')
  const ask = async () => {
    const isSure = await confirm({
      title: t('trainings.confirmDeletion', { name: question.question_text }),
      text: t('trainings.confirmDeleteQuestion'),
      action: t('trainings.deleteQuestion'),
    })
    // The row is deleted by id only after a yes; closing the question with a no leaves everything
    // as it is.
    if (isSure) remove.mutate(question.id)
  }
  // With neither right there would be an empty menu, so none is drawn. This has to stay below the
  // hooks, which must run in the same order at each render.
  if (!onEdit && !canDelete) return null
  return (
    <ActionMenu>
      {onEdit && (
        <DropdownMenuItem icon={Pencil} onClick={onEdit}>
          {t('trainings.edit')}
        </DropdownMenuItem>
      )}
      {canDelete && (
        <DropdownMenuItem icon={Trash2} danger onClick={() => void ask()}>
          {t('trainings.delete')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}
