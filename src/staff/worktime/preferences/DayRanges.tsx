/*
 * Renders one weekday's time ranges as pairs of time inputs and reports edits upwards, keeping no
 * copy of the ranges itself. An edit, an added row or a removed row sends a whole new array
 * through onChange, and the parent has to pass it back as ranges before it shows. When disabled is
 * set, the buttons for adding, removing and copying are left out. The copy popover holds only its
 * own open state and the ticked days; it hands those days to onCopy, and the parent does the
 * copying.
 */
import { Copy, Plus, X } from 'lucide-react'
import { useState } from 'react'
import { type TextKey, useLanguage } from '@/core/texts'
import { Button, IconButton, MultiStrip, Popover, PopoverContent, PopoverTrigger, TimeInput } from '@/core/ui'
import { emptyRange, MOST_RANGES, type Range, type Weekday, weekdays } from './availability'

/**
 * The const assertion keeps the template literal type, so the key is checked against the known
 * texts instead of being a plain string.
 */
const nameOf = (day: Weekday) => `schedulePreferences.${day}` as const

/** The hours of one weekday. */
export function DayRanges({
  day,
  ranges,
  onChange,
  onCopy,
  disabled,
}: {
  day: Weekday
  /**
   * Order matters: a range is addressed by its index, which is also its row key. The remove button
   * needs more than one range, so removing stops at a single row.
   */
  ranges: Range[]
  onChange: (ranges: Range[]) => void
  onCopy: (to: Weekday[]) => void
  disabled: boolean
}) {
  const { t } = useLanguage()
  const label = t(nameOf(day))
  // Builds one input of a range. With 08:00 to 12:00 at place 0 and a blank range at place 1,
  // entering 18:00 as the start of place 1 yields a new array whose second range is 18:00 to null;
  // the first is passed on untouched.
  const side = (place: number, name: keyof Range, hint: TextKey) => (
    <TimeInput
      aria-label={`${label}, ${t(hint)}`}
      placeholder={t(hint)}
      value={ranges[place]![name]}
      onValueChange={(time) => onChange(ranges.with(place, { ...ranges[place]!, [name]: time }))}
      disabled={disabled}
    />
  )
  return (
    <div className="grid grid-cols-[1fr_auto] items-start gap-x-2 border-t border-line py-2 md:grid-cols-[8rem_1fr_auto]">
      <h4 className="col-span-full font-semibold leading-10 md:col-span-1">{label}</h4>
      <div className="grid gap-2">
        {ranges.map((_, place) => (
          <div key={place} className="flex items-center gap-2">
            <div className="w-24">{side(place, 'start', 'schedulePreferences.from')}</div>
            <span aria-hidden>-</span>
            <div className="w-24">{side(place, 'end', 'schedulePreferences.to')}</div>
            {ranges.length > 1 && !disabled && (
              <IconButton
                icon={X}
                label={t('schedulePreferences.removeTimeRange')}
                onClick={() => onChange(ranges.toSpliced(place, 1))}
              />
            )}
          </div>
        ))}
      </div>
      {!disabled && (
        <div className="flex">
          {ranges.length < MOST_RANGES && (
            <IconButton
              icon={Plus}
              label={t('schedulePreferences.addTimeRange')}
              onClick={() => onChange([...ranges, emptyRange])}
            />
          )}
          <CopyDay day={day} onCopy={onCopy} />
        </div>
      )}
    </div>
  )
}

function CopyDay({ day, onCopy }: { day: Weekday; onCopy: (to: Weekday[]) => void }) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // Lives outside the popover content, so days ticked and not yet copied are still ticked after
  // closing and reopening.
  const [targets, setTargets] = useState<Weekday[]>([])
  // Runs only with at least one target, since the button is disabled for an empty list. Clearing
  // the targets lets the next opening start with none.
  const copy = () => {
    onCopy(targets)
    setTargets([])
    setOpen(false)
  }
  return (
    <Popover open={isOpen} onOpenChange={setOpen}>
      <PopoverTrigger>
        <IconButton icon={Copy} label={t('schedulePreferences.copyToOthers')} />
      </PopoverTrigger>
      <PopoverContent align="end" className="grid w-72 gap-3">
        <p className="font-semibold">{t('schedulePreferences.copyTo')}</p>
        <MultiStrip
          aria-label={t('schedulePreferences.copyTo')}
          options={weekdays
            .filter((other) => other !== day)
            .map((other) => ({ value: other, label: t(nameOf(other)).slice(0, 3) }))}
          value={targets}
          onValueChange={setTargets}
        />
        <Button disabled={targets.length === 0} onClick={copy}>
          {t('schedulePreferences.copy')}
        </Button>
      </PopoverContent>
    </Popover>
  )
}
