/*
 * Shows one assignment as a list item, with its badges, description, days and a link to the
 * training. Progress appears only while the status is in_progress, and the link's wording follows
 * the status too. The link always leads to the viewing page, also for a completed training.
 */
import { toPolishDay, writeDay } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Badge, ButtonLink, Progress } from '@/core/ui'
import { AssignmentStatusBadge, isLate } from '../shared/AssignmentStatusBadge'
import type { MyTraining } from './useTrainings'

/**
 * Statuses that are not listed, such as one not yet begun, go with the start label passed to t
 * beside this table.
 */
const steps = { completed: 'trainings.viewDetails', in_progress: 'trainings.continue' } as const

export function MyTrainingCard({
  assignment,
  isNext,
}: {
  assignment: MyTraining
  /** the first that is not finished */
  isNext: boolean
}) {
  const { t, locale } = useLanguage()
  const { currentOrganization, organizations } = useOrganization()
  const { status, due_date, assigned_at, progress_percent, organization_id, training_id, training } = assignment
  // Named only when it differs from the organization one is working in. Otherwise this is false,
  // or undefined for an organization not in the list, and the filter below drops either, so no
  // stray separator is left.
  const employer =
    organization_id !== currentOrganization?.id && organizations.find(({ id }) => id === organization_id)?.name
  // The day of assignment is written with its year, the deadline without it.
  const day = (instant: string, year: boolean) => writeDay(toPolishDay(instant), locale, { brief: true, year })
  return (
    <li>
      <h2>{training.title}</h2>
      <p className="k-courses__states">
        {isLate(assignment) && <Badge tone="wrong">{t('trainings.late')}</Badge>}
        <AssignmentStatusBadge status={status} />
        {training.is_mandatory && <Badge>{t('trainings.mandatory')}</Badge>}
      </p>
      <p className="line-clamp-2">{training.description || t('trainings.noDescription')}</p>
      {status === 'in_progress' && <Progress label={t('trainings.progress')} value={progress_percent} />}
      <p className="k-courses__days">
        {[employer, day(assigned_at, true), due_date && t('trainings.until', { day: day(due_date, false) })]
          .filter(Boolean)
          .join(' · ')}
      </p>
      <ButtonLink
        large
        variant={isNext ? 'primary' : 'quiet'}
        to={`/dashboard/trainings/${training_id}/view`}
        aria-label={`${t(steps, status, t('trainings.start'))}: ${training.title}`}
      >
        {t(steps, status, t('trainings.start'))}
      </ButtonLink>
    </li>
  )
}
