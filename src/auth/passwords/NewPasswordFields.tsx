/*
 * Shows the two fields for a new password and leaves their state to the form around them. Each
 * field reports just the part that changed, and `isComplete` tells the form when it may be sent.
 * The mismatch stays unsaid while the second field is empty.
 */
import { Field } from '@/core/ui'
import { useAuth } from '../AuthProvider'
import { PasswordInput } from './PasswordInput'

interface NewPassword {
  password: string
  repeated: string
  /**
   * Whether `password` meets the rules, as the first field last reported it; it says nothing about
   * `repeated`.
   */
  isValid: boolean
}

export const noPassword: NewPassword = { password: '', repeated: '', isValid: false }

export const isComplete = ({ password, repeated, isValid }: NewPassword) => isValid && password === repeated

/** A new password, typed twice. */
export function NewPasswordFields({
  value,
  onValueChange,
  repeatLabel,
  mismatch,
  showStrengthBar,
}: {
  value: NewPassword
  /**
   * One keystroke in the first field calls this twice, with `password` and then with `isValid`.
   * The owner must merge each change into the latest state, or the second call would undo the
   * first.
   */
  onValueChange: (change: Partial<NewPassword>) => void
  repeatLabel: string
  /** said when the two differ */
  mismatch: string
  showStrengthBar?: boolean
}) {
  const { user } = useAuth()
  const { password, repeated } = value
  return (
    <>
      {/* tells a password manager whose password this is */}
      <input type="text" autoComplete="username" value={user?.email ?? ''} readOnly hidden />
      <Field label="Nowe hasło">
        <PasswordInput
          name="new-password"
          autoComplete="new-password"
          required
          showRequirements
          showStrengthBar={showStrengthBar}
          value={password}
          onChange={(event) => onValueChange({ password: event.target.value })}
          onValidChange={(isValid) => onValueChange({ isValid })}
        />
      </Field>
      <Field label={repeatLabel} error={repeated !== '' && repeated !== password && mismatch}>
        <PasswordInput
          name="repeated-password"
          autoComplete="new-password"
          required
          value={repeated}
          onChange={(event) => onValueChange({ repeated: event.target.value })}
        />
      </Field>
    </>
  )
}
