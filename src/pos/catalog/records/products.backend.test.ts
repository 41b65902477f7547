/*
 * Checks the backend functions that save, reprice, reorder, copy and delete products, against a
 * test backend with two organisations that is opened once for all tests. Each test acts as a
 * person through `as` and looks at the outcome mostly through `stored`. Products stay from one
 * test to the next, so tests use the ids they made themselves or compare counts taken within the
 * same test.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import type { SavedProduct } from './savedProduct'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let manager: Person
beforeAll(async () => {
  house = await twoOrganisations()
  manager = await house.north.employee({ pos: ['pos_can_access_config'] })
})
// `house` is still undefined when the setup has failed.
afterAll(() => house?.close())

async function as(person: Person) {
  return createData(await house.connection(person))
}

/**
 * A new object for each call. It makes four variant rows, two roots and two below the first, which
 * is the 4 that later tests expect.
 */
const pizza = (): SavedProduct => ({
  organization_id: house.north.organization,
  branch_id: house.north.branch,
  name: 'Margherita',
  sell_price_net: null,
  sell_price_gross: null,
  vat_rate: 8,
  allergens: [1, 7],
  variants: [
    {
      name: '32 cm',
      sell_price_gross: 34,
      sell_price_net: 31.48,
      vat_rate: 8,
      price_type: 'replacement',
      addons: [{ name: 'Burrata', sell_price_gross: 12 }, { name: 'Rukola' }],
      variants: [{ name: 'Grube ciasto', sell_price_gross: 4 }, { name: 'Cienkie' }],
    },
    { name: '42 cm', sell_price_gross: 52, price_type: 'replacement' },
  ],
})

/** The product as it stands, in the order in which lists show it. */
async function stored(id: string) {
  // Reads as the admin whoever made the change, so the rights of the person under test do not
  // colour the result. All levels come back in one flat list.
  const { from } = await as(house.north.admin)
  const { data } = await from('pos_product_variants')
    .select(['id', 'name', 'sell_price_gross', 'parent_variant_id', { pos_variant_addons: ['id', 'name'] }])
    .eq('pos_product_id', id)
    .order('display_order')
    .order('name')
  return data!
}

it('saves a product with its variants and add-ons, and later only what is named', async () => {
  const { call, from } = await as(manager)
  const id = (await call('save_pos_product', { p_product: pizza() })).data!
  const before = await stored(id)
  const [small, large] = before.filter(({ parent_variant_id }) => !parent_variant_id)
  // By name "Cienkie" would come first, so this order shows that the place in the saved list is
  // kept.
  expect(before.filter((one) => one.parent_variant_id === small!.id).map(({ name }) => name)).toEqual([
    'Grube ciasto',
    'Cienkie',
  ])

  const [burrata] = small!.pos_variant_addons
  // Names the roots in reverse order and one add-on under a new name. What is not named tells the
  // two rules apart: fields such as price and name must stay, while rows missing from a named list
  // must go.
  const { error } = await call('save_pos_product', {
    p_product: {
      id,
      description: 'Z bazylią',
      variants: [{ id: large!.id }, { id: small!.id, addons: [{ id: burrata!.id, name: 'Bufala' }] }],
    },
  })
  expect(error).toBeNull()
  const after = await stored(id)
  // The two lower choices were not named and are gone; 32 cm keeps its 34 although no price was
  // sent.
  expect(after.map(({ name, sell_price_gross }) => [name, sell_price_gross])).toEqual([
    ['42 cm', 52],
    ['32 cm', 34],
  ])
  // The same id under a new name means that the row was changed and not replaced; Rukola was left
  // out and is gone.
  expect(after[1]!.pos_variant_addons).toEqual([{ id: burrata!.id, name: 'Bufala' }])
  const { data } = await from('pos_products')
    .select(['name', 'description', { product_allergens: 'count' }])
    .eq('id', id)
    .single()
  expect(data).toEqual({ name: 'Margherita', description: 'Z bazylią', product_allergens: 2 })
})

