/*
 * Shows the user's assignments as cards in the order the query gives them, or a note when there
 * are none. At most one card is marked as next: with completed, in_progress and completed in turn
 * it is the second, and when all are completed, find gives undefined and no card matches.
 */
import { GraduationCap } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { EmptyState, Loaded } from '@/core/ui'
import { MyTrainingCard } from './MyTrainingCard'
import './myTrainings.css'
import { useMyTrainings } from './useTrainings'

/** What the user was given to learn. */
export function MyTrainings() {
  const { t } = useLanguage()
  return (
    <Loaded from={useMyTrainings()}>
      {(trainings) =>
        trainings.length ? (
          <ul className="k-courses">
            {trainings.map((assignment) => (
              <MyTrainingCard
                key={assignment.id}
                assignment={assignment}
                isNext={assignment === trainings.find(({ status }) => status !== 'completed')}
              />
            ))}
          </ul>
        ) : (
          <EmptyState icon={GraduationCap} title={t('trainings.noAssignedTrainings')}>
            {t('trainings.noAssignedTrainingsDesc')}
          </EmptyState>
        )
      }
    </Loaded>
  )
}
