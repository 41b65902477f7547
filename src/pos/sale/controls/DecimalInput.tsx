import { type ComponentProps, useEffect, useRef } from 'react'
import { TextInput } from '@/core/ui'

/** When an on-screen keyboard has come up, or has had the time to. */
const REVEAL_AFTER_MS = [300, 600]
const KEYBOARD_WITHIN_MS = 2000

/** Brings a field back into sight when the keyboard of a touch screen covers it. */
function useRevealOnFocus() {
  const stop = useRef<() => void>(undefined)
  useEffect(() => () => stop.current?.(), [])

  return (field: HTMLElement) => {
    stop.current?.()
    const reveal = () => field.scrollIntoView({ behavior: 'smooth', block: 'center' })
    const ended = new AbortController()
    const timers = REVEAL_AFTER_MS.map((delay) => setTimeout(reveal, delay))
    timers.push(setTimeout(() => ended.abort(), KEYBOARD_WITHIN_MS))
    window.visualViewport?.addEventListener('resize', reveal, { once: true, signal: ended.signal })
    stop.current = () => {
      timers.forEach(clearTimeout)
      ended.abort()
    }
  }
}

/** A decimal number as it is typed. */
export function DecimalInput(props: ComponentProps<typeof TextInput>) {
  const reveal = useRevealOnFocus()
  return (
    <TextInput
      autoComplete="off"
      {...props}
      inputMode="decimal"
      onFocus={({ currentTarget }) => reveal(currentTarget)}
    />
  )
}
