import type { TextKey } from '@/core/texts'

/** What the database says in its own English, and the text that tells it to people; the first that fits counts. */
const dbErrorPatterns: [RegExp, key: TextKey][] = [
  [/invalid input syntax for type (date|timestamp)|date\/time field value out of range/i, 'dbErrors.invalidDate'],
  [/invalid input syntax for type (numeric|integer|bigint|smallint|real|double)/i, 'dbErrors.invalidNumber'],
  [/row-level security|permission denied/i, 'dbErrors.noPermission'],
  [/duplicate key value/i, 'dbErrors.duplicate'],
  [/null value in column|violates not-null/i, 'dbErrors.requiredMissing'],
  [/failed to fetch|networkerror|load failed/i, 'dbErrors.network'],
]

function textOf(error: unknown): string {
  const said: unknown = typeof error === 'object' && error && 'message' in error ? error.message : error
  return typeof said === 'string' ? said : ''
}

/** The key of the text that explains a refused write; null when only the database's own words are left. */
export function dbErrorMessageKey(error: unknown): TextKey | null {
  const text = textOf(error)
  return dbErrorPatterns.find(([pattern]) => pattern.test(text))?.[1] ?? null
}
