/*
 * Loads the categories of one branch and offers the mutations that save, delete, reorder and clone
 * them. The list lives in the query cache under organisation and branch. Saving, deleting and
 * cloning refresh the lists that show categories once the server has answered, whereas reordering
 * changes the cached list first and puts the old one back on failure. Each mutation also tells the
 * user how it ended, so callers need no messages of their own for that.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { addOnce, failureText, fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { changedNow, tellFailure, useCatalogueRefresh } from '../records/changes'
import type { Category } from '../records/records'

const fetchAllCategories = (organizationId: string, branchId: string) =>
  fetchRows(
    backendClient
      .from('pos_product_categories')
      .select()
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId)
      .order('display_order')
      .order('name'),
  )

/**
 * Query keys refreshed after a save, a deletion or a clone. Two of them are not category lists, so
 * a new query that shows categories has to be added here to stay current.
 */
const shown = [['pos-categories'], ['pos-categories-all'], ['pos-products-config'], ['pos-hierarchy-product']]

/**
 * The same order as the query asks for: display_order first, the name when two are equal. It is
 * needed because a reordered list is sorted here before the server has answered.
 */
const byPlace = (one: Category, other: Category) =>
  one.display_order - other.display_order || one.name.localeCompare(other.name, 'pl')

type CategoryEntries = Pick<Category, 'name' | 'color' | 'parent_category_id'>

/**
 * What the clone dialog hands over; a null parent puts the copy at the top.
 */
interface CategoryCopy {
  source: string
  name: string
  parent: string | null
  /** for the whole tree; null keeps each category's own */
  color: string | null
  withProducts: boolean
}

/** All categories of a branch, also those that are switched off, and what is done to them. */
export function useCategoryManager(branchId: string, isOpen: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  const refresh = useCatalogueRefresh()
  // Reordering reads and writes the cache under this same key, so it touches just the list of this
  // organisation and branch.
  const queryKey = ['pos-categories-all', organizationId, branchId]

  const list = useQuery({
    queryKey,
    // The organisation may still be undefined while it loads; enabled below keeps the query from
    // running by itself until it is known.
    queryFn: () => fetchAllCategories(organizationId!, branchId),
    enabled: isOpen && Boolean(organizationId && branchId),
    staleTime: 5 * 60_000,
  })

  const saveCategory = useMutation({
    // Exactly one of the two ids is given: id changes an existing category, newId adds one and
    // then requires a name. Both are taken out, so entries holds nothing but columns to write.
    mutationFn: ({
      id,
      newId,
      ...entries
    }: Partial<CategoryEntries> &
      ({ id: string; newId?: undefined } | { id?: undefined; newId: string; name: string })) => {
      const rows = () => backendClient.from('pos_product_categories')
      // Used for both paths: as the whole job for an existing category, and as the update handed
      // to addOnce for a new one.
      const change = (known: string) =>
        rows()
          .update({ ...entries, ...changedNow() })
          .eq('id', known)
      if (id) return fetchData(change(id))
      const row = {
        ...(entries as CategoryEntries),
        id: newId!,
        organization_id: organizationId!,
        branch_id: branchId,
      }
      // The caller makes newId, so the insert and the update beside it mean the same row, also
      // when a save is sent again after an unanswered one.
      return addOnce(rows().insert(row), () => change(row.id), row)
    },
    onSuccess: async (_, { id, parent_category_id }) => {
      notify.success(
        id
          ? translate('posConfig.categories.updated')
          : parent_category_id
            ? translate('posConfig.categories.subAdded')
            : translate('posConfig.categories.added'),
      )
      // Awaited, so the mutation counts as pending until the refresh is through.
      await refresh(...shown)
    },
    onError: (error) => {
      tellFailure(error, translate('posConfig.categories.exists'))
      // it may have arrived although nobody answered; the form does not wait for lists that may not answer either
      void refresh(...shown)
    },
  })

  /** Everything below goes with it; the products of all of them stay without a category. */
  const deleteCategory = useMutation({
    // hasChildren is not sent; it only chooses between the two success messages.
    mutationFn: ({ id }: { id: string; hasChildren: boolean }) =>
      fetchData(backendClient.from('pos_product_categories').delete().eq('id', id)),
    onSuccess: async (_, { hasChildren }) => {
      notify.success(
        hasChildren ? translate('posConfig.categories.allDeleted') : translate('posConfig.categories.deleted'),
      )
      await refresh(...shown)
    },
    onError: (error) => tellFailure(error),
  })

  const reorderCategories = useMutation({
    // the list stands in its new order while it is saved
    onMutate: (ids: string[]) => {
      // Kept and returned so that onError can restore it; it is undefined if the list was never
      // loaded.
      const before = queryClient.getQueryData<Category[]>(queryKey)
      // The position in ids becomes the new display_order: for ['b', 'a'], b gets 0 and a gets 1.
      // A category that is not in ids keeps the number it has.
      const places = new Map(ids.map((id, place) => [id, place]))
      const placed = before?.map((one) => ({ ...one, display_order: places.get(one.id) ?? one.display_order }))
      // The sort works in place, but on the new array that map made, so the list kept in before
      // stays as it was.
      queryClient.setQueryData(queryKey, placed?.sort(byPlace))
      return before
    },
    mutationFn: (ids) => fetchData(backendClient.call('reorder_pos_categories', { p_category_ids: ids })),
    onSuccess: () => notify.success(translate('posConfig.categories.ordered')),
    onError: (error, _, before) => {
      // The third argument is what onMutate returned, that is, the list before the move.
      queryClient.setQueryData(queryKey, before)
      notify.error(translate('posConfig.page.orderFailed', { error: failureText(error) }))
    },
    // Runs after success and failure alike, so the order guessed here gives way to the one the
    // server holds.
    onSettled: () => refresh(['pos-categories'], ['pos-categories-all']),
  })

  const cloneCategory = useMutation({
    mutationFn: ({ source, name, parent, color, withProducts }: CategoryCopy) =>
      fetchData(
        backendClient
          .call('clone_pos_category', {
            p_category_id: source,
            p_name: name,
            p_parent_category_id: parent,
            p_color: color,
            p_copy_products: withProducts,
          })
          .single(),
      ),
    onSuccess: async ({ subcategories, products }, { withProducts }) => {
      // Parts that do not apply become false and are filtered out. With 0 subcategories and 5
      // products copied, the message is the first sentence and the one about products; if products
      // were chosen but there were none, it still names the count 0.
      const said = [
        translate('posConfig.categories.cloned'),
        subcategories > 0 && translate('posConfig.categories.clonedWith', { count: subcategories }),
        withProducts && translate('posConfig.categories.clonedAnd', { count: products }),
      ]
      notify.success(said.filter(Boolean).join(' '))
      await refresh(...shown)
    },
    onError: (error) => tellFailure(error, translate('posConfig.categories.cloneExists')),
  })

  return { list, saveCategory, deleteCategory, reorderCategories, cloneCategory }
}
/**
 * Derived from the hook, so components that take one of its mutations as a prop follow its types
 * by themselves.
 */
export type CategoryManager = ReturnType<typeof useCategoryManager>