it('saves nothing when a part of it is refused', async () => {
  const { call, from } = await as(manager)
  // A deposit type of the other organisation, which a product of this one may not link to.
  const foreign = (
    await (
      await as(house.south.admin)
    )
      .from('pos_deposit_types')
      .insert({ organization_id: house.south.organization, name: 'Butelka', amount: 1 })
      .select(['id'])
      .single()
  ).data!
  const id = (await call('save_pos_product', { p_product: pizza() })).data!
  const products = (await from('pos_products').count()).data
  const wrong = { name: 'Duża', deposit_links: [{ deposit_type_id: foreign.id }] }
  // Tried with a new product and then with a stored one; 42501 is PostgreSQL's code for
  // insufficient privilege.
  expect((await call('save_pos_product', { p_product: { ...pizza(), variants: [wrong] } })).error?.code).toBe('42501')
  expect((await call('save_pos_product', { p_product: { id, name: 'X', variants: [wrong] } })).error?.code).toBe(
    '42501',
  )
  // The refused new product left no row behind.
  expect((await from('pos_products').count()).data).toBe(products)
  // The refused change named a single variant, so a half-made save would have left another number
  // than four.
  expect(await stored(id)).toHaveLength(4)
})

it('keeps products from whoever may not configure the till there', async () => {
  const id = (await (await as(manager)).call('save_pos_product', { p_product: pizza() })).data!
  const cashier = await house.north.employee({ pos: ['pos_can_access_sales'] })
  // One belongs to the organisation but may only sell, the other is an admin but of the other
  // organisation.
  for (const person of [cashier, house.south.admin]) {
    const { call } = await as(person)
    const answers = await Promise.all([
      call('save_pos_product', { p_product: { id, variants: [] } }),
      call('save_pos_product', { p_product: pizza() }),
      call('bulk_delete_pos_products', { p_product_ids: [id] }),
      call('change_pos_prices', { p_product_ids: [id], p_mode: 'fixed', p_change: 1 }),
      call('reorder_pos_products', {
        p_products: [{ id, display_order: 3 }],
        p_organization_id: house.north.organization,
      }),
      call('copy_pos_product_with_variants', {
        p_source_product_id: id,
        p_organization_id: house.north.organization,
        p_branch_id: house.north.branch,
        p_new_name: 'X',
      }),
    ])
    // P0002 is PostgreSQL's "no data found": a refusal may also look as if the product did not
    // exist.
    for (const { error } of answers) expect(error?.code).toMatch(/^(42501|P0002)$/)
  }
  expect(await stored(id)).toHaveLength(4)
})

it('changes the prices of all that has one, to whole grosze, and adds an amount once', async () => {
  const { call, from } = await as(manager)
  const place = { organization_id: house.north.organization, branch_id: house.north.branch }
  const save = async (p_product: SavedProduct) =>
    (await call('save_pos_product', { p_product: { ...place, ...p_product } })).data!
  // The net price of 1 fits none of the gross prices, so a right net price afterwards can only
  // have been worked out anew.
  const priced = (name: string, vat_rate: SavedProduct['vat_rate'], sell_price_gross: number | null) =>
    save({ name, vat_rate, sell_price_gross, sell_price_net: 1 })
  const plain = await Promise.all([
    priced('23', 23, 25),
    priced('zw.', -1, 10),
    priced('0', 0, 3),
    priced('none', 8, null),
  ])
  const deep = await save({
    name: 'deep',
    sell_price_gross: null,
    variants: [
      {
        name: '1',
        sell_price_gross: 10,
        variants: [
          {
            name: '1.1',
            sell_price_gross: 5,
            variants: [{ name: '1.1.1', sell_price_gross: 1, variants: [{ name: '1.1.1.1', sell_price_gross: 1 }] }],
          },
          { name: '1.2', sell_price_gross: -2 },
        ],
      },
      { name: '2', sell_price_gross: null, variants: [{ name: '2.1', sell_price_gross: 5 }] },
    ],
  })
  const { data } = await call('change_pos_prices', {
    p_product_ids: [...plain, deep],
    p_mode: 'percentage',
    p_change: 10,
  })
  // Only rows with a price are counted: three plain products, root variant 1, and the five below
  // the roots. The product without a price, "deep" itself and variant 2 are not.
  expect(data).toEqual([{ products: 3, variants: 1, subvariants: 5 }])
  const prices = (
    await from('pos_products')
      .select(['sell_price_gross', 'sell_price_net'])
      .in('id', plain)
      .order('vat_rate')
      .order('name')
  ).data!
  // Sorted by rate: -1, 0, 8, 23. For the last one 25 × 1.1 = 27.5 gross, and 27.5 / 1.23 gives
  // 22.36 net. Where gross is null, net keeps its 1.
  expect(prices.map(Object.values)).toEqual([
    [11, 11],
    [3.3, 3.3],
    [null, 1],
    [27.5, 22.36],
  ])
  // A percentage goes to every level, also to a reduction: -2 becomes -2.2.
  expect(Object.fromEntries((await stored(deep)).map((one) => [one.name, one.sell_price_gross]))).toEqual({
    '1': 11,
    '1.1': 5.5,
    '1.1.1': 1.1,
    '1.1.1.1': 1.1,
    '1.2': -2.2,
    '2': null,
    '2.1': 5.5,
  })
  // A fixed amount is added once along a path: variant 1 goes from 11 to 13 and those below it
  // stay, or guests would pay the 2 several times. Variant 2 has no price, so 2.1 takes it: 5.5 +
  // 2 = 7.5.
  await call('change_pos_prices', { p_product_ids: [deep], p_mode: 'fixed', p_change: 2 })
  expect(Object.fromEntries((await stored(deep)).map((one) => [one.name, one.sell_price_gross]))).toMatchObject({
    '1': 13,
    '1.1': 5.5,
    '1.2': -2.2,
    // it alone makes the price
    '2.1': 7.5,
  })

  await call('change_pos_prices', { p_product_ids: plain, p_mode: 'fixed', p_change: -5 })
  // This product stood at 3.3, and 3.3 - 5 would be negative; the price stops at 0.
  const cheap = await from('pos_products').select(['sell_price_gross', 'sell_price_net']).eq('id', plain[2]!).single()
  expect(cheap.data).toEqual({ sell_price_gross: 0, sell_price_net: 0 })
})

