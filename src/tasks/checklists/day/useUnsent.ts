import { useCallback, useSyncExternalStore } from 'react'
import type { ChecklistInstance } from '../records/useChecklists'

export interface ProofPhoto {
  photo: File
  takenAt: number
  /** whether the item waits for it */
  ticks: boolean
}

/** What somebody has typed or photographed for an item and what is not written yet. */
interface Unsent {
  comment?: string
  photo?: ProofPhoto & { failed: boolean }
}

// it waits while he looks at other lists, and while somebody else finishes this one
const unsent = new Map<string, Unsent>()
const listeners = new Set<() => void>()
const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
const keyOf = (listId: string, itemId: string) => `${listId} ${itemId}`

export function useUnsent(listId: string, itemId: string) {
  const key = keyOf(listId, itemId)
  const known = useSyncExternalStore(subscribe, () => unsent.get(key))
  const keep = useCallback(
    (change: Unsent) => {
      const next = { ...unsent.get(key), ...change }
      if (next.comment === undefined && !next.photo) unsent.delete(key)
      else unsent.set(key, next)
      for (const listener of listeners) listener()
    },
    [key],
  )
  return { ...known, keep }
}

export const useHasUnsent = (lists: ChecklistInstance[]): boolean =>
  useSyncExternalStore(subscribe, () =>
    lists.some((list) => list.items.some(({ id }) => unsent.has(keyOf(list.id, id)))),
  )
