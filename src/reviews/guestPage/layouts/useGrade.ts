import { useEffect, useRef, useState } from 'react'
import type { ReviewLayoutProps } from './props'

/** A rating from 1 to 5 that a guest gives. It shows for a moment, then leads on: to Google, or to a private word. */
export function useGrade(
  { threshold = 4, hasGoogle, onGoogleClick, onPrivate, onTextEdit }: ReviewLayoutProps,
  wait: number,
) {
  const [chosen, setChosen] = useState<number | null>(null)
  const [pointed, point] = useState<number | null>(null)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])

  const lead = (rating: number) => {
    clearTimeout(timer.current)
    if (rating >= threshold && hasGoogle) onGoogleClick()
    else onPrivate(rating)
  }
  const choose = (rating: number) => {
    if (onTextEdit) return
    setChosen(rating)
    clearTimeout(timer.current)
    timer.current = setTimeout(lead, wait, rating)
  }
  return {
    chosen,
    /** What the words stand for: the rating under the pointer, else the chosen one. */
    shown: pointed ?? chosen,
    choose,
    point: onTextEdit ? () => {} : point,
    /** Without waiting. */
    goOn: () => chosen && lead(chosen),
  }
}
export type Grade = ReturnType<typeof useGrade>
