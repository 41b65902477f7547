/** Leaves digits, one decimal point and a leading minus: "1 234,56 zł" becomes "1234.56". */
export function normalizeDecimalInput(text: string): string {
  const kept = text.replaceAll(',', '.').replace(/[^0-9.-]/g, '')
  const plain = kept.replaceAll('-', '')
  const point = plain.indexOf('.')
  const single = point < 0 ? plain : plain.slice(0, point + 1) + plain.slice(point + 1).replaceAll('.', '')
  return (kept.startsWith('-') ? '-' : '') + single
}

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
