/*
 * Reads one stocktaking and keeps it fresh while a component uses it. A successful read is also
 * handed to keepCount, and that kept copy answers when a later read fails because the backend was
 * not reached. An update of the row and a regained connection both just invalidate the query, so a
 * new state comes in through the same read.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, isUnreached } from '@/core/queries'
import type { CountDayDelivery } from '../deliveries/useCountDayDeliveries'
import { keepCount, readKeptCount } from '../unsent/database'

declare module '@/core/client/schema' {
  interface Shapes {
    'inventory_counts.b2b_pending_deliveries': CountDayDelivery[]
  }
}

/** What a phone in a cellar has read before takes the place of what it cannot read now. */
export async function orKept<Data>(read: Promise<Data>, kept: () => Promise<Data | undefined>): Promise<Data> {
  try {
    // The await must stay: returning the bare promise would let its rejection pass by the catch.
    return await read
  } catch (error) {
    // Other failures, such as a missing row, are thrown on, and so is the first error when nothing
    // was kept.
    const known = isUnreached(error) ? await kept() : undefined
    if (known === undefined) throw error
    return known
  }
}

const ask = (id: string) =>
  fetchData(
    backendClient
      .from('inventory_counts')
      .select([
        '*',
        {
          branches: ['id', 'name'],
          inventory_counts_applied_by_fkey: ['full_name'],
          inventory_counts_completed_by_fkey: ['full_name'],
        },
      ])
      .eq('id', id)
      .single(),
  )

export type Count = Awaited<ReturnType<typeof ask>>

async function readCount(id: string): Promise<Count> {
  const count = await ask(id)
  // Not awaited, so the answer does not wait for the device's storage.
  void keepCount(count)
  return count
}

/** Deleted, or of a branch where the user does not count. */
export const isGone = (error: unknown) => (error as { code?: string } | null)?.code === 'PGRST116'

/** A stocktaking as it is now, also when somebody else ends it. */
export function useCount(id: string) {
  const cache = useQueryClient()
  useEffect(() => {
    const renew = () => void cache.invalidateQueries({ queryKey: ['inventory-count', id] })
    const channel = backendClient
      .channel(`inventory-count-${id}`)
      .onRows({ event: 'UPDATE', table: 'inventory_counts', filter: { id } }, renew)
      .subscribe()
    backendClient.connection.whenReached.add(renew)
    return () => {
      channel.close()
      backendClient.connection.whenReached.delete(renew)
    }
  }, [cache, id])
  return useQuery({
    queryKey: ['inventory-count', id],
    queryFn: () => orKept(readCount(id), () => readKeptCount(id)),
    networkMode: 'always',
    // A count that is gone fails at once; other errors are tried again up to three times.
    retry: (tries, error) => tries < 3 && !isGone(error),
  })
}
