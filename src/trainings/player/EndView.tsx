/*
 * Closes a training with a headline and a link out of it, both fed by the frame that the other
 * player views share. While isWaiting is true, the text says that saving comes later, instead of
 * that all lessons are done.
 */
import { useLanguage } from '@/core/texts'
import { ButtonLink } from '@/core/ui'
import { Head } from './Head'
import type { Frame } from './Player'
import './quiz/test.css'

/** After the last lesson of a training that has no quiz. */
export function EndView({ frame, isWaiting }: { frame: Frame; isWaiting: boolean }) {
  const { t } = useLanguage()
  const isEmpty = frame.lessons.length === 0
  return (
    <article aria-labelledby="end">
      <Head frame={frame}>{t('trainings.allLessons')}</Head>
      <section className="k-result">
        <h2 id="end">{t(isEmpty ? 'trainings.noLessonsYet' : 'trainings.congratulations')}</h2>
        {!isEmpty && <p>{t(isWaiting ? 'trainings.savedLater' : 'trainings.allLessonsDone')}</p>}
      </section>
      <footer className="k-learn__go">
        <ButtonLink variant="primary" large to={frame.back.to}>
          {frame.back.label}
        </ButtonLink>
      </footer>
    </article>
  )
}
