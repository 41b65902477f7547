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
  /** in groszy, packaging and deposits apart */
  price: number
  vat: 5 | 8 | 23
  /** the way to it: product, then variant */
  product: string
  variant?: string
  deposit?: number
  packaging?: number
  /** what one of it takes out of the stock */
  takes: Partial<Record<Good, number>>
}

/** All that a till can ring up, with what the guest pays and what goes out of the stock. */
export const dishes = {
  bread: { product: 'Chleb żytni', price: 990, vat: 5, takes: { 'Chleb żytni': 1 } },
  roll: { product: 'Bułka', price: 120, vat: 5, takes: { Bułka: 1 } },
  bun: { product: 'Drożdżówka', price: 650, vat: 5, takes: { Drożdżówka: 1 } },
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
export async function addMenu(
  { owner, organization }: Company,
  branch: string,
  stock: ReadonlyMap<Good, string>,
): Promise<void> {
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
  const carried = ({ price, vat, deposit, packaging, takes }: Dish) => ({
    sell_price_gross: price / 100,
    vat_rate: vat,
    inventory_links: Object.entries(takes).map(([good, quantity]) => ({
      inventory_product_id: stock.get(good as Good)!,
      deduction_qty: quantity,
    })),
    deposit_links: deposit ? [{ deposit_type_id: bottle!.id }] : [],
    sup_links: packaging ? [{ sup_packaging_id: cup!.id, quantity: 1 }] : [],
  })
  const every = Object.values<Dish>(dishes)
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
          })),
        },
      }),
    )
  }
}
