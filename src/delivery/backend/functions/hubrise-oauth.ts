/*
 * Exposes the sign-in flow of the aggregator as server actions. Starting, repairing and
 * disconnecting pass through requireLinker; the callback finds its branch by the state that the
 * start has stored.
 */
import { asService } from '#backend/auth/accounts'
import { type FunctionContext, refuse, serverActions } from '#backend/functions/serverFunction'
import { beginSignIn, disconnect, finishSignIn, registerCallback, requireLinker } from '../connection/signIn'

/**
 * Checks the right before it looks up the link, so others do not learn whether the branch is
 * connected. Disconnecting twice gives 404 the second time.
 */
async function overseen(branch: string, context: FunctionContext): Promise<string> {
  await requireLinker(context)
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
})
