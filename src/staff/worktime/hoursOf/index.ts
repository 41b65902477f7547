export { daysBetween, formatGapRange, shortTime, timeToMinutes } from './clock'
export { fallTogether, isWholeDay, minutesOf, nightShiftOf } from './shift'
export { hoursFrom, paidBy, payOf, workedMinutes } from './worked'
