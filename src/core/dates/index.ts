export { formatClock } from './clock'
export { formatElapsedShort, formatMinutesAgo } from './elapsed'
export {
  formatLocalDate,
  getBusinessDate,
  getPolishToday,
  getPolishYesterday,
  onPolishMidnight,
  toPolishDay,
  warsawClock,
} from './polishDate'
