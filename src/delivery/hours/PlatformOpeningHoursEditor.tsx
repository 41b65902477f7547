import { Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, SaveBar, Section, Switch, TimeInput } from '@/core/ui'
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

  const kept = connection?.opening_hours ?? DEFAULT_OPENING_HOURS
  const isSame = (day: WeekDay) => !edited[day] || JSON.stringify(edited[day]) === JSON.stringify(kept[day] ?? [])
  const changes = weekDays.filter((day) => !isSame(day)).length
  const save = async () => {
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
        {weekDays.map((day) => {
          const slots = edited[day] ?? kept[day] ?? []
          const name = t(`deliveryHours.days.${day}`)
          const change = (next: Slots) => setEdited((all) => ({ ...all, [day]: next }))
          return (
            <li
              key={day}
              className="grid grid-cols-[3rem_minmax(0,1fr)] items-start gap-x-2 border-t border-line py-1.5 sm:grid-cols-[3rem_9rem_minmax(0,1fr)]"
            >
              <span className="grid min-h-11 items-center">
                <Switch
                  aria-label={name}
                  value={slots.length > 0}
                  onValueChange={(isOpen) => change(isOpen ? [daySlot] : [])}
                />
              </span>
              <b className={`grid min-h-11 items-center font-semibold ${slots.length > 0 ? '' : 'text-soft'}`}>
                {name}
              </b>
              <div className="grid justify-items-start gap-1 max-sm:col-start-2">
                {slots.length === 0 && (
                  <span className="grid min-h-11 items-center text-soft">{t('deliveryHours.closed')}</span>
                )}
                {slots.map((slot, place) => (
                  <div key={place} className="flex flex-wrap items-center gap-x-2">
                    {(['from', 'to'] as const).map((end) => (
                      <span key={end} className="flex items-center gap-2">
                        {end === 'to' && '—'}
                        <TimeInput
                          className="w-24"
                          aria-label={`${name} ${t(`deliveryHours.${end}`)}`}
                          value={slot[end] || null}
                          onValueChange={(time) => change(slots.with(place, { ...slot, [end]: time ?? '' }))}
                        />
                      </span>
                    ))}
                    {slots.length > 1 && (
                      <IconButton
                        icon={Trash2}
                        label={t('deliveryHours.removeSlot')}
                        onClick={() => change(slots.toSpliced(place, 1))}
                      />
                    )}
                    {place === slots.length - 1 && (
                      <Button
                        variant="plain"
                        className="max-sm:-ml-4"
                        icon={Plus}
                        onClick={() => change([...slots, addedSlot])}
                      >
                        {t('deliveryHours.addSlot')}
                      </Button>
                    )}
                  </div>
                ))}
              </div>
            </li>
          )
        })}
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
