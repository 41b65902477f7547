/*
 * Sets up branches for tests of menus and describes a menu so that two can be compared. One part
 * writes a branch, either with just stations and stock or with a full menu, through the database's
 * own functions. The other reads a branch's rows and turns them into sorted lines in which ids
 * give way to names, so that equal menus give equal lines although their ids differ.
 */
import { randomUUID } from 'node:crypto'
import { service } from '#backend/database/database'
import type { TestDatabase } from '#backend/testing/database'
import type { House } from '#backend/testing/people'

/** Branches with stock and stations, and menus that use all there is. */
export function branches(database: TestDatabase, { organization: organization_id }: House) {
  // Sends all the rows as one JSON array and gives back their ids. The callers take the ids apart
  // by position, so they count on getting them in the order of the rows.
  const add = async (table: string, ...rows: object[]): Promise<string[]> => {
    const written = await database.run<{ id: string }>(
      service,
      'select access.write_row($1::regclass, value) as id from jsonb_array_elements($2::jsonb)',
      [table, JSON.stringify(rows)],
    )
    return written.map(({ id }) => id)
  }
  // Started once for each call of branches() and awaited by every withMenu, so its menus share one
  // packaging type and one deposit type. These belong to the organisation and have no branch.
  const charges = Promise.all([
    add('pos_sup_packaging_types', { organization_id, name: 'Pudełko' }),
    add('pos_deposit_types', { organization_id, name: 'Butelka', amount: 0.5 }),
  ])

  async function empty() {
    const branch_id = randomUUID()
    const place = { organization_id, branch_id }
    // The id serves as the name too, which keeps the names of several branches apart.
    await database.run(service, 'insert into branches (id, organization_id, name) values ($1, $2, $3)', [
      branch_id,
      organization_id,
      branch_id,
    ])
    const [kitchen] = await add('kitchen_stations', { ...place, name: 'Kuchnia' }, { ...place, name: 'Bar' })
    const [flour, cheese] = await add('inventory_products', { ...place, name: 'Mąka' }, { ...place, name: 'Ser' })
    return { branch_id, place, kitchen, flour, cheese }
  }

  async function withMenu(): Promise<string> {
    const { branch_id, place, kitchen, flour, cheese } = await empty()
    const [[box], [bottle]] = await charges
    // The same links go on the product and on its large variant, so the link tables of both get
    // rows.
    const carried = {
      inventory_links: [
        { inventory_product_id: flour, deduction_qty: 0.3 },
        { inventory_product_id: cheese, deduction_qty: 0.2 },
      ],
      sup_links: [{ sup_packaging_id: box, quantity: 2, is_optional: true }],
      deposit_links: [{ deposit_type_id: bottle }],
    }
    const extra = { name: 'Ser', sell_price_gross: 5, inventory_links: carried.inventory_links }
    // Names repeat here: Duża holds another Duża, and two addons called Ser differ just in
    // is_required. A name alone therefore doesn't tell which row is meant.
    const product = {
      ...place,
      name: 'Margherita',
      kitchen_station_id: kitchen,
      image_url: '/margherita.png',
      pricing_mode: 'weight_based',
      price_per_kg: 30,
      vat_rate: 8,
      allergens: [1, 7],
      ...carried,
      variants: [
        {
          name: 'Duża',
          price_type: 'replacement',
          sell_price_gross: 40,
          inventory_product_id: cheese,
          ...carried,
          variants: [{ name: 'Duża', sell_price_gross: null, addons: [extra] }, { name: 'Cienka' }],
          addons: [extra, { ...extra, is_required: true }],
        },
        { name: 'Mała', addons: [extra] },
      ],
    }

    const [food, drinks] = await add('pos_product_categories', { ...place, name: 'Menu' }, { ...place, name: 'Napoje' })
    const [soft] = await add('pos_product_categories', { ...place, name: 'Menu', parent_category_id: drinks })
    // Four places, the last being no category at all, with three products in each, make 12
    // products. The two Margheritas of a place are equal in everything but their ids.
    const products = [food, drinks, soft, null].flatMap((category_id) => [
      { ...product, category_id },
      { ...product, category_id },
      { ...place, name: 'Woda', category_id },
    ])
    await database.run(service, 'select save_pos_product(value) from jsonb_array_elements($1::jsonb)', [
      JSON.stringify(products),
    ])
    // One row for each of the two Margheritas in the first category, as each has one Mała with one
    // addon. The query sets no order, so either may come first.
    const [first, second] = await database.run<{ id: string; small: string; extra: string }>(
      service,
      `select variant.pos_product_id as id, variant.id as small, addon.id as extra from pos_product_variants variant
       join pos_products product on product.id = pos_product_id and category_id = $1
       join pos_variant_addons addon on variant_id = variant.id where variant.name = 'Mała'`,
      [food!],
    )
    const [water] = await database.run<{ id: string }>(
      service,
      `select id from pos_products where category_id = $1 and name = 'Woda'`,
      [soft!],
    )

    const set = { ...place, name: 'Lunch', category_id: soft, sell_price_gross: 30 }
    // The same set is written twice, and each copy gets steps of its own.
    for (const set_id of await add('pos_product_sets', set, set)) {
      const [dish, drink] = await add('pos_set_steps', { set_id, name: 'Danie' }, { set_id, name: 'Napój' })
      // Ids stand inside JSON here, as list items, as values and even as keys, where no foreign
      // key leads to them.
      await add(
        'pos_set_step_categories',
        {
          step_id: dish,
          category_id: food,
          selected_product_ids: [second!.id, first!.id],
          variant_restrictions: { [first!.id]: { variant_ids: [first!.small], addon_ids: [] } },
        },
        { step_id: dish, category_id: drinks, variant_restrictions: { [second!.id]: { addon_ids: [second!.extra] } } },
        { step_id: drink, category_id: soft },
      )
      await add('pos_set_step_products', { step_id: drink, product_id: water!.id, extra_price: 3 })
    }
    await add('pos_discounts', { ...place, name: 'Stały gość', discount_type: 'percentage', value: 10 })
    return branch_id
  }
  return { add, empty: async () => (await empty()).branch_id, withMenu }
}

