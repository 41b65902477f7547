/*
 * Walks through the choosing of a product without any screen: which step is asked, whether it is
 * answered, what going back undoes and which lines come out. Each test builds an offer from a few
 * variants, starts it with begin or take, and changes the returned configuration by spreading it,
 * as the functions keep no state of their own. The expected amounts pin down the order of pricing:
 * variant first, then add-ons per piece, then the quantity.
 */
import { expect, it } from 'vitest'
import {
  begin,
  choose,
  type Configuration,
  goBack,
  isAnswered,
  type Offer,
  resultsOf,
  type Step,
  stepsOf,
} from './configuration'
import { menuOf, type SaleAddon, type SaleVariant } from './menu'

/**
 * Without a parent the price replaces, with one it is added to the price above. The name equals
 * the id, so that the expected paths can be read directly.
 */
const variant = (id: string, parent: string | null, price: number | null, more: Partial<SaleVariant> = {}) =>
  ({
    id,
    pos_product_id: 'dish',
    parent_variant_id: parent,
    name: id,
    sell_price_gross: price,
    price_type: parent ? 'additive' : 'replacement',
    pricing_mode: 'fixed',
    vat_rate: null,
    pos_variant_addons: [],
    ...more,
  }) as unknown as SaleVariant
const addon = (id: string, price: number, more: Partial<SaleAddon> = {}) =>
  ({
    id,
    name: id,
    sell_price_gross: price,
    pricing_mode: 'fixed',
    is_active: true,
    display_order: 0,
    ...more,
  }) as SaleAddon
const offer = (variants: SaleVariant[], more: Partial<Offer> = {}): Offer => ({
  productId: 'dish',
  menu: menuOf(variants),
  ...more,
})

/** Takes options by their names, from the top down. */
const take = (from: Offer, ...names: string[]) =>
  names.reduce((now, name) => {
    // The reduction starts from begin, which already takes a variant that stands alone on the
    // first level; names must then start one level below it.
    const step = stepsOf(from, now)[now.position] as Extract<Step, { level: number }>
    return choose(
      now,
      step.level,
      step.options.find(({ id }) => id === name)!,
    )
  }, begin(from))
/**
 * Undefined once the position is past the last step, which means that nothing more is asked.
 */
const asked = (from: Offer, now: Configuration) => stepsOf(from, now)[now.position]?.of
const sold = (from: Offer, now: Configuration) =>
  resultsOf(from, now).map((line) => [line.variant_path_names, line.quantity, line.variant_price, line.total_price])

const halves = offer([
  variant('Diavola', null, 30),
  variant('Parma', 'Diavola', 5),
  variant('Funghi', 'Diavola', 0),
  variant('Marinara', null, 29),
])
const ham = variant('Szynka', null, null, {
  pricing_mode: 'weight_based',
  price_per_kg: 39.9,
  pos_variant_addons: [addon('Chrzan', 2), addon('Ser', 0, { pricing_mode: 'weight_based', price_per_kg: 50 })],
})

it('a half adds to the price of the other half; going back takes one answer back', () => {
  // Two variants on the first level, so begin takes none and both names are needed. The price is
  // 30 + 5 = 35, and three pieces make 105.
  const now = take(halves, 'Diavola', 'Parma')
  expect(asked(halves, now)).toBe('quantity')
  expect(sold(halves, { ...now, quantity: 3 })).toEqual([['Diavola / Parma', 3, 35, 105]])
  // Leaving the quantity resets it to 1 but keeps both variants; the next step back drops Parma,
  // and before the first level there is only null.
  const before = goBack(halves, { ...now, quantity: 3 })!
  expect([asked(halves, before), before.quantity, before.chain.length]).toEqual(['variant', 1, 2])
  const first = goBack(halves, before)!
  expect([first.position, first.chain.map(({ id }) => id)]).toEqual([0, ['Diavola']])
  expect(goBack(halves, first)).toBeNull()
})

