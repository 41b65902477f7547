import { translate } from '@/core/texts'
import type { Variant } from '../records/records'

type Placed = Pick<Variant, 'id' | 'name' | 'parent_variant_id' | 'display_order' | 'sell_price_gross' | 'pricing_mode'>

export interface VariantNode<Row extends Placed = Placed> {
  variant: Row
  /** 0 for a variant at the top */
  depth: number
  children: VariantNode<Row>[]
}

const inOrder = (one: Placed, other: Placed) =>
  one.display_order - other.display_order || one.name.localeCompare(other.name, 'pl')

/** A product's variants as the tree in which they are chosen. */
export function buildVariantTree<Row extends Placed>(variants: readonly Row[]): VariantNode<Row>[] {
  const ordered = variants.toSorted(inOrder)
  const nodes = (parent: string | null, depth: number): VariantNode<Row>[] =>
    ordered
      .filter(({ parent_variant_id }) => parent_variant_id === parent)
      .map((variant) => ({ variant, depth, children: nodes(variant.id, depth + 1) }))
  return nodes(null, 0)
}

/** The variant with all above it, from the top down. */
export function variantPath<Row extends Placed>(variants: readonly Row[], id: string | null): Row[] {
  const variant = variants.find((one) => one.id === id)
  return variant ? [...variantPath(variants, variant.parent_variant_id), variant] : []
}

/** What the product's heading says of its variants. */
export function variantFigures(variants: readonly Placed[]) {
  const top = variants.filter(({ parent_variant_id }) => parent_variant_id === null).length
  // what is sold by weight has no price of a piece
  const prices = variants.flatMap(({ sell_price_gross, pricing_mode }) =>
    pricing_mode === 'weight_based' ? [] : (sell_price_gross ?? []),
  )
  return {
    top,
    lower: variants.length - top,
    prices: prices.length ? { from: Math.min(...prices), to: Math.max(...prices) } : null,
  }
}

export const countVariants = (count: number) => translate('posConfig.page.variants', { count })
export const countSubvariants = (count: number) => translate('posConfig.page.subvariants', { count })
