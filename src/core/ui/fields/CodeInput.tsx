import { OTPField } from '@base-ui/react/otp-field'
import { useEffect, useRef, type ClipboardEvent, type KeyboardEvent } from 'react'
import { cx } from '../cx'

export type CodeInputProps = {
  value: string
  onValueChange: (value: string) => void
  length?: number
  autoFocus?: boolean
  /** Takes nothing while the code is checked, and keeps the focus: a phone's keyboard stays open. */
  readOnly?: boolean
  disabled?: boolean
  className?: string
}

const focusBox = (boxes: HTMLElement | null, place: number) =>
  boxes?.querySelectorAll<HTMLInputElement>('input.k-input')[place]?.focus()

/** A code of digits that was sent or is shown elsewhere: typed, pasted, or filled in by the phone. */
export function CodeInput({ length = 6, value, onValueChange, autoFocus, className, ...rest }: CodeInputProps) {
  const boxes = useRef<HTMLDivElement>(null)
  useEffect(() => {
    // emptied after a wrong code: the next one starts in front
    if (value === '' && boxes.current?.contains(document.activeElement)) focusBox(boxes.current, 0)
  }, [value])

  /** What is pasted is the whole code, wherever the cursor stands and whatever was typed before. */
  const paste = (event: ClipboardEvent) => {
    const digits = event.clipboardData.getData('text').replace(/\D/g, '').slice(0, length)
    event.preventDefault()
    event.stopPropagation()
    if (!digits || rest.readOnly || rest.disabled) return
    onValueChange(digits)
    setTimeout(() => focusBox(boxes.current, Math.min(digits.length, length - 1)), 50)
  }

  /** Takes away one digit and stays where the next one belongs. */
  const erase = (event: KeyboardEvent, place: number) => {
    if (event.key !== 'Backspace' || event.ctrlKey || event.metaKey || rest.readOnly) return
    event.preventDefault()
    const erased = place < value.length ? place : place - 1
    onValueChange(value.slice(0, Math.max(erased, 0)) + value.slice(erased + 1))
    focusBox(boxes.current, erased)
  }

  return (
    <OTPField.Root
      {...rest}
      ref={boxes}
      length={length}
      value={value}
      onValueChange={(typed) => onValueChange(typed)}
      onPasteCapture={paste}
      className={cx('k-code', className)}
    >
      {Array.from({ length }, (_, place) => (
        <OTPField.Input
          key={place}
          className="k-input"
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- such a page has nothing else to do
          autoFocus={autoFocus && place === 0}
          onKeyDown={(event) => erase(event, place)}
        />
      ))}
    </OTPField.Root>
  )
}
