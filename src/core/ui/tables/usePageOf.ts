import { useState } from 'react'

/** The page of a list that is shown, from 1. Whenever something else is listed, it is the first one again. */
export function usePageOf(listed: string): readonly [page: number, turnTo: (page: number) => void] {
  const [turned, setTurned] = useState({ of: listed, page: 1 })
  return [turned.of === listed ? turned.page : 1, (page) => setTurned({ of: listed, page })]
}
