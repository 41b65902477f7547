/*
 * Lists the questions of a training, or an empty state when there are none, and opens the dialog
 * that writes them. One piece of state says what is being edited: the add button and the cards set
 * it, the dialog shows it, and closing sets it back to null. Questions and their statistics are
 * read by separate queries and meet by question id in the cards.
 */
import { CircleHelp, Plus } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded, Section } from '@/core/ui'
import { passMark } from '../../shared/passMark'
import type { Training } from '../useTraining'
import { QuestionCard } from './QuestionCard'
import { TrainingQuestionDialog } from './TrainingQuestionDialog'
import { type Question, useQuestions, useQuestionStats } from './useQuestions'
import './quiz.css'

/** The final quiz: its questions, what is right, and how often that is known. */
export function Quiz({ training }: { training: Training }) {
  const { id } = training
  const { t } = useLanguage()
  const found = useQuestions(id)
  // The list does not wait for these numbers: until they are there, each card gets undefined and
  // says that there are no answers yet.
  const { data: stats } = useQuestionStats(id)
  const { canCreate, canEdit } = useModulePermissions('trainings')
  // Either right is enough both to add a question and to edit one.
  const canAuthor = canCreate || canEdit
  // A question is being changed, 'new' is being added, and null means that the dialog is closed.
  const [edited, edit] = useState<Question | 'new' | null>(null)
  const add = canAuthor && (
    <Button variant="primary" icon={Plus} onClick={() => edit('new')}>
      {t('trainings.addQuestion')}
    </Button>
  )
  return (
    <Loaded from={found}>
      {(questions) => (
        <>
          {questions.length === 0 ? (
            <EmptyState icon={CircleHelp} title={t('trainings.noQuestions')} action={add}>
              {t('trainings.noQuestionsDesc')}
            </EmptyState>
          ) : (
            <Section
              className="k-quiz"
              title={t('trainings.quizQuestions')}
              note={`${t('trainings.passingThreshold')}: ${passMark(training)}%`}
              tools={add}
            >
              <ol>
                {questions.map((question, place) => (
                  <QuestionCard
                    key={question.id}
                    question={question}
                    place={place}
                    stat={stats?.get(question.id)}
                    onEdit={canAuthor ? () => edit(question) : undefined}
                  />
                ))}
              </ol>
            </Section>
          )}
          <TrainingQuestionDialog trainingId={id} question={edited} onClose={() => edit(null)} />
        </>
      )}
    </Loaded>
  )
}
