/** How long it has been since a day (2004-05-12), in whole years and months. */
export function yearsAndMonthsSince(day: string, now = new Date()): { years: number; months: number } {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number)
  const months = (now.getFullYear() - year) * 12 + (now.getMonth() + 1 - month) - (now.getDate() < date ? 1 : 0)
  return { years: Math.floor(months / 12), months: months % 12 }
}
