import type { Sample } from '#backend/sample/sample'
import { type Company, productOf } from './companies'

interface Offer {
  seller: Company
  buyer: Company
  name: string
  discount?: number
  /** by the units of a package, where the product is sold by packages */
  products: Record<string, number | null>
  /** the products that each of the buyer's branches knows under its own name */
  known?: (branch: string, product: string) => boolean
}

/** Two companies trade: what the one asks of the other, and which of the other's products stand for its own. */
export async function addOffer({ run, insert }: Sample, { seller, buyer, name, discount, products, known }: Offer) {
  const between = { organization_id: seller.organization, partner_org_id: buyer.organization }
  const list = (await insert('b2b_price_list_groups', [{ ...between, name }]))[0]!
  const served = seller === buyer ? buyer.branches.slice(1) : buyer.branches
  await insert(
    'b2b_price_list_branch_assignments',
    served.map((branch_id) => ({ price_list_group_id: list, organization_id: seller.organization, branch_id })),
  )
  if (discount)
    await insert('partner_discount_settings', [
      { ...between, price_list_group_id: list, discount_type: 'overall', discount_percent: discount },
    ])
  const sold = Object.entries(products)
  await run(
    `select access.add_partner_prices($1, $2, $3, (
      select jsonb_agg(jsonb_build_object('product_id', id, 'price', sell_price_net, 'package_size', given.value))
      from jsonb_each($4::jsonb) given join inventory_products on id = given.key::uuid))`,
    [
      seller.organization,
      buyer.organization,
      list,
      JSON.stringify(Object.fromEntries(sold.map(([product, size]) => [productOf(seller, product), size]))),
    ],
  )
  await run('select access.apply_partner_discounts($1, $2, $3)', [seller.organization, buyer.organization, list])
  await insert(
    'product_mappings',
    served.flatMap((branch) =>
      sold
        .filter(([product]) => productOf(buyer, product, branch) && (known?.(branch, product) ?? true))
        .map(([product]) => ({
          source_org_id: seller.organization,
          source_product_id: productOf(seller, product),
          target_org_id: buyer.organization,
          target_branch_id: branch,
          target_product_id: productOf(buyer, product, branch),
        })),
    ),
  )
}
