/*
 * Reads the products of a count into the query cache and then patches them one by one instead of
 * reading all again. The patches go through change and come from three sides: rows told by the
 * channel, entries reported through whenSaved, and a catch-up read of what has changed since the
 * latest known updated_at. Items that were read or patched are also kept on the device, for when
 * the backend cannot be reached. Entries that are not sent yet are laid over the items only in the
 * returned data, not in the cache.
 */
import { type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect, useMemo } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchAllPages } from '@/core/queries'
import { useStore } from '@/core/store'
import type { CountItem } from '../countItem'
import { type Entry, keepAllItems, keepItems, readKeptItems } from '../unsent/database'
import { keepSendingEntries, unsent, whenSaved } from '../unsent/entries'
import { orKept } from './useCount'

/** Transactions that end later may have begun before what was read last. */
const OVERLAP_MS = 60_000

const keyOf = (countId: string) => ['inventory-count-items', countId]

/** All products of a count in their order, or those that have changed since a moment. */
async function readItems(countId: string, since?: string): Promise<CountItem[]> {
  const items = await fetchAllPages((from, to) => {
    const all = backendClient
      .from('inventory_count_items')
      .select([
        'id',
        'count_id',
        'system_quantity',
        'counted_quantity',
        'difference',
        'counted_at',
        'created_at',
        'updated_at',
        {
          inventory_products: [
            'id',
            'name',
            'unit',
            'barcode',
            { inventory_categories: ['id', 'name', 'color', 'sort_order'] },
          ],
        },
      ])
      .eq('count_id', countId)
    // The id breaks ties of created_at, so that rows of the same moment are neither skipped nor
    // repeated between pages.
    return (since ? all.gte('updated_at', since) : all).order('created_at').order('id').range(from, to)
  })
  // Rows without a joined product are dropped, because the type promises one and the views read
  // its name and unit unchecked.
  return items.filter((item): item is typeof item & CountItem => item.inventory_products !== null)
}

/** Changes only these products; the count itself is not read again. */
function change(cache: QueryClient, countId: string, changes: (Partial<CountItem> & { id: string })[]): void {
  const changed: CountItem[] = []
  // With nothing cached yet the updater gives undefined, which leaves the cache alone, and changed
  // stays empty.
  cache.setQueryData<CountItem[]>(keyOf(countId), (items) => {
    const byId = new Map(changes.map((one) => [one.id, one]))
    return items?.map((item) => {
      const { counted_quantity, counted_at, system_quantity, difference, updated_at } = byId.get(item.id) ?? item
      // An item whose figures are the same keeps its identity, so a row heard twice makes no new
      // object and is not written to the device again.
      if (counted_at === item.counted_at && system_quantity === item.system_quantity && difference === item.difference)
        return item
      const next = { ...item, counted_quantity, counted_at, system_quantity, difference } as CountItem
      // A change from whenSaved brings no updated_at; the old one stays, so the next catch-up does
      // not begin too late.
      if (updated_at) next.updated_at = updated_at
      changed.push(next)
      return next
    })
  })
  if (changed.length > 0) void keepItems(changed)
}

/**
 * Gives the same entry the same object from one render to the next. Held weakly, so an entry that
 * is dropped takes its item with it.
 */
const shown = new WeakMap<Entry, CountItem>()

/** A product as it was typed here, until the backend has it. */
function withEntry(item: CountItem, entry: Entry | undefined): CountItem {
  // A refused entry no longer covers what the backend holds.
  if (!entry || entry.refusal) return item
  const { quantity } = entry
  const known = shown.get(entry)
  if (known?.updated_at === item.updated_at && known.system_quantity === item.system_quantity) return known
  // Rounded to three places against binary remainders: 0.3 counted with 0.1 in stock gives
  // 0.19999999999999998, which becomes 0.2.
  const difference = quantity === null ? null : Math.round((quantity - item.system_quantity) * 1000) / 1000
  const next = { ...item, counted_quantity: quantity, difference, isUnsent: true }
  shown.set(entry, next)
  return next
}

/** The products of a count with what was counted, here and by others. */
export function useCountItems(countId: string) {
  const cache = useQueryClient()
  const query = useQuery({
    queryKey: keyOf(countId),
    queryFn: async () => {
      const read = readItems(countId).then((items) => {
        void keepAllItems(countId, items)
        return items
      })
      const items = await orKept(read, () => readKeptItems(countId))
      // else what was counted without a network would look uncounted after a reload, and be counted again
      await keepSendingEntries()
      return items
    },
    networkMode: 'always',
    staleTime: Infinity,
    refetchOnMount: 'always',
  })

  useEffect(() => {
    /** What others have counted while this phone heard nothing. */
    const catchUp = async () => {
      const items = cache.getQueryData<CountItem[]>(keyOf(countId)) ?? []
      if (items.length === 0) return
      const latest = items.reduce((last, { updated_at }) => (updated_at > last ? updated_at : last), '')
      // With a latest change at 12:05:00 the read begins at 12:04:00. Rows that come again
      // unchanged are passed over in change.
      const since = new Date(Date.parse(latest) - OVERLAP_MS).toISOString()
      // A failed read counts as no changes, so the cached items stay as they are.
      change(cache, countId, await readItems(countId, since).catch(() => []))
    }
    const channel = backendClient
      .channel(`inventory-count-items-${countId}`)
      .onRows({ event: 'UPDATE', table: 'inventory_count_items', filter: { count_id: countId } }, (told) => {
        if (told.event === 'MISSED') void catchUp()
        else if (told.new) change(cache, countId, [told.new])
      })
      .subscribe()
    const hear = (id: string, counted: Partial<CountItem>) => {
      const { counted_quantity, counted_at, system_quantity, difference } = counted
      change(cache, countId, [{ id, counted_quantity, counted_at, system_quantity, difference } as CountItem])
    }
    const reached = () => void catchUp()
    whenSaved.add(hear as never)
    backendClient.connection.whenReached.add(reached)
    // The two sets outlive the component, so the very same functions have to be taken out again,
    // or a count that was left would go on being patched.
    return () => {
      channel.close()
      whenSaved.delete(hear as never)
      backendClient.connection.whenReached.delete(reached)
    }
  }, [cache, countId])

  const entries = useStore(unsent, (state) => state.entries)
  const { data } = query
  const items = useMemo(() => data?.map((item) => withEntry(item, entries.get(item.id))), [data, entries])
  return { ...query, data: items }
}
