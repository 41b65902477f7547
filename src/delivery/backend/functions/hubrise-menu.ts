import { serverActions } from '#backend/functions/serverFunction'
import { followTill } from '../menuAvailability'

/** What staff change in the menu that the branch shows at the delivery platforms. */
export default serverActions<'hubrise-menu'>({
  set_product_availability: ({ pos_product_id: id, branch_id }, context) =>
    followTill('product', { id, branch_id }, context),
  set_variant_availability: ({ pos_variant_id: id, branch_id }, context) =>
    followTill('variant', { id, branch_id }, context),
})
