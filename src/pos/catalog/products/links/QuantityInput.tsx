import { useEffect, useRef, useState } from 'react'
import { NumberInput } from '@/core/ui'

const pause = 600

/** The quantity of a link, written once typing pauses or the field is left; one below 0 is not written. */
export function QuantityInput({
  value,
  onChange,
  label,
  decimals = 3,
}: {
  value: number
  /** `undo` is for a write that was refused: the field then shows what is stored */
  onChange: (quantity: number, undo: () => void) => void
  label: string
  decimals?: number
}) {
  // undefined while the field shows what is stored
  const [typed, setTyped] = useState<number | null | undefined>()
  const [known, setKnown] = useState(value)
  if (value !== known) {
    setKnown(value)
    // while somebody types on, an earlier quantity comes back
    if (typed === value) setTyped(undefined)
  }

  const waiting = useRef<{ timer: number; write: () => void } | null>(null)
  const settle = () => {
    if (!waiting.current) return
    clearTimeout(waiting.current.timer)
    waiting.current.write()
    waiting.current = null
  }
  useEffect(() => settle, [])

  const type = (quantity: number | null) => {
    setTyped(quantity)
    clearTimeout(waiting.current?.timer)
    if (quantity !== null && quantity < 0) return void (waiting.current = null)
    const write = () => onChange(quantity || 1, () => setTyped((now) => (now === quantity ? undefined : now)))
    // an empty field is on its way to a number
    waiting.current = { timer: quantity ? window.setTimeout(settle, pause) : 0, write }
  }

  return (
    <NumberInput
      aria-label={label}
      className="w-24 text-right"
      decimals={decimals}
      negative
      value={typed === undefined ? value : typed}
      onValueChange={type}
      onBlur={() => {
        settle()
        if (!typed || typed < 0) setTyped(undefined)
      }}
    />
  )
}
