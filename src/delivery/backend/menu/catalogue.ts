/*
 * Turns the delivery menu and the till's sets into a catalogue for the aggregator, with Polish
 * warnings about what does not fit. The parts are built in the order in which they depend on each
 * other: categories decide which products may appear, option lists are tied to the SKUs of
 * products, and the SKUs that remain decide what a set can still offer. Moving a part ahead of one
 * that it reads would change what is left out. Nothing here reads the database, so the same input
 * gives the same answer.
 */
import { type AddonGroup, choicesOf, type MenuContent, type MenuItem } from './content'
import type { OfferedSet } from './sets'

/** The menu in the aggregator's own form. Its parts know each other by their refs, and so do the orders that come back. */
export interface Catalogue {
  variants: { ref: string; name: string }[]
  categories: { ref: string; name: string }[]
  products: {
    ref: string
    category_ref: string
    name: string
    description?: string
    image_ids?: string[]
    skus: Sku[]
  }[]
  option_lists: {
    ref: string
    name: string
    min_selections: number
    max_selections: number | null
    options: { ref: string; name: string; price: string }[]
  }[]
  deals: {
    ref: string
    category_ref: string
    name: string
    image_ids?: string[]
    /** guests choose one of each */
    lines: {
      label: string
      pricing_effect: 'fixed_price'
      pricing_value: string
      skus: { ref: string; extra_charge?: string }[]
    }[]
  }[]
  discounts: {
    ref: string
    name: string
    pricing_effect: 'percentage_off' | 'price_off'
    pricing_value: string
    coupon_codes?: string[]
    restrictions: { dow?: string; start_date?: string; end_date?: string; min_order_amount?: string }
  }[]
}

export const emptyCatalogue: Catalogue = {
  variants: [],
  categories: [],
  products: [],
  option_lists: [],
  deals: [],
  discounts: [],
}

interface Sku {
  ref: string
  name?: string
  price: string
  price_overrides?: { variant_refs: string[]; price: string }[]
  option_list_refs?: string[]
}

/**
 * Variants are excluded because they come from the fixed list of platforms and not from the menu,
 * so no entry of them can be refused or left out.
 */
export type CataloguePart = Exclude<keyof Catalogue, 'variants'>

/** What the aggregator did not take, with its reason. */
export interface Refused {
  part: CataloguePart
  ref: string
  reason: string
}

const platforms = { wolt: 'Wolt', uber_eats: 'Uber Eats', glovo: 'Glovo', pyszne: 'Pyszne.pl', bolt_food: 'Bolt Food' }

const money = (amount: number) => `${amount.toFixed(2)} PLN`

const kinds: Record<CataloguePart, string> = {
  categories: 'Kategoria',
  products: 'Produkt',
  option_lists: 'Grupa dodatków',
  deals: 'Zestaw',
  discounts: 'Promocja',
}

/**
 * Puts the menu together and says of everything that is left out why. What the aggregator has refused before is left out with
 * all that hangs on it.
 */
