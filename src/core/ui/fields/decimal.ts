/**
 * What may stand in a field for numbers: digits, one decimal point and a leading minus. "1 234,56 zł" becomes "1234.56", a
 * letter among the digits goes, and so do words behind the number with all that they hold: "12 (2 otwarte)" is "12".
 */
export function normalizeDecimalInput(text: string): string {
  const kept = text
    .replaceAll('−', '-')
    .replace(/([\d.,])\s+[^\d\s.,][^]*/, '$1')
    .replace(/[^\d.,-]/g, '')
  const [whole, ...places] = withoutThousands(kept.replaceAll('-', '')).split(/[.,]/)
  return (kept.startsWith('-') ? '-' : '') + whole + (places.length ? `.${places.join('')}` : '')
}

/** "1.234,50" and "1,234.50" are one number: a separator closes thousands where three digits and another one follow. */
const withoutThousands = (figures: string) => figures.replace(/[.,](?=\d{3}[.,]\d)/g, '')

/** The number a text stands for; 0 when it stands for none. */
export function parseDecimalInput(text: string): number {
  const number = readDecimal(text)
  return number ?? 0
}

export function readDecimal(text: string): number | null {
  const normal = normalizeDecimalInput(text)
  const number = /\d/.test(normal) ? Number(normal) : NaN
  return Number.isFinite(number) ? number : null
}

/**
 * The number that a freely written text begins with: 1000 for "1 000 g", 12 for "12 (2 otwarte)". Null where it begins with
 * none.
 */
export function readNumber(text: string): number | null {
  const [number] = /^\s*[+−-]?\s*(?:\d|[.,](?=\d)|\s(?=\d{3}))+/.exec(text) ?? []
  return number === undefined ? null : readDecimal(number)
}

/** Writes the cleaned text into the field and keeps the caret behind the character it stood behind. */
export function rewrite(field: HTMLInputElement, text: string) {
  if (field.value === text) return
  const caret = Math.max(0, (field.selectionStart ?? text.length) + text.length - field.value.length)
  field.value = text
  field.setSelectionRange(caret, caret)
}

/** Shows another form of the entry for changing it, chosen as a whole, as the Tab key leaves it. */
export function beginChange(field: HTMLInputElement, text: string) {
  if (field.value !== text) field.value = text
  field.select()
}