it('free units of an add-on cost nothing on each piece; one that is required has to be chosen', () => {
  const addons = [addon('Sos', 4, { free_quantity: 1 }), addon('Pieczywo', 0, { is_required: true })]
  const pizza = offer([variant('32 cm', null, 20, { pos_variant_addons: addons })])
  // The only size is taken at once, so the first question is already about add-ons.
  const now = begin(pizza)
  const step = stepsOf(pizza, now)[now.position]!
  // The sauce alone does not answer the step, because the bread is required even though it costs
  // nothing.
  const sauce = { ...now, addons: new Map([['Sos', { quantity: 3, weight: null }]]) }
  expect([step.of, isAnswered(step, now), isAnswered(step, sauce)]).toEqual(['addons', false, false])
  const both = { ...sauce, addons: new Map(sauce.addons).set('Pieczywo', { quantity: 1, weight: null }), quantity: 2 }
  expect(isAnswered(step, both)).toBe(true)
  // One of the three sauces is free, so a piece costs 20 + 2 × 4 = 28, and two pieces 56.
  expect(sold(pizza, both)).toEqual([['32 cm', 2, 20, 56]])
})

it('what is weighed is one piece and is priced to the grosz, as is an add-on by weight', () => {
  const counter = offer([ham])
  const now = begin(counter)
  expect(asked(counter, now)).toBe('weight')
  const addons = new Map([['Ser', { quantity: 1, weight: 0.033 }]])
  // The ham costs 39.90 × 0.125 = 4.9875, rounded to 4.99, and the cheese 50 × 0.033 = 1.65,
  // together 6.64. There is no quantity step, as the weight stands in for it.
  const weighed = { ...now, weight: 0.125, addons }
  expect(stepsOf(counter, weighed).map(({ of }) => of)).toEqual(['variant', 'weight', 'addons'])
  // 4.9875 and 1.65
  expect(sold(counter, weighed)).toEqual([['Szynka', 1, 4.99, 6.64]])
  const [step] = stepsOf(counter, weighed).slice(-1)
  // An add-on by weight that is chosen but has no kilograms yet holds the step back, although it
  // is not required.
  expect(isAnswered(step!, { ...weighed, addons: new Map([['Ser', { quantity: 1, weight: null }]]) })).toBe(false)
})

it('several options of one level become a line each, unless a set takes only one', () => {
  const scoops = [
    variant('Lody', null, 8, { allow_multi_select: true }),
    variant('Wanilia', 'Lody', 0),
    variant('Malina', 'Lody', 1.5),
  ]
  const shop = offer(scoops)
  const now = begin(shop)
  expect(asked(shop, now)).toBe('counts')
  // Raspberry goes in first on purpose: the lines follow the order of counting, not that of the
  // menu. Its price is 8 + 1.5 = 9.5, twice 19.
  const counts = new Map([
    ['Malina', 2],
    ['Wanilia', 1],
  ])
  expect(sold(shop, { ...now, counts })).toEqual([
    ['Lody / Malina', 2, 9.5, 19],
    ['Lody / Wanilia', 1, 8, 8],
  ])
  // Going back from the counts does not leave the level: it offers the same options again, of
  // which one is taken.
  expect(asked(shop, goBack(shop, { ...now, counts })!)).toBe('variant')
  const set = offer(scoops, { skipQuantity: true })
  expect(asked(set, begin(set))).toBe('variant')
  // With skipQuantity the chosen leaf ends the questions, since it has neither weight nor add-ons.
  expect(asked(set, take(set, 'Malina'))).toBeUndefined()
})

it.each<[string, Partial<Offer>, string[]]>([
  ['all of them', {}, ['Diavola', 'Marinara']],
  ['those that a set allows', { allowedVariantIds: ['Marinara'] }, ['Marinara']],
  ['none at all', { allowedVariantIds: [] }, []],
])('offers %s', (_, more, names) => {
  // An empty list of allowed variants offers nothing, unlike a missing list, which offers all.
  // Where just one remains, begin takes it, but the first step still lists it.
  const [step] = stepsOf({ ...halves, ...more }, begin({ ...halves, ...more }))
  expect((step as Extract<Step, { level: number }>).options.map(({ id }) => id)).toEqual(names)
})
