/*
 * Wraps the shared password field with a Caps Lock hint, a strength bar and a list of rules. Each
 * change goes to the caller as the event first and then as a verdict on the same text. The bar,
 * the list and the verdict share one set of `requirements`, so they cannot disagree.
 */
import { type ChangeEvent, type KeyboardEvent, useId, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { PasswordInput as Input, type TextInputProps } from '@/core/ui'
import { isPasswordValid, PASSWORD_REQUIREMENTS } from '../passwordRules'
import { PasswordChecks, PasswordStrength } from './PasswordChecks'

type PasswordInputProps = Omit<TextInputProps, 'type' | 'icon' | 'unit' | 'onValueChange'> & {
  showRequirements?: boolean
  requirements?: typeof PASSWORD_REQUIREMENTS
  showStrengthBar?: boolean
  /**
   * Called on changes only: a value that is there from the start is not reported, so the owner's
   * first state has to fit it.
   */
  onValidChange?: (isValid: boolean) => void
  allowPaste?: boolean
}

/** A field for a password, which can show the rules for a new one and how far it meets them. */
export function PasswordInput({
  showRequirements = false,
  requirements = PASSWORD_REQUIREMENTS,
  showStrengthBar = false,
  onValidChange,
  allowPaste = true,
  value,
  onChange,
  onPaste,
  onKeyDown,
  onBlur,
  ...rest
}: PasswordInputProps) {
  // Followed even when the owner passes `value`, but shown only when that is undefined.
  const [typed, setTyped] = useState('')
  const [isCapsLockOn, setIsCapsLockOn] = useState(false)
  // Ties the field to its list of rules through `aria-describedby`. It stands before `rest`, so a
  // caller's own description wins.
  const checks = useId()
  const { t } = useLanguage()
  const password = value ?? typed

  const change = (event: ChangeEvent<HTMLInputElement>) => {
    setTyped(event.target.value)
    onChange?.(event)
    onValidChange?.(isPasswordValid(event.target.value, requirements))
  }
  // what a password manager fills in comes as a key event without a key
  const noteCapsLock = (event: KeyboardEvent) => setIsCapsLockOn(event.getModifierState?.('CapsLock') ?? false)

  return (
    <div className="relative grid gap-2">
      {isCapsLockOn && (
        <output className="absolute right-0 bottom-full mb-1 text-sm font-medium text-amber">
          {t('auth.passwordRules.capsLock')}
        </output>
      )}
      <Input
        aria-describedby={showRequirements ? checks : undefined}
        {...rest}
        value={password}
        onChange={change}
        onPaste={(event) => {
          // Stops the text from going in; the caller's handler still hears of the attempt.
          if (!allowPaste) event.preventDefault()
          onPaste?.(event)
        }}
        onKeyDown={(event) => {
          noteCapsLock(event)
          onKeyDown?.(event)
        }}
        onKeyUp={noteCapsLock}
        onBlur={(event) => {
          // Keys pressed elsewhere are not heard here, so the hint could go stale once the field
          // is left.
          setIsCapsLockOn(false)
          onBlur?.(event)
        }}
      />
      {showStrengthBar && password !== '' && <PasswordStrength {...{ password, requirements }} />}
      {showRequirements && <PasswordChecks id={checks} {...{ password, requirements }} />}
    </div>
  )
}
