const DAY = 86_400_000

/** How many days in Poland an unpaid expense is late; on the day itself it is not. */
export const daysLate = (dueDate: string | null, today: string): number =>
  dueDate ? Math.max(0, (Date.parse(today) - Date.parse(dueDate)) / DAY) : 0
