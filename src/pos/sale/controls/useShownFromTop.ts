import { type RefObject, useLayoutEffect, useRef } from 'react'

/** Shows a dialog from its top again whenever what it asks changes; the reference belongs on anything inside of it. */
export function useShownFromTop<Part extends HTMLElement>(question: unknown): RefObject<Part | null> {
  const part = useRef<Part>(null)
  useLayoutEffect(() => {
    part.current?.closest('[role=dialog]')?.scrollTo({ top: 0 })
  }, [question])
  return part
}
