import { useCallback, useSyncExternalStore } from 'react'
import { quantitiesOf, sale } from './state'

const listeners = new Map<string, Set<() => void>>()
let told = quantitiesOf(sale.get())

sale.subscribe(() => {
  const before = told
  told = quantitiesOf(sale.get())
  if (told === before) return
  for (const id of new Set([...before.keys(), ...told.keys()]))
    if (told.get(id) !== before.get(id)) for (const listener of listeners.get(id) ?? []) listener()
})

function listen(id: string, listener: () => void): () => void {
  const others = listeners.get(id) ?? new Set()
  listeners.set(id, others.add(listener))
  return () => {
    others.delete(listener)
    if (others.size === 0) listeners.delete(id)
  }
}

/** How many pieces of a product or set are on the bill. Hundreds of tiles ask; only those are told whose number changes. */
export const useQuantity = (id: string): number | undefined =>
  useSyncExternalStore(
    useCallback((listener) => listen(id, listener), [id]),
    () => quantitiesOf(sale.get()).get(id),
  )
