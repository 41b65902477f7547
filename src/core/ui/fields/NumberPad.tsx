import { Delete } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { Button } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'

const digits = ['7', '8', '9', '4', '5', '6', '1', '2', '3']

/** What stands there after one more key. */
function typed(value: string, key: string, places: number, length: number): string {
  if (key === 'Backspace') return value.slice(0, -1)
  if (value.length >= length) return value
  if (key === ',') return places && !value.includes(',') ? `${value || '0'},` : value
  const decimals = value.split(',')[1]
  if (decimals !== undefined && decimals.length >= places) return value
  return places && value === '0' ? key : value + key
}

/**
 * Large keys for a number that is typed standing: an amount, a count, a PIN. The value is the text as typed, "12,5"; show it
 * beside the pad. A keyboard types into it as well, from anywhere on the page but another field.
 */
export function NumberPad({
  value,
  onValueChange,
  onEnter,
  places = 0,
  length = 9,
  quick = [],
  disabled = false,
  'aria-label': label,
}: {
  value: string
  onValueChange: (value: string) => void
  /** Enter on a keyboard: what the green button beside the pad does. */
  onEnter?: () => void
  /** How many digits may follow the comma; without them there is no comma. */
  places?: number
  /** The longest value: 4 for a PIN. */
  length?: number
  /** What is entered most, above the digits: "równo", "100". The next digit begins a new number. */
  quick?: { label: string; value: string }[]
  disabled?: boolean
  'aria-label': string
}) {
  const texts = useKitTexts()
  const isWhole = useRef(false)
  const press = (key: string) => {
    onValueChange(typed(isWhole.current && key !== 'Backspace' ? '' : value, key, places, length))
    isWhole.current = false
  }
  const give = (whole: string) => {
    onValueChange(whole)
    isWhole.current = true
  }

  const hear = useRef<(event: KeyboardEvent) => void>(undefined)
  useEffect(() => {
    hear.current = (event) => {
      const { key, target } = event
      if (disabled || event.ctrlKey || event.metaKey || event.altKey) return
      if (target instanceof Element && target.closest('input, textarea, select, [contenteditable]')) return
      if (/^\d$/.test(key) || key === 'Backspace') press(key)
      else if (key === ',' || key === '.') press(',')
      else if (key === 'Enter' && onEnter && !(target instanceof Element && target.closest('button, a'))) onEnter()
      else return
      event.preventDefault()
    }
  })
  useEffect(() => {
    const listen = (event: KeyboardEvent) => hear.current?.(event)
    document.addEventListener('keydown', listen)
    return () => document.removeEventListener('keydown', listen)
  }, [])

  return (
    <fieldset className="k-keys" aria-label={label} disabled={disabled}>
      {quick.length > 0 && (
        <div className="k-keys__quick">
          {quick.map((one) => (
            <Button key={one.label} onClick={() => give(one.value)}>
              {one.label}
            </Button>
          ))}
        </div>
      )}
      {digits.map((digit) => (
        <Button key={digit} onClick={() => press(digit)}>
          {digit}
        </Button>
      ))}
      {places ? (
        <Button aria-label={texts.comma} onClick={() => press(',')}>
          ,
        </Button>
      ) : (
        <span />
      )}
      <Button onClick={() => press('0')}>0</Button>
      <Button aria-label={texts.deleteDigit} onClick={() => press('Backspace')}>
        <Delete aria-hidden />
      </Button>
    </fieldset>
  )
}
