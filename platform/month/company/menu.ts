import { given } from '../person'
import type { Company } from './signUp'

/** Goods as the storekeeper counts them: their unit, and what one unit costs without VAT. */
export const goods = {
  'Chleb żytni': { unit: 'szt', price: 4.2, vat: 5 },
  Bułka: { unit: 'szt', price: 0.45, vat: 5 },
  Drożdżówka: { unit: 'szt', price: 2.1, vat: 5 },
  'Kawa ziarnista': { unit: 'kg', price: 62, vat: 23 },
  Mleko: { unit: 'l', price: 3.1, vat: 5 },
  'Woda 0,5 l': { unit: 'szt', price: 1.15, vat: 23 },
  Ser: { unit: 'kg', price: 31.5, vat: 5 },
} as const
export type Good = keyof typeof goods

interface Dish {
  /** in groszy, packaging and deposits apart; of weighed goods for this weight */
  price: number
  vat: 5 | 8 | 23
  /** the way to it: product, then variant */
  product: string
  variant?: string
  deposit?: number
  packaging?: number
  /** kilograms on the scales, and what one costs */
  weighed?: { weight: number; perKilo: number }
  /** two portions, of which one is free */
  addon?: { name: string; price: number }
  /** what a set consists of */
  parts?: readonly string[]
  /** what one of it takes out of the stock */
  takes: Partial<Record<Good, number>>
}

/**
 * All that a till can ring up, with what the guest pays and what goes out of the stock. Prices are odd, so that a discount on
 * them has to be rounded.
 */
export const dishes = {
  bread: { product: 'Chleb żytni', price: 995, vat: 5, takes: { 'Chleb żytni': 1 } },
  roll: { product: 'Bułka', price: 119, vat: 5, takes: { Bułka: 1 } },
  bun: { product: 'Drożdżówka', price: 649, vat: 5, takes: { Drożdżówka: 1 } },
  smallCoffee: {
    product: 'Kawa',
    variant: 'mała',
    price: 900,
    vat: 8,
    packaging: 50,
    takes: { 'Kawa ziarnista': 0.009, Mleko: 0.05 },
  },
  largeCoffee: {
    product: 'Kawa',
    variant: 'duża',
    price: 1250,
    vat: 8,
    packaging: 50,
    takes: { 'Kawa ziarnista': 0.018, Mleko: 0.12 },
  },
  sandwich: { product: 'Kanapka z serem', price: 1790, vat: 8, takes: { 'Chleb żytni': 0.25, Ser: 0.06 } },
  water: { product: 'Woda 0,5 l', price: 500, vat: 23, deposit: 50, takes: { 'Woda 0,5 l': 1 } },
  cheese: {
    product: 'Ser na wagę',
    price: 1296,
    vat: 5,
    weighed: { weight: 0.236, perKilo: 5490 },
    takes: { Ser: 0.236 },
  },
  frothyCoffee: {
    product: 'Kawa',
    variant: 'duża',
    price: 1250,
    vat: 8,
    packaging: 50,
    addon: { name: 'Pianka', price: 150 },
    takes: { 'Kawa ziarnista': 0.018, Mleko: 0.18 },
  },
  breakfast: {
    product: 'Śniadanie',
    price: 2390,
    vat: 8,
    parts: ['sandwich', 'smallCoffee'],
    takes: { 'Chleb żytni': 0.25, Ser: 0.06, 'Kawa ziarnista': 0.009, Mleko: 0.05 },
  },
} as const satisfies Record<string, Dish>
export type DishName = keyof typeof dishes
export const dishOf = (name: DishName): Dish => dishes[name]

/** What the storekeeper enters before anything is sold. */
export async function addGoods({ owner, organization }: Company, branch: string): Promise<Map<Good, string>> {
  const rows = Object.entries(goods).map(([name, { unit, vat }]) => ({
    organization_id: organization,
    branch_id: branch,
    name,
    unit,
    vat_rate: vat,
  }))
  const made = await given(owner.client.from('inventory_products').insert(rows).select(['id', 'name']))
  return new Map(made.map(({ id, name }) => [name as Good, id]))
}

