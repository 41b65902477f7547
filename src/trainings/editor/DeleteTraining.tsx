/*
 * Warns what goes with a training and deletes it once the question has been confirmed. The button
 * shows as busy while the deletion is pending.
 */
import { useLanguage } from '@/core/texts'
import { Button, confirm, Section } from '@/core/ui'
import { type Training, useDeleteTraining } from './useTraining'

/**
 * Each word is the end of a text key: "Modules" gives trainings.deleteWarningModules. The const
 * assertion keeps the exact words in the type, so a new one needs a text of its own.
 */
const lost = ['Modules', 'Lessons', 'Questions', 'Assignments', 'Progress'] as const

export function DeleteTraining({ training: { id, title } }: { training: Training }) {
  const { t } = useLanguage()
  const remove = useDeleteTraining()
  const ask = async () => {
    const isSure = await confirm({
      title: t('trainings.confirmDeleteTraining'),
      text: t('trainings.confirmDeleteTrainingDesc', { title }),
      action: t('trainings.deleteForever'),
    })
    if (isSure) remove.run(id)
  }
  return (
    <Section title={t('trainings.dangerZone')} note={t('trainings.dangerZoneDesc')} className="max-w-160">
      <p>{t('trainings.deleteTrainingWarning')}</p>
      <ul className="list-disc py-3 pl-5">
        {lost.map((what) => (
          <li key={what}>{t(`trainings.deleteWarning${what}`)}</li>
        ))}
      </ul>
      <Button variant="danger" busy={remove.isPending} onClick={ask}>
        {t('trainings.deleteTrainingButton')}
      </Button>
    </Section>
  )
}
