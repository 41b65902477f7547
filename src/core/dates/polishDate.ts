/** Poland's day, whatever time zone the device is set to. Days are written "2026-06-12", as the backend has them. */

const SECOND = 1000
const HOUR = 3600 * SECOND
const DAY = 24 * HOUR
const BUSINESS_DAY_START_HOUR = 5

const WARSAW = 'Europe/Warsaw'

let formatter: Intl.DateTimeFormat | undefined

function readClock(instant: number): number {
  formatter ??= new Intl.DateTimeFormat('en-US', {
    timeZone: WARSAW,
    hourCycle: 'h23',
    year: 'numeric',
    month: 'numeric',
    day: 'numeric',
    hour: 'numeric',
    minute: 'numeric',
    second: 'numeric',
  })
  const shown = Object.fromEntries(formatter.formatToParts(instant).map(({ type, value }) => [type, Number(value)]))
  return Date.UTC(shown.year!, shown.month! - 1, shown.day, shown.hour, shown.minute, shown.second)
}

/** What Warsaw's clocks show at an instant, as the milliseconds at which clocks in UTC show the same; whole seconds. */
export function warsawClock(instant: number): number {
  // a browser's first formatter takes a weak till a tenth of a second
  if (typeof Temporal === 'undefined') return readClock(instant)
  const second = Math.floor(instant / SECOND) * SECOND
  const { offsetNanoseconds } = Temporal.Instant.fromEpochMilliseconds(second).toZonedDateTimeISO(WARSAW)
  return second + offsetNanoseconds / 1e6
}

const dayOf = (clock: number) => new Date(clock).toISOString().slice(0, 10)

export const getPolishToday = (): string => dayOf(warsawClock(Date.now()))

export const getPolishYesterday = (): string => dayOf(warsawClock(Date.now()) - DAY)

/** The day on which something happened. */
export const toPolishDay = (instant: string): string => dayOf(warsawClock(Date.parse(instant)))

/** Some days later, on the calendar; earlier with a minus. */
export const dayAfter = (day: string, days = 1): string => dayOf(Date.parse(day) + days * DAY)

/** When a day begins in Poland, as the milliseconds of that instant. */
export function startOfPolishDay(day: string): number {
  const midnight = Date.parse(`${day}T00:00:00Z`)
  // the clocks change hours later than this, never at midnight
  return midnight - (warsawClock(midnight) - midnight)
}

/** When Poland's clocks show this time on this day ("2026-06-12", "15:30"), as the backend has instants. */
export function polishMoment(day: string, time: string): string {
  const shown = Date.parse(`${day}T${time.slice(0, 5)}:00Z`)
  const near = shown - (warsawClock(shown) - shown)
  // between the two the clocks may have changed
  return new Date(near - (warsawClock(near) - shown)).toISOString()
}

/** The day that a sale belongs to: a night shift goes on until 5 in the morning. */
export const getBusinessDate = (): string => dayOf(warsawClock(Date.now()) - BUSINESS_DAY_START_HOUR * HOUR)

/** Real time until the next midnight in Warsaw, on days of 23 and 25 hours too; up to a second too long, never too short. */
export function getMsUntilPolishMidnight(): number {
  const now = Math.floor(Date.now() / SECOND) * SECOND
  const clock = warsawClock(now)
  const midnight = (Math.floor(clock / DAY) + 1) * DAY
  // the clocks may change before midnight, but not near it
  const near = midnight - (clock - now)
  return midnight - (warsawClock(near) - near) - now
}

/** Calls when the night's sales end, at 5 each morning in Poland, until the answer ends it. */
export function onBusinessDay(call: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>
  const wait = () => {
    const next = Date.parse(polishMoment(dayAfter(getBusinessDate()), `0${BUSINESS_DAY_START_HOUR}:00`))
    timer = setTimeout(
      () => {
        wait()
        call()
      },
      next - Date.now() + SECOND,
    )
  }
  wait()
  return () => clearTimeout(timer)
}

/** The day that the device's own calendar shows at an instant, for days made on the device. */
export function formatLocalDate(date: Date): string {
  const two = (number: number) => String(number).padStart(2, '0')
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`
}
