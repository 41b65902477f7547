/*
 * Warns of up to five trashed companies whose time is nearly up, each with a restore button, and
 * renders nothing when there are none.
 */
import { shortDay, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, Matter, Matters } from '@/core/ui'
import { useCompanyActions } from '../useCompany'
import { FEW_DAYS, isBeingErased, useTrash } from './useTrash'

/** Companies that are about to vanish, each with the way back. */
export function SoonErased() {
  const { t, count } = useLanguage()
  const { restore } = useCompanyActions()
  // Missing data counts as an empty list. A company with 6 days left is kept and one with 7 is
  // not; one whose moment has passed is left out, as in the trash table it can no longer be
  // restored.
  const soon = (useTrash().data ?? []).filter((company) => company.days_remaining < FEW_DAYS && !isBeingErased(company))
  if (soon.length === 0) return null
  return (
    <Matters aria-label={t('operator.trash.title')}>
      {soon.slice(0, 5).map(({ id, name, days_remaining, deletion_scheduled_at }) => (
        <Matter
          key={id}
          tone="wrong"
          title={name}
          action={<Button onClick={() => void restore(id)}>{t('operator.trash.restore')}</Button>}
        >
          {t('operator.trash.erasedIn', {
            days: count(days_remaining, 'operator.trash.days'),
            day: shortDay(toPolishDay(deletion_scheduled_at)),
          })}
        </Matter>
      ))}
    </Matters>
  )
}
