/*
 * Pins down the rules of the menu's pure functions: which category is open at the start, what a
 * tap on a root changes, where goods appear and how a search narrows them. Most tests share one
 * small menu and pass view states from one function to the next, without rendering anything.
 */
import { expect, test } from 'vitest'
import type { SaleProduct, SaleSet } from '../../records/startData'
import { ALL, goodsIn, menuOf, NONE, settleView, tapRoot } from './menu'

const category = (id: string, parent_category_id: string | null = null) => ({
  id,
  name: id,
  parent_category_id,
  color: null,
})
/**
 * Only the fields given here exist; the cast hides the rest, so code under test that reads another
 * field gets undefined.
 */
const product = (name: string, category_id: string | null) => ({ id: name, name, category_id }) as SaleProduct
const set = (name: string, category_id: string | null) => ({ id: name, name, category_id }) as SaleSet

/**
 * "hot" is left without goods on purpose, and "Torba" and "Lunch" have no category.
 */
const menu = menuOf({
  categories: [category('drinks'), category('hot', 'drinks'), category('cold', 'drinks'), category('pizza')],
  products: [product('Cola', 'cold'), product('Diavola', 'pizza'), product('Torba', null)],
  sets: [set('Lunch', null), set('Colazione', 'pizza')],
})
const start = { selectedCategoryId: ALL, expandedCategoryId: null }
/**
 * Sets are listed before products, so the expected arrays below follow that order.
 */
const names = ({ products, sets }: ReturnType<typeof goodsIn>) => [...sets, ...products].map(({ name }) => name)

test('the first root is open at once, at its first category that sells something', () => {
  // "drinks" sells nothing itself and "hot" is empty, so the choice falls on "cold", which has
  // Cola.
  expect(settleView(menu, start)).toEqual({ selectedCategoryId: 'cold', expandedCategoryId: 'drinks' })
  // Ids that no longer exist are treated like a fresh start.
  expect(settleView(menu, { selectedCategoryId: 'deleted', expandedCategoryId: 'deleted' })).toEqual(
    settleView(menu, start),
  )
  // With no categories there is nothing to settle on, and the view comes back as it was.
  expect(settleView(menuOf({ categories: [], products: [], sets: [] }), start)).toEqual(start)
})

test('a tap on a root opens and closes what is below it; one without categories leaves that open', () => {
  const open = settleView(menu, start)
  // "drinks" was open, so the tap closes it, yet "cold" stays selected.
  expect(tapRoot(menu, open, 'drinks')).toEqual({ selectedCategoryId: 'cold', expandedCategoryId: null })
  expect(tapRoot(menu, open, 'pizza')).toEqual({ selectedCategoryId: 'pizza', expandedCategoryId: 'drinks' })
})

test('whatever is sold is shown somewhere; sets without a category are everywhere', () => {
  expect(names(goodsIn(menu, 'pizza', ''))).toEqual(['Lunch', 'Colazione', 'Diavola'])
  expect(names(goodsIn(menu, NONE, ''))).toEqual(['Lunch', 'Torba'])
  // "tea" lies on a third level, and the parent of "lost" doesn't exist.
  const deep = menuOf({
    categories: [category('drinks'), category('hot', 'drinks'), category('tea', 'hot'), category('lost', 'gone')],
    products: [
      product('Woda', 'drinks'),
      product('Kawa', 'hot'),
      product('Earl Grey', 'tea'),
      product('Rosół', 'lost'),
    ],
    sets: [],
  })
  // "hot" takes in the goods of "tea", while "drinks" shows only its own. Rosół turns up under
  // NONE, so a broken parent doesn't make it vanish.
  const shown = ['drinks', 'hot', NONE].map((id) => names(goodsIn(deep, id, '')))
  expect(shown).toEqual([['Woda'], ['Kawa', 'Earl Grey'], ['Rosół']])
  expect(names(goodsIn(menu, ALL, ''))).toEqual(['Lunch', 'Colazione', 'Cola', 'Diavola', 'Torba'])
})

test('a search looks through the chosen category', () => {
  // Case doesn't matter, and Lunch drops out although sets without a category otherwise appear
  // here.
  expect(names(goodsIn(menu, 'cold', 'OLA'))).toEqual(['Cola'])
  // The spaces around the text are ignored; "ola" is found inside both Colazione and Diavola, but
  // Cola belongs to another category.
  expect(names(goodsIn(menu, 'pizza', ' ola '))).toEqual(['Colazione', 'Diavola'])
  expect(names(goodsIn(menu, ALL, 'lunch'))).toEqual(['Lunch'])
  expect(names(goodsIn(menu, 'pizza', 'xyz'))).toEqual([])
})
