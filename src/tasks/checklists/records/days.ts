/**
 * Writes a calendar day out in full in the reader's language, with a capital at the start of each
 * word and the year cut from the day's own text.
 */
const capitalised = (text: string, language: string) =>
  text.replace(/(?<!\S)\p{L}/gu, (letter) => letter.toLocaleUpperCase(language))

/**
 * The time without a zone makes this local midnight; a bare day would be parsed as UTC and could
 * come out as the day before.
 */
const write = (day: string, language: string, format: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat(language, format).format(new Date(`${day}T00:00`))

/** "Wtorek, 12 Stycznia 2027" */
export const writeToday = (day: string, language: string): string =>
  capitalised(
    `${write(day, language, { weekday: 'long' })}, ${write(day, language, { day: 'numeric', month: 'long' })} ${day.slice(0, 4)}`,
    language,
  )
