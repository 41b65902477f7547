export { DayHoursRow, type OpenHours } from './DayHoursRow'
