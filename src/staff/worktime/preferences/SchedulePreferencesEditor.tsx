/*
 * Edits a person's availability: desired monthly hours, time ranges for each weekday and notes.
 * The hook supplies the current value as shown and takes edits through change, which saves them
 * after a pause, so there is no save button. Each edit passes a complete Availability built from
 * the one on screen, with a single part replaced. Whoever may not change the data sees the same
 * form disabled and without the saving status.
 */
import { useAuth } from '@/auth'
import { usePermissions } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import { Field, Loaded, notify, NumberInput, Section, Textarea } from '@/core/ui'
import { type Availability, type Weekday, weekdays } from './availability'
import { DayRanges } from './DayRanges'
import { useSchedulePreferences } from './useSchedulePreferences'

/** When somebody can work, said by himself or by whoever may change his data. */
export function SchedulePreferencesEditor({ userId, organizationId }: { userId: string; organizationId: string }) {
  const { t } = useLanguage()
  // Compares with the signed-in user; while nobody is signed in the id is undefined and matches no
  // userId.
  const isOwn = useAuth().user?.id === userId
  // The permission hook is called first on purpose: with isOwn on the left of the || it would be
  // skipped in some renders, which breaks React's rule that hooks run in the same order.
  const mayChange = usePermissions().hasModulePermission('employees', 'edit') || isOwn
  const { shown, isSaving, hasFailed, change } = useSchedulePreferences(userId, organizationId)

  // Overwrites the target days with the ranges of one day, blank rows included; whatever the
  // targets held before is replaced, not merged.
  const copy = (now: Availability, from: Weekday, to: Weekday[]) => {
    // Copying monday to tuesday and friday gives an object with those two keys, both pointing at
    // monday's array. Sharing it works because DayRanges builds new arrays instead of mutating.
    const copies = Object.fromEntries(to.map((day) => [day, now.days[from]]))
    // All target days go into one change. Separate calls would each start from the same now, and
    // the last would undo the others.
    change({ ...now, days: { ...now.days, ...copies } })
    // The message is put together from three texts, in English for example "Copied: Monday to the
    // selected days".
    const words: TextKey[] = ['schedulePreferences.copiedPreferencesFrom', `schedulePreferences.${from}`]
    notify.success([...words, 'schedulePreferences.toSelectedDays' as const].map((key) => t(key)).join(' '))
  }
  return (
    <Section
      title={t('schedulePreferences.title')}
      tools={
        mayChange && (
          <output className="text-sm text-soft">
            {t(`schedulePreferences.${isSaving ? 'saving' : hasFailed ? 'errorSaving' : 'saved'}`)}
          </output>
        )
      }
    >
      <Loaded from={shown}>
        {(now) => (
          <div className="grid gap-5">
            <Field
              label={t('schedulePreferences.desiredMonthlyHours')}
              help={t('schedulePreferences.desiredHoursDescription')}
              disabled={!mayChange}
            >
              <NumberInput
                className="w-32"
                decimals={0}
                min={0}
                max={300}
                placeholder={t('schedulePreferences.desiredHoursPlaceholder')}
                value={now.desired_monthly_hours || null}
                onValueChange={(hours) => change({ ...now, desired_monthly_hours: hours })}
                disabled={!mayChange}
              />
            </Field>
            <div>
              <h4 className="font-semibold">{t('schedulePreferences.preferredWorkingHours')}</h4>
              <p className="mb-3 text-sm text-soft">{t('schedulePreferences.preferredHoursDescription')}</p>
              {weekdays.map((day) => (
                <DayRanges
                  key={day}
                  day={day}
                  ranges={now.days[day]}
                  onChange={(ranges) => change({ ...now, days: { ...now.days, [day]: ranges } })}
                  onCopy={(to) => copy(now, day, to)}
                  disabled={!mayChange}
                />
              ))}
            </div>
            <Field label={t('schedulePreferences.additionalNotes')} disabled={!mayChange}>
              <Textarea
                rows={4}
                placeholder={t('schedulePreferences.additionalNotesPlaceholder')}
                value={now.additional_notes}
                onValueChange={(notes) => change({ ...now, additional_notes: notes })}
                disabled={!mayChange}
              />
            </Field>
          </div>
        )}
      </Loaded>
    </Section>
  )
}
