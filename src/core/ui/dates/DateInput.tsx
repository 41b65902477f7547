/*
 * Lets people type a day or a time, or pick a day or a span of days from a calendar. DateInput and
 * TimeInput hand their own read, write and problem functions to ReadInput, which keeps the draft
 * and calls onValueChange only once the text is taken, with Enter or on leaving. A picked day
 * skips the reading and goes straight to the caller. DateRangeInput has no text to read: it
 * collects two clicks, or takes a ready span.
 */
import { CalendarDays, CircleAlert } from 'lucide-react'
import { useState, type Ref } from 'react'
import { getPolishToday, shortDay, writeDay, writeDays } from '@/core/dates'
import { Button, IconButton } from '../buttons/Button'
import { beginChange } from '../fields/decimal'
import { TextInput, type TextInputProps } from '../fields/TextInput'
import { Popover, PopoverContent, PopoverTrigger } from '../floating/Popover'
import { useKitTexts } from '../texts/KitTexts'
import { Calendar } from './Calendar'
import { PickerButton } from './PickerButton'
import { readDay, readTime, usualSpans, type Day, type Days } from './days'

type EntryProps = Omit<TextInputProps, 'value' | 'defaultValue' | 'onValueChange' | 'type' | 'min' | 'max'> & {
  value: string | null
  onValueChange: (value: string | null) => void
}

/** A text that is read when the field is left; what cannot be read stays, with a word on how to write it. */
function ReadInput({
  value,
  onValueChange,
  read,
  write,
  edit = write,
  problem,
  savedAtOnce,
  children,
  className,
  ...rest
}: EntryProps & {
  savedAtOnce?: boolean
  /**
   * Null means that the text cannot be understood; the text is trimmed and never empty here.
   */
  read: (text: string) => string | null
  write: (value: string) => string
  /** How the value stands while it is being changed. */
  edit?: (value: string) => string
  /**
   * Asked only about a text for which read gave null.
   */
  problem: (text: string) => string
}) {
  // The draft while the field is being changed; null when there is nothing to take.
  const [typed, setTyped] = useState<string | null>(null)
  // The last text that could not be read, and the value that stood when it was typed.
  const [unread, setUnread] = useState<{ text: string; over: string | null } | null>(null)
  // A value that has changed since then makes the old text obsolete. Setting state during render
  // is fine here, as the condition is false once unread is null.
  if (savedAtOnce && unread && value !== unread.over) setUnread(null)
  // Without savedAtOnce an unreadable text turns the value into null, so a value that is there
  // came later, say from the calendar, and hides the text.
  const left = savedAtOnce || !value ? unread?.text : undefined
  const wrong = left !== undefined && typed === null
  const shown = typed ?? left ?? (value ? write(value) : '')
  // Runs on Enter and again on blur, so it has to do nothing the second time.
  const take = () => {
    if (typed === null) return // taken before, with Enter
    const text = typed.trim()
    // An emptied field means null and is no error, also with savedAtOnce.
    const understood = text ? read(text) : null
    setTyped(null)
    const isUnread = text !== '' && !understood
    setUnread(isUnread ? { text, over: value } : null)
    // An unchanged value is not reported. With "2026-06-12" stored, typing "31.06.2027" reports
    // null, but with savedAtOnce it reports nothing and the stored day stays.
    if (understood !== value && !(isUnread && savedAtOnce)) onValueChange(understood)
  }
  return (
    <div className="k-read" data-unread={wrong || undefined}>
      <span className="k-affix">
        <TextInput
          autoComplete="off"
          inputMode="numeric"
          {...rest}
          className={className}
          aria-invalid={wrong || undefined}
          value={shown}
          onValueChange={setTyped}
          onFocus={(event) => {
            beginChange(event.target, left ?? (value ? edit(value) : ''))
            // From here on the text counts as a draft and is read on leaving even if nobody typed,
            // so read has to understand what edit writes.
            setTyped(event.target.value)
            rest.onFocus?.(event)
          }}
          onKeyDown={(event) => {
            // Keydown comes before the browser sends the form, so the value is handed over first.
            if (event.key === 'Enter') take()
            rest.onKeyDown?.(event)
          }}
          onBlur={(event) => {
            take()
            rest.onBlur?.(event)
          }}
        />
        {children}
      </span>
      {wrong && (
        <p className="k-error" role="alert">
          <CircleAlert aria-hidden /> {problem(left)}
        </p>
      )}
    </div>
  )
}

