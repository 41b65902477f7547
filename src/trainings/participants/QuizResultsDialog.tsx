/*
 * Shows one person's quiz attempt question by question, with the chosen answers set against the
 * right ones. The dialog is open while a participant is given, and passes that row's id on as the
 * assignment id. Attempt then joins two queries: the attempt, with its answers and list of correct
 * questions, and the training's questions, matched by question id. Answered draws one such pair.
 */
import { Check, X } from 'lucide-react'
import { writeMoment } from '@/core/dates/writing'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Loaded,
  useLast,
} from '@/core/ui'
import { letterOf } from '../editor/quiz/QuestionCard'
import { type Question, useQuestions } from '../editor/quiz/useQuestions'
import { useNameOf } from './ParticipantsTable'
import { type Participant, useAttempt } from './useParticipants'
import './results.css'
import { Sign } from '../shared/Sign'

interface Props {
  trainingId: string
  /** Null while nobody is looked at. */
  participant: Participant | null
  onClose: () => void
}

/** What somebody chose in the quiz, beside what is right. */
export function QuizResultsDialog({ trainingId, participant, onClose }: Props) {
  const { t } = useLanguage()
  const nameOf = useNameOf()
  // Title and content read this value, while the open state reads participant directly. It can
  // still be null, so both uses check it first.
  const shown = useLast(participant)
  return (
    <Dialog open={participant !== null} onOpenChange={onClose}>
      <DialogContent size="large">
        <DialogHeader>
          <DialogTitle>
            {t('trainings.quizResultsFor')} {shown && nameOf(shown)}
          </DialogTitle>
        </DialogHeader>
        {shown && <Attempt trainingId={trainingId} assignmentId={shown.id} />}
        <DialogFooter>
          <Button onClick={onClose}>{t('trainings.close')}</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}

/**
 * A component of its own because useAttempt needs an assignment id and a hook can't be called
 * conditionally: it is mounted only once somebody is shown.
 */
function Attempt({ trainingId, assignmentId }: { trainingId: string; assignmentId: string }) {
  const { t, currentLanguage } = useLanguage()
  // Called here rather than inside the attempt's render function, so both queries start together
  // instead of one after the other. When the attempt is null, nothing is drawn, even if the
  // questions have loaded.
  const questions = useQuestions(trainingId)
  return (
    <Loaded from={useAttempt(assignmentId)}>
      {(attempt) =>
        attempt && (
          <>
            <p className="flex items-center gap-3">
              <Badge tone={attempt.passed ? undefined : 'wrong'} icon={attempt.passed ? Check : undefined}>
                {t(attempt.passed ? 'trainings.testPassed' : 'trainings.testNotPassed')}
              </Badge>
              <b>{attempt.score}%</b>
              <span className="text-soft">{writeMoment(attempt.completed_at, currentLanguage, { brief: true })}</span>
            </p>
            <Loaded from={questions}>
              {(all) => (
                <ol className="k-results">
                  {all.map((question, place) => (
                    <Answered
                      key={question.id}
                      question={question}
                      place={place}
                      chosen={[attempt.answers[question.id] ?? []].flat()}
                      isRight={attempt.correct.includes(question.id)}
                    />
                  ))}
                </ol>
              )}
            </Loaded>
          </>
        )
      }
    </Loaded>
  )
}

/**
 * The stored answer reaches this as a list whatever its form: a single id "a" becomes ["a"], a
 * list ["a", "b"] stays flat, and a question left unanswered gives an empty list, so nothing is
 * marked as selected.
 */
function Answered({
  question,
  place,
  chosen,
  isRight,
}: {
  question: Question
  place: number
  chosen: string[]
  /**
   * Taken from the attempt's own list of correct questions, not worked out again from the chosen
   * answers.
   */
  isRight: boolean
}) {
  const { t } = useLanguage()
  const Mark = isRight ? Check : X
  return (
    <li data-tone={isRight ? undefined : 'wrong'}>
      <h3>
        <i>{place + 1}</i> <span>{question.question_text}</span>
        <Sign icon={Mark} says={t(isRight ? 'trainings.right' : 'trainings.wrong')} />
      </h3>
      <ul>
        {question.answers.map(({ id, answer_text, is_correct }, at) => {
          // Choice and correctness are marked independently. A chosen wrong answer gets the badge
          // and a cross, a right answer that was missed gets only the check, and a chosen right
          // one gets the badge and the check. Undefined leaves the data attribute out, where false
          // would be written as "false".
          const isChosen = chosen.includes(id)
          return (
            <li key={id} data-chosen={isChosen || undefined} data-right={is_correct || undefined}>
              <i>{letterOf(at)}</i> <span>{answer_text}</span>
              {isChosen && <Badge>{t('trainings.selected')}</Badge>}
              {is_correct && <Sign icon={Check} says={t('trainings.right')} />}
              {isChosen && !is_correct && <Sign icon={X} says={t('trainings.wrong')} />}
            </li>
          )
        })}
      </ul>
      {!isRight && question.explanation && (
        <p>
          <b>{t('trainings.explanation')}:</b> {question.explanation}
        </p>
      )}
    </li>
  )
}