/** Enters the menu of a branch, product by product as its form saves them. */
export async function addMenu(company: Company, branch: string, stock: ReadonlyMap<Good, string>): Promise<void> {
  const { owner, organization } = company
  const { client } = owner
  const place = { organization_id: organization, branch_id: branch }
  const [bottle] = await given(
    client
      .from('pos_deposit_types')
      .insert([{ organization_id: organization, name: 'Butelka PET', code: 'PET', amount: 0.5, is_active: true }])
      .select(['id']),
  )
  const [cup] = await given(
    client
      .from('pos_sup_packaging_types')
      .insert([{ organization_id: organization, name: 'Kubek', sell_price_gross: 0.5, is_active: true }])
      .select(['id']),
  )
  const category = await given(
    client
      .from('pos_product_categories')
      .insert({ ...place, name: 'Piekarnia' })
      .select(['id'])
      .single(),
  )
  const carried = ({ price, vat, deposit, packaging, takes, weighed }: Dish) => ({
    ...(weighed
      ? { pricing_mode: 'weight_based' as const, price_per_kg: weighed.perKilo / 100, sell_price_gross: null }
      : { sell_price_gross: price / 100 }),
    vat_rate: vat,
    inventory_links: Object.entries(takes).map(([good, quantity]) => ({
      inventory_product_id: stock.get(good as Good)!,
      // per kilogram
      deduction_qty: weighed ? 1 : quantity,
    })),
    deposit_links: deposit ? [{ deposit_type_id: bottle!.id }] : [],
    sup_links: packaging ? [{ sup_packaging_id: cup!.id, quantity: 1 }] : [],
  })
  const every = Object.values<Dish>(dishes).filter(({ parts, addon }) => !parts && !addon)
  const { name: froth, price: frothPrice } = dishOf('frothyCoffee').addon!
  const addons = [
    {
      name: froth,
      sell_price_gross: frothPrice / 100,
      vat_rate: 8 as const,
      free_quantity: 1,
      inventory_links: [{ inventory_product_id: stock.get('Mleko')!, deduction_qty: 0.03 }],
    },
  ]
  for (const name of new Set(every.map(({ product }) => product))) {
    const entries = every.filter(({ product }) => product === name)
    const variants = entries.filter(({ variant }) => variant)
    await given(
      client.call('save_pos_product', {
        p_product: {
          ...place,
          name,
          category_id: category.id,
          product_type: 'normal',
          pricing_mode: 'fixed',
          ...(variants.length === 0 ? carried(entries[0]!) : { sell_price_gross: 0, vat_rate: entries[0]!.vat }),
          variants: variants.map((entry, display_order) => ({
            name: entry.variant!,
            price_type: 'replacement',
            display_order,
            ...carried(entry),
            ...(entry.variant === 'duża' && { addons }),
          })),
        },
      }),
    )
  }
  await addSet(company, branch, category.id)
}

/** A sandwich with a coffee, whose price is not that of its parts. */
async function addSet({ owner, organization }: Company, branch: string, category: string): Promise<void> {
  const { price, vat, product: name } = dishOf('breakfast')
  const place = { organization_id: organization, branch_id: branch }
  const set = await given(
    owner.client
      .from('pos_product_sets')
      .insert({ ...place, name, category_id: category, sell_price_gross: price / 100, vat_rate: vat })
      .select(['id'])
      .single(),
  )
  for (const [index, step] of ['Do jedzenia', 'Do picia'].entries())
    await given(
      owner.client.call('save_pos_set_step', {
        p_step: { set_id: set.id, name: step, step_number: index + 1, categories: [{ category_id: category }] },
      }),
    )
}
