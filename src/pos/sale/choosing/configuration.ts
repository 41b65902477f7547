import { round2 } from '@/core/money'
import { buildVariantReceiptName, calculateVariantPrice, formatVariantPath, toSelectedVariants } from '@/pos/catalog'
import { addonCharge, type CartLine, type CartLineAddon, lineTotal } from '../records/cartLine'
import type { Menu, SaleAddon, SaleVariant } from './menu'

/** What may be chosen, and what for. */
export interface Offer {
  productId: string
  menu: Menu
  /** a set takes one of what is chosen */
  skipQuantity?: boolean
  /** of the first level; without a list, all of them */
  allowedVariantIds?: readonly string[]
  allowedAddonIds?: readonly string[]
}

export interface ChosenAddon {
  quantity: number
  /** kilograms, of one that is sold by weight; 0 while it is typed */
  weight: number | null
}

export type Step =
  | { of: 'variant' | 'counts'; options: readonly SaleVariant[]; level: number }
  | { of: 'weight' }
  | { of: 'addons'; options: readonly SaleAddon[] }
  | { of: 'quantity' }

export interface Configuration {
  /** the chosen variants, from the top down */
  chain: readonly SaleVariant[]
  /** the place of the step that is shown */
  position: number
  weight: number | null
  addons: ReadonlyMap<string, ChosenAddon>
  /** how many of each option, where several can be chosen at once */
  counts: ReadonlyMap<string, number>
  /** one option is chosen also where several could be */
  takesOne: boolean
  quantity: number
}

const nothing: Omit<Configuration, 'chain' | 'position'> = {
  weight: null,
  addons: new Map(),
  counts: new Map(),
  takesOne: false,
  quantity: 1,
}

export const isWeighed = ({ pricing_mode }: Pick<SaleVariant, 'pricing_mode'>): boolean =>
  pricing_mode === 'weight_based'

function optionsAt(offer: Offer, chain: readonly SaleVariant[], level: number): readonly SaleVariant[] {
  const above = level ? chain[level - 1]!.id : offer.productId
  const options = offer.menu.get(above) ?? []
  const allowed = level ? undefined : offer.allowedVariantIds
  return allowed ? options.filter(({ id }) => allowed.includes(id)) : options
}

export const addonsOf = ({ allowedAddonIds }: Offer, leaf: SaleVariant): readonly SaleAddon[] =>
  allowedAddonIds ? leaf.pos_variant_addons.filter(({ id }) => allowedAddonIds.includes(id)) : leaf.pos_variant_addons

/** What the cashier is asked, one after the other, as far as it is known from what is chosen. */
export function stepsOf(offer: Offer, { chain, takesOne }: Configuration): Step[] {
  const steps: Step[] = chain.map((_, level) => ({ of: 'variant', options: optionsAt(offer, chain, level), level }))
  const last = chain.at(-1)
  const below = optionsAt(offer, chain, chain.length)
  if (!last || below.length) {
    const counts = last?.allow_multi_select && !offer.skipQuantity && !takesOne
    return [...steps, { of: counts ? 'counts' : 'variant', options: below, level: chain.length }]
  }
  const addons = addonsOf(offer, last)
  if (isWeighed(last)) steps.push({ of: 'weight' })
  if (addons.length) steps.push({ of: 'addons', options: addons })
  if (!offer.skipQuantity && !isWeighed(last)) steps.push({ of: 'quantity' })
  return steps
}

/** Takes an option of a level; what was chosen below it is forgotten. */
export const choose = ({ chain }: Configuration, level: number, option: SaleVariant): Configuration => ({
  ...nothing,
  chain: [...chain.slice(0, level), option],
  position: level + 1,
})

/** Where there is only one variant, nobody is asked for it. */
export function begin(offer: Offer): Configuration {
  const start = { ...nothing, chain: [], position: 0 }
  const [only, ...others] = optionsAt(offer, [], 0)
  return only && !others.length ? choose(start, 0, only) : start
}

