/*
 * Takes a visitor from a recovery link to a new password and on to the second verification step.
 * `useRecovery` holds the form back until the link is recognised and leads others away. After
 * that, `step` moves from 'form' through 'saving' to 'changed', and a failure goes back to 'form'
 * with the entry kept.
 */
import { type SyntheticEvent, useState } from 'react'
import { useNavigate } from 'react-router'
import { Button, notify } from '@/core/ui'
import { Door } from '../Door'
import { Offer } from '../Offer'
import { isPasswordValid } from '../passwordRules'
import { Support } from '../Support'
import { Progressing } from '../verification/Progressing'
import { setNewPassword } from './changePassword'
import { getFunctionErrorMessage } from './functionError'
import { isComplete, NewPasswordFields, noPassword } from './NewPasswordFields'
import { PasswordWasChanged } from './PasswordWasChanged'
import { useRecovery } from './useRecovery'

const MISMATCH = 'Hasła nie są identyczne'

/** Where a link for a new password leads. */
export default function ResetPassword() {
  const navigate = useNavigate()
  // Stays false for a visitor who is being led to the sign-in page, so the form does not flash up
  // for them.
  const isReady = useRecovery()
  const [entry, setEntry] = useState(noPassword)
  const [step, setStep] = useState<'form' | 'saving' | 'changed'>('form')

  async function save(event: SyntheticEvent): Promise<void> {
    event.preventDefault()
    // `void` drops what `notify.error` returns, as the function promises no value.
    if (entry.password !== entry.repeated) return void notify.error(MISMATCH)
    // Judges the typed text afresh instead of relying on `isValid`, which only steers the button.
    if (!isPasswordValid(entry.password)) return void notify.error('Hasło nie spełnia wymagań bezpieczeństwa')
    setStep('saving')
    try {
      // Also signs in with the new password and ends the recovery. If just that sign-in fails, it
      // warns in the console and does not throw, so the visitor still sees the success below.
      await setNewPassword(entry.password)
      notify.success('Hasło zostało zmienione pomyślnie!')
      setStep('changed')
    } catch (error) {
      console.error('Password reset error:', error)
      notify.error((await getFunctionErrorMessage(error)) || 'Nie udało się zresetować hasła')
      setStep('form')
    }
  }

  // Comes before the form, so `isReady` no longer matters once the password is saved.
  if (step === 'changed') return <PasswordWasChanged onOver={() => void navigate('/2fa-verification')} />
  const isSaving = step === 'saving'
  return (
    <Door title="Ustaw nowe hasło" notice={<Offer />}>
      {isReady ? (
        <>
          <p className="text-soft">Wprowadź nowe hasło dla swojego konta</p>
          <form className="grid gap-5" onSubmit={(event) => void save(event)}>
            <NewPasswordFields
              value={entry}
              onValueChange={(change) => setEntry((known) => ({ ...known, ...change }))}
              repeatLabel="Potwierdź hasło"
              mismatch={MISMATCH}
              showStrengthBar
            />
            <Button type="submit" variant="primary" disabled={!isComplete(entry)} busy={isSaving}>
              {isSaving ? 'Zapisywanie...' : 'Ustaw nowe hasło'}
            </Button>
          </form>
          <Support />
        </>
      ) : (
        <Progressing>Weryfikacja linku resetowania hasła...</Progressing>
      )}
    </Door>
  )
}
