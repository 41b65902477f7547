import { useState } from 'react'
import { useSearchParams } from 'react-router'

/** A lesson by its id, the quiz, its result, or the end of a training without one. */
export type Place = 'quiz' | 'result' | 'end' | (string & {})

/** Where somebody is in a training. It stands in the address, so a phone that loads the page anew comes back to it. */
export function usePlace(start: () => Place, exists: (place: Place) => boolean): [Place, (place: Place) => void] {
  const [address, setAddress] = useSearchParams()
  const [first] = useState(start)
  const asked = address.get('at')
  const go = (place: Place) =>
    setAddress(
      (before) => {
        before.set('at', place)
        return before
      },
      { replace: true },
    )
  return [asked !== null && exists(asked) ? asked : exists(first) ? first : start(), go]
}
