export { formatClock } from './clock'
export {
  formatLocalDate,
  getBusinessDate,
  getMsUntilPolishMidnight,
  getPolishToday,
  getPolishYesterday,
  toPolishDay,
  warsawClock,
} from './polishDate'
