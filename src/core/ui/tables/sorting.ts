export type Sort = { key: string; down: boolean }
export type Sortable = string | number | boolean | Date | null | undefined

// made with the first table, not with the first page
let words: Intl.Collator | undefined
const compareWords = (a: string, b: string) =>
  (words ??= new Intl.Collator('pl', { numeric: true, sensitivity: 'base' })).compare(a, b)

function compare(a: NonNullable<Sortable>, b: NonNullable<Sortable>) {
  return typeof a === 'string' && typeof b === 'string' ? compareWords(a, b) : Number(a) - Number(b)
}

/** A sorted copy; rows without a value stand last either way. */
export function sorted<Row>(rows: Row[], by: (row: Row) => Sortable, down: boolean): Row[] {
  return rows
    .map((row) => ({ row, value: by(row) }))
    .toSorted((a, b) => {
      const missing = Number(a.value == null) - Number(b.value == null)
      if (missing || a.value == null || b.value == null) return missing
      return compare(a.value, b.value) * (down ? -1 : 1)
    })
    .map(({ row }) => row)
}
