/*
 * Fills the sample organisation with what its tills need: charges, a menu for each branch, a lunch
 * set, pictures, payment methods, discounts and terminals. The charges come first because the menu
 * refers to their ids. Adding a menu yields a map from names to ids, and the lunch and the
 * pictures find their dishes through it, so names must match those in sample/menu exactly.
 */
import { hashPassword } from '#backend/auth/secrets'
import type { Sample, SampleRoom } from '#backend/sample/sample'
import { grossToNet } from '@/core/money'
import type { SavedProduct } from '../records/savedProduct'
import { type Charges, type Dish, type MenuCategory, menuOf } from './sample/menu'
import { drawDish } from './sample/picture'
import { addTerminalAccount } from './terminalAccounts'

/**
 * The keys are the values that a dish's station may have. Their order counts as well: addMenu
 * finds a station's id by the place of its name here.
 */
const stations = { Pizza: '#f97316', Kuchnia: '#ef4444', Bar: '#8b5cf6' }

/** Dishes of the first branch that the second has no oven or season for. */
const onlyInTown = ['Kurki i tymianek', 'Kurki ze śmietaną', 'Antipasti z lady', 'Limoncello']

/**
 * The ids are taken by position, so a new type added in the middle of a list would shift the ones
 * after it.
 */
async function addCharges({ insert, organization: organization_id }: Sample): Promise<Charges> {
  const [cup, box] = await insert(
    'pos_sup_packaging_types',
    [
      { organization_id, name: 'Kubek jednorazowy', code: 'KUBEK', sell_price_gross: 0.2, sort_order: 0 },
      { organization_id, name: 'Pojemnik na jedzenie', code: 'BOX', sell_price_gross: 0.25, sort_order: 1 },
    ].map((type) => ({ ...type, vat_rate: 23, sell_price_net: grossToNet(type.sell_price_gross, 23) })),
  )
  const [plastic, can, glass] = await insert(
    'pos_deposit_types',
    [
      { organization_id, name: 'Butelka PET', code: 'PET', amount: 0.5, description: 'Butelka plastikowa jednorazowa' },
      {
        organization_id,
        name: 'Puszka aluminiowa',
        code: 'CAN',
        amount: 0.5,
        description: 'Puszka metalowa jednorazowa',
      },
      {
        organization_id,
        name: 'Butelka szklana',
        code: 'GLASS',
        amount: 1,
        description: 'Butelka szklana wielokrotnego użytku',
      },
    ].map((type, sort_order) => ({ ...type, sort_order })),
  )
  return { cup: cup!, box: box!, plastic: plastic!, can: can!, glass: glass! }
}

/** Adds the menu to a branch and says the ids of its categories and dishes by their names. */
async function addMenu({ run, insert, organization }: Sample, branch_id: string, menu: MenuCategory[]) {
  const place = { organization_id: organization, branch_id }
  // Categories and dishes share this map, and dishes are put in last. A dish named like a category
  // would take its place, and two dishes of one name would leave just one id.
  const ids = new Map<string, string>()
  const stationIds = await insert(
    'kitchen_stations',
    Object.entries(stations).map(([name, color], display_order) => ({ ...place, name, color, display_order })),
  )
  // Gathered from all levels and saved in one statement once every category has its id.
  const products: SavedProduct[] = []
  // Writes one level of categories and then goes into each one's children, which need the parent's
  // id. Piwo i wino is written before Piwo, for example.
  const addLevel = async (categories: MenuCategory[], parent_category_id: string | null) => {
    const rows = categories.map(({ name, color }, display_order) => ({
      ...place,
      name,
      color,
      display_order,
      parent_category_id,
    }))
    const made = await insert('pos_product_categories', rows)
    for (const [index, { name, dishes, below }] of categories.entries()) {
      ids.set(name, made[index]!)
      // The look, the half and the station's name belong to the sample alone and are taken off;
      // the station returns as an id, or as null when the dish has none.
      for (const [display_order, { look: _, half: __, station, ...dish }] of dishes.entries())
        products.push({
          ...dish,
          ...place,
          category_id: made[index]!,
          category: name,
          display_order,
          kitchen_station_id: station ? stationIds[Object.keys(stations).indexOf(station)]! : null,
        })
      if (below) await addLevel(below, made[index]!)
    }
  }
  await addLevel(menu, null)
  const saved = await run<{ id: string; name: string }>(
    `select save_pos_product(value) as id, value ->> 'name' as name from jsonb_array_elements($1::jsonb)`,
    [JSON.stringify(products)],
  )
  // The query returns the name next to the id, so this doesn't rest on the order of the saved
  // rows.
  for (const { id, name } of saved) ids.set(name, id)
  return ids
}