export function buildCatalogue(menu: MenuContent, sets: readonly OfferedSet[], refused: readonly Refused[] = []) {
  const warnings: string[] = []
  const leaveOut = (part: CataloguePart, name: string, reason: string) =>
    void warnings.push(`${kinds[part]} „${name}” nie trafi na platformy: ${reason}`)
  // Adds a warning as well as answering, so it stands last in the conditions below: a part that is
  // already out for another reason does not get a second warning.
  const isRefused = (part: CataloguePart, ref: string, name: string) => {
    const found = refused.find((one) => one.part === part && one.ref === ref)
    if (found) leaveOut(part, name, found.reason)
    return Boolean(found)
  }

  const categories = menu.categories.filter(({ id, name, is_active }) => {
    if (!is_active) leaveOut('categories', name, 'jest wyłączona')
    return is_active && !isRefused('categories', id, name)
  })
  // Products and deals look their category up here, so one that is switched off or refused takes
  // both with it.
  const shown = new Set(categories.map(({ id }) => id))

  // Groups without addons are dropped without a warning, and toOptionList can count on at least
  // one option.
  const option_lists = menu.groups
    .filter(({ id, name, addons }) => addons.length > 0 && !isRefused('option_lists', id, name))
    .map(toOptionList)
  const listed = new Set(option_lists.map(({ ref }) => ref))
  // Gives the lists of a product and of its size together, in the order of the menu's groups.
  // Groups that were dropped above are skipped, so no SKU points to a list that the catalogue
  // lacks.
  const listsOf = (...items: MenuItem[]) =>
    menu.groups
      .filter(({ id, item_id }) => listed.has(id) && items.some((item) => item.id === item_id))
      .map(({ id }) => id)

  const products: Catalogue['products'] = []
  const choices = choicesOf(menu.items)
  for (const item of menu.items) {
    const { all, offered } = choices(item)
    // A product is listed if it has no variants or if guests can choose at least one of them. With
    // two variants that are both exported, the product itself is skipped and each variant becomes
    // a product of its own.
    const isListed = item.item_type === 'product' ? all.length === 0 || offered.length > 0 : item.export_as_product
    if (!isListed) continue
    if (!item.category_id) leaveOut('products', item.name, 'nie ma kategorii')
    if (!item.category_id || !shown.has(item.category_id) || isRefused('products', item.ref, item.name)) continue
    // Once there are sizes to choose from, the price of the dish itself no longer counts. A dish
    // without sizes is its own single SKU.
    const sold = offered.length > 0 ? offered : [item]
    const priced = sold.filter(({ price }) => price !== null)
    if (priced.length === 0) {
      leaveOut('products', item.name, 'nie ma ceny')
      continue
    }
    // Names are compared without the spaces around them. The second of two equal names is the one
    // found, since the first match for it lies at a lower index.
    const twice = priced.find((one, index) => priced.findIndex(({ name }) => name.trim() === one.name.trim()) < index)
    if (twice) {
      leaveOut('products', item.name, `ma dwa warianty o nazwie „${twice.name}”`)
      continue
    }
    // Reached only when at least one size has a price, so the product stays and just the sizes
    // without one are reported.
    for (const { name } of sold.filter(({ price }) => price === null))
      warnings.push(`Wariant „${name}” produktu „${item.name}” nie trafi na platformy: nie ma ceny`)
    if (priced.some(({ price }) => price === 0)) warnings.push(`Produkt „${item.name}” jest na platformach za darmo`)
    products.push({
      ref: item.ref,
      category_ref: item.category_id,
      name: item.name,
      ...(item.description && { description: item.description }),
      ...(item.image_id && { image_ids: [item.image_id] }),
      skus: priced.map((one) => toSku(one, one === item ? null : item, listsOf(item, one))),
    })
  }

  // Holds refs of SKUs and not of products: a dish with sizes is present through its sizes, and
  // its own ref is missing unless a SKU has it.
  const skus = new Set(products.flatMap((product) => product.skus.map(({ ref }) => ref)))
  const deals: Catalogue['deals'] = []
  for (const set of sets) {
    const { cfg } = set
    // Sets without a delivery configuration or a ref are passed over without a warning.
    if (!cfg?.hubrise_ref) continue
    const name = cfg.name_override?.trim() || set.name
    if (isRefused('deals', cfg.hubrise_ref, name)) continue
    // A delivery price of 0 is kept, as only null or undefined falls back to the till's price.
    const lines = linesOf(set, cfg.price_delivery ?? set.pos_price, menu.items, skus)
    const required = set.steps.filter(({ min_selections }) => min_selections > 0)
    const missing = required.find(({ name: step }) => !lines.some(({ label }) => label === step))
    // The first reason that applies is the only one reported, so the order runs from the widest to
    // the narrowest. A set in which no step has anything left gets the general reason before the
    // one that names a single step.
    if (!cfg.is_active) leaveOut('deals', name, 'jest wyłączony')
    else if (!set.is_active) leaveOut('deals', name, 'kasa go nie sprzedaje')
    else if (!cfg.hubrise_category_id) leaveOut('deals', name, 'nie ma kategorii')
    else if (!shown.has(cfg.hubrise_category_id)) leaveOut('deals', name, 'jego kategoria nie jest na platformach')
    else if (set.steps.length === 0) leaveOut('deals', name, 'nie ma kroków')
    else if (required.length === 0)
      leaveOut('deals', name, 'klient może w nim pominąć każdy krok, a platformy tego nie potrafią')
    else if (lines.length === 0) leaveOut('deals', name, 'żaden składnik nie jest w menu delivery')
    else if (missing) leaveOut('deals', name, `w kroku „${missing.name}” nie ma z czego wybrać`)
    else {
      // These steps have no line in the deal, because every line obliges the guest to choose. The
      // set is still offered, with a warning for each step that is gone.
      for (const step of set.steps.filter((one) => !required.includes(one)))
        warnings.push(
          `Zestaw „${name}” jest na platformach bez kroku „${step.name}”: tam nie da się go pominąć, więc każdy musiałby go wziąć`,
        )
      // Only required steps are searched, as the others were already reported as a whole.
      const without = leftOut(required, menu.items, skus)
      if (without.length > 0) warnings.push(`Zestaw „${name}” jest na platformach bez: ${without.join(', ')}`)
      deals.push({
        ref: cfg.hubrise_ref,
        category_ref: cfg.hubrise_category_id,
        name,
        ...(cfg.hubrise_image_id && { image_ids: [cfg.hubrise_image_id] }),
        lines,
      })
    }
  }

  const discounts = menu.promotions
    .filter(({ id, name, has_ended }) => {
      // An ended promotion gets this warning alone, since isRefused is not asked about it any
      // more.
      if (has_ended) leaveOut('discounts', name, 'już się skończyła')
      return !has_ended && !isRefused('discounts', id, name)
    })
    .map((promotion): Catalogue['discounts'][number] => ({
      ref: promotion.id,
      name: promotion.name,
      pricing_effect: promotion.pricing_effect,
      pricing_value:
        promotion.pricing_effect === 'price_off' ? money(promotion.pricing_value) : String(promotion.pricing_value),
      ...(promotion.coupon_code && { coupon_codes: [promotion.coupon_code] }),
      restrictions: {
        ...(promotion.day_of_week && { dow: promotion.day_of_week }),
        ...(promotion.start_date && { start_date: promotion.start_date }),
        ...(promotion.end_date && { end_date: promotion.end_date }),
        ...(promotion.min_order_amount && { min_order_amount: money(promotion.min_order_amount) }),
      },
    }))

  const catalogue: Catalogue = {
    variants: Object.entries(platforms).map(([ref, name]) => ({ ref, name })),
    categories: categories.map(({ id, name }) => ({ ref: id, name })),
    products,
    option_lists,
    deals,
    discounts,
  }
  return { catalogue, warnings }
}

