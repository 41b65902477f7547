/*
 * Checks the matching without drawing anything, from products and variants through the proposed
 * rows to the edits made on them. Small builders put the branch into the ids of stock and
 * products, so a result taken from the wrong branch would show. The table of cases covers what is
 * proposed by name and from other branches; the tests after it cover stored links, saving during
 * an edit, components and newly created stock products.
 */
import { expect, it } from 'vitest'
import type { StockProduct } from '@/warehouse'
import { type MatchRow, proposeInventoryMatches } from './proposals'
import { addComponent, clearRow, findRows, giveStock, markSaved, pickStock, typeQuantity } from './rows'
import { buildMatchTargets, learnLinksFromOtherBranches, type MatchedVariant } from './targets'

const stockOf = (names: string[], branch_id = 'here'): StockProduct[] =>
  names.map((name) => ({ id: `${branch_id} ${name}`, name, unit: 'kg', branch_id }))
const product = (name: string, branch_id = 'here') => ({
  id: `${branch_id} ${name}`,
  name,
  branch_id,
  category_id: null,
})
const variant = (id: string, name: string, pos_product_id: string, above: string | null = null): MatchedVariant => ({
  id,
  name,
  pos_product_id,
  parent_variant_id: above,
})
const link = (id: string, inventory_product_id: string, deduction_qty: number) => ({
  id,
  inventory_product_id,
  deduction_qty,
})

/** What is proposed for what is sold here, when another branch has linked the same names. */
function propose(sold: string, stock: string[], elsewhere: Record<string, number> = {}): MatchRow[] {
  // The same name is sold in both branches, but the links belong to the product "there" and the
  // targets are built only from the one "here". What is learned can therefore reach the target by
  // name alone.
  const products = [product(sold), product(sold, 'there')]
  // The order of the keys becomes the order of the links, which is why Latte expects milk before
  // coffee although the stock lists coffee first.
  const links = Object.entries(elsewhere).map(([name, quantity]) => ({
    ...link(name, `there ${name}`, quantity),
    product_id: products[1]!.id,
  }))
  // Both stocks are needed here, since the links of the other branch name its own stock ids.
  const all = [...stockOf(stock), ...stockOf(Object.keys(elsewhere), 'there')]
  const learned = learnLinksFromOtherBranches('here', links, [], products, [], all)
  const targets = buildMatchTargets(products.slice(0, 1), [], new Map())
  return proposeInventoryMatches(targets, stockOf(stock), links, [], learned)
}

// Each case holds a title, the name sold, the stock here, the links of the other branch as name
// and quantity, and the expected pairs of stock name and quantity. For "Cola" no stock name is
// equal, so the first in stock order that contains it wins, although "Cola (szt)" would be equal
// without its unit.
it.each<[string, string, string[], Record<string, number>, [string | null, string][]]>([
  ['the same name, however it is written', 'Żurek ', ['zurek'], {}, [['zurek', '1']]],
  ['the first name that holds it', 'Cola', ['Coca-Cola 0,5 l', 'Cola (szt)'], {}, [['Coca-Cola 0,5 l', '1']]],
  ['a name without its unit', 'Mleko owsiane', ['Mleko (l)'], {}, [['Mleko (l)', '1']]],
  ['nothing for two letters in a longer name', 'Se', ['Serwetki'], {}, [[null, '1']]],
  ['a short stock name inside a longer one', 'Ser biały', ['Se'], {}, [['Se', '1']]],
  ['the quantity of another branch', 'Frytki', ['Frytki'], { Frytki: 0.25 }, [['Frytki', '0,25']]],
  [
    'all components of another branch',
    'Latte',
    ['Kawa ziarnista', 'Mleko'],
    { 'Mleko (l)': 0.2, 'Kawa ziarnista (kg)': 0.018 },
    [
      ['Mleko', '0,2'],
      ['Kawa ziarnista', '0,018'],
    ],
  ],
  [
    'only those that are in stock here',
    'Latte',
    ['Kawa ziarnista'],
    { 'Mleko (l)': 0.2, 'Kawa ziarnista (kg)': 0.018 },
    [['Kawa ziarnista', '0,018']],
  ],
])('proposes %s', (_, sold, stock, elsewhere, proposed) => {
  const rows = propose(sold, stock, elsewhere)
  expect(rows.map((row) => [row.inventoryProductId?.replace('here ', '') ?? null, row.deductionQty])).toEqual(proposed)
  expect(rows.map((row) => row.isAdditionalLink)).toEqual(proposed.map((_entry, index) => index > 0))
})

