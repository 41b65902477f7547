import { requireOperator } from '#backend/functions/requireOperator'
import { refuse, serverActions } from '#backend/functions/serverFunction'
import { endLinks, keepLink, listLinks, ownBranch, pauseLinks } from '../connection/direct/links'
import { beginSignIn, chooseRestaurant, finishSignIn } from '../connection/direct/signIn'

/** Links a branch to its restaurants at the platforms that this server reaches by itself. */
export default serverActions<'delivery-links'>({
  list: async ({ branch_id }, context) => ({ links: await listLinks(branch_id, context) }),
  async pause({ branch_id, duration_minutes }, context) {
    await pauseLinks(branch_id, duration_minutes, context)
    return {}
  },
  async resume({ branch_id }, context) {
    await pauseLinks(branch_id, null, context)
    return {}
  },
  begin: beginSignIn,
  finish: finishSignIn,
  choose: chooseRestaurant,
  /** Glovo asks no owner, and one key opens all its restaurants: whoever names one gets its guests' orders. */
  async enter({ branch_id, store_id }, context) {
    await requireOperator(context, 'Restaurację w Glovo łączy zespół Kelmora')
    const id = String(store_id).trim()
    if (!id || id.length > 100) refuse('Podaj identyfikator restauracji w Glovo')
    await keepLink(context.backend, await ownBranch(branch_id, context), { platform: 'glovo', store_id: id })
    return {}
  },
  async end({ branch_id, platform }, context) {
    await endLinks(context.backend, await ownBranch(branch_id, context), platform)
    return {}
  },
})
