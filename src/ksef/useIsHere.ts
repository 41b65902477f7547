import { useEffect, useRef } from 'react'

/** Asks whether its part of the screen is still open, for work that ends after somebody may have gone elsewhere. */
export function useIsHere(): () => boolean {
  const isHere = useRef(false)
  useEffect(() => {
    isHere.current = true
    return () => {
      isHere.current = false
    }
  }, [])
  return () => isHere.current
}