it('copies a product with all that belongs to it, and into another branch what that branch has too', async () => {
  const { organization, branch } = house.north
  const other = crypto.randomUUID()
  // Both branches stock an item named "Mąka" under different ids; "Kurki" exists only in the
  // first.
  const [here, there, lonely] = [crypto.randomUUID(), crypto.randomUUID(), crypto.randomUUID()]
  await house.seed(`
    insert into branches (id, name, organization_id) values ('${other}', 'Other', '${organization}');
    insert into inventory_products (id, name, organization_id, branch_id) values
      ('${here}', 'Mąka', '${organization}', '${branch}'), ('${there}', 'Mąka', '${organization}', '${other}'),
      ('${lonely}', 'Kurki', '${organization}', '${branch}')`)
  const { call, from } = await as(house.north.admin)
  const links = [here, lonely].map((inventory_product_id) => ({ inventory_product_id, deduction_qty: 0.25 }))
  const [first, ...rest] = pizza().variants!
  const source = (
    await call('save_pos_product', {
      p_product: { ...pizza(), variants: [{ ...first, inventory_links: links }, ...rest] },
    })
  ).data!
  // A copy in the same branch keeps both stock links. In the other branch the link must lead to
  // that branch's own "Mąka", and the one to "Kurki" falls away.
  for (const [place, stock] of [
    [branch, [here, lonely]],
    [other, [there]],
  ] as const) {
    const copy = (
      await call('copy_pos_product_with_variants', {
        p_source_product_id: source,
        p_organization_id: organization,
        p_branch_id: place,
        p_new_name: 'Margherita (kopia)',
      })
    ).data!
    const made = await stored(copy)
    // A copy has new ids, so the parent is compared by its name; order, prices and add-ons must
    // match as they are.
    const withoutIds = (list: typeof made) =>
      list.map(({ name, sell_price_gross, parent_variant_id, pos_variant_addons }) => [
        name,
        sell_price_gross,
        list.find(({ id }) => id === parent_variant_id)?.name,
        pos_variant_addons.map((addon) => addon.name),
      ])
    expect(withoutIds(made)).toEqual(withoutIds(await stored(source)))
    const { data } = await from('pos_product_variants')
      .select(['branch_id', { pos_variant_inventory_links: ['inventory_product_id'] }])
      .eq('id', made.find(({ name }) => name === '32 cm')!.id)
      .single()
    expect(data!.branch_id).toBe(place)
    // Sorted on both sides because the links are read without an order.
    expect(data!.pos_variant_inventory_links.map((link) => link.inventory_product_id).toSorted()).toEqual(
      [...stock].toSorted(),
    )
    expect(
      (
        await from('pos_products')
          .select(['name', { product_allergens: 'count' }])
          .eq('id', copy)
          .single()
      ).data,
    ).toEqual({ name: 'Margherita (kopia)', product_allergens: 2 })
  }
})
