/*
 * Turns the deals of a platform's order into cart lines for the branch's own sets. Order lines are
 * grouped by deal key, the deal's ref leads to a set and its steps, and toSetLine puts each item
 * into a step. A deal that does not fit is skipped as a whole, and its items stay out of consumed.
 * Deals are read one after another, and a rejected read rejects the entire build.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { round2 } from '@/core/money'
import { at, type Entry, entriesAt, parseLeadingNumber, quantityOf, textOf } from '@/delivery'
import type { CartLine, CartLineAddon, SetSelection } from '../records/cartLine'
import { type HubriseAddons, type HubriseItems, readHubriseAddons } from './catalogue'
import { toHubriseAddon } from './hubriseAddon'

interface Deals {
  connectionId: string
  /** lines of the order; those of one deal carry its key */
  rawItems: readonly Entry[]
  /** by their keys */
  deals: unknown
  /**
   * Looked up by an item's sku_ref; gives the product and perhaps its variant.
   */
  refMap: HubriseItems
}

/**
 * Removed options are dropped here, so they neither count as extras nor reach the label or the
 * addons.
 */
const chosenOptions = (item: Entry) => entriesAt(item, 'options').filter((option) => !option.removed)

/** A guest who took more than the offer holds, or paid extra, did not buy the set as it is. */
const isPlain = (item: Entry) =>
  quantityOf(item.quantity) === 1 && chosenOptions(item).every((option) => parseLeadingNumber(option.price) <= 0)

const readSet = async (connectionId: string, ref: string) =>
  (
    await fetchData(
      backendClient
        .from('hubrise_catalog_sets')
        .select([{ pos_product_sets: ['id', 'name', 'vat_rate'] }])
        .eq('hubrise_connection_id', connectionId)
        .eq('hubrise_ref', ref)
        .maybeSingle(),
    )
  )?.pos_product_sets

/**
 * The order matters: toSetLine fills the first step that has room.
 */
const readSteps = (setId: string) =>
  fetchRows(
    backendClient
      .from('pos_set_steps')
      .select([
        'id',
        'name',
        'max_selections',
        { pos_set_step_products: ['product_id'], pos_set_step_categories: ['category_id', 'selected_product_ids'] },
      ])
      .eq('set_id', setId)
      .order('step_number'),
  )
type Step = Awaited<ReturnType<typeof readSteps>>[number]

/**
 * A category with listed products accepts just those; with an empty or missing list it accepts
 * whatever belongs to it. One match, by product or by category, is enough.
 */
const accepts = (step: Step, product: { id: string; category_id: string | null }): boolean =>
  step.pos_set_step_products.some(({ product_id }) => product_id === product.id) ||
  step.pos_set_step_categories.some(({ category_id, selected_product_ids: listed }) =>
    listed?.length ? listed.includes(product.id) : category_id === product.category_id,
  )

type PosSet = NonNullable<Awaited<ReturnType<typeof readSet>>>

/** The set as one line; nothing when one of the items has no place in it. */
function toSetLine(
  set: PosSet,
  steps: readonly Step[],
  items: readonly Entry[],
  name: string | null,
  refMap: HubriseItems,
  addonMap: HubriseAddons,
): CartLine | null {
  // 23 stands in for a missing rate only; a rate of 0 is kept.
  const vat_rate = set.vat_rate ?? 23
  const taken = new Map<string, number>()
  const selections: SetSelection[] = []
  const labels: string[] = []
  const addons: CartLineAddon[] = []
  for (const item of items) {
    const entry = refMap.get(textOf(item.sku_ref) ?? '')
    const product = entry?.pos_products
    const fitting = product ? steps.filter((step) => accepts(step, product)) : []
    // With two steps that both accept tea and take one each, the first tea goes to the first step
    // and the second to the next. A third goes to the first again, as there is no room left. A
    // max_selections of null or 0 counts as 1.
    const step = fitting.find(({ id, max_selections }) => (taken.get(id) ?? 0) < (max_selections || 1)) ?? fitting[0]
    // One item without a product or a step gives up the whole set, not just that item.
    if (!product || !step) return null
    taken.set(step.id, (taken.get(step.id) ?? 0) + 1)
    const variant = entry.pos_product_variants
    selections.push({ step_id: step.id, product_id: product.id, variant_id: variant?.id ?? null })
    const options = chosenOptions(item).filter((option) => textOf(option.name))
    const chosen = variant?.name ? `${product.name} (${variant.name})` : product.name
    // Reads like "Drink: Tea (large) + lemon".
    labels.push([`${step.name}: ${chosen}`, ...options.map((option) => textOf(option.name))].join(' + '))
    addons.push(...options.map((option) => toHubriseAddon(option, addonMap, vat_rate)))
  }
  // Items of 20 and 9.90 make 29.90. Prices of options are not in this sum.
  const price = round2(items.reduce((sum, item) => sum + parseLeadingNumber(item.price), 0))
  return {
    product_id: set.id,
    product_name: name ?? set.name,
    variant_id: null,
    variant_name: labels.join(', '),
    variant_price: price,
    quantity: 1,
    vat_rate,
    inventory_product_id: null,
    inventory_deduction_qty: null,
    addons,
    total_price: price,
    is_set: true,
    set_selections: selections,
  }
}

/** Offers that guests bought at a delivery platform, as the branch's own sets where they are the same. */
export async function buildSetItemsFromHubriseDeals({ connectionId, rawItems, deals, refMap }: Deals) {
  const setItems: CartLine[] = []
  // Holds the very objects of rawItems, so a caller has to look them up by reference; a copy would
  // not be found.
  const consumed = new Set<Entry>()
  const itemsOf = new Map<string, Entry[]>()
  for (const item of rawItems) {
    const key = textOf(at(item, 'deal_line', 'deal_key'))
    // Items without a deal key belong to no deal and are passed over.
    if (key !== null) itemsOf.set(key, [...(itemsOf.get(key) ?? []), item])
  }
  // Read at most once, and not before a deal has led to a set with steps.
  let addonMap: HubriseAddons | undefined
  for (const [key, items] of itemsOf) {
    const ref = textOf(at(deals, key, 'ref'))
    // Checked before anything is read, so a deal without a ref or with extras costs no request.
    if (!ref || !items.every(isPlain)) continue
    const set = await readSet(connectionId, ref)
    const steps = set ? await readSteps(set.id) : []
    if (!set || steps.length === 0) continue
    addonMap ??= await readHubriseAddons(connectionId)
    const line = toSetLine(set, steps, items, textOf(at(deals, key, 'name')), refMap, addonMap)
    if (!line) continue
    setItems.push(line)
    // Marked only after the line exists; otherwise items of a skipped deal would count as covered
    // although no line holds them.
    for (const item of items) consumed.add(item)
  }
  return { setItems, consumed }
}
