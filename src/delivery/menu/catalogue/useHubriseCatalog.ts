/*
 * Joins the reads of one connection's delivery menu with the mutations that change it, and returns
 * both as one object for the components to share. Most mutations are built by useChange: it runs
 * the change, tells the success, then rereads the lists named for it. The sync and the
 * availability switch call useMutation themselves, because they must reread after a failure too.
 * Plain field edits write to the tables through backendClient, while imports, pictures, syncs and
 * rules go through callMenu. Rereading works by query key, so the connection's keys here have to
 * equal those in useMenuReads.
 */
import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Update } from '@/core/client/tables'
import { groupBy } from '@/core/groupBy'
import { failureText, fetchData } from '@/core/queries'
import { type TextKey, translate } from '@/core/texts'
import { notify } from '@/core/ui'
import type { SavedRule } from '../../serverFunctions'
import { callMenu } from './callMenu'
import { describeSync } from './syncReport'
import { type DeliveryItem, useMenuReads } from './useMenuReads'

/**
 * Given to the warnings of a sync one by one; the closing notice about further warnings goes
 * without it.
 */
const longEnoughForWarnings = 12_000

/**
 * The tables whose rows reorderMutation can number; the name is sent to the database function as
 * it stands.
 */
type OrderedTable = 'hubrise_catalog_categories' | 'hubrise_catalog_items' | 'hubrise_catalog_sets'

/**
 * The cast is for the types only: at run time the table passed in is the one counted. It holds as
 * long as both tables have the column hubrise_category_id.
 */
const countOf = (table: 'hubrise_catalog_items' | 'hubrise_catalog_sets', categoryId: string) =>
  fetchData(
    backendClient
      .from(table as 'hubrise_catalog_items')
      .count()
      .eq('hubrise_category_id', categoryId),
  )

/** What stands in a category is moved first: guests would lose it with the category. */
async function deleteCategory(categoryId: string): Promise<void> {
  // Each count is awaited and may throw before the delete is sent. With 3 items the error carries
  // the count 3, and neither the sets nor the delete are asked for.
  const items = await countOf('hubrise_catalog_items', categoryId)
  if (items > 0) throw new Error(translate('deliveryMenu.categoryHasItems', { count: items }))
  // Sets stand in a table of their own, so a category without a single item can still be in use.
  const sets = await countOf('hubrise_catalog_sets', categoryId)
  if (sets > 0) throw new Error(translate('deliveryMenu.categoryHasSets', { count: sets }))
  await fetchData(backendClient.from('hubrise_catalog_categories').delete().eq('id', categoryId))
}

/** A product goes with its sizes, all or none of them. */
const deleteItem = ({ id, hubrise_connection_id, pos_product_id, item_type }: DeliveryItem) => {
  // The connection limits both forms of the delete, since the same till product may stand in the
  // menu of another connection. A product with a pos_product_id is matched by that id, which its
  // sizes share, and a single statement takes them together. A size, or a product without that id,
  // is matched by its own row id alone.
  const items = backendClient.from('hubrise_catalog_items').delete().eq('hubrise_connection_id', hubrise_connection_id)
  return fetchData(
    item_type === 'product' && pos_product_id
      ? items.eq('pos_product_id', pos_product_id).or((row) => row.eq('item_type', 'variant').eq('id', id))
      : items.eq('id', id),
  )
}

