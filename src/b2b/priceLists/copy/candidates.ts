import type { PriceRow } from '../../prices/usePrices'

export interface CopyCandidate {
  sourceProductName: string
  sourceUnit: string | null
  sourcePrice: number
  sourcePackageSize: number | null
  matchedProductId: string | null
  alreadyInPriceList: boolean
}

/**
 * What another partner pays, with the product of this branch that is called exactly the same: products belong to branches. Where
 * a product has several prices, each product of the branch is offered once, at the newest.
 */
export function copyCandidates(
  rows: readonly Pick<PriceRow, 'unit_price' | 'package_size' | 'partner_products'>[],
  products: readonly { id: string; name: string }[],
  listed: ReadonlySet<string>,
): CopyCandidate[] {
  const byName = new Map(products.toReversed().map(({ id, name }) => [name, id]))
  const seen = new Set<string>()
  return rows.flatMap(({ unit_price, package_size, partner_products: product }) => {
    const name = product?.name ?? ''
    if (seen.has(name)) return []
    seen.add(name)
    const matchedProductId = byName.get(name) ?? null
    return {
      sourceProductName: name,
      sourceUnit: product?.unit ?? null,
      sourcePrice: unit_price ?? 0,
      sourcePackageSize: package_size,
      matchedProductId,
      alreadyInPriceList: matchedProductId !== null && listed.has(matchedProductId),
    }
  })
}