/**
 * Depth first: a category's own dishes, then those of the categories below it.
 */
const allDishes = (menu: MenuCategory[]): Dish[] =>
  menu.flatMap(({ dishes, below = [] }) => [...dishes, ...allDishes(below)])

const without = (menu: MenuCategory[], names: string[]): MenuCategory[] =>
  menu.map((category) => ({ ...category, dishes: category.dishes.filter(({ name }) => !names.includes(name)) }))

/** Draws each dish once; each branch has the picture as a file of its own. */
async function addPictures(
  { run, storeFile, organization }: Sample,
  menu: MenuCategory[],
  branches: Map<string, string>[],
) {
  // A dish without a look gets no picture.
  const drawn = allDishes(menu).filter(({ look }) => look)
  const shown = await Promise.all(
    drawn.map(async ({ name, look, half }) => {
      // A branch that lacks the dish adds nothing here. At least one must have it, which holds
      // because the first branch gets the whole menu.
      const [first, ...others] = branches
        .flatMap((ids) => ids.get(name) ?? [])
        .map((id) => ({ id, path: `${organization}/${id}/image.png` }))
      // Has to be stored before the copies are made, as they are taken from this file.
      await storeFile('product-media', first!.path, drawDish(look!, half))
      for (const { path } of others) await run(`select files.copy('product-media', $1, $2)`, [first!.path, path])
      return [first!, ...others].map(({ id, path }) => ({
        id,
        image_url: `/storage/v1/object/public/product-media/${path}?t=1`,
      }))
    }),
  )
  // One update sets the addresses of all pictures in all branches.
  await run(
    `update pos_products set image_url = shown.image_url
     from jsonb_to_recordset($1::jsonb) shown (id uuid, image_url text) where pos_products.id = shown.id`,
    [JSON.stringify(shown.flat())],
  )
}

/** The set of the day: a starter, a dish and a drink for one price, a dessert for a little more. */
async function addLunch(
  { run, insert, organization: organization_id }: Sample,
  branch_id: string,
  ids: Map<string, string>,
) {
  const [set] = await insert('pos_product_sets', [
    {
      organization_id,
      branch_id,
      name: 'Lunch dnia',
      description: 'Od poniedziałku do piątku, 12:00–16:00',
      category_id: ids.get('Zestawy'),
      vat_rate: 8,
      sell_price_gross: 39,
      sell_price_net: grossToNet(39, 8),
    },
  ])
  // Offers go by category name, then by dish name. A step with extra prices is neither required
  // nor part of the set's price; here that is just the dessert, where Panna cotta adds 12 and
  // Tiramisu 15.
  const steps: { name: string; offers: Record<string, string[]>; extra?: Record<string, number> }[] = [
    { name: 'Przystawka', offers: { Przystawki: ['Krem z pomidorów', 'Bruschetta'] } },
    {
      name: 'Danie',
      offers: { Pizza: ['Margherita', 'Marinara', 'Warzywa z grilla'], Makarony: ['Cacio e pepe', 'Pesto i fasolka'] },
    },
    { name: 'Napój', offers: { Napoje: ['Kompot z rabarbaru', 'Lemoniada cytrynowa'] } },
    { name: 'Deser', offers: { Desery: ['Panna cotta', 'Tiramisu'] }, extra: { 'Panna cotta': 12, Tiramisu: 15 } },
  ]
  const stepIds = await insert(
    'pos_set_steps',
    steps.map(({ name, extra }, index) => ({
      set_id: set,
      name,
      step_number: index + 1,
      display_order: index + 1,
      is_included_in_price: !extra,
      is_required: !extra,
    })),
  )
  // The smaller size of each pizza in this branch. Dishes without a variant of that name don't
  // appear.
  const small = await run<{ product: string; variant: string }>(
    `select pos_product_id as product, id as variant from pos_product_variants where branch_id = $1 and name = '32 cm'`,
    [branch_id],
  )
  await insert(
    'pos_set_step_categories',
    steps.flatMap(({ offers }, index) =>
      Object.entries(offers).map(([category, names]) => {
        // The exclamation mark only quiets the type checker: a name that isn't in the menu would
        // come through as undefined.
        const selected_product_ids = names.map((name) => ids.get(name)!)
        const restricted = small.filter(({ product }) => selected_product_ids.includes(product))
        // One row for each category of a step, so Danie gives two. Its pizzas are limited to 32
        // cm, while the row for Makarony finds no such variant and gets null, meaning no
        // restriction is written.
        return {
          step_id: stepIds[index],
          category_id: ids.get(category),
          selected_product_ids,
          variant_restrictions: restricted.length
            ? Object.fromEntries(restricted.map(({ product, variant }) => [product, { variant_ids: [variant] }]))
            : null,
        }
      }),
    ),
  )
  // Steps without extras give no rows, so just the two desserts are written.
  await insert(
    'pos_set_step_products',
    steps.flatMap(({ extra = {} }, index) =>
      Object.entries(extra).map(([name, extra_price]) => ({
        step_id: stepIds[index],
        product_id: ids.get(name),
        extra_price,
      })),
    ),
  )
}