const pizza = product('Pizza Margherita')
const variants = [
  variant('big', 'Duża', pizza.id),
  variant('thin', 'Cienka', pizza.id, 'big'),
  variant('small', 'Mała', pizza.id),
]
/**
 * "Duża" has "Cienka" below it and so is no target itself, while a product without variants stands
 * for itself: two products and three variants give three targets.
 */
const targets = buildMatchTargets([pizza, product('Woda')], variants, new Map())

it('asks for what is sold in the end, and shows its stored links', () => {
  expect(targets.map(({ displayName, matchName }) => [displayName, matchName])).toEqual([
    ['Pizza Margherita › Duża › Cienka', 'Cienka'],
    ['Pizza Margherita › Mała', 'Mała'],
    ['Woda', 'Woda'],
  ])
  const links = [link('1', 'here Ser', 0.2), link('2', 'gone', 1)].map((one) => ({ ...one, variant_id: 'small' }))
  // The stock holds a product called "Mała" too, yet the stored links of that variant win over its
  // name. The link to "gone" finds no stock product and still gets a row, with the unit "szt".
  const rows = proposeInventoryMatches(targets, stockOf(['Ser', 'Mała']), [], links, new Map())
  expect(rows.slice(1, 3)).toMatchObject([
    { status: 'linked', existingLinkId: '1', inventoryUnit: 'kg', deductionQty: '0,2', isAdditionalLink: false },
    { status: 'linked', existingLinkId: '2', inventoryUnit: 'szt', isAdditionalLink: true },
  ])
})

const [cheese, flour] = stockOf(['Ser', 'Mąka']) as [StockProduct, StockProduct]
/**
 * Without stock and links each target gives one unmatched row, with new ids on every call.
 */
const manual = () => proposeInventoryMatches(targets, [], [], [], new Map())

it('keeps what was changed while a row was being saved', () => {
  const [first] = manual()
  const picked = pickStock([first!], first!.id, cheese)
  // The row as it was handed over for saving; markSaved compares it with the row that is in the
  // list by then.
  const sent = picked[0]!
  expect(markSaved(picked, sent, 'link', '1')[0]).toMatchObject({ status: 'linked', existingLinkId: 'link' })
  // Typed while the save was under way: the row takes over the link's id but stays "auto" and
  // keeps the 3, because what was stored is no longer what it shows.
  const typed = typeQuantity(picked, sent, '3')
  expect(markSaved(typed, sent, 'link', '1')[0]).toMatchObject({
    status: 'auto',
    existingLinkId: 'link',
    deductionQty: '3',
  })
  const again = typeQuantity(markSaved(picked, sent, 'link', '1'), markSaved(picked, sent, 'link', '1')[0]!, '2')
  expect(again[0]).toMatchObject({ status: 'auto', existingLinkId: 'link' })
})

it('adds components behind their main row and takes them away whole', () => {
  const rows = manual()
  // Both components are added to the first row and must stand before the next target, so three
  // rows become five.
  const more = addComponent(addComponent(rows, rows[0]!), rows[0]!)
  expect(more.map(({ targetId, isAdditionalLink }) => [targetId, isAdditionalLink])).toEqual([
    ['thin', false],
    ['thin', true],
    ['thin', true],
    ['small', false],
    ['here Woda', false],
  ])
  // A component disappears, leaving four rows, whereas clearing a main row only empties it, so
  // that its target stays in the table.
  expect(clearRow(more, more[1]!)).toHaveLength(4)
  const cleared = clearRow(pickStock(rows, rows[0]!.id, cheese), rows[0]!)
  expect(cleared[0]).toMatchObject({ status: 'manual', inventoryProductId: null })
})

it('gives a new stock product to all that go by the same name and have none', () => {
  // Three times the three targets puts "Mała" at 1, 4 and 7. Row 4 already has flour, so giving
  // cheese on behalf of row 1 also fills row 7 and leaves row 4 alone.
  const double = [...manual(), ...manual(), ...manual()]
  const taken = pickStock(double, double[4]!.id, flour)
  const given = giveStock(taken, taken[1]!, cheese)
  expect(given.filter((row) => row.matchName === 'Mała').map((row) => row.inventoryProductId)).toEqual([
    cheese.id,
    flour.id,
    cheese.id,
  ])
  // "mala" finds "Mała" without its accents. Three of the nine rows now have a stock product,
  // which leaves six unmatched.
  expect(findRows(given, 'auto', 'mala')).toHaveLength(3)
  expect(findRows(given, 'unmatched', '')).toHaveLength(6)
})
