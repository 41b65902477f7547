import { createContext, useState } from 'react'

/** Which opening of a dialog or sheet it is. One that is opened again while it still closes begins anew with this as key. */
export const Opening = createContext(0)

export function useOpening(open = false): number {
  const [last, setLast] = useState({ open, opening: 0 })
  if (open !== last.open) setLast({ open, opening: last.opening + Number(open) })
  return last.opening
}
