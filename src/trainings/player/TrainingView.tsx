/*
 * Reads the training id and the preview flag from the address and loads course and quiz questions
 * side by side. Player is mounted only once both have arrived, so it can count on complete data
 * from its first render. A course that comes back as null leads to the NoAccess page instead,
 * without waiting for the questions.
 */
import { useParams, useSearchParams } from 'react-router'
import { useOrganizationAccessCheck } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, Loaded, PageHeader } from '@/core/ui'
import { Player } from './Player'
import { useCourse, useQuizQuestions } from './useCourse'

/** Takes somebody through a training that he was given; `?preview=true` shows it to its author and writes nothing. */
export default function TrainingView() {
  const { id = '' } = useParams()
  const isPreview = useSearchParams()[0].get('preview') === 'true'
  // Runs for the preview alone. A learner skips it, because for him useCourse looks up his own
  // assignment and yields null when there is none.
  useOrganizationAccessCheck({
    recordId: id,
    tableName: 'trainings',
    moduleName: 'trainings',
    redirectPath: '/dashboard/trainings',
    skipCheck: !isPreview,
  })
  const course = useCourse(id, isPreview)
  const questions = useQuizQuestions(id, isPreview)
  return (
    <Loaded from={course}>
      {(found) =>
        found ? (
          <Loaded from={questions}>
            {(quiz) => <Player key={found.training.id} course={found} questions={quiz} />}
          </Loaded>
        ) : (
          <NoAccess />
        )
      }
    </Loaded>
  )
}

function NoAccess() {
  const { t } = useLanguage()
  return (
    <>
      <PageHeader title={t('trainings.title')} />
      <EmptyState
        title={t('trainings.noAccess')}
        action={<ButtonLink to="/dashboard/trainings">{t('trainings.backToList')}</ButtonLink>}
      >
        {t('trainings.noAccessDesc')}
      </EmptyState>
    </>
  )
}