const paymentMethods = [
  { code: 'cash', name: 'Gotówka', icon: 'banknote', is_cash_based: true, opens_cash_drawer: true },
  { code: 'card', name: 'Karta', icon: 'credit-card', requires_terminal: true },
  { code: 'blik', name: 'BLIK', icon: 'smartphone', requires_terminal: true },
  { code: 'voucher', name: 'Bon podarunkowy', icon: 'gift' },
  { code: 'transfer', name: 'Przelew', icon: 'building-2' },
  { code: 'dostawcy', name: 'Dostawcy', icon: 'receipt', is_delivery_platform: true, delivery_platform_required: true },
]

/**
 * The type decides how the value is read: 10 is a percentage for Stały gość, 20 an amount for Bon
 * 20 zł, and 0 the final price for Reklamacja, which also demands a note.
 */
const discounts = [
  { name: 'Stały gość', discount_type: 'percentage', value: 10 },
  { name: 'Pracownik', discount_type: 'percentage', value: 50 },
  { name: 'Bon 20 zł', discount_type: 'fixed', value: 20 },
  { name: 'Reklamacja', discount_type: 'final_price', value: 0, note_enabled: true, note_required: true },
]

export default {
  after: ['organisation', 'staff/employees'],
  async fill(sample) {
    const { run, insert, organization: organization_id, branches } = sample
    // The menu is built once, since the charges belong to the organisation and not to a branch.
    const menu = menuOf(await addCharges(sample))
    const made: Map<string, string>[] = []
    for (const [index, branch] of branches.entries()) {
      const ids = await addMenu(sample, branch, index === 0 ? menu : without(menu, onlyInTown))
      await addLunch(sample, branch, ids)
      made.push(ids)
    }
    // Waits until every branch has its menu, because one drawing is shared by all the branches
    // that have the dish.
    await addPictures(sample, menu, made)

    // Repeats the rows for each branch, with display_order starting from 0 in each. A row's own
    // fields come last and would win over these.
    const everywhere = (rows: object[]) =>
      branches.flatMap((branch_id) =>
        rows.map((row, display_order) => ({ organization_id, branch_id, display_order, ...row })),
      )
    await insert('pos_payment_methods', everywhere(paymentMethods))
    await insert('pos_discounts', everywhere(discounts))
    await insert('pos_terminals', [
      { organization_id, branch_id: branches[0], name: 'Kasa przy barze', printer_model: 'posnet_practice' },
      { organization_id, branch_id: branches[1], name: 'Kasa', printer_model: 'posnet_practice' },
    ])
    // the tablet on the floor, at which everybody sells by PIN
    sample.people.terminal = (await addTerminalAccount(run, {
      email: `kasa${sample.terminalSuffix}`,
      passwordHash: await hashPassword(sample.password),
      organizationId: organization_id,
      branchId: branches[0],
    }))!
    // An update, so it reaches just the settings rows that are already there.
    await run('update pos_branch_settings set kitchen_stations_enabled = true where organization_id = $1', [
      organization_id,
    ])
  },
} satisfies SampleRoom
