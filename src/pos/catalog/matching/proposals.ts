/*
 * Turns what is sold into the rows of the matching table, one for each component taken off the
 * stock. Stored links come first and end the search; otherwise the names are looked up in the
 * branch's stock, and only if that fails are the components used by other branches taken over. A
 * target for which nothing is found still gets an empty row, so none is lost.
 */
import type { StockProduct } from '@/warehouse'
import { groupBy } from '@/core/groupBy'
import { normalizeForMatch } from '../records/values'
import type { LearnedLink, LearnedLinks, MatchTarget, ProductLink, VariantLink } from './targets'

/** One component of something that is sold. */
export interface MatchRow extends MatchTarget {
  /**
   * Belongs to the row and not to the target, since several components share one target.
   */
  id: string
  /** stored as it stands, chosen and not stored yet, or without a stock product */
  status: 'linked' | 'auto' | 'manual'
  inventoryProductId: string | null
  /** as it was typed */
  deductionQty: string
  inventoryUnit: string | null
  /** a further component of the row above */
  isAdditionalLink: boolean
  existingLinkId: string | null
  /** its link is being written */
  isBusy?: boolean
}

/**
 * Counts on across calls while the module is loaded, so rows made at different times get different
 * ids.
 */
let made = 0
export const newRow = (target: MatchTarget, values: Partial<MatchRow> = {}): MatchRow => ({
  ...target,
  id: String(++made),
  status: 'manual',
  inventoryProductId: null,
  deductionQty: '1',
  inventoryUnit: null,
  isAdditionalLink: false,
  existingLinkId: null,
  ...values,
})

export const writeQuantity = (quantity: number) => String(quantity).replace('.', ',')

/** "mleko (l)" → "mleko" */
const withoutUnit = (name: string) => name.replace(/\s*\((szt|kg|l|ml|g|op)\)$/, '').trim() || name

/** The branch's stock under its names, as they are compared. */
function namedStock(stock: readonly StockProduct[]) {
  // With "mleko (l)" both the full name and the bare "mleko" can be met. A name that is nothing
  // but a unit in brackets keeps its full form as the bare one.
  const named = stock.map((product) => {
    const name = normalizeForMatch(product.name)
    return { product, name, bare: withoutUnit(name) }
  })
  const byName = new Map(named.map((entry) => [entry.name, entry]))
  return {
    // The order of the candidates decides, so the target's own name is tried before that of its
    // product.
    exactly: (candidates: string[]) => candidates.map((name) => byName.get(name)).find(Boolean),
    within: (candidates: string[]) => {
      // The limit holds for the names sold and not for those in stock: "se" is dropped and cannot
      // find "serwetki", but "ser biały" may find a stock product called "se".
      const long = candidates.filter(({ length }) => length >= 3)
      const touches = (name: string) => long.some((one) => one.includes(name) || name.includes(one))
      return named.find(({ name, bare }) => touches(name) || touches(bare))
    },
    learned: ({ inventoryProductName }: LearnedLink) => {
      const known = normalizeForMatch(inventoryProductName)
      return named.find(({ name, bare }) => name === known || bare === known || bare === withoutUnit(known))
    },
  }
}

/** For each target its stored links, or what its name and other branches suggest. */
export function proposeInventoryMatches(
  targets: readonly MatchTarget[],
  stock: readonly StockProduct[],
  productLinks: readonly ProductLink[],
  variantLinks: readonly VariantLink[],
  learned: LearnedLinks,
): MatchRow[] {
  const find = namedStock(stock)
  const units = new Map(stock.map(({ id, unit }) => [id, unit]))
  const stored = {
    product: groupBy(productLinks, ({ product_id }) => product_id),
    variant: groupBy(variantLinks, ({ variant_id }) => variant_id),
  }

  return targets.flatMap((target): MatchRow[] => {
    // A link to a product that is not in this stock is kept as a row too, with "szt" as its unit.
    const links = stored[target.linkType].get(target.targetId)
    if (links)
      return links.map((link, index) =>
        newRow(target, {
          status: 'linked',
          inventoryProductId: link.inventory_product_id,
          deductionQty: writeQuantity(link.deduction_qty),
          inventoryUnit: units.get(link.inventory_product_id) ?? 'szt',
          isAdditionalLink: index > 0,
          existingLinkId: link.id,
        }),
      )

    const [match, product] = [normalizeForMatch(target.matchName), normalizeForMatch(target.productName)]
    // For a product without variants both names can be the same, and the set then leaves one.
    const candidates = [...new Set([match, product])]
    // The narrowest key comes first: product with variant, then the product, then the variant's
    // name alone. The first one found is used by itself; the lists are not merged.
    const known = [`${product}|${match}`, product, match].map((key) => learned.get(key)).find(Boolean) ?? []
    const propose = ({ id, unit }: StockProduct, quantity: number, index = 0) =>
      newRow(target, {
        status: 'auto',
        inventoryProductId: id,
        deductionQty: writeQuantity(quantity),
        inventoryUnit: unit,
        isAdditionalLink: index > 0,
      })

    const named = find.exactly(candidates) ?? find.within(candidates)
    if (named) {
      // A match by name gives a single row, and other branches add only the quantity: "Frytki"
      // linked elsewhere with 0.25 is proposed with "0,25", and with 1 when no such link is known.
      const elsewhere = known.find(({ inventoryProductName }) => {
        const name = normalizeForMatch(inventoryProductName)
        return name === named.name || withoutUnit(name) === named.bare
      })
      return [propose(named.product, elsewhere?.deductionQty ?? 1)]
    }
    // Components that are not in stock here drop out before the rows are numbered, so the first
    // one left becomes the main row: without milk, the coffee of a Latte leads.
    const suggested = known.flatMap((link) => {
      const entry = find.learned(link)
      return entry ? [{ ...entry, quantity: link.deductionQty }] : []
    })
    return suggested.length > 0
      ? suggested.map((entry, index) => propose(entry.product, entry.quantity, index))
      : [newRow(target)]
  })
}
