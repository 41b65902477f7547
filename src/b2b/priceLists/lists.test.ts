/*
 * Checks the three pure helpers behind the price lists: grouping into categories, matching for a
 * copy, and finding branches served by another list. They take plain arrays, so no rendering or
 * backend is needed.
 */
import { expect, it } from 'vitest'
import { copyCandidates } from './copy/candidates'
import { inCategories } from './products/categories'
import { servedElsewhere } from './settings/servedElsewhere'

/**
 * The category serves as both id and name, which lets the expected values below read as words.
 */
const product = (name: string, category: string | null = null, place: number | null = null) => ({
  name,
  unit: 'szt',
  vat_rate: 5,
  category_id: category,
  category_name: category,
  category_sort_order: place,
})
/**
 * The product name doubles as the row id, so results can be compared by name.
 */
const row = (partner_products: ReturnType<typeof product>) => ({
  id: partner_products.name,
  product_id: partner_products.name,
  price_list_group_id: null,
  base_price_net: 1,
  unit_price: 1,
  discount_percent: 0,
  is_custom_price: false,
  package_size: null,
  partner_products,
})

// Ryby has place 1 and Nabiał 2; Nowa has no place and follows them. Within Ryby, Dorsz comes
// before Łosoś although the input has them the other way round.
it('puts prices in the order of the stock, those without a category last', () => {
  const rows = [
    product('Żur'),
    product('Ser', 'Nabiał', 2),
    product('Łosoś', 'Ryby', 1),
    product('Dorsz', 'Ryby', 1),
    product('Mak', 'Nowa'),
  ]
  expect(inCategories(rows.map(row)).map(({ id, rows: own }) => [id, own.map((one) => one.id)])).toEqual([
    ['Ryby', ['Dorsz', 'Łosoś']],
    ['Nabiał', ['Ser']],
    ['Nowa', ['Mak']],
    [null, ['Żur']],
  ])
})

// Prices are the input positions: the first Ser keeps 0 and the second is dropped. Of the two
// products called Ser the earlier, 2, wins.
it('copies a product once, to the one of exactly the same name that is not on the list yet', () => {
  const prices = ['Ser', 'Ser', 'mak', 'Mak', 'Sól'].map((name, n) => ({ ...row(product(name)), unit_price: n }))
  const products = [
    { id: '1', name: 'Mak' },
    { id: '2', name: 'Ser' },
    { id: '3', name: 'Ser' },
    { id: '4', name: 'Sól' },
  ]
  expect(
    copyCandidates(prices, products, new Set(['4'])).map((one) => [
      one.sourceProductName,
      one.sourcePrice,
      one.matchedProductId,
      one.alreadyInPriceList,
    ]),
  ).toEqual([
    ['Ser', 0, '2', false],
    ['mak', 2, null, false],
    ['Mak', 3, '1', false],
    ['Sól', 4, '4', true],
  ])
})

// Branch y is on two lists of partner A, so `new` names `old`. Branch x is also on a list of B,
// which does not count.
it('names the older list by which a branch orders all the same', () => {
  const list = (name: string, day: number, partner_org_id: string, ...branches: string[]) => ({
    id: name,
    name,
    partner_org_id,
    created_at: `2027-01-0${day}`,
    b2b_price_list_branch_assignments: branches.map((branch_id) => ({ branch_id })),
  })
  const lists = [list('new', 3, 'A', 'x', 'y'), list('old', 1, 'A', 'y'), list('theirs', 2, 'B', 'x')]
  expect(lists.map((one) => servedElsewhere(one, lists))).toEqual([[{ branchId: 'y', listName: 'old' }], [], []])
})
