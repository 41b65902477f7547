import { asService } from '#backend/auth/accounts'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { tellPlatform } from './platforms'

const itemsOf = { product: 'pos_product_id', variant: 'pos_variant_id' }

/**
 * The branch's delivery menu follows what the till sells of a product or variant now. The till's own menu says what that is,
 * so nobody can put on sale at the platforms what the till has taken off.
 */
export async function followTill(
  what: keyof typeof itemsOf,
  { id, branch_id }: { id: string; branch_id: string },
  { backend, run, requireUser }: FunctionContext,
): Promise<{ error?: string }> {
  await requireUser()
  const items = await run<{ id: string }>(
    `select id from hubrise_catalog_items where branch_id = $1 and ${itemsOf[what]} = $2
       and organization_id = any (
         access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_kitchen'))`,
    [branch_id, id],
  )
  if (items.length === 0) return {}
  await asService(backend)(
    `update hubrise_catalog_items item set is_active = product.is_active and coalesce(variant.is_active, true),
       sync_status = 'modified', updated_at = now()
     from hubrise_catalog_items kept join pos_products product on product.id = kept.pos_product_id
     left join pos_product_variants variant on variant.id = kept.pos_variant_id
     where item.id = kept.id and kept.id = any ($1::uuid[])`,
    [items.map((item) => item.id)],
  )
  const refusal = tellPlatform(backend, 'hubrise', { action: 'a changed availability', order_id: id })
  return refusal ? { error: refusal } : {}
}
