/*
 * Changes the password, given the present one and the new one typed twice. PasswordInput judges
 * the new password and reports by onValidChange, so its rules are not repeated here. The form can
 * be sent once the new password is valid, both entries of it agree and the present one is not
 * empty. Whether the present one is right shows only in the result of the change.
 */
import { useState } from 'react'
import { PasswordInput, useAuth } from '@/auth'
import { useLanguage } from '@/core/texts'
import { Field } from '@/core/ui'
import { DialogForm } from './DialogForm'
import { usePasswordChange } from './useOwnAccount'

export function PasswordForm({ onChanged }: { onChanged: () => void }) {
  const { t } = useLanguage()
  const { user } = useAuth()
  const change = usePasswordChange()
  const [present, setPresent] = useState('')
  const [password, setPassword] = useState('')
  const [repeated, setRepeated] = useState('')
  // Begins as false, so the form cannot be sent before PasswordInput has reported a valid
  // password.
  const [isValid, setIsValid] = useState(false)
  const send = async () => {
    // Without success onChanged is not called, and the dialog stays open for another try.
    if (await change(present, password)) onChanged()
  }
  // The message about differing passwords waits until something is typed in the last field.
  // Neither new field allows pasting, so a typing error is not simply copied from one to the
  // other.
  return (
    <DialogForm
      action={t('settings.changePassword')}
      isComplete={present !== '' && isValid && password === repeated}
      onSubmit={send}
    >
      {/* tells a password manager whose password this is */}
      <input type="text" autoComplete="username" value={user?.email ?? ''} readOnly hidden />
      <Field label={t('settings.currentPassword')}>
        <PasswordInput
          autoComplete="current-password"
          required
          value={present}
          onChange={(event) => setPresent(event.target.value)}
        />
      </Field>
      <Field label={t('settings.newPassword')}>
        <PasswordInput
          autoComplete="new-password"
          required
          showRequirements
          showStrengthBar
          allowPaste={false}
          value={password}
          onChange={(event) => setPassword(event.target.value)}
          onValidChange={setIsValid}
        />
      </Field>
      <Field
        label={t('settings.confirmNewPassword')}
        error={repeated !== '' && repeated !== password && t('settings.passwordsNotMatch')}
      >
        <PasswordInput
          autoComplete="new-password"
          required
          allowPaste={false}
          value={repeated}
          onChange={(event) => setRepeated(event.target.value)}
        />
      </Field>
    </DialogForm>
  )
}
