/*
 * Reads a branch's categories and items as one cached list and keeps it current. The first reading
 * of a branch without categories also has the backend create them. While the hook is mounted, a
 * channel listens for row changes in four tables and marks the matching cached part as outdated,
 * so the data itself still comes through the queries.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages, fetchData, fetchRows } from '@/core/queries'
import type { ShoppingList } from './sections'

export interface ListPlace {
  organizationId: string
  branchId: string
}

type Part = 'list' | 'note' | 'template' | 'photos'
/**
 * Readers, writers and the live channel must build their keys here: an invalidation under another
 * key would leave the old data on the screen.
 */
export const partKey = (branchId: string, part: Part) => ['shopping-list', branchId, part]

const readCategories = (branchId: string) =>
  fetchRows(
    backendClient
      .from('shopping_list_categories')
      .select()
      .eq('branch_id', branchId)
      .order('sort_order')
      .order('name')
      .order('id'),
  )

/**
 * Items are read page by page, so their order must be the same for each page. The id settles ties
 * between equal orders and names, or a row could be repeated or skipped between pages. Items with
 * a null order come first.
 */
const readItems = (branchId: string) =>
  fetchAllPages((from, to) =>
    backendClient
      .from('shopping_list_items')
      .select()
      .eq('branch_id', branchId)
      .order('sort_order', 'asc', 'first')
      .order('name')
      .order('id')
      .range(from, to),
  )

/** The list of a branch; one without categories is given those that everybody starts with. */
export async function readShoppingList({ organizationId, branchId }: ListPlace): Promise<ShoppingList> {
  const [categories, items] = await Promise.all([readCategories(branchId), readItems(branchId)])
  if (categories.length > 0) return { categories, items }
  const place = { p_organization_id: organizationId, p_branch_id: branchId }
  await fetchData(backendClient.call('start_shopping_list', place))
  // Both are read again, because the first reading was made before the backend set the list up.
  return { categories: await readCategories(branchId), items: await readItems(branchId) }
}

/**
 * Categories and items share one cached list, so a change in either table refreshes both. The
 * 'template' part has no table here and gets no live updates.
 */
const partOfTable = {
  shopping_list_categories: 'list',
  shopping_list_items: 'list',
  shopping_list_notes: 'note',
  shopping_list_photos: 'photos',
} as const

/** The list as it is now, whoever writes on it. */
export function useShoppingList(place: ListPlace) {
  const { branchId } = place
  const cache = useQueryClient()
  useEffect(() => {
    const channel = backendClient.channel(`shopping-list-${branchId}`)
    // The handlers are attached before the channel is subscribed. Closing it on cleanup keeps a
    // change of branch from leaving the old channel listening.
    for (const [table, part] of Object.entries(partOfTable))
      channel.onRows({ table: table as keyof typeof partOfTable, filter: { branch_id: branchId } }, () => {
        void cache.invalidateQueries({ queryKey: partKey(branchId, part) })
      })
    channel.subscribe()
    return () => channel.close()
  }, [cache, branchId])
  return useQuery({ queryKey: partKey(branchId, 'list'), queryFn: () => readShoppingList(place) })
}
