export {
  formatLocalDate,
  getBusinessDate,
  getMsUntilPolishMidnight,
  getPolishToday,
  getPolishYesterday,
  toPolishDay,
  warsawClock,
} from './polishDate'
