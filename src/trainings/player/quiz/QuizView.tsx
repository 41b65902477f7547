/*
 * Shows the whole quiz on one page and leads from the first unanswered question to handing in.
 * useQuiz holds the answers and the submission, useQuizResult tells how many attempts are left,
 * and the footer follows from both. In a preview, where there is no assignment, questions can be
 * answered but not handed in.
 */
import { ArrowDown, Check } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink } from '@/core/ui'
import { Head } from '../Head'
import type { Frame } from '../Player'
import { type Course, type QuizQuestion, useQuizResult } from '../useCourse'
import { passMark } from '../../shared/passMark'
import { Question } from './Question'
import './test.css'
import { useQuiz } from './useQuiz'

export function QuizView({
  frame,
  course: { training, assignment },
  questions,
  onResult,
}: {
  frame: Frame
  course: Course
  questions: QuizQuestion[]
  onResult: () => void
}) {
  const { t, count } = useLanguage()
  const { chosen, choose, submit, open } = useQuiz(assignment?.id, questions, onResult)
  // Null in a preview, while the result is loading, and when the backend names no number; then no
  // count is shown and nothing is blocked. Only an exact 0 swaps the submit button for the way
  // back, so the two must not be merged into one falsy check.
  const left = useQuizResult(assignment?.id).data?.attempts_left ?? null
  // Undefined once all is answered, which enables submitting. With five questions of which the
  // second and fourth are open, the arrow button shows 2, the head counts 3 of 5, and the main
  // button names 2 questions left.
  const next = open[0]
  // Relies on the element id that Question puts on its list item; both have to change together.
  const show = (question: QuizQuestion) =>
    document.getElementById(`question-${question.id}`)?.scrollIntoView({ behavior: 'smooth' })
  return (
    <article aria-labelledby="quiz" className="k-test">
      <Head frame={frame} answered={{ done: questions.length - open.length, of: questions.length }}>
        {t('trainings.finalQuiz')}
      </Head>
      <h2 id="quiz">{t('trainings.quizTitle')}</h2>
      <p>
        {t('trainings.quizDescription')} {passMark(training)}%.{' '}
        {left === 0
          ? t('trainings.noAttemptsLeft')
          : left !== null && t('trainings.attemptsLeft', { attempts: count(left, 'trainings.attempts') })}
      </p>
      <ol>
        {questions.map((question, place) => (
          <Question
            key={question.id}
            question={question}
            number={place + 1}
            chosen={chosen(question)}
            onChoose={(answer) => choose(question, answer)}
          />
        ))}
      </ol>
      {assignment === null ? (
        <p>
          <i>{t('trainings.quizDisabledInPreview')}</i>
        </p>
      ) : left === 0 ? (
        <footer className="k-learn__go">
          <ButtonLink large to={frame.back.to}>
            {frame.back.label}
          </ButtonLink>
        </footer>
      ) : (
        <footer className="k-learn__go">
          {next && (
            <Button
              icon={ArrowDown}
              aria-label={t('trainings.toQuestion', { number: questions.indexOf(next) + 1 })}
              onClick={() => show(next)}
            >
              {questions.indexOf(next) + 1}
            </Button>
          )}
          <Button
            variant="primary"
            large
            icon={next ? undefined : Check}
            disabled={next !== undefined}
            busy={submit.isPending}
            onClick={() => submit.mutate()}
          >
            {next
              ? t('trainings.questionsLeft', { questions: count(open.length, 'trainings.questionsInQuiz') })
              : t(submit.isPending ? 'trainings.checking' : 'trainings.finishQuiz')}
          </Button>
        </footer>
      )}
    </article>
  )
}