/**
 * What a portrait compares. A menu table that is missing from this list could differ between two
 * branches without being noticed.
 */
const tables = [
  'pos_product_categories',
  'pos_products',
  'pos_product_variants',
  'pos_variant_addons',
  'product_allergens',
  'pos_product_inventory_links',
  'pos_variant_inventory_links',
  'pos_addon_inventory_links',
  'pos_product_sup_links',
  'pos_variant_sup_links',
  'pos_product_deposit_links',
  'pos_variant_deposit_links',
  'pos_product_sets',
  'pos_set_steps',
  'pos_set_step_categories',
  'pos_set_step_products',
  'pos_discounts',
]

interface Row {
  id?: string
  name?: string
  [column: string]: unknown
}

/**
 * Columns that lead to what a row stands under; portrait climbs them to build a full name.
 */
const owners = ['parent_category_id', 'category_id', 'parent_variant_id', 'pos_product_id', 'variant_id', 'set_id']

/**
 * All that stands in a branch's menu, each id in the words of what it leads to. Two branches have the same menu when their
 * portraits are the same; an id that leads out of the branch stays one.
 */
export async function portrait(database: TestDatabase, branch: string): Promise<string[]> {
  const read = async (table: string) => {
    // The branch and the times are left out, since they differ between two branches even when the
    // menus are equal.
    const sql = `select to_jsonb(${table}) - '{branch_id, created_at, updated_at}'::text[] as row from ${table} where branch_id = $1`
    return (await database.run<{ row: Row }>(service, sql, [branch])).map(({ row }) => ({ table, row }))
  }
  // Stations and stock are read as well, just to give names to the ids that lead to them; they get
  // no lines of their own.
  const found = (await Promise.all([...tables, 'kitchen_stations', 'inventory_products'].map(read))).flat()
  const known = new Map(found.flatMap(({ row }) => (row.id ? [[row.id, row]] : [])))
  const called = (id: string): string => {
    const row = known.get(id)
    if (!row) return id
    // Goes up until a row has no owner. The category Menu inside Napoje becomes "Napoje › Menu",
    // which sets it apart from the Menu at the top.
    const above = owners.flatMap((owner) => (row[owner] ? [called(row[owner] as string)] : []))
    return [...above, row.name].join(' › ')
  }
  return found
    .filter(({ table }) => tables.includes(table))
    .map(({ table, row }) => {
      // JSON.stringify drops undefined, so the row's own id disappears before the remaining ones
      // are replaced.
      const text = JSON.stringify({ ...row, id: undefined })
      // Works on the text, so it also reaches ids in nested JSON and in keys. Equal rows stay as
      // equal lines, so a different number of copies shows too.
      return `${table} ${text.replace(/[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}/g, called)}`
    })
    .toSorted()
}
