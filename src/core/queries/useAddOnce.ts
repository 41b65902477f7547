import { useRef } from 'react'
import type { Answer } from '@/core/client/connection'
import { addOnce } from './addOnce'

/**
 * For a form that adds one row: it has the same id until it is known to be there, so that a second press after a lost answer
 * adds no second one. Gives the id.
 */
export function useAddOnce() {
  const next = useRef<string>(undefined)
  return async <Row extends object>(
    entries: Row,
    add: (row: Row & { id: string }) => PromiseLike<Answer<null>>,
    change: (entries: Row, id: string) => PromiseLike<Answer<null>>,
  ): Promise<string> => {
    const id = (next.current ??= crypto.randomUUID())
    const row = { ...entries, id }
    await addOnce(add(row), () => change(entries, id), row)
    next.current = undefined
    return id
  }
}