/** The step before, with what was entered in the one that is left taken back. Null before the first. */
export function goBack(offer: Offer, now: Configuration): Configuration | null {
  const { position, chain } = now
  const step = stepsOf(offer, now)[position]
  // the same options, of which only one is taken
  if (step?.of === 'counts' && chain.length === 1) return { ...now, counts: nothing.counts, takesOne: true }
  if (position === 0) return null
  const back = { ...now, position: position - 1 }
  if (step?.of === 'quantity') return { ...back, quantity: 1 }
  if (step?.of === 'addons') return { ...back, addons: nothing.addons }
  if (step?.of === 'weight') return { ...back, weight: null }
  return { ...nothing, chain: chain.slice(0, position), position: position - 1 }
}

/** Whether the step has what it asks for. */
export function isAnswered(step: Step, { chain, addons, counts, weight, quantity }: Configuration): boolean {
  switch (step.of) {
    case 'variant':
      return chain.length > step.level
    case 'counts':
      return counts.size > 0
    case 'weight':
      return Boolean(weight)
    case 'addons':
      return step.options.every((addon) => {
        const chosen = addons.get(addon.id)
        return chosen ? !isWeighed(addon) || Boolean(chosen.weight) : !addon.is_required
      })
    case 'quantity':
      return quantity > 0
  }
}

function toCartAddon(addon: SaleAddon, { quantity, weight }: ChosenAddon): CartLineAddon {
  const free_quantity = addon.free_quantity ?? 0
  const unit_price = (isWeighed(addon) ? addon.price_per_kg : addon.sell_price_gross) ?? 0
  return {
    addon_id: addon.id,
    name: addon.name,
    quantity,
    unit_price,
    total_price: addonCharge({ unit_price, quantity, free_quantity }, (isWeighed(addon) && weight) || undefined),
    free_quantity,
    vat_rate: addon.vat_rate ?? 23,
    inventory_product_id: addon.inventory_product_id,
    inventory_deduction_qty: addon.inventory_deduction_qty,
  }
}

export interface VariantConfiguratorResult extends Pick<
  CartLine,
  | 'variant_id'
  | 'variant_name'
  | 'variant_path'
  | 'variant_path_names'
  | 'variant_path_prices'
  | 'variant_price'
  | 'quantity'
  | 'weight'
  | 'total_price'
  | 'vat_rate'
  | 'inventory_product_id'
  | 'inventory_deduction_qty'
  | 'addons'
> {
  variant_id: string
  variant_path_names: string
}

/** What is chosen, as a line of the bill has it. */
function configured(
  offer: Offer,
  chain: readonly SaleVariant[],
  { weight, addons, quantity }: Omit<Configuration, 'chain'>,
): VariantConfiguratorResult {
  const leaf = chain.at(-1)!
  const kilograms = isWeighed(leaf) ? weight || undefined : undefined
  const line = {
    variant_price: round2(kilograms ? (leaf.price_per_kg ?? 0) * kilograms : calculateVariantPrice(chain).totalPrice),
    quantity,
    addons: addonsOf(offer, leaf).flatMap((addon) => {
      const chosen = addons.get(addon.id)
      return chosen ? toCartAddon(addon, chosen) : []
    }),
  }
  return {
    ...line,
    variant_id: leaf.id,
    variant_name: buildVariantReceiptName(chain) || null,
    variant_path: chain.map(({ id }) => id),
    variant_path_names: formatVariantPath(chain),
    variant_path_prices: toSelectedVariants(chain),
    total_price: lineTotal(line),
    vat_rate: leaf.vat_rate ?? 23,
    inventory_product_id: leaf.inventory_product_id,
    inventory_deduction_qty: leaf.inventory_deduction_qty,
    ...(kilograms && { weight: kilograms }),
  }
}

/** One line, or one for each option that was counted. */
export function resultsOf(offer: Offer, now: Configuration): VariantConfiguratorResult[] {
  const options = optionsAt(offer, now.chain, now.chain.length)
  if (!now.counts.size) return now.chain.length ? [configured(offer, now.chain, now)] : []
  return [...now.counts].flatMap(([id, quantity]) => {
    const option = options.find((one) => one.id === id)
    return option ? configured(offer, [...now.chain, option], { ...now, addons: nothing.addons, quantity }) : []
  })
}
