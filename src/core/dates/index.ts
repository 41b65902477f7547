export { formatClock, formatDayAndClock, formatDue, formatMoment, inPoland, momentsOf } from './clock'
export { formatElapsedShort, formatMinutesAgo } from './elapsed'
export { lastDayOf, monthAfter } from './months'
export { type Period, PERIODS, periodOf, type PeriodPreset } from './periods'
export {
  dayAfter,
  formatLocalDate,
  getBusinessDate,
  getPolishToday,
  getPolishYesterday,
  onBusinessDay,
  polishMoment,
  startOfPolishDay,
  toPolishDay,
  warsawClock,
} from './polishDate'
export { elapsedMinutes, minutesSince } from './wallClock'
export { shortDay, titleDay, writeDay, writeDays, writeHours, writeMoment, writeMonth, writeWeekday } from './writing'
