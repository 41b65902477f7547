import { Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, Switch, TimeInput, useKitTexts } from '@/core/ui'

/** From one time to another; an end that is not later lies on the next day. */
export interface OpenHours {
  from: string
  to: string
}

/** A weekday in a list: whether it is open, and when, perhaps several times. */
export function DayHoursRow({
  label,
  hours,
  usual,
  added = usual,
  between = '–',
  orMidnight,
  isChanged = false,
  onChange,
}: {
  label: string
  /** None when it is closed. */
  hours: readonly OpenHours[]
  /** With what a day begins that is switched on. */
  usual: OpenHours
  /** With what a further opening begins. */
  added?: OpenHours
  /** Stands between the two times. */
  between?: string
  /** It may be open until 24:00. */
  orMidnight?: boolean
  isChanged?: boolean
  onChange: (hours: OpenHours[]) => void
}) {
  const { t } = useLanguage()
  const kit = useKitTexts()
  const [before, setBefore] = useState<readonly OpenHours[]>([])
  const isOpen = hours.length > 0
  const toggle = (open: boolean) => {
    if (!open) setBefore(hours)
    onChange(open ? [...(before.length > 0 ? before : [usual])] : [])
  }
  return (
    <li className="grid grid-cols-[3rem_minmax(0,1fr)] items-start gap-x-2 border-t border-line py-1.5 sm:grid-cols-[3rem_9rem_minmax(0,1fr)]">
      <span className="grid min-h-11 items-center">
        <Switch aria-label={label} value={isOpen} onValueChange={toggle} />
      </span>
      <b className={`flex min-h-11 flex-wrap items-center gap-x-2 font-semibold ${isOpen ? '' : 'text-soft'}`}>
        {label}
        {isChanged && <span className="k-changed">{kit.changed}</span>}
      </b>
      <div className="grid justify-items-start gap-1 max-sm:col-start-2">
        {!isOpen && <span className="grid min-h-11 items-center text-soft">{t('openingHours.closed')}</span>}
        {hours.map((slot, place) => (
          <div key={place} className="flex flex-wrap items-center gap-x-2">
            {(['from', 'to'] as const).map((end) => (
              <span key={end} className="flex items-center gap-2">
                {end === 'to' && between}
                <TimeInput
                  className="w-24"
                  aria-label={`${label} ${t(`openingHours.${end}`)}`}
                  orMidnight={orMidnight && end === 'to'}
                  value={slot[end] || null}
                  onValueChange={(time) => onChange(hours.with(place, { ...slot, [end]: time ?? '' }))}
                />
              </span>
            ))}
            {hours.length > 1 && (
              <IconButton
                icon={Trash2}
                label={t('openingHours.removeSlot')}
                onClick={() => onChange(hours.toSpliced(place, 1))}
              />
            )}
            {place === hours.length - 1 && (
              <Button variant="plain" className="max-sm:-ml-4" icon={Plus} onClick={() => onChange([...hours, added])}>
                {t('openingHours.addSlot')}
              </Button>
            )}
          </div>
        ))}
      </div>
    </li>
  )
}
