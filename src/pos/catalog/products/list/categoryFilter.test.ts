/*
 * Checks the filter over the category tree on one small fixture: which products a filter shows,
 * where the view settles, what a press changes and what the bars count. The cases share the tree
 * and the products below, so another entry in either shifts the expected lists and numbers.
 */
import { expect, it } from 'vitest'
import type { CategoryEntry } from '../../records/categories'
import { categoryBars, inCategory, pressRoot, settleView, UNCATEGORIZED } from './categoryFilter'

/** pizza · drinks › juices › fresh · coffee */
const tree = { pizza: null, drinks: null, juices: 'drinks', fresh: 'juices', coffee: null }
/**
 * Every depth is 0, even for juices and fresh: the nesting under test comes from
 * parent_category_id alone.
 */
const categories = Object.entries(tree).map(([id, parent_category_id]): CategoryEntry => ({
  id,
  name: id,
  color: null,
  depth: 0,
  parent_category_id,
}))
/**
 * The id gone has no category behind it, so its product shows up only under the null filter and in
 * no count.
 */
const products = ['pizza', 'drinks', 'juices', 'juices', 'fresh', 'gone', null].map((category_id) => ({ category_id }))

it.each([
  ['drinks', ['drinks', 'juices', 'juices', 'fresh']],
  ['juices', ['juices', 'juices', 'fresh']],
  ['coffee', []],
  [UNCATEGORIZED, [null]],
  [null, products.map(({ category_id }) => category_id)],
])('shows of %s all that stands in it or below', (filter, found) =>
  expect(products.filter(inCategory(categories, filter)).map(({ category_id }) => category_id)).toEqual(found),
)

// Pizza is the first root but has nothing below it, so drinks is the one that opens.
it.each([
  ['begins with the first root and the first that has subcategories', null, null, 'pizza', 'drinks'],
  ['forgets a category that is gone', 'gone', 'gone', 'pizza', 'drinks'],
  ['keeps products without a category', UNCATEGORIZED, null, UNCATEGORIZED, 'drinks'],
])('%s', (_, filter, expanded, settled, opened) =>
  expect(settleView(categories, { filter, expanded })).toEqual({ filter: settled, expanded: opened }),
)

it('shows all products where there is no category', () =>
  expect(settleView([], { filter: UNCATEGORIZED, expanded: null })).toEqual({ filter: null, expanded: null }))

it('opens a root with its subcategories, and closes it when it is pressed again', () => {
  const open = pressRoot(categories, { filter: 'pizza', expanded: null }, 'drinks')
  expect(open).toEqual({ filter: 'drinks', expanded: 'drinks' })
  expect(pressRoot(categories, open, 'drinks')).toEqual({ filter: 'drinks', expanded: null })
  expect(pressRoot(categories, open, 'coffee')).toEqual({ filter: 'coffee', expanded: null })
})

// Drinks counts 1 + 2 + 1 = 4, with fresh two levels down. Juices says 2 and leaves fresh out.
// Drinks is expanded yet not isOpen, because the chosen button stands among its subcategories.
it('counts a root with all below it, a subcategory alone', () => {
  const bars = categoryBars(categories, products, { filter: 'juices', expanded: 'drinks' })
  expect(bars.roots.map(({ id, count, isChosen, isOpen }) => [id, count, isChosen, isOpen])).toEqual([
    ['pizza', 1, false, false],
    ['drinks', 4, false, false],
    ['coffee', 0, false, false],
  ])
  expect(bars.subcategories.map(({ id, count, isChosen }) => [id, count, isChosen])).toEqual([['juices', 2, true]])
  expect(bars.uncategorized).toBe(1)
})
