export { HourlyBarChart, type HourlyBarChartProps } from './hourly/HourlyBarChart'
export { buildHourlyRows, type HourlyRow } from './hourly/hourlyRows'
