/*
 * Gathers the writes to a branch's shopping list and keeps the cached list in step with them. Most
 * go through `write`, which turns a failure into a notice and a false answer, then has the list
 * fetched again. New orders and changed items are also put into the cache through `show`, so the
 * screen need not wait for that fetch. All of it works on the 'list' key of the branch, the same
 * one the list is read under.
 */
import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { addOnce, failureText, fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import type { ListCategory, ListItem, ShoppingList } from './sections'
import { type ListPlace, partKey } from './useShoppingList'

type ItemChanges = Partial<Pick<ListItem, 'name' | 'quantity' | 'comment'>>

/**
 * The next free place in the order: [] gives 0, and [0, 3] gives 4. A null order counts as 0, so
 * [null] gives 1. The -1 keeps an empty list from ending in -Infinity.
 */
const after = (orders: (number | null)[]) => Math.max(-1, ...orders.map((order) => order ?? 0)) + 1

/** What people write on a branch's list. Each tells itself what went wrong, and answers whether it was done. */
export function useListWrites({ organizationId, branchId }: ListPlace) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const queryKey = partKey(branchId, 'list')
  const place = { organization_id: organizationId, branch_id: branchId }
  const categories = () => backendClient.from('shopping_list_categories')
  const items = () => backendClient.from('shopping_list_items')

  /** What is on its way from the backend may be older than this. */
  const show = async (change: (list: ShoppingList) => ShoppingList) => {
    // Has to come before the cache is set: a fetch already under way could otherwise finish later
    // and put the old list back.
    await cache.cancelQueries({ queryKey })
    // If no list has been cached yet, undefined is handed back and the cache stays as it is.
    cache.setQueryData<ShoppingList>(queryKey, (list) => list && change(list))
  }
  // Never rejects because of failed work, so callers must look at the answer. `useEntry` relies on
  // this to keep text that was not saved.
  const write = async (work: Promise<unknown>, failure: string, success?: string): Promise<boolean> => {
    try {
      await work
      if (success) notify.success(success)
      return true
    } catch (error) {
      notify.error(`${failure}: ${failureText(error)}`)
      return false
    } finally {
      // Runs after failure as well, since the backend's state may then differ from what is shown.
      // It is not awaited, so the answer does not wait for the fetch.
      void cache.invalidateQueries({ queryKey })
    }
  }
  // Takes the ids in their new order. After a failure the fetch at the end brings back the order
  // the backend still has, undoing what `show` put on the screen.
  const reorder = async (order: { p_category_ids: string[] } | { p_item_ids: string[] }) => {
    try {
      await fetchData(backendClient.call('reorder_shopping_list', order))
    } catch {
      notify.error(t('shoppingLists.errorUpdatingOrder'))
    }
    await cache.invalidateQueries({ queryKey })
  }

  return {
    addListCategory: (id: string, name: string, others: readonly ListCategory[]) => {
      const row = { id, ...place, name, sort_order: after(others.map(({ sort_order }) => sort_order)) }
      // The id comes from the caller, so the insert and the update given to `addOnce` aim at the
      // same row.
      return write(
        addOnce(categories().insert(row), () => categories().update({ name }).eq('id', id), row),
        t('shoppingLists.errorAddingCategory'),
        t('shoppingLists.successCategoryAdded'),
      )
    },
    renameListCategory: (id: string, name: string) =>
      write(
        fetchData(categories().update({ name }).eq('id', id)),
        t('shoppingLists.errorUpdatingCategory'),
        t('shoppingLists.successCategoryUpdated'),
      ),
    deleteListCategory: (id: string) =>
      write(
        fetchData(categories().delete().eq('id', id)),
        t('shoppingLists.errorDeletingCategory'),
        t('shoppingLists.successCategoryDeleted'),
      ),
    saveListCategoryOrder: async (moved: ListCategory[]) => {
      // The new order is shown before it is sent, so that rows do not jump back while the backend
      // works.
      await show((list) => ({ ...list, categories: moved }))
      await reorder({ p_category_ids: moved.map(({ id }) => id) })
    },

    addListItem: (id: string, category_id: string, name: string, others: readonly ListItem[]) => {
      // Orders can be null, and `after` takes each null as 0. Three items without an order would
      // give 1, so the count raises it to 3; orders 0 and 5 give 6.
      const sort_order = Math.max(others.length, after(others.map((item) => item.sort_order)))
      const row = { id, ...place, category_id, name, sort_order }
      return write(
        addOnce(items().insert(row), () => items().update({ name }).eq('id', id), row),
        t('shoppingLists.errorAddingProduct'),
        t('shoppingLists.successProductAddedToCategory'),
      )
    },
    /** Writes only what somebody has changed: others fill the same list. */
    changeListItem: async ({ id, name }: ListItem, changes: ItemChanges) => {
      // Undefined means the amount was not touched, null that it was cleared. Only a touched
      // amount sends a status and a new time: null gives 'pending', and any number, 0 included,
      // gives 'completed'. A change of comment or name sends neither.
      const { quantity } = changes
      const row = {
        ...changes,
        ...(quantity !== undefined && {
          status: quantity === null ? ('pending' as const) : ('completed' as const),
          updated_at: new Date().toISOString(),
        }),
      }
      const isDone = await write(
        fetchData(items().update(row).eq('id', id)),
        `${name}. ${t(quantity === undefined ? 'shoppingLists.errorUpdatingProduct' : 'shoppingLists.errorUpdatingQuantity')}`,
      )
      // `write` has just started a fetch, which `show` cancels before it puts in the new values.
      // This must be done before answering true: the field then drops its typed text and falls
      // back to the cached value, which would otherwise still be the old one.
      if (isDone)
        await show((list) => ({
          ...list,
          items: list.items.map((item) => (item.id === id ? { ...item, ...row } : item)),
        }))
      // Asks again, because `show` may have cancelled the fetch that `write` started.
      void cache.invalidateQueries({ queryKey })
      return isDone
    },
    deleteListItem: (id: string) =>
      write(
        fetchData(items().delete().eq('id', id)),
        t('shoppingLists.errorDeletingProduct'),
        t('shoppingLists.successProductDeleted'),
      ),
    saveListItemOrder: async (moved: ListItem[]) => {
      const ids = new Set(moved.map(({ id }) => id))
      // Only the moved items change places; those of other categories keep their order among
      // themselves. From a1, b1, a2 with a2, a1 moved comes b1, a2, a1. Sections pick their items
      // by category, so where the moved group stands in the whole list does not matter.
      await show((list) => ({ ...list, items: [...list.items.filter(({ id }) => !ids.has(id)), ...moved] }))
      await reorder({ p_item_ids: moved.map(({ id }) => id) })
    },
  }
}

/**
 * Taken from the hook itself, so the components that are handed these writes follow any change of
 * their signatures.
 */
export type ListWrites = ReturnType<typeof useListWrites>
