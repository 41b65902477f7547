export {
  formatLocalDate,
  getBusinessDate,
  getMsUntilPolishMidnight,
  getPolishToday,
  getPolishYesterday,
  warsawClock,
} from './polishDate'
