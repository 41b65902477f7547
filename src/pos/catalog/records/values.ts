/*
 * Turns amounts, names and category ids into text for display or comparison, and passes on money
 * helpers from the core modules.
 */
import { formatAmount } from '@/core/ui/numbers'
import type { Category } from './records'

export { grossToNet, netToGross, VAT_RATE_OPTIONS as POS_VAT_RATE_OPTIONS } from '@/core/money'
export { formatMoney as formatPln } from '@/core/ui/numbers'

/** "0,20 PLN", as fees and deposits are written. */
export const formatFee = (amount: number): string => `${formatAmount(amount)} PLN`

const plainLetters = { ą: 'a', ć: 'c', ę: 'e', ł: 'l', ń: 'n', ó: 'o', ś: 's', ź: 'z', ż: 'z' }

/**
 * Holds both cases, `Ł` and `ł` each giving `l`, though `normalizeForMatch` lower-cases its text
 * before it looks letters up.
 */
export const POLISH_CHAR_MAP: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(plainLetters).flatMap(([letter, plain]) => [
    [letter, plain],
    [letter.toUpperCase(), plain],
  ]),
)

/** A name as names are compared: small plain letters, single blanks. */
export const normalizeForMatch = (text: string): string =>
  text
    .toLowerCase()
    .trim()
    .replace(/\s+/g, ' ')
    .replace(/[^\0-\x7f]/g, (letter) => POLISH_CHAR_MAP[letter] ?? letter)

type CategoryPlace = Pick<Category, 'name' | 'parent_category_id'>

/** "Napoje › Soki" */
export function formatCategoryPath(
  categoryId: string | null | undefined,
  categories: ReadonlyMap<string, CategoryPlace>,
  separator = ' › ',
): string {
  // Keyed by the category object so that a loop among the parents is noticed; insertion order runs
  // from the category up to its root.
  const path = new Map<CategoryPlace, string>()
  let category = categories.get(categoryId ?? '')
  // Without the `has` check, a category that is its own ancestor would keep this loop running
  // forever.
  while (category && !path.has(category)) {
    path.set(category, category.name)
    category = categories.get(category.parent_category_id ?? '')
  }
  // For `juices` the map holds Soki, then Napoje, and reversing gives "Napoje › Soki". An unknown
  // id leaves the map empty, and the empty text becomes the dash.
  return [...path.values()].toReversed().join(separator) || '—'
}
