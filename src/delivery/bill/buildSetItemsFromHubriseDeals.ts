/*
 * Turns the offers in a delivery order into till lines that each stand for one whole set. Items
 * are grouped by the key of their deal, the deal's ref leads to a set of this connection, and the
 * set's steps decide where the items go. A deal that fails on the way yields no line and its items
 * stay out of consumed. readDishes relies on that: it bills whatever is not consumed as single
 * dishes, so nothing is billed twice.
 */
import { backendClient } from '@/core/client/backendClient'
import { round2 } from '@/core/money'
import { fetchData, fetchRows } from '@/core/queries'
import type { PayloadCartItem } from '../payload/cartItems'
import type { MenuAddons, MenuItems } from './aggregatorMenu'
import { type BillLine, notesOf, toAddon } from './billLine'

interface Deals {
  connectionId: string
  /** lines of the order; those of one deal carry its key */
  items: readonly PayloadCartItem[]
  menu: MenuItems
  addons: MenuAddons
}

/** A guest who took more than the offer holds, or paid extra, did not buy the set as it is. */
const isPlain = ({ quantity, addons }: PayloadCartItem) =>
  quantity === 1 && addons.every(({ unitPrice }) => unitPrice <= 0)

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
 * The order by step_number matters: toSetLine prefers the first step that fits, so another order
 * would put items into other steps.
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
 * A product fits when the step lists it directly or through one of its categories. A category with
 * a list admits just the products on it; with no list, or an empty one, it admits its whole
 * category.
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
  items: readonly PayloadCartItem[],
  { menu, addons: known }: Deals,
): BillLine | null {
  // Only a missing rate becomes 23; a rate of 0 stays 0. Add-ons without a rate of their own take
  // this one too.
  const vat_rate = set.vat_rate ?? 23
  const taken = new Map<string, number>()
  const selections: BillLine['set_selections'] = []
  const labels: string[] = []
  const notes: string[] = []
  const addons: BillLine['addons'] = []
  for (const item of items) {
    const entry = menu.get(item.key ?? '')
    const product = entry?.pos_products
    const fitting = product ? steps.filter((step) => accepts(step, product)) : []
    // The first fitting step with room wins, and a max_selections of null or 0 counts as 1. If two
    // such steps both accept a drink, the first drink goes to step one and the second to step two.
    // A third finds both full and lands in step one again, so a surplus does not make the deal
    // fail.
    const step = fitting.find(({ id, max_selections }) => (taken.get(id) ?? 0) < (max_selections || 1)) ?? fitting[0]
    if (!product || !step) return null
    taken.set(step.id, (taken.get(step.id) ?? 0) + 1)
    const variant = entry.pos_product_variants
    selections.push({ step_id: step.id, product_id: product.id, variant_id: variant?.id ?? null })
    const chosen = variant?.name ? `${product.name} (${variant.name})` : product.name
    labels.push([`${step.name}: ${chosen}`, ...item.addons.map(({ name }) => name)].join(' + '))
    addons.push(
      ...item.addons.map((option) => {
        const addon = toAddon(option, known.get(option.key ?? ''))
        return { ...addon, vat_rate: addon.vat_rate ?? vat_rate }
      }),
    )
    const note = notesOf(item)
    if (note) notes.push(`${product.name}: ${note}`)
  }
  const options = items.flatMap((item) => item.addons)
  // isPlain has let through only items with quantity 1, so their unit prices are added as they
  // are, while options are multiplied. Items at 20 and 15 with one option at -5 make 30.
  const price = round2(
    items.reduce((sum, { unitPrice }) => sum + unitPrice, 0) +
      options.reduce((sum, { unitPrice, quantity }) => sum + unitPrice * quantity, 0),
  )
  return {
    product_id: set.id,
    product_name: items[0]?.deal?.name || set.name,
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
    ...(notes.length > 0 && { notes: notes.join('. ') }),
  }
}

/** Offers that guests bought at a delivery platform, as the branch's own sets where they are the same. */
export async function buildSetItemsFromHubriseDeals(order: Deals) {
  const setItems: BillLine[] = []
  const consumed = new Set<PayloadCartItem>()
  for (const key of new Set(order.items.flatMap(({ deal }) => deal?.key ?? []))) {
    const items = order.items.filter(({ deal }) => deal?.key === key)
    const ref = items[0]?.deal?.ref
    if (!ref || !items.every(isPlain)) continue
    const set = await readSet(order.connectionId, ref)
    const steps = set ? await readSteps(set.id) : []
    const line = set && steps.length > 0 ? toSetLine(set, steps, items, order) : null
    if (!line) continue
    setItems.push(line)
    // The items are remembered by object identity, so the caller has to test the same objects that
    // it passed in.
    for (const item of items) consumed.add(item)
  }
  return { setItems, consumed }
}
