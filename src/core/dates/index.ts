export {
  formatLocalDate,
  getBusinessDate,
  getMsUntilPolishMidnight,
  getPolishToday,
  getPolishYesterday,
} from './polishDate'
