export { formatClock, formatDayAndClock, formatMoment, inPoland, momentsOf } from './clock'
export { formatElapsedShort, formatMinutesAgo } from './elapsed'
export {
  dayAfter,
  formatLocalDate,
  getBusinessDate,
  getPolishToday,
  getPolishYesterday,
  onPolishMidnight,
  startOfPolishDay,
  toPolishDay,
  warsawClock,
} from './polishDate'
export { shortDay, titleDay, writeDay, writeDays, writeHours, writeMoment, writeMonth, writeWeekday } from './writing'