/** The delivery menu of a connection with all that is done to it; each change says how it went. */
export function useHubriseCatalog(connectionId: string | undefined, branchId: string) {
  // Spread into the result below, so a component needs only this hook for both reading and
  // changing.
  const reads = useMenuReads(connectionId, branchId)
  const queryClient = useQueryClient()
  // A key that differs from the one a list was read under would invalidate nothing, and the old
  // list would stay on screen. The two till lists go by branch, the others by connection.
  // `satisfies` keeps the literal names, so a misspelt name in a `reread` list fails to compile.
  const keys = {
    categories: ['hubrise-catalog-categories', connectionId],
    items: ['hubrise-catalog-items', connectionId],
    groups: ['hubrise-addon-groups', connectionId],
    sets: ['hubrise-catalog-sets', connectionId],
    lastSync: ['hubrise-last-sync', connectionId],
    rules: ['hubrise-availability-rules', connectionId],
    posProducts: ['hubrise-pos-products', branchId],
    posCategories: ['hubrise-pos-categories', branchId],
  } satisfies Record<string, QueryKey>
  // The promise settles once the lists in use have been fetched again, which lets a mutation wait
  // for them. Without names it settles at once.
  const refresh = (...changed: (keyof typeof keys)[]) =>
    Promise.all(changed.map((key) => queryClient.invalidateQueries({ queryKey: keys[key] })))

  // This is a hook, as it calls useMutation: its calls below must run in the same order at each
  // render, so none may stand behind a condition.
  const useChange = <Input, Result>(
    change: (input: Input) => PromiseLike<Result>,
    {
      done,
      failed,
      reread,
    }: {
      /**
       * Left out where the changed field on screen is answer enough, as with the edits of items,
       * sets and add-ons.
       */
      done?: (result: Result) => string
      /** the key of a text with {{message}}; none: the failure speaks for itself */
      failed: TextKey | null
      /**
       * Names the lists that can look different after a success; a failure rereads none of them.
       */
      reread: (keyof typeof keys)[]
    },
  ) =>
    useMutation({
      // The async wrapper makes a real promise of a query that is merely PromiseLike, and turns an
      // error thrown while it is being built into a rejection that onError receives.
      mutationFn: async (input: Input) => change(input),
      onSuccess: async (result) => {
        // Told before the reread, so the notice doesn't wait for the lists.
        if (done) notify.success(done(result))
        // Awaited on purpose: the mutation stays pending until the fresh lists are in. Buttons
        // that go by isPending remain blocked that long, and a caller's own onSuccess already sees
        // the new data.
        await refresh(...reread)
      },
      onError: (error) => {
        // deleteCategory throws texts that are already translated, so it passes null and its
        // message is shown without a frame around it.
        const message = failureText(error)
        notify.error(failed ? translate(failed, { message }) : message)
      },
    })

  // Named as callMenu takes them, for the shorthand below. The rule calls name the connection, the
  // other callMenu actions here the branch.
  const branch_id = branchId
  const connection_id = connectionId ?? ''
  // The derived values come from the same items at each render, so they can't fall behind the
  // list. modifiedCount takes in sizes as well: a modified dish with two modified sizes counts 3.
  // Further down, the edits of items and sets write sync_status 'modified' after the spread, so
  // that a caller's updates can't undo the mark.
  return {
    ...reads,
    productItems: reads.items.filter(({ item_type }) => item_type === 'product'),
    variantItems: reads.items.filter(({ item_type }) => item_type === 'variant'),
    /** by the items that offer them */
    groupsByItem: groupBy(reads.addonGroups, (group) => group.hubrise_catalog_item_id),
    modifiedCount: reads.items.filter(({ sync_status }) => sync_status === 'modified').length,

    initFromPosMutation: useChange(
      (category_ids: string[]) => callMenu({ action: 'init_from_pos', branch_id, category_ids }),
      {
        // The numbers come from the reply, not from the ids sent: a chosen category may bring in
        // many products.
        done: (made) =>
          translate('deliveryMenu.imported', { products: made.items_created, categories: made.categories_created }),
        failed: 'deliveryMenu.failed.import',
        reread: ['categories', 'items', 'groups', 'sets', 'posProducts', 'posCategories'],
      },
    ),
    addProductsMutation: useChange(
      (product_ids: string[]) => callMenu({ action: 'init_from_pos', branch_id, product_ids }),
      {
        // The same action as the import, narrowed by products instead of categories, hence the
        // same six lists to reread.
        done: (made) => translate('deliveryMenu.added', { count: made.items_created }),
        failed: 'deliveryMenu.failed.add',
        reread: ['categories', 'items', 'groups', 'sets', 'posProducts', 'posCategories'],
      },
    ),
    uploadImageMutation: useChange(
      ({ itemId, imageUrl }: { itemId: string; imageUrl: string }) =>
        callMenu({ action: 'upload_image', branch_id, item_id: itemId, image_url: imageUrl }),
      {
        // The picture's state is kept on the item row, so the items alone are read again.
        done: () => translate('deliveryMenu.imageSent'),
        failed: 'deliveryMenu.failed.image',
        reread: ['items'],
      },
    ),
    syncCatalogMutation: useMutation({
      // Not built by useChange, which rereads on success only: onSettled runs after either
      // outcome.
      mutationFn: () => callMenu({ action: 'sync_catalog', branch_id }),
      onSuccess: (report) => {
        // Splits the report into one success text, a list of warnings and an optional last notice,
        // so a sync that went through can still warn.
        const { done, warnings, more } = describeSync(report, translate)
        notify.success(done)
        for (const warning of warnings) notify.warning(warning, { duration: longEnoughForWarnings })
        if (more) notify.warning(more)
      },
      onError: (error) => notify.error(translate('deliveryMenu.failed.sync', { message: failureText(error) })),
      // a failed attempt stands in the log, too
      onSettled: () => refresh('items', 'sets', 'lastSync'),
    }),
    pushInventoryMutation: useChange(() => callMenu({ action: 'push_inventory', branch_id }), {
      // Sends stock out and leaves the lists read here as they are, so there is nothing to reread.
      done: ({ items_pushed }) => translate('deliveryMenu.inventoryPushed', { count: items_pushed }),
      failed: 'deliveryMenu.failed.inventory',
      reread: [],
    }),
    toggleAvailabilityMutation: useMutation({
      // Success brings no notice, as the switch itself shows it. The reread is returned from
      // onSettled, so the mutation stays pending until the item's new state has arrived.
      mutationFn: ({ itemId, isActive }: { itemId: string; isActive: boolean }) =>
        callMenu({ action: 'update_availability', branch_id, item_id: itemId, is_active: isActive }),
      onError: (error) => notify.error(translate('deliveryMenu.failed.availability', { message: failureText(error) })),
      // the menu may have changed although the platforms did not answer
      onSettled: () => refresh('items'),
    }),

    updateItemMutation: useChange(
      ({ itemId, updates }: { itemId: string; updates: Update<'hubrise_catalog_items'> }) =>
        fetchData(
          backendClient
            .from('hubrise_catalog_items')
            .update({ ...updates, sync_status: 'modified' })
            .eq('id', itemId)
            .select(['id'])
            .single(),
        ),
      { failed: 'deliveryMenu.failed.item', reread: ['items'] },
    ),
    updateSetMutation: useChange(
      ({ cfgId, updates }: { cfgId: string; updates: Update<'hubrise_catalog_sets'> }) =>
        fetchData(
          backendClient
            .from('hubrise_catalog_sets')
            .update({ ...updates, sync_status: 'modified', updated_at: new Date().toISOString() })
            .eq('id', cfgId)
            .select(['id'])
            .single(),
        ),
      { failed: 'deliveryMenu.failed.set', reread: ['sets'] },
    ),
    updateAddonMutation: useChange(
      ({ addonId, updates }: { addonId: string; updates: Update<'hubrise_catalog_addons'> }) =>
        fetchData(
          backendClient.from('hubrise_catalog_addons').update(updates).eq('id', addonId).select(['id']).single(),
        ),
      { failed: 'deliveryMenu.failed.addon', reread: ['groups'] },
    ),
    updateAddonGroupMutation: useChange(
      ({ groupId, updates }: { groupId: string; updates: Update<'hubrise_catalog_addon_groups'> }) =>
        fetchData(
          backendClient.from('hubrise_catalog_addon_groups').update(updates).eq('id', groupId).select(['id']).single(),
        ),
      { failed: 'deliveryMenu.failed.group', reread: ['groups'] },
    ),
    updateCategoryMutation: useChange(
      ({ categoryId, updates }: { categoryId: string; updates: Update<'hubrise_catalog_categories'> }) =>
        fetchData(
          backendClient.from('hubrise_catalog_categories').update(updates).eq('id', categoryId).select(['id']).single(),
        ),
      { failed: 'deliveryMenu.failed.category', reread: ['categories', 'sets'] },
    ),
    /** Numbers the rows by their places in the list. */
    reorderMutation: useChange(
      ({ table, ids }: { table: OrderedTable; ids: string[] }) =>
        fetchData(backendClient.call('reorder_delivery_menu', { p_table: table, p_ids: ids })),
      { failed: 'deliveryMenu.failed.order', reread: ['categories', 'items', 'sets'] },
    ),
    deleteCategoryMutation: useChange(deleteCategory, {
      done: () => translate('deliveryMenu.categoryDeleted'),
      failed: null,
      reread: ['categories', 'sets'],
    }),
    deleteItemMutation: useChange(deleteItem, {
      // deleteItem is handed the whole row, not an id, because item_type and pos_product_id decide
      // what goes with it. That is also why lists beyond the items are reread.
      done: () => translate('deliveryMenu.itemDeleted'),
      failed: 'deliveryMenu.failed.deleteItem',
      reread: ['items', 'groups', 'rules', 'sets', 'posProducts'],
    }),

    saveRuleMutation: useChange((rule: SavedRule) => callMenu({ action: 'save_rule', connection_id, ...rule }), {
      // A count of 0 gives the plain text; a count of 2 gives the text that names the 2 changed
      // rules. Saving may touch items, too, so they are reread with the rules.
      done: ({ rules_changed }) =>
        rules_changed
          ? translate('deliveryMenu.rules.savedAnd', { count: rules_changed })
          : translate('deliveryMenu.rules.saved'),
      failed: 'deliveryMenu.failed.rule',
      reread: ['rules', 'items'],
    }),
    deleteRuleMutation: useChange((rule_id: string) => callMenu({ action: 'delete_rule', connection_id, rule_id }), {
      done: () => translate('deliveryMenu.rules.deleted'),
      failed: 'deliveryMenu.failed.deleteRule',
      reread: ['rules'],
    }),
  }
}
/**
 * Taken from the hook itself, so a mutation added above reaches the components without a second
 * declaration.
 */
export type HubriseCatalog = ReturnType<typeof useHubriseCatalog>
