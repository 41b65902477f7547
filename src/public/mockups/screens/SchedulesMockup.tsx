/*
 * Draws a static month of shifts: a heading, a month bar, the grid of days and a line of sums. The
 * grid arrives already laid out, padding cells included, and each cell's place in it decides its
 * weekday. Counts come from the schedule's summary rather than from the cells.
 */
import { ChevronLeft, ChevronRight, FileDown, Plus, WandSparkles } from 'lucide-react'
import { Button, IconButton } from '@/core/ui/buttons/Button'
import { counted } from '@/core/ui/counted'
import { MockupShell } from '../MockupShell'
import { ScreenHead } from '../parts'
import { lipowa } from '../world/company'
import { grid, type GridDay, schedule } from '../world/shifts'
import { dayOfMonth, MONTH_AND_YEAR, TODAY } from '../world/time'
import { workMonth } from '../world/workHours'

/**
 * Monday comes first, so the grid's place 0 has to be a Monday.
 */
const WEEKDAYS = ['pn', 'wt', 'śr', 'cz', 'pt', 'sb', 'nd']
/**
 * Shared by the heading and the sums below, so both use the same three Polish forms.
 */
const shifts = (count: number) => counted(count, 'zmiana|zmiany|zmian')

/**
 * A cell without a day number is padding outside the month: it gets data-out and no date. Days
 * before today are marked past, today itself is not. The weekday comes from the place, not the
 * date: place 9 gives 9 % 7 = 2, 'śr'. The shifts prop is renamed so it does not hide the helper
 * above, and entries are keyed by name, so a person fits once a day.
 */
const Day = ({ place, day, shifts: own, isToday }: Omit<GridDay, 'key'> & { place: number }) => (
  <li
    data-today={isToday ? '' : undefined}
    data-past={day && day < dayOfMonth(TODAY) ? '' : undefined}
    data-out={day ? undefined : ''}
  >
    <div className="k-month__day">
      {day && <time>{day}</time>}
      <span>{WEEKDAYS[place % 7]}</span>
    </div>
    <div>
      {own.map(({ name, time }) => (
        <div key={name} className="k-month__entry">
          <b>{name}</b>
          <span>{time}</span>
        </div>
      ))}
    </div>
  </li>
)

/**
 * React keeps key for itself and does not pass it on, so the grid's key is handed over again as
 * place. The row of weekday names is hidden from screen readers because each cell already carries
 * its own.
 */
export const SchedulesMockup = () => (
  <MockupShell active="Grafik">
    <ScreenHead
      title="Grafik pracy"
      note={[
        lipowa.name,
        counted(workMonth.employees, 'pracownik|pracowników|pracowników'),
        `${shifts(schedule.shifts)} w miesiącu`,
      ].join(' · ')}
    >
      <Button icon={WandSparkles}>Generuj grafik</Button>
      <Button variant="primary" icon={Plus}>
        Dodaj zmianę
      </Button>
    </ScreenHead>
    <div className="s-mockup__month">
      <IconButton icon={ChevronLeft} label="Poprzedni miesiąc" />
      <h2>{MONTH_AND_YEAR}</h2>
      <IconButton icon={ChevronRight} label="Następny miesiąc" />
      <Button variant="plain" icon={FileDown} aria-label="Eksport PDF">
        Eksport PDF
      </Button>
    </div>
    <ol className="k-month__names" aria-hidden>
      {WEEKDAYS.map((name) => (
        <li key={name}>{name}</li>
      ))}
    </ol>
    <ol className="k-month">
      {grid.map(({ key, ...day }) => (
        <Day key={key} place={key} {...day} />
      ))}
    </ol>
    <p className="s-mockup__sums">
      <span>
        Obsadzone: <b>{shifts(schedule.shifts)}</b>
      </span>
      <span>
        Braki obsady: <b>{counted(schedule.shortDays, 'dzień|dni|dni')}</b>
      </span>
      <span>
        Zmiany nocne: <b>{schedule.nightShifts}</b>
      </span>
    </p>
  </MockupShell>
)
