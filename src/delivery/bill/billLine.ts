import { NOT_SUBJECT, round2 } from '@/core/money'
import type { PayloadCartItem } from '../payload/cartItems'

interface BillAddon {
  /** the till's add-on, where it has one */
  addon_id: string | null
  name: string
  /** for each unit of the line */
  quantity: number
  unit_price: number
  total_price: number
  free_quantity: number
  vat_rate: number
  inventory_product_id: string | null
  inventory_deduction_qty: number | null
}

/** A platform's dish or fee as it stands on the till's bill. Amounts are gross, in zloty. */
export interface BillLine {
  product_id: string | null
  product_name: string
  variant_id: string | null
  variant_name: string
  variant_price: number
  quantity: number
  vat_rate: number
  inventory_product_id: string | null
  inventory_deduction_qty: number | null
  addons: BillAddon[]
  total_price: number
  notes?: string
  is_set?: boolean
  set_selections?: { step_id: string; product_id: string; variant_id: string | null }[]
  /** nobody cooks it */
  is_fee?: boolean
  exclude_from_fiscal?: boolean
  /** for bottles and cans, besides the line's price */
  deposit_items?: BillDeposit[]
  deposit_total?: number
  /** the platform's own words for what is sold as a product of the till: the link between them may be wrong */
  sent?: UnmappedLine
}

interface BillDeposit {
  deposit_type_id: string
  deposit_name: string
  quantity: number
  unit_amount: number
  total_amount: number
}

/** A dish that the till's menu does not know. */
export interface UnmappedLine {
  /** what a mapping can be kept under */
  platformItemId: string | null
  name: string
  /** the size, where the platform names it apart */
  variantName: string
  quantity: number
  /** of one unit; null where the platform tells none */
  price: number | null
  /** without a rate of its own an add-on has its dish's */
  addons: (Omit<BillAddon, 'vat_rate'> & { vat_rate: number | null })[]
  notes?: string
}

/** The same dish, ordered twice with other add-ons, is one. */
export const keyOf = ({ platformItemId, name }: Pick<UnmappedLine, 'platformItemId' | 'name'>): string =>
  platformItemId ?? name

export const isUnmapped = (line: BillLine | UnmappedLine): line is UnmappedLine => 'platformItemId' in line

/** What the till's menu sells. */
export interface MenuProduct {
  id: string
  name: string
  vat_rate: number | null
  sell_price_gross?: number | null
}
export interface MenuVariant extends MenuProduct {
  inventory_product_id: string | null
  inventory_deduction_qty: number | null
}

/** The till's add-on behind an option of the aggregator. */
export interface MenuAddon {
  name_override: string | null
  pos_variant_addons: Omit<MenuVariant, 'sell_price_gross'> | null
}

const STANDARD_RATE = 23

const withTotal = (line: Omit<BillLine, 'total_price'>): BillLine => ({
  ...line,
  total_price: round2(
    (line.variant_price + line.addons.reduce((sum, { total_price }) => sum + total_price, 0)) * line.quantity,
  ),
})

export function toAddon(
  { key, name, quantity, unitPrice }: PayloadCartItem['addons'][number],
  known?: MenuAddon,
): UnmappedLine['addons'][number] {
  const addon = known?.pos_variant_addons
  const unit_price = Math.max(0, unitPrice)
  return {
    addon_id: addon?.id ?? key,
    name: addon?.name || known?.name_override || name,
    quantity,
    unit_price,
    total_price: round2(unit_price * quantity),
    free_quantity: 0,
    vat_rate: addon?.vat_rate ?? null,
    inventory_product_id: addon?.inventory_product_id ?? null,
    inventory_deduction_qty: addon?.inventory_deduction_qty ?? null,
  }
}

/** What the kitchen has to know, what the guest must not eat first of all. */
export const notesOf = ({ notes, allergens }: Pick<PayloadCartItem, 'notes' | 'allergens'>): string =>
  [allergens.length > 0 && `ALERGIA: ${allergens.join(', ')}`, notes].filter(Boolean).join('. ')

export function toUnmapped(item: PayloadCartItem, addons: ReadonlyMap<string, MenuAddon> = new Map()): UnmappedLine {
  // what is left out may make the dish cheaper; no add-on costs less than nothing
  const off = item.addons.reduce((sum, { unitPrice, quantity }) => sum + Math.min(0, unitPrice) * quantity, 0)
  const notes = notesOf(item)
  return {
    platformItemId: item.key,
    name: item.name,
    variantName: item.variant ?? '',
    quantity: item.quantity,
    price: Math.max(0, round2(item.unitPrice + off)),
    addons: item.addons.map((addon) => toAddon(addon, addons.get(addon.key ?? ''))),
    ...(notes && { notes }),
  }
}

const withRate = (addons: UnmappedLine['addons'], rate: number): BillAddon[] =>
  addons.map((addon) => ({ ...addon, vat_rate: addon.vat_rate ?? rate }))

/** The dish as the till's product, at the platform's price; without one, at the menu's. */
export function soldAs(line: UnmappedLine, product: MenuProduct, variant?: MenuVariant | null): BillLine {
  const vat_rate = variant?.vat_rate ?? product.vat_rate ?? STANDARD_RATE
  return withTotal({
    product_id: product.id,
    product_name: product.name,
    variant_id: variant?.id ?? null,
    variant_name: variant?.name ?? line.variantName,
    variant_price: line.price ?? variant?.sell_price_gross ?? product.sell_price_gross ?? 0,
    quantity: line.quantity,
    vat_rate,
    inventory_product_id: variant?.inventory_product_id ?? null,
    inventory_deduction_qty: variant?.inventory_deduction_qty ?? null,
    addons: withRate(line.addons, vat_rate),
    ...(line.notes && { notes: line.notes }),
    sent: line,
  })
}

/** The dish by the platform's name and price, under a rate that somebody chose. */
export const soldUnmapped = (
  line: UnmappedLine,
  { vat_rate, product_id = null, product_name = line.name }: { vat_rate: number } & Partial<BillLine>,
): BillLine =>
  withTotal({
    product_id,
    product_name,
    variant_id: null,
    variant_name: line.variantName,
    variant_price: line.price ?? 0,
    quantity: line.quantity,
    vat_rate,
    inventory_product_id: null,
    inventory_deduction_qty: null,
    addons: withRate(line.addons, vat_rate),
    ...(line.notes && { notes: line.notes }),
  })

/** The line with a deposit that the platform has charged for the whole order. */
export const withDeposit = (line: BillLine, amount: number): BillLine => ({
  ...line,
  deposit_items: [
    { deposit_type_id: '', deposit_name: 'Kaucja', quantity: 1, unit_amount: amount, total_amount: amount },
  ],
  deposit_total: amount,
})

/** A fee that is not subject to VAT is a tip: no sale, so it stands on no fiscal receipt. */
export const feeLine = (product_name: string, amount: number, vat_rate: number): BillLine =>
  withTotal({
    product_id: null,
    product_name,
    variant_id: null,
    variant_name: '',
    variant_price: amount,
    quantity: 1,
    vat_rate,
    inventory_product_id: null,
    inventory_deduction_qty: null,
    addons: [],
    is_fee: true,
    ...(vat_rate === NOT_SUBJECT && { exclude_from_fiscal: true }),
  })
