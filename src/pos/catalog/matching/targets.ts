/*
 * Flattens products and their variants into the entries that can take stock, and gathers from the
 * links of other branches which stock names go with which sold names. Both exported functions use
 * one leaf rule, so a variant with others below it is neither a target nor something to learn
 * from. They work on the lists they are given and read nothing themselves, so a variant whose
 * children are absent from the list counts as a leaf.
 */
import type { Row } from '@/core/client/tables'
import type { StockProduct } from '@/warehouse'
import { groupBy } from '@/core/groupBy'
import type { Category, Product, Variant } from '../records/records'
import { formatCategoryPath, normalizeForMatch } from '../records/values'

type MatchedProduct = Pick<Product, 'id' | 'name' | 'branch_id' | 'category_id'>
export type MatchedVariant = Pick<Variant, 'id' | 'name' | 'pos_product_id' | 'parent_variant_id'>
type Link = Pick<Row<'pos_product_inventory_links'>, 'id' | 'inventory_product_id' | 'deduction_qty'>
export type ProductLink = Link & { product_id: string }
export type VariantLink = Link & { variant_id: string }

/** Something that is sold and takes stock: a product without variants, or a variant with none below it. */
export interface MatchTarget {
  targetId: string
  linkType: 'product' | 'variant'
  /** "Pizza › Duża › Cienka" */
  displayName: string
  /**
   * For a variant this is its own name alone, such as "Cienka", while `displayName` holds the
   * whole way down to it.
   */
  matchName: string
  productName: string
  categoryPath: string
}

/** Variants that have none below them, by their products. */
function leavesByProduct(variants: readonly MatchedVariant[]) {
  // The set also holds null, from the variants at the top; that does no harm, as no id is null.
  const parents = new Set(variants.map(({ parent_variant_id }) => parent_variant_id))
  return groupBy(
    variants.filter(({ id }) => !parents.has(id)),
    ({ pos_product_id }) => pos_product_id,
  )
}

export function buildMatchTargets(
  products: readonly MatchedProduct[],
  variants: readonly MatchedVariant[],
  categories: ReadonlyMap<string, Pick<Category, 'name' | 'parent_category_id'>>,
): MatchTarget[] {
  const known = new Map(variants.map((variant) => [variant.id, variant]))
  const leaves = leavesByProduct(variants)
  const path = ({ name, parent_variant_id }: MatchedVariant): string => {
    // The path ends at a variant without a parent and equally at one whose parent is not in the
    // list.
    const above = known.get(parent_variant_id ?? '')
    return above ? `${path(above)} › ${name}` : name
  }
  return products.flatMap((product): MatchTarget[] => {
    const shared = { productName: product.name, categoryPath: formatCategoryPath(product.category_id, categories) }
    const own = leaves.get(product.id)
    // No group means that the list has no variant of this product, so the product itself becomes
    // the one target.
    if (!own) {
      const { id: targetId, name } = product
      return [{ targetId, linkType: 'product', displayName: name, matchName: name, ...shared }]
    }
    return own.map((variant) => ({
      targetId: variant.id,
      linkType: 'variant',
      displayName: `${product.name} › ${path(variant)}`,
      matchName: variant.name,
      ...shared,
    }))
  })
}

export interface LearnedLink {
  inventoryProductName: string
  deductionQty: number
}
/**
 * Keyed by the normalised names joined with "|": the product name alone, or the product name and
 * then the variant name.
 */
export type LearnedLinks = ReadonlyMap<string, LearnedLink[]>

/** What other branches take off their stock, by the names of what they sell. */
export function learnLinksFromOtherBranches(
  branchId: string,
  productLinks: readonly ProductLink[],
  variantLinks: readonly VariantLink[],
  products: readonly MatchedProduct[],
  variants: readonly MatchedVariant[],
  stock: readonly StockProduct[],
): LearnedLinks {
  // Products of the own branch are left out, so its links find no name below and teach nothing.
  const elsewhere = new Map(products.filter((one) => one.branch_id !== branchId).map((one) => [one.id, one]))
  const leaves = new Map([...leavesByProduct(variants).values()].flat().map((variant) => [variant.id, variant]))
  const stockNames = new Map(stock.map(({ id, name }) => [id, name]))
  const learned = new Map<string, LearnedLink[]>()

  const learn = (names: (string | undefined)[], { inventory_product_id, deduction_qty }: Link) => {
    const inventoryProductName = stockNames.get(inventory_product_id)
    // An undefined name means that the link belongs to the own branch, to a variant that is no
    // leaf, or to something not in the lists.
    if (!inventoryProductName || names.includes(undefined)) return
    const key = names.map((name) => normalizeForMatch(name!)).join('|')
    const entries = learned.get(key) ?? []
    // The first quantity for a stock name stays: links of 0.2 and then 0.3 to equally named stock
    // leave 0.2.
    const isKnown = entries.some(
      (entry) => normalizeForMatch(entry.inventoryProductName) === normalizeForMatch(inventoryProductName),
    )
    if (!isKnown) learned.set(key, [...entries, { inventoryProductName, deductionQty: deduction_qty }])
  }
  for (const link of productLinks) learn([elsewhere.get(link.product_id)?.name], link)
  for (const link of variantLinks) {
    const variant = leaves.get(link.variant_id)
    learn([elsewhere.get(variant?.pos_product_id ?? '')?.name, variant?.name], link)
  }
  return learned
}
