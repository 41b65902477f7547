/*
 * Puts a training into one line of text: its state in bold, then its size, then how many are
 * assigned. The size comes from the module query, so it is left out until there is at least one
 * lesson to count.
 */
import { useLanguage } from '@/core/texts'
import { type Training, useModules } from './useTraining'

/** What a training comes to, in a sentence: "Opublikowane, obowiązkowe. 4 moduły, 14 lekcji, 52 minuty." */
export function TrainingSum({ training }: { training: Training }) {
  const { t, count } = useLanguage()
  const { data: modules } = useModules(training.id)
  // An empty list while the modules are loading, so the sums below come to 0.
  const lessons = modules?.flatMap((module) => module.lessons) ?? []
  const minutes = lessons.reduce((sum, { duration_minutes }) => sum + duration_minutes, 0)
  // A training that is not mandatory leaves false here, which filter(Boolean) drops before the
  // join.
  const state = [
    t(training.is_published ? 'trainings.published' : 'trainings.draft'),
    training.is_mandatory && t('trainings.mandatory').toLowerCase(),
  ]
  const size = [
    count(modules?.length ?? 0, 'trainings.sum.modules'),
    count(lessons.length, 'trainings.sum.lessons'),
    count(minutes, 'trainings.sum.minutes'),
  ]
  const { training_assignments: people } = training
  return (
    <div className="flex-1 text-sm text-soft">
      {training.description && <p className="max-w-160 text-ink">{training.description}</p>}
      <p>
        <b className="text-ink">{state.filter(Boolean).join(', ')}.</b> {lessons.length > 0 && `${size.join(', ')}. `}
        {people > 0 && `${count(people, 'trainings.sum.assigned')}.`}
      </p>
    </div>
  )
}
