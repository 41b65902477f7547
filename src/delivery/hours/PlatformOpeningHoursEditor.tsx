/*
 * Edits the weekly hours as a thin layer over the saved week. Only the touched days are held in
 * state; each row shows its edited slots if there are any and the saved ones otherwise. Saving
 * lays the edits over the saved week and sends all of it, after which the layer is emptied.
 */
import { useState } from 'react'
import { DayHoursRow } from '@/core/openingHours'
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { SaveBar, Section } from '@/core/ui'
import { useHubriseConnection } from '../connection/useHubriseConnection'
import type { OpeningHours, WeekDay } from '../serverFunctions'
import { addedSlot, DEFAULT_OPENING_HOURS, daySlot, weekDays } from './week'

type Slots = NonNullable<OpeningHours[WeekDay]>

/** When the platforms take orders for the branch. */
export function PlatformOpeningHoursEditor() {
  const { t } = useLanguage()
  const { selectedBranch: branchId } = usePosContext()
  const organizationId = useOrganization().currentOrganization?.id ?? ''
  const { connection, isConnected, updateSettingsMutation } = useHubriseConnection({ organizationId, branchId })
  const [edited, setEdited] = useState<Partial<Record<WeekDay, Slots>>>({})
  if (!isConnected) return null

  // A branch with no hours of its own starts from the default week, and its first save stores the
  // untouched default days as well.
  const kept = connection?.opening_hours ?? DEFAULT_OPENING_HOURS
  // Compared by content, so a day set back to its saved slots is no change: 11:00 to 12:00 and
  // back again leaves the count at 0 and the save bar goes. The order of the slots counts.
  const isSame = (day: WeekDay) => !edited[day] || JSON.stringify(edited[day]) === JSON.stringify(kept[day] ?? [])
  const changes = weekDays.filter((day) => !isSame(day)).length
  const save = async () => {
    // The promise settles only after the row has been read again, so dropping the edits does not
    // bring the old hours back for a moment.
    await updateSettingsMutation.mutateAsync({ opening_hours: { ...kept, ...edited } }).then(
      () => setEdited({}),
      // what was typed stays, and the reason has been said
      () => {},
    )
  }
  return (
    <Section className="mt-9" title={t('deliveryHours.title')}>
      <p className="pb-3 text-sm text-soft">{t('deliveryHours.description')}</p>
      <ul className="text-sm">
        {weekDays.map((day) => (
          <DayHoursRow
            key={day}
            label={t(`deliveryHours.days.${day}`)}
            hours={edited[day] ?? kept[day] ?? []}
            usual={daySlot}
            added={addedSlot}
            between="—"
            onChange={(hours) => setEdited((all) => ({ ...all, [day]: hours }))}
          />
        ))}
      </ul>
      {changes > 0 && (
        <SaveBar
          changes={changes}
          onDiscard={() => setEdited({})}
          onSave={save}
          busy={updateSettingsMutation.isPending}
          label={t('deliveryHours.save')}
        />
      )}
    </Section>
  )
}
