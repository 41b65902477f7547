/*
 * Checks how names are normalized for comparison, how the path of a category is written and how a
 * fee is formatted.
 */
import { expect, it } from 'vitest'
import { formatCategoryPath, formatFee, normalizeForMatch } from './values'

it('compares names without capitals, accents and extra blanks', () =>
  expect(normalizeForMatch(' Żurek \t ŁOSOŚ Crème ')).toBe('zurek losos crème'))

it.each([
  ['juices', 'Napoje › Soki'],
  ['drinks', 'Napoje'],
  ['orphan', 'Zupy'],
  ['circle', 'Koło'],
  ['gone', '—'],
  [null, '—'],
])('says where the category %s stands', (id, path) => {
  // `orphan` names a parent the map lacks, so its path ends at its own name; `circle` is its own
  // parent, so the walk has to stop after one step.
  const categories = new Map([
    ['drinks', { name: 'Napoje', parent_category_id: null }],
    ['juices', { name: 'Soki', parent_category_id: 'drinks' }],
    ['orphan', { name: 'Zupy', parent_category_id: 'gone' }],
    ['circle', { name: 'Koło', parent_category_id: 'circle' }],
  ])
  expect(formatCategoryPath(id, categories)).toBe(path)
})

it('writes fees with a decimal comma', () => expect(formatFee(0.2)).toBe('0,20 PLN'))
