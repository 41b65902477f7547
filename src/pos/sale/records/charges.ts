/*
 * Works out the packaging fees and deposits of a cart line from the links in the start data.
 * chargeLinksOf comes first and groups the links into two maps; the compute functions then look a
 * line up through linksOf, multiply by its quantity and add up. Nothing is stored between calls,
 * so a new quantity or variant needs a new computation.
 */
import { round2 } from '@/core/money'
import type { DepositItem, PackagingFeeItem } from './cartLine'
import type { SaleStartData } from './startData'

type FeeLink = Pick<
  PackagingFeeItem,
  'packaging_id' | 'packaging_name' | 'unit_price' | 'quantity' | 'is_optional' | 'include_in_price'
>
type DepositLink = Pick<DepositItem, 'deposit_type_id' | 'deposit_name' | 'unit_amount'>

/** What products and variants carry, under "product:" or "variant:" and the id. */
export interface ChargeLinks {
  fees: ReadonlyMap<string, FeeLink[]>
  deposits: ReadonlyMap<string, DepositLink[]>
}

type Links = Pick<
  SaleStartData,
  'sup_product_links' | 'sup_variant_links' | 'deposit_product_links' | 'deposit_variant_links'
>

/**
 * The prefix keeps a product and a variant apart in the one map, even with equal ids.
 */
const keyOf = (link: { product_id: string } | { variant_id: string }) =>
  'variant_id' in link ? `variant:${link.variant_id}` : `product:${link.product_id}`

function grouped<Link extends { product_id: string } | { variant_id: string }, Entry>(
  links: readonly Link[],
  entryOf: (link: Link) => Entry | null,
): Map<string, Entry[]> {
  const groups = new Map<string, Entry[]>()
  for (const link of links) {
    const entry = entryOf(link)
    // A link without its type makes no group, so a variant that has only such links falls back to
    // its product's.
    if (!entry) continue
    const group = groups.get(keyOf(link))
    if (group) group.push(entry)
    else groups.set(keyOf(link), [entry])
  }
  return groups
}

/** Made once for each start data, so that a line finds its charges by a look-up. */
export function chargeLinksOf(data: Partial<Links>): ChargeLinks {
  return {
    fees: grouped([...(data.sup_product_links ?? []), ...(data.sup_variant_links ?? [])], (link) =>
      link.pos_sup_packaging_types
        ? {
            packaging_id: link.sup_packaging_id,
            packaging_name: link.pos_sup_packaging_types.name,
            unit_price: link.pos_sup_packaging_types.sell_price_gross,
            quantity: link.quantity,
            is_optional: link.is_optional ?? false,
            include_in_price: link.include_in_price ?? false,
          }
        : null,
    ),
    deposits: grouped([...(data.deposit_product_links ?? []), ...(data.deposit_variant_links ?? [])], (link) =>
      link.pos_deposit_types
        ? {
            deposit_type_id: link.deposit_type_id,
            deposit_name: link.pos_deposit_types.name,
            unit_amount: link.pos_deposit_types.amount,
          }
        : null,
    ),
  }
}

/**
 * A variant's own links replace those of its product and are not added to them: with a box on the
 * product and a cup on the variant, the line gets the cup alone.
 */
export const linksOf = <Link>(links: ReadonlyMap<string, Link[]>, productId: string | null, variantId: string | null) =>
  links.get(`variant:${variantId}`) ?? links.get(`product:${productId}`) ?? []

/**
 * The amounts are rounded before they get here; rounding the sum again removes what floating point
 * leaves, as in 0.1 + 0.2.
 */
const sum = (amounts: number[]) => round2(amounts.reduce((total, amount) => total + amount, 0))

/** The packaging fees of a line, and what of them is charged on top of its price. */
export function computePackagingFees(
  links: ChargeLinks,
  productId: string | null,
  variantId: string | null,
  quantity: number,
  declined: readonly string[] = [],
  vatRate?: number,
): { items: PackagingFeeItem[]; total: number } {
  // Declining works for optional packaging only; a required fee stays even if its id is in the
  // list. Two cups for each unit at 0.50 make 6 cups and 3.00 on a line of 3.
  const items = linksOf(links.fees, productId, variantId)
    .filter(({ is_optional, packaging_id }) => !is_optional || !declined.includes(packaging_id))
    .map((link) => ({
      ...link,
      quantity: link.quantity * quantity,
      total_price: round2(link.quantity * quantity * link.unit_price),
      vat_rate: vatRate ?? 23,
    }))
  // Fees included in the price stay among the items but add nothing to the total.
  return {
    items,
    total: sum(items.filter(({ include_in_price }) => !include_in_price).map(({ total_price }) => total_price)),
  }
}

export function computeDeposits(
  links: ChargeLinks,
  productId: string | null,
  variantId: string | null,
  quantity: number,
): { items: DepositItem[]; total: number } {
  // A deposit has no count for each unit: 3 bottles at 0.50 give quantity 3 and 1.50.
  const items = linksOf(links.deposits, productId, variantId).map((link) => ({
    ...link,
    quantity,
    total_amount: round2(quantity * link.unit_amount),
  }))
  return { items, total: sum(items.map(({ total_amount }) => total_amount)) }
}