/**
 * The least number is lowered to what can be chosen: a group that asks for 3 but has 2 addons asks
 * for 2. Otherwise no choice of different options could satisfy it.
 */
const toOptionList = ({ id, name, addons, ...group }: AddonGroup): Catalogue['option_lists'][number] => ({
  ref: id,
  name,
  min_selections: Math.min(group.min_selections, addons.length),
  max_selections: group.max_selections,
  options: addons.map((addon) => ({ ref: addon.ref, name: addon.name, price: money(addon.price) })),
})

function toSku(item: MenuItem, product: MenuItem | null, option_list_refs: string[]): Sku {
  const own = Object.keys(platforms).flatMap((ref) => {
    // Platform prices are in grosze while the others are in złote, so 1990 becomes 19.90 PLN. A
    // missing price or one of 0 gives no override, and the platform takes the common price.
    const grosze = item.platform_prices[ref]
    return grosze ? [{ variant_refs: [ref], price: money(grosze / 100) }] : []
  })
  // The price cannot be null here, because buildCatalogue passes on only items that have one. The
  // name is given just for a size, as a dish on its own already has it on the product.
  return {
    ref: item.ref,
    ...(product && { name: item.name }),
    price: money(item.price!),
    ...(own.length > 0 && { price_overrides: own }),
    ...(option_list_refs.length > 0 && { option_list_refs }),
  }
}

type SetProduct = OfferedSet['steps'][number]['products'][number]

/** What a guest can order of a dish in a set: the sizes that the step allows, or the dish itself. */
const refsOf = ({ id, variants }: SetProduct, items: readonly MenuItem[], skus: ReadonlySet<string>) => {
  const allowed = new Set(variants.map((variant) => variant.id))
  // Rows without a variant stand for the dish itself and need no permission from the step. The
  // last filter then removes what did not become a SKU, such as the row of a dish that is sold by
  // size.
  return items
    .filter(({ product_id, variant_id }) => product_id === id && (variant_id === null || allowed.has(variant_id)))
    .map(({ ref }) => ref)
    .filter((ref) => skus.has(ref))
}

/**
 * Guests choose one dish of every line, so a step that may be passed has none, and one from which two are taken has two. The first
 * line carries the price of the set, and a dish for which guests pay more its surcharge.
 */
function linesOf(set: OfferedSet, price: number, items: readonly MenuItem[], skus: ReadonlySet<string>) {
  return set.steps
    .flatMap(({ name, min_selections, products }) => {
      const offered = products.flatMap((product) =>
        refsOf(product, items, skus).map((ref) => ({
          ref,
          ...(product.extra > 0 && { extra_charge: money(product.extra) }),
        })),
      )
      // The same offer is repeated for each obligatory choice, and a step with nothing to offer
      // gives no line, which buildCatalogue then reports as missing. The index that places the
      // price is counted after this, so the price never gets lost with a step that was dropped.
      return offered.length > 0 ? Array.from({ length: min_selections }, () => ({ label: name, skus: offered })) : []
    })
    .map((line, index) => ({
      ...line,
      pricing_effect: 'fixed_price' as const,
      pricing_value: money(index === 0 ? price : 0),
    }))
}

/**
 * Names the dishes of which not even one size can be ordered; a dish that lost only some of its
 * sizes is not mentioned. The set makes a dish that occurs in several steps appear once.
 */
const leftOut = (steps: OfferedSet['steps'], items: readonly MenuItem[], skus: ReadonlySet<string>): string[] => [
  ...new Set(
    steps
      .flatMap((step) => step.products)
      .filter((product) => refsOf(product, items, skus).length === 0)
      .map(({ name }) => name),
  ),
]
