/*
 * Draws a month with react-day-picker and reports the day that was clicked. Day strings become
 * Date objects on the way in, and the click becomes a day string on the way out. It holds no
 * selection, so the marked days change only when the caller passes a new value.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { DayPicker } from 'react-day-picker'
import { enGB } from 'react-day-picker/locale/en-GB'
import { pl } from 'react-day-picker/locale/pl'
import { uk } from 'react-day-picker/locale/uk'
import { useKitTexts } from '../texts/KitTexts'
import { polishToday, toDate, toDay, weekdayOf, type Day, type Days } from './days'

export type CalendarProps = {
  /** A day, or the days from one to another. */
  value: Day | Partial<Days> | null
  onPick: (day: Day) => void
  min?: Day
  max?: Day
}

/**
 * The British locale starts the week on Monday, as the Polish and Ukrainian ones do.
 */
const locales = { pl, en: enGB, uk }
const classNames = {
  root: 'k-calendar',
  months: 'k-calendar__months',
  month_caption: 'k-calendar__caption',
  nav: 'k-calendar__nav',
  button_previous: 'k-btn k-btn--plain k-btn--icon',
  button_next: 'k-btn k-btn--plain k-btn--icon',
  range_middle: 'k-between',
}

export default function CalendarView({ value, onPick, min, max }: CalendarProps) {
  const { language, weekdays } = useKitTexts()
  // A single day becomes a range that starts and ends on it; null leaves both ends undefined.
  const { from, to } = typeof value === 'string' ? { from: value, to: value } : (value ?? {})
  const shared = {
    locale: locales[language],
    classNames,
    showOutsideDays: true,
    autoFocus: true,
    today: polishToday(),
    defaultMonth: from ? toDate(from) : undefined,
    disabled: [...(min ? [{ before: toDate(min) }] : []), ...(max ? [{ after: toDate(max) }] : [])],
    components: { Chevron },
    formatters: { formatWeekdayName: (date: Date) => weekdayOf(date, weekdays) },
  }
  const selected = { from: from ? toDate(from) : undefined, to: to ? toDate(to) : undefined }
  // The range that the picker works out is ignored: the caller gets the clicked day and decides
  // what it means.
  return <DayPicker {...shared} mode="range" selected={selected} onSelect={(_, day) => onPick(toDay(day))} />
}

const Chevron = ({ orientation }: { orientation?: string }) =>
  orientation === 'left' ? <ChevronLeft aria-hidden /> : <ChevronRight aria-hidden />
