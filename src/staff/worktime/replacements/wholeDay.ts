/** "wtorek, 12 stycznia 2027"; requests are read in Polish, whatever language the sender's screens speak. */
export const wholeDay = (day: string): string =>
  new Intl.DateTimeFormat('pl', {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
    year: 'numeric',
    timeZone: 'UTC',
  }).format(new Date(day))
