export { formatClock } from './clock'
export {
  formatLocalDate,
  getBusinessDate,
  getPolishToday,
  getPolishYesterday,
  onPolishMidnight,
  toPolishDay,
  warsawClock,
} from './polishDate'
