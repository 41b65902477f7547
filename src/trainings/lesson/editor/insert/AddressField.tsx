/*
 * Draws the address input shared by the link, picture and film forms, which hold its value and
 * error themselves.
 */
import type { KeyboardEvent } from 'react'
import { Field, TextInput } from '@/core/ui'

/** Enter does what the button below does, and nothing to the form around the editor. */
export function AddressField({
  label,
  value,
  placeholder = 'https://...',
  error,
  onValueChange,
  onEnter,
}: {
  label: string
  value: string
  placeholder?: string
  error?: string | undefined
  onValueChange: (address: string) => void
  onEnter: () => void
}) {
  const press = (event: KeyboardEvent) => {
    if (event.key !== 'Enter') return
    event.preventDefault()
    // Runs for an empty address, too, and regardless of a disabled button, so each form decides
    // what that means: the picture and film forms do nothing, the link form removes the link.
    onEnter()
  }
  return (
    <Field label={label} error={error}>
      <TextInput
        type="url"
        inputMode="url"
        autoCapitalize="off"
        value={value}
        placeholder={placeholder}
        onValueChange={onValueChange}
        onKeyDown={press}
      />
    </Field>
  )
}
