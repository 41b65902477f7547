import { type Method, type Receipt, sum } from '../books'
import type { Branch } from '../company/branches'
import { type DishName, dishOf } from '../company/menu'

export interface Bill {
  dishes: [dish: DishName, quantity: number][]
  /** how the guest pays; several share the bill */
  methods: Method[]
  platform?: string
  /** what the cashier typed by mistake instead of the guest's way to pay */
  typed?: Method
  /** the platform's order that this rings up */
  rungUp?: { table: 'wolt_orders'; id: string; total: number }
  /** who comes every day pays a tenth less, deposits apart */
  isRegular?: boolean
  /** who shows a loyalty card, and what its points take off */
  member?: { id: string; reward?: { redemption: string; value: number } }
}

export type Owed = Pick<Receipt, 'amount' | 'full' | 'packaging' | 'deposits' | 'paid'>

/** What the guest owes, counted by the price list on the wall. Who orders by phone pays for no cups and bottles. */
export function addUp({ dishes, methods, isRegular, member }: Bill, isGuests = false): Owed {
  const lines = dishes.map(([name, quantity]) => ({ ...dishOf(name), quantity }))
  const packaging = isGuests ? 0 : sum(lines.map((line) => line.quantity * (line.packaging ?? 0)))
  const full = sum(lines.map(({ price, quantity }) => quantity * price)) + packaging
  const amount = (isRegular ? Math.round(full * 0.9) : full) - (member?.reward?.value ?? 0)
  const deposits = isGuests ? 0 : sum(lines.map(({ deposit = 0, quantity }) => quantity * deposit))
  const share = Math.floor((amount + deposits) / methods.length)
  const first = amount + deposits - share * (methods.length - 1)
  return {
    amount,
    full,
    packaging,
    deposits,
    paid: methods.map((method, index) => [method, index === 0 ? first : share]),
  }
}

/** The lines of a bill as the till sends them. */
export const itemsOf = (branch: Branch, dishes: Bill['dishes']) =>
  dishes.map(([name, quantity], sort_order) => {
    const { price, vat, packaging, deposit } = dishOf(name)
    const { product, variant } = branch.menu[name]
    const cup = { packaging_id: branch.cup, packaging_name: 'Kubek', include_in_price: false }
    const bottle = { deposit_type_id: branch.bottle, deposit_name: 'Butelka PET' }
    return {
      product_id: product,
      product_name: '',
      is_set: false,
      set_selections: [],
      variant_id: variant,
      variant_name: null,
      variant_path: variant ? [variant] : [],
      variant_path_names: null,
      quantity,
      custom_price: price / 100,
      vat_rate: vat,
      course_number: 1,
      section_number: 1,
      section_name: null,
      plate_group: null,
      notes: null,
      addons: [],
      existing_item_id: null,
      sort_order,
      sup_items: packaging ? [{ ...cup, quantity, unit_price: packaging / 100 }] : [],
      deposit_items: deposit ? [{ ...bottle, quantity, unit_amount: deposit / 100 }] : [],
    }
  })