/** A day as "2026-06-12" or null: typed in any usual way, or picked from a calendar. */
export function DateInput({
  min,
  max,
  ahead = min !== undefined && min >= getPolishToday(),
  brief = false,
  ...rest
}: EntryProps & {
  min?: Day
  max?: Day
  /** An end or a term: "31.12" is the next one. */
  ahead?: boolean
  /** In figures, for the narrow fields of a document's head. */
  brief?: boolean
  /** There is no form to be saved: what cannot be read leaves the stored day alone. */
  savedAtOnce?: boolean
}) {
  const texts = useKitTexts()
  const [open, setOpen] = useState(false)
  const write = (day: Day) => (brief ? shortDay(day) : writeDay(day, texts.locale))
  // Gives the message for the limit that is broken, or null. Days are compared as text, which
  // works because year, month and day stand in this order: "2026-06-09" is before "2026-06-10".
  const limitBroken = (day: Day | null) => {
    if (day && min && day < min) return texts.fill(texts.earliest, { day: write(min) })
    return day && max && day > max ? texts.fill(texts.latest, { day: write(max) }) : null
  }
  // Reads without looking at the limits. ReadInput gets null for a day outside them as well, and
  // problem then reads the text again to tell a broken limit from a bad date.
  const read = (text: string) => readDay(text, texts.locale, undefined, ahead)
  return (
    <ReadInput
      placeholder={texts.dateHint}
      {...rest}
      read={(text) => (limitBroken(read(text)) ? null : read(text))}
      write={write}
      edit={shortDay}
      problem={(text) => limitBroken(read(text)) ?? texts.badDate}
    >
      <Popover open={open} onOpenChange={setOpen}>
        <PopoverTrigger>
          <IconButton icon={CalendarDays} label={texts.openCalendar} disabled={rest.disabled} />
        </PopoverTrigger>
        <PopoverContent align="end">
          <Calendar
            value={rest.value}
            min={min}
            max={max}
            onPick={(day) => {
              rest.onValueChange(day)
              setOpen(false)
            }}
          />
        </PopoverContent>
      </Popover>
    </ReadInput>
  )
}

/** A time of day as "16:30" or null. */
export function TimeInput({
  orMidnight,
  ...props
}: EntryProps & {
  /** It may be the end of the day: "24:00". */
  orMidnight?: boolean
}) {
  const texts = useKitTexts()
  return (
    <ReadInput
      placeholder="00:00"
      {...props}
      read={(text) => readTime(text, { orMidnight })}
      write={(time) => time.slice(0, 5)}
      problem={() => texts.badTime}
    />
  )
}

export type DateRangeInputProps = {
  value: Days | null
  onValueChange: (value: Days | null) => void
  min?: Day
  max?: Day
  /** Offers "any day", which is null. */
  clearable?: boolean
  /** In place of the usual spans and "any day". */
  offers?: { label: string; days: Days | null }[]
  disabled?: boolean
  className?: string
  'aria-label'?: string
  ref?: Ref<HTMLButtonElement>
}

/** From one day to another, both included; for reports and filters. */
export function DateRangeInput({
  value,
  onValueChange,
  min,
  max,
  clearable = false,
  offers: own,
  ...button
}: DateRangeInputProps) {
  const texts = useKitTexts()
  const [open, setOpen] = useState(false)
  // The first of the two clicked days, while the second is awaited.
  const [first, setFirst] = useState<Day | null>(null)
  // Every finished choice ends here, from the calendar or from the list, so a half-made range
  // never outlives it.
  const choose = (days: Days | null) => {
    setFirst(null)
    setOpen(false)
    onValueChange(days)
  }
  const pick = (day: Day) => {
    if (first === null) return setFirst(day)
    // The clicks may come in either order: the 12th and then the 5th give 5 to 12, and the same
    // day twice gives a span of one day.
    choose(day < first ? { from: day, to: first } : { from: first, to: day })
  }
  // The names of the spans are also keys of the kit's texts, so a new span needs a text under the
  // same name.
  const spans = usualSpans()
  const offers = own ?? [
    ...(Object.keys(spans) as (keyof typeof spans)[]).map((name) => ({ label: texts[name], days: spans[name] })),
    ...(clearable ? [{ label: texts.anyDate, days: null }] : []),
  ]
  // With no value the button shows the caller's own name for null, if one of the offers has it.
  const anyDate = offers.find(({ days }) => days === null)?.label ?? texts.anyDate
  return (
    <Popover open={open} onOpenChange={setOpen}>
      <PickerButton {...button}>{value ? writeDays(value.from, value.to, texts.locale) : anyDate}</PickerButton>
      <PopoverContent aria-label={texts.calendar} className="k-range">
        <ul>
          {offers.map(({ label, days }) => (
            <li key={label}>
              <Button variant="plain" onClick={() => choose(days)}>
                {label}
              </Button>
            </li>
          ))}
        </ul>
        <Calendar value={first ? { from: first } : value} min={min} max={max} onPick={pick} />
      </PopoverContent>
    </Popover>
  )
}
