/*
 * Serves the staff's work on the delivery menu: availability, import from the till, syncing,
 * pictures, sets and rules. Most actions first turn the branch or connection id of the request
 * into a link through menuOf or menuByLink, and use only that link in their queries and calls.
 * Every action is wrapped in told, which turns certain refusals into an ordinary answer with an
 * error text.
 */
import { asService } from '#backend/auth/accounts'
import { refuse, serverActions, type Work } from '#backend/functions/serverFunction'
import { Refusal } from '#backend/refusal'
import type { AvailabilityRule } from '../../serverFunctions'
import { aggregatorOf } from '../menu/aggregator'
import { applyRule, pushStock, switchItem } from '../menu/availability'
import { readMenu } from '../menu/content'
import { keepRule } from '../menu/keepRule'
import { branchOf, menuByLink, menuOf } from '../menu/menuOf'
import { sendPicture } from '../menu/pictures'
import { describeSets, readSets } from '../menu/sets'
import { syncMenu } from '../menu/sync'
import { listPosCategories, listPosProducts } from '../menu/tillMenu'
import { followTill } from '../menuAvailability'

/** A failure that staff can do something about is part of the answer; a missing right and a broken server are not. */
const told =
  <Body, Result>(work: Work<Body, Result>): Work<Body, Result | { error: string }> =>
  async (body, context) => {
    try {
      // The await matters: without it a rejected promise would leave this block before the catch
      // could see it.
      return await work(body, context)
    } catch (error) {
      // Three conditions must hold: a Refusal, with code P0001, and a status other than 403. Such
      // a refusal with status 502 comes back as { error }; one with 403 is thrown on.
      if (error instanceof Refusal && error.code === 'P0001' && error.status !== 403) return { error: error.message }
      throw error
    }
  }

/** What staff do with the menu that the branch shows at the delivery platforms. */
export default serverActions<'hubrise-menu'>({
  set_product_availability: told(({ pos_product_id: id, branch_id }, context) =>
    followTill('product', { id, branch_id }, context),
  ),
  set_variant_availability: told(({ pos_variant_id: id, branch_id }, context) =>
    followTill('variant', { id, branch_id }, context),
  ),

  list_pos_categories: told(async ({ branch_id }, context) => {
    // The query gets what branchOf returns, not the branch_id of the request.
    const branch = await branchOf(context, branch_id)
    return { categories: await listPosCategories(asService(context.backend), branch) }
  }),
  list_pos_products: told(async ({ branch_id }, context) => {
    const branch = await branchOf(context, branch_id)
    return { products: await listPosProducts(asService(context.backend), branch) }
  }),
  init_from_pos: told(async ({ branch_id, category_ids = [], product_ids = [] }, context) => {
    const link = await menuOf(context, branch_id)
    // Takes products named one by one together with those of the named categories. The or picks
    // each row once: a category of 12 products plus one of those same 12 gives 12 ids, not 13.
    const [made] = await asService(context.backend)<{ items_created: number; categories_created: number }>(
      `select items_created, categories_created from import_delivery_menu($1, array(
         select id from pos_products where id = any ($2::uuid[]) or category_id = any ($3::uuid[])))`,
      [link.id, product_ids, category_ids],
    )
    return made!
  }),

  sync_catalog: told(async ({ branch_id }, context) => syncMenu(context.backend, await menuOf(context, branch_id))),
  push_inventory: told(async ({ branch_id }, context) => {
    // Sends the whole stock, not just changes. The number counts products, not sizes: a dish with
    // three sizes sends three entries and counts as one.
    const { products } = await pushStock(context.backend, await menuOf(context, branch_id))
    return { items_pushed: products }
  }),
  update_availability: told(async ({ branch_id, item_id, is_active }, context) => {
    // switchItem commits the change before it tells the platforms. If they cannot be reached, the
    // action fails but the switch stays, marked as not told.
    await switchItem(context.backend, await menuOf(context, branch_id), item_id, is_active)
    return {}
  }),
  upload_image: told(async ({ branch_id, item_id, image_url }, context) => {
    const { backend } = context
    const link = await menuOf(context, branch_id)
    // The picture goes first, because the row below stores the id that comes back.
    const id = await sendPicture(backend, link, await aggregatorOf(backend, link), image_url)
    // Both the override and the synced address get the same value, which ties the stored image id
    // to this picture. The condition on the connection keeps an item_id of another menu from being
    // changed.
    const [kept] = await asService(backend)(
      `update hubrise_catalog_items set image_url_override = $3, hubrise_image_id = $4, hubrise_image_synced_url = $3,
         sync_status = 'modified', updated_at = now()
       where hubrise_connection_id = $1 and id = $2 returning id`,
      [link.id, item_id, image_url, id],
    )
    return kept ? {} : refuse('Tej pozycji nie ma już w menu delivery')
  }),

  list_sets: told(async ({ branch_id }, context) => {
    const run = asService(context.backend)
    const link = await menuOf(context, branch_id)
    const { items, categories } = await readMenu(run, link)
    // a set that the till has gained since can be given its category at once
    if (items.length > 0) await run('select add_delivery_sets($1)', [link.id])
    // The sets are read only now, after add_delivery_sets, so that new ones are included; items
    // and categories are from before it.
    return {
      sets: describeSets(await readSets(run, link), items),
      delivery_categories: categories.map(({ id, name }) => ({ id, name })),
    }
  }),

  list_rules: told(async ({ connection_id }, context) => {
    const link = await menuByLink(context, connection_id)
    // Lists disabled rules and rules without items too, the latter with an empty array, unlike
    // readState, which skips both when rules are applied.
    const rules = await asService(context.backend)<AvailabilityRule>(
      `select id, name, trigger_mode, is_enabled, (
         select coalesce(json_agg(json_build_object('role', role, 'item_id', item_id) order by item.id), '[]')
         from hubrise_availability_rule_items item where rule_id = rule.id) as hubrise_availability_rule_items
       from hubrise_availability_rules rule where hubrise_connection_id = $1 order by created_at, id`,
      [link.id],
    )
    return { rules }
  }),
  save_rule: told(async ({ connection_id, ...rule }, context) => {
    const link = await menuByLink(context, connection_id)
    const id = await keepRule(context.backend, link, rule)
    // Runs after saving because applyRule looks the rule up in the database by its id. A disabled
    // rule is not found there and gives 0; otherwise the number includes items switched by other
    // rules that follow.
    return { rules_changed: await applyRule(context.backend, link, id) }
  }),
  delete_rule: told(async ({ connection_id, rule_id }, context) => {
    const link = await menuByLink(context, connection_id)
    // Bound to the link, so a rule_id of another menu deletes nothing. The statement leaves
    // is_active of the items as it is.
    await asService(context.backend)(
      'delete from hubrise_availability_rules where hubrise_connection_id = $1 and id = $2',
      [link.id, rule_id],
    )
    return {}
  }),
})
