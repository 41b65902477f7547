/** What platforms send is read by name and never trusted to be there. */
export type Entry = Readonly<Record<string, unknown>>

const isEntry = (value: unknown): value is Entry => typeof value === 'object' && value !== null && !Array.isArray(value)

export const at = (value: unknown, ...path: string[]): unknown =>
  path.reduce<unknown>((found, name) => (isEntry(found) ? found[name] : undefined), value)

export const entriesAt = (value: unknown, ...path: string[]): Entry[] => {
  const found = at(value, ...path)
  return Array.isArray(found) ? found.filter(isEntry) : []
}

/** The first of these that says something. */
export function textOf(...values: unknown[]): string | null {
  const found = values.find((value) => (typeof value === 'string' && value) || typeof value === 'number')
  return found === undefined ? null : String(found as string | number)
}

/** A price as a number, or as a text that begins with one: "12.50 PLN". */
export function parseLeadingNumber(value: unknown): number {
  if (typeof value === 'number') return value
  return (typeof value === 'string' && parseFloat(/^-?[\d.]+/.exec(value)?.[0] ?? '')) || 0
}

/** How many: a number, a text, or a record with the amount; one where nothing readable stands. */
export const quantityOf = (value: unknown): number => parseLeadingNumber(isEntry(value) ? value.amount : value) || 1
