/*
 * Checks the rules by which a step's categories, chosen products and variant restrictions become
 * what guests can pick, and what is written when the step is saved. The cases share one small
 * category tree and product list and run on plain data, without rendering or a backend. Several
 * depend on order: that of the ticked categories decides overlaps, that of the products decides
 * the result.
 */
import { expect, it } from 'vitest'
import { emptySteps, offerOfStep } from './stepOffer'
import { newStep, offeredProducts, type Restrictions, stepRecord, toggleRestriction } from './stepForm'

/**
 * Pizza lies below food, which gives the cases a subcategory and an overlap when both are ticked.
 */
const categories = [
  { id: 'food', parent_category_id: null },
  { id: 'pizza', parent_category_id: 'food' },
  { id: 'drinks', parent_category_id: null },
]
/**
 * The gift has no category, so no ticked category can bring it in.
 */
const products = [
  { id: 'soup', category_id: 'food' },
  { id: 'margherita', category_id: 'pizza' },
  { id: 'capricciosa', category_id: 'pizza' },
  { id: 'water', category_id: 'drinks' },
  { id: 'gift', category_id: null },
]

// In the fourth case pizza comes first and decides for both pizzas: capricciosa is dropped
// although food is whole, and soup still leads because products keep their own order. In the fifth
// food comes first and allows only soup, so ticking pizza afterwards adds nothing.
it.each<[string, string[], Record<string, string[]>, string[]]>([
  ['a category with all below it', ['food'], {}, ['soup', 'margherita', 'capricciosa']],
  ['only the chosen ones of a limited category', ['food', 'drinks'], { food: ['soup'] }, ['soup', 'water']],
  ['everything while nothing is chosen yet', ['drinks'], { drinks: [] }, ['water']],
  ['what the first ticked category allows', ['pizza', 'food'], { pizza: ['margherita'] }, ['soup', 'margherita']],
  ['what the wider one allows when it was ticked first', ['food', 'pizza'], { food: ['soup'] }, ['soup']],
])('offers %s', (_, selectedCategoryIds, selectedProductsByCategory, offered) => {
  const step = { ...newStep(0), selectedCategoryIds, selectedProductsByCategory }
  expect(offeredProducts(step, categories, products).map(({ id }) => id)).toEqual(offered)
})

// The full list is a, b, c. Without a restriction all three are allowed, so toggling a leaves b
// and c. Adding a to b and c makes the list complete, so it is dropped, and with it the product
// and the whole result. An empty list is kept, since it means that none is allowed.
it.each<[string, Restrictions | undefined, string, Restrictions | undefined]>([
  ['the first one taken away leaves the others', undefined, 'a', { pizza: { variant_ids: ['b', 'c'] } }],
  ['the last one taken away leaves none', { pizza: { variant_ids: ['a'] } }, 'a', { pizza: { variant_ids: [] } }],
  ['all of them need no list', { pizza: { variant_ids: ['b', 'c'] } }, 'a', undefined],
  [
    'what else is restricted stays',
    { pizza: { variant_ids: ['a', 'b'], addon_ids: [] }, soup: { addon_ids: [] } },
    'c',
    { pizza: { addon_ids: [] }, soup: { addon_ids: [] } },
  ],
])('toggles a variant: %s', (_, before, id, after) =>
  expect(toggleRestriction(before, 'pizza', 'variant_ids', id, ['a', 'b', 'c'])).toEqual(after),
)

it('a dish of which a step allows no variant is not offered, and a deleted variant is no choice', () => {
  const places = [{ category_id: 'pizza', variant_restrictions: { margherita: { variant_ids: [] } } }]
  // Without has_variants an empty variant list would be ignored and margherita would be offered.
  const dishes = products.map((product) => ({ ...product, has_variants: true }))
  expect(offerOfStep(places, categories, dishes)[0]!.products.map(({ id }) => id)).toEqual(['capricciosa'])
  // The deleted id is dropped before a is added. Otherwise the list would hold two ids, as many as
  // there are variants, and would be taken for complete.
  expect(toggleRestriction({ pizza: { variant_ids: ['gone'] } }, 'pizza', 'variant_ids', 'a', ['a', 'b'])).toEqual({
    pizza: { variant_ids: ['a'] },
  })
})

it('writes limits and prices only where they count', () => {
  // `gone` has entries in both maps but is not ticked, drinks has an empty choice, and the price
  // of soup was cleared.
  const step = {
    ...newStep(2),
    name: 'Napój',
    selectedCategoryIds: ['drinks', 'food'],
    selectedProductsByCategory: { drinks: [], food: ['soup'], gone: ['x'] },
    variantRestrictions: { drinks: { water: { addon_ids: [] } }, gone: { x: { addon_ids: [] } } },
    productPrices: { water: 3, soup: null },
  }
  // newStep counts from the steps that exist already, so 2 gives step number 3, which serves as
  // the display order too.
  const saved = stepRecord({ ...step, is_included_in_price: false })
  expect(saved).toMatchObject({ step_number: 3, display_order: 3 })
  // Only ticked categories are written, in the order of ticking. The empty choice becomes null,
  // which stands for all products.
  expect(saved.categories).toEqual([
    { category_id: 'drinks', selected_product_ids: null, variant_restrictions: { water: { addon_ids: [] } } },
    { category_id: 'food', selected_product_ids: ['soup'], variant_restrictions: null },
  ])
  expect(saved.products).toEqual([
    { product_id: 'water', extra_price: 3 },
    { product_id: 'soup', extra_price: 0 },
  ])
  // newStep starts as included in the price, and then no extra charges are written although the
  // form still has them.
  expect(stepRecord(step).products).toEqual([])
})

it('finds the steps that a guest must pass and cannot', () => {
  // Without further arguments the step is required and offers its whole category; a null category
  // gives a step with no categories at all.
  const step = (name: string, category_id: string | null, chosen: string[] | null = null, is_required = true) => ({
    name,
    is_required,
    categories: category_id ? [{ category_id, selected_product_ids: chosen }] : [],
  })
  // The first step passes because margherita is in pizza, which lies below food. No product
  // belongs to desserts, so both steps there are empty, but the last one is not required.
  const steps = [
    step('a dish of a subcategory', 'food', ['margherita']),
    step('a deleted dish', 'food', ['gone']),
    step('a deleted category', null),
    step('an empty category', 'desserts'),
    step('may be passed', 'desserts', null, false),
  ]
  expect(emptySteps(steps, categories, products).map(({ name }) => name)).toEqual([
    'a deleted dish',
    'a deleted category',
    'an empty category',
  ])
})
