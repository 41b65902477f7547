export { daysBetween, formatGapRange, getWarsawNow, shortTime, timeToMinutes } from './clock'
export { isWholeDay, minutesOf, nightShiftOf } from './shift'
export { hoursFrom, payOf, workedMinutes } from './worked'
