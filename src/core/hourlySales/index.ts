export { HourlyBarChart } from './HourlyBarChart'
export { buildHourlyRows } from './hourlyRows'
