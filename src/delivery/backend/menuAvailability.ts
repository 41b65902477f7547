import { asService } from '#backend/auth/accounts'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { followTillInShops } from './acts/tellShops'
import { switchWithTill } from './menu/availability'
import type { MenuLink } from './menu/menuOf'

/** The items that stand for a product or variant; its sizes go with a product by themselves. */
const itemsOf = {
  product: `pos_product_id = $2 and (item_type = 'product' or export_as_product)`,
  variant: `pos_variant_id in (
    with recursive below as (
      select $2::uuid as id
      union
      select variant.id from below join pos_product_variants variant on parent_variant_id = below.id
    )
    select id from below)`,
}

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
  const [branch] = await run<{ id: string }>(
    `select id from branches where id = $1 and organization_id = any (
       access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_kitchen'))`,
    [branch_id],
  )
  const deaf = branch ? await followTillInShops(backend, branch.id, what, id) : []
  const failed = deaf.length > 0 ? { error: `Zrób to też w aplikacji platformy: ${deaf.join(', ')}` } : {}
  const items = await run<{ id: string; hubrise_connection_id: string }>(
    `select id, hubrise_connection_id from hubrise_catalog_items where branch_id = $1 and ${itemsOf[what]}
       and organization_id = any (
         access.orgs_with('pos', 'pos_can_access_sales') || access.orgs_with('pos', 'pos_can_access_kitchen'))`,
    [branch_id, id],
  )
  if (items.length === 0) return failed
  const [link] = await asService(backend)<MenuLink>(
    `select id, branch_id, organization_id, connection_status = 'connected' as is_connected
     from hubrise_connections where id = $1`,
    [items[0]!.hubrise_connection_id],
  )
  const kept = await switchWithTill(
    backend,
    link!,
    items.map((item) => item.id),
  )
  return kept ? { error: kept } : failed
}
