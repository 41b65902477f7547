/*
 * Shows the stored quiz result of an assignment with a bar comparing score and pass mark, and
 * offers another attempt where one is possible. The figures come from useQuizResult, so the same
 * view serves a result just handed in and one looked up later. For the former, isNew also opens
 * ResultDialog on top, until onSeen is called.
 */
import type { CSSProperties } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, Loaded, Stat } from '@/core/ui'
import { Head } from '../Head'
import type { Frame } from '../Player'
import { type Course, useQuizResult } from '../useCourse'
import { passMark } from '../../shared/passMark'
import { ResultDialog } from './ResultDialog'
import './test.css'

/** How the quiz stands: the attempt that counts, and the way on. */
export function ResultView({
  frame,
  course: { training },
  assignmentId,
  isNew,
  onSeen,
  onAgain,
}: {
  frame: Frame
  course: Course
  assignmentId: string
  /** it was handed in a moment ago */
  isNew: boolean
  /**
   * Called when the dialog closes; the parent should then drop isNew, or the dialog stays open.
   */
  onSeen: () => void
  onAgain: () => void
}) {
  const { t, count } = useLanguage()
  const required = passMark(training)
  return (
    <article aria-labelledby="result">
      <Head frame={frame} isQuiet>
        {t('trainings.finalQuiz')}
      </Head>
      <Loaded from={useQuizResult(assignmentId)}>
        {(result) => {
          // Result is null when the backend returns no row; NONE then makes the page read as not
          // passed, with 0 of 0 correct.
          const { passed, correct, total, attempts_left } = result ?? NONE
          const score = result?.score ?? 0
          // Null means no known limit, so it allows another try; only 0 forbids it. Not passed
          // with null or 2 left shows the retry button, not passed with 0 left or passed shows
          // only the way back, which then becomes the primary button.
          const mayTry = !passed && attempts_left !== 0
          // Hands both percentages to the stylesheet as custom properties. A score of 55 with 70
          // required gives '--share: 55%' and '--goal: 70%'. The cast is needed because
          // CSSProperties does not list custom properties.
          const share = { '--share': `${score}%`, '--goal': `${required}%` } as CSSProperties
          return (
            <>
              <section className="k-result">
                <Stat hero label={t('trainings.result')} value={`${score}%`} />
                <div style={share}>
                  <i className="k-goal" data-tone={passed ? undefined : 'wrong'} />
                  <p className="k-result__goal">
                    <span>{t('trainings.required', { score: required })}</span>
                  </p>
                </div>
                <h2 id="result">{t(passed ? 'trainings.congratulations' : 'trainings.notPassed')}</h2>
                <p>
                  {passed
                    ? t('trainings.completedWithScore', { score })
                    : t('trainings.yourScore', { score, required })}{' '}
                  {t('trainings.correctAnswersCount', { correct, total })}
                </p>
                {!passed && attempts_left !== null && (
                  <p>
                    {attempts_left
                      ? t('trainings.attemptsLeft', { attempts: count(attempts_left, 'trainings.attempts') })
                      : t('trainings.noAttemptsLeft')}
                  </p>
                )}
              </section>
              <footer className="k-learn__go" data-two={mayTry ? '' : undefined}>
                <ButtonLink large variant={mayTry ? 'quiet' : 'primary'} to={frame.back.to}>
                  {t('trainings.backToTrainings')}
                </ButtonLink>
                {mayTry && (
                  <Button large variant="primary" onClick={onAgain}>
                    {t('trainings.tryAgain')}
                  </Button>
                )}
              </footer>
              <ResultDialog open={isNew} passed={passed ?? false} score={score} required={required} onClose={onSeen} />
            </>
          )
        }}
      </Loaded>
    </article>
  )
}

/**
 * Its attempts_left is null rather than 0, so somebody without a result may still try and sees no
 * line about attempts.
 */
const NONE = { passed: false, correct: 0, total: 0, attempts_left: null }
