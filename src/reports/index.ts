export { HourlyBarChart } from './hourly/HourlyBarChart'
export { buildHourlyRows } from './hourly/hourlyRows'
