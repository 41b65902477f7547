import { asService } from '#backend/auth/accounts'
import { type FunctionContext, refuse, serverActions } from '#backend/functions/serverFunction'
import type { OverseenConnection } from '../../serverFunctions'
import { beginSignIn, disconnect, finishSignIn, registerCallback, requireOperator } from '../connection/signIn'

async function overseen(branch: string, context: FunctionContext): Promise<string> {
  await requireOperator(context)
  const [link] = await asService(context.backend)<{ id: string }>(
    `select id from hubrise_connections where branch_id = $1 and connection_status = 'connected'`,
    [branch],
  )
  return link?.id ?? refuse('Ten lokal nie jest połączony z platformami delivery', 404)
}

/** Links branches to locations of the aggregator. */
export default serverActions<'hubrise-oauth'>({
  initiate: ({ branch_id }, context) => beginSignIn(branch_id, context),
  callback: finishSignIn,
  async repair_callback({ branch_id }, context) {
    await registerCallback(context.backend, await overseen(branch_id, context))
    return {}
  },
  async disconnect({ branch_id }, context) {
    await disconnect(context.backend, await overseen(branch_id, context))
    return {}
  },
  async admin_overview(_, context) {
    await requireOperator(context)
    const run = asService(context.backend)
    const [branches, connections, counts] = await Promise.all([
      run<{ id: string; name: string; organization_id: string; organizations: { name: string } }>(
        `select branch.id, branch.name, organization_id, jsonb_build_object('name', organization.name) as organizations
         from branches branch join organizations organization on organization.id = organization_id
         where branch.deleted_at is null and organization.deleted_at is null order by branch.display_order, branch.name`,
      ),
      run<OverseenConnection>(
        `select id, branch_id, connection_status, callback_url, last_failed_at, hubrise_location_name, hubrise_location_id,
           last_webhook_received_at from hubrise_connections`,
      ),
      run<{ id: string; items: number }>(
        `select hubrise_connection_id as id, count(*)::integer as items from hubrise_catalog_items group by 1`,
      ),
    ])
    return {
      branches,
      connections,
      catalog_item_counts: Object.fromEntries(counts.map(({ id, items }) => [id, items])),
    }
  },
})
