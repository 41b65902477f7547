import { type Method, type Receipt, sum } from '../books'
import type { PlatformName } from '../platforms'
import type { Branch, Discount } from '../company/branches'
import { type DishName, dishOf } from '../company/menu'

export interface Bill {
  dishes: [dish: DishName, quantity: number][]
  /** how the guest pays; several share the bill */
  methods: Method[]
  platform?: string
  /** what the cashier typed by mistake instead of the guest's way to pay */
  typed?: Method
  /** the platform's order that this rings up */
  rungUp?: { table: `${PlatformName}_orders`; id: string; total: number; instructions?: string }
  /** who comes every day pays a tenth less, who brings a voucher 5 zł, deposits apart */
  discount?: Discount
  /** what is left in the evening costs half */
  isHalfPrice?: boolean
  /** who shows a loyalty card, and what its points take off */
  member?: { id: string; reward?: { redemption: string; value: number } }
  /** out of the newspaper; so many per cents off */
  coupon?: { id: string; percent: number }
}

export type Owed = Pick<Receipt, 'amount' | 'full' | 'net' | 'packaging' | 'deposits' | 'paid'>

const halved = (price: number) => Math.round(price / 2)
/** What one of it costs, its add-on included. */
const priceOf = (name: DishName, isHalfPrice = false): number => {
  const { price, addon } = dishOf(name)
  return (isHalfPrice ? halved(price) : price) + (addon?.price ?? 0)
}

/** What is left of each hundred. */
const leaves: Partial<Record<Discount, number>> = { regular: 90, early: 80 }

/** What a discount takes off these goods. */
export const takenOff = (full: number, discount: Discount | undefined): number => {
  const left = discount && leaves[discount]
  return left ? full - Math.round((full * left) / 100) : discount === 'voucher' ? Math.min(5_00, full) : 0
}

/** Several who share a bill pay unequal parts of it, each at least a grosz. */
function shareOut(total: number, methods: readonly Method[]): Receipt['paid'] {
  let left = total
  return methods
    .map((method, index): [Method, number] => {
      const part = index === methods.length - 1 ? left : Math.ceil(left * 0.37)
      left -= part
      return [method, part]
    })
    .filter(([, part]) => part > 0)
}

/** What the guest owes, counted by the price list on the wall. Who orders by phone pays for no cups and bottles. */
export function addUp(bill: Bill, isGuests = false): Owed {
  const { dishes, methods, discount, isHalfPrice, member, coupon } = bill
  const lines = dishes.map(([name, quantity]) => {
    const { packaging = 0, deposit = 0, vat } = dishOf(name)
    const fees = isGuests ? 0 : quantity * packaging
    const goods = quantity * priceOf(name, isHalfPrice) + fees
    return { fees, goods, vat, deposits: isGuests ? 0 : quantity * deposit }
  })
  const full = sum(lines.map(({ goods }) => goods))
  let amount = full - takenOff(full, discount)
  amount -= Math.min(amount, member?.reward?.value ?? 0) + Math.round((amount * (coupon?.percent ?? 0)) / 100)
  const deposits = sum(lines.map((line) => line.deposits))
  const netAt = (rate: number) => {
    const goods = sum(lines.filter(({ vat }) => vat === rate).map((line) => line.goods))
    return Math.round((goods * (amount / full) * 100) / (100 + rate))
  }
  return {
    amount,
    full,
    net: full > 0 ? sum([5, 8, 23].map(netAt)) : 0,
    packaging: sum(lines.map(({ fees }) => fees)),
    deposits,
    paid: shareOut(amount + deposits, methods),
  }
}

/** What was chosen in each step of a set. */
const selectionsOf = ({ menu }: Branch, name: DishName) =>
  (dishOf(name).parts ?? []).map((part, index) => {
    const { product, variant } = menu[part as DishName]
    return { step_id: menu[name].steps[index]!, product_id: product, variant_id: variant }
  })

/** The lines of a bill as the till sends them. */
export const itemsOf = (branch: Branch, dishes: Bill['dishes'], isHalfPrice = false) =>
  dishes.map(([name, quantity], sort_order) => {
    const { price, vat, packaging, deposit, weighed, addon, parts } = dishOf(name)
    const { product, variant, addon: addon_id } = branch.menu[name]
    const cup = { packaging_id: branch.cup, packaging_name: 'Kubek', include_in_price: false }
    const bottle = { deposit_type_id: branch.bottle, deposit_name: 'Butelka PET' }
    return {
      product_id: product,
      product_name: '',
      is_set: Boolean(parts),
      set_selections: selectionsOf(branch, name),
      variant_id: variant,
      variant_name: null,
      variant_path: variant ? [variant] : [],
      variant_path_names: null,
      quantity,
      custom_price: (isHalfPrice ? halved(price) : price) / 100,
      ...(weighed && { weight: weighed.weight }),
      vat_rate: vat,
      course_number: 1,
      section_number: 1,
      section_name: null,
      plate_group: null,
      notes: null,
      addons: addon
        ? [
            {
              addon_id,
              addon_name: addon.name,
              quantity: 2,
              unit_price: addon.price / 100,
              vat_rate: vat,
              total_price: addon.price / 100,
            },
          ]
        : [],
      existing_item_id: null,
      sort_order,
      sup_items: packaging ? [{ ...cup, quantity, unit_price: packaging / 100 }] : [],
      deposit_items: deposit ? [{ ...bottle, quantity, unit_amount: deposit / 100 }] : [],
    }
  })
