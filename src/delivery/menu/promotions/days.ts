/** Monday to Sunday, as a promotion keeps its days: "1-3-5--"; every day is none. */
export const toDayOfWeek = (chosen: readonly number[]): string | null =>
  chosen.length === 7 ? null : [1, 2, 3, 4, 5, 6, 7].map((day) => (chosen.includes(day) ? day : '-')).join('')

export const daysOf = (dayOfWeek: string): number[] =>
  dayOfWeek.split('').flatMap((sign, place) => (sign === '-' ? [] : [place + 1]))
