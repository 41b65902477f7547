/*
 * Checks the plain functions behind the report and its settings, without drawing a component or
 * calling the backend. Small builders make rows, conditions and menu entries with only the fields
 * that matter. One menu, with two entries that point to a missing category, serves both the tree
 * and the choice.
 */
import { expect, it } from 'vitest'
import { upsellLevel, upsellPercent } from '../shared/upselling'
import { addUp, listedRows, summaryOf, type UpsellRow } from './report'
import { normalizeUpsellSections, UNCATEGORIZED } from './sections'
import { buildUpsellCategoryTree, type MenuNode, searchMenu } from './settings/menuTree'
import { withChosen } from './settings/UpsellItemPicker'

const condition = (name: string) => ({ name, category_ids: [], product_ids: [] })
const [one, two, three] = ['1', '2', '3'].map(condition)
// The third case holds an upsell but no main part, and then nothing of it is kept.
it.each([
  [[one!, two!, three!], { main: [one], upsell: [two, three], auto_pass: [] }],
  [{ main: [one!] }, { main: [one], upsell: [], auto_pass: [] }],
  [{ upsell: [one!] }, { main: [], upsell: [], auto_pass: [] }],
  [[], { main: [], upsell: [], auto_pass: [] }],
  [null, { main: [], upsell: [], auto_pass: [] }],
])('reads what is stored as %j', (stored, sections) => expect(normalizeUpsellSections(stored)).toEqual(sections))

// Shares are rounded to one decimal, and 0 of 0 gives 0 instead of NaN. At a threshold of 50, 35
// is already near while 34.9 is still below.
it.each([
  [2, 3, 66.7, 'met'],
  [1, 8, 12.5, 'below'],
  [7, 20, 35, 'near'],
  [349, 1000, 34.9, 'below'],
  [0, 0, 0, 'below'],
])('%i of %i is %f%%, %s at a threshold of 50', (upsell, main, share, level) => {
  expect(upsellPercent(upsell, main)).toBe(share)
  expect(upsellLevel(share, 50)).toBe(level)
})

/**
 * The cast covers the ids and the branch, which are left out because listing and summing do not
 * read them.
 */
const row = (employee_name: string, total_main_orders: number, orders_with_upsell: number) =>
  ({
    employee_name,
    total_main_orders,
    orders_with_upsell,
    upsell_pct: upsellPercent(orders_with_upsell, total_main_orders),
  }) as UpsellRow

it('counts those whom nobody can name, but does not list them', () => {
  const rows = [row('Ola', 10, 5), row('Nieznany', 5, 5), row('Iga', 4, 2), row('Kuba', 10, 6)]
  // Ola and Iga both have 50% and keep their order; Nieznany would lead with 100%.
  expect(listedRows(rows, '').map(({ employee_name }) => employee_name)).toEqual(['Kuba', 'Ola', 'Iga'])
  expect(listedRows(rows, ' OL ').map(({ employee_name }) => employee_name)).toEqual(['Ola'])
  // All four count: 18 of 29 is 62.07, rounded to 62.1. Only the two at 50% are below 51.
  expect(summaryOf(rows, 51)).toEqual({ main: 29, upsold: 18, share: 62.1, below: 2 })
})

it('adds up a long period from its parts', () => {
  // addUp groups by employee and branch; the branch is missing throughout, so here the name alone
  // decides.
  const of = (name: string, main: number, upsold: number) => ({ ...row(name, main, upsold), employee_id: name })
  // Ola's 1 of 2 and 1 of 1 become 2 of 3, so 66.7% and not the mean of 75%.
  const all = addUp([[of('Ola', 2, 1)], [of('Iga', 1, 1), of('Ola', 1, 1)]])
  expect(all).toEqual([of('Ola', 3, 2), of('Iga', 1, 1)])
})

const category = (id: string, parent_category_id: string | null) => ({
  id,
  name: id,
  branch_id: 'b',
  parent_category_id,
})
const product = (id: string, category_id: string | null) => ({ id, name: id, branch_id: 'b', category_id })
/**
 * Wine lies in a category that is not there and moves to the top; Soup, in the same position,
 * joins Lunch among the others.
 */
const menu = {
  categories: [category('Drinks', null), category('Juices', 'Drinks'), category('Wine', 'gone')],
  products: [product('Apple', 'Juices'), product('Water', 'Drinks'), product('Lunch', null), product('Soup', 'gone')],
}
const outline = ({ id, children, products }: MenuNode): unknown => [
  id,
  ...children.map(outline),
  ...products.map((one) => one.id),
]

it('shows the menu as it lies in its categories, and of a search what leads to it', () => {
  const tree = buildUpsellCategoryTree(menu.categories, menu.products, 'Others')
  expect(tree.map(outline)).toEqual([
    ['Drinks', ['Juices', 'Apple'], 'Water'],
    ['Wine'],
    [UNCATEGORIZED, 'Lunch', 'Soup'],
  ])
  // Drinks stays only as the way to Apple, and its own Water is gone.
  expect(searchMenu(tree, 'apple').map(outline)).toEqual([['Drinks', ['Juices', 'Apple']]])
  expect(searchMenu(tree, ' ').map(outline)).toHaveLength(3)
})

it('keeps what was ticked in its order, also what the menu no longer has', () => {
  const chosen = { category_ids: ['old', 'Wine'], product_ids: ['Water', 'sold out'] }
  const next = new Set(['old', 'Wine', 'sold out', 'Apple', UNCATEGORIZED])
  expect(withChosen(chosen, next, menu)).toEqual({
    category_ids: ['old', 'Wine', UNCATEGORIZED],
    product_ids: ['sold out', 'Apple'],
  })
})
