import { useLanguage } from '@/core/texts'
import { ButtonLink } from '@/core/ui'
import { Head } from './Head'
import type { Frame } from './Player'

/** After the last lesson of a training that has no quiz. */
export function EndView({ frame, isWaiting }: { frame: Frame; isWaiting: boolean }) {
  const { t } = useLanguage()
  return (
    <article aria-labelledby="end">
      <Head frame={frame}>{t('trainings.allLessons')}</Head>
      <section className="k-result">
        <h2 id="end">{t('trainings.congratulations')}</h2>
        <p>{t(isWaiting ? 'trainings.savedLater' : 'trainings.allLessonsDone')}</p>
      </section>
      <footer className="k-learn__go">
        <ButtonLink variant="primary" large to={frame.back.to}>
          {frame.back.label}
        </ButtonLink>
      </footer>
    </article>
  )
}
