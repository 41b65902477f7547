import { useState } from 'react'

/** Spread over what holds a few entries without a Form: nobody leaves the page unasked once something was typed there. */
export function useTyped() {
  const [isTyped, setTyped] = useState(false)
  return { onInput: () => setTyped(true), 'data-unsaved': isTyped ? '' : undefined }
}
