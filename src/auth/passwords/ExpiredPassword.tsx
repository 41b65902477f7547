/*
 * Asks for a new password, saves it and lets the application go on. One `step` drives it: the form
 * shows in 'form' and 'saving', and a short farewell in 'changed'. Saving goes through
 * `changeOwnPassword`, which needs a session, and a failure leads back to the form with the typed
 * passwords still there.
 */
import { type SyntheticEvent, useState } from 'react'
import { useNavigate } from 'react-router'
import { Button, notify, Spinner } from '@/core/ui'
import { Door } from '../Door'
import { isPasswordValid } from '../passwordRules'
import { changeOwnPassword } from './changePassword'
import { getFunctionErrorMessage } from './functionError'
import { isComplete, NewPasswordFields, noPassword } from './NewPasswordFields'

const MISMATCH = 'Hasła nie są zgodne'

/** Stands in place of the application until the password is a new one. */
export function ExpiredPassword({ onChanged }: { onChanged: () => void }) {
  const navigate = useNavigate()
  const [entry, setEntry] = useState(noPassword)
  const [step, setStep] = useState<'form' | 'saving' | 'changed'>('form')

  // Tells the owner first, so that it can show the application again, then goes to the dashboard.
  // Replacing the history entry keeps the back button from returning to the page where the form
  // stood.
  const goOn = () => {
    onChanged()
    void navigate('/dashboard', { replace: true })
  }

  async function save(event: SyntheticEvent) {
    event.preventDefault()
    // The button is already disabled for an incomplete entry. These two checks look at the
    // passwords themselves and not at the stored `isValid`, so nothing unfit is sent even if that
    // flag lags behind.
    if (entry.password !== entry.repeated) return notify.error(MISMATCH)
    if (!isPasswordValid(entry.password)) return notify.error('Nowe hasło nie spełnia wymagań')
    setStep('saving')
    try {
      await changeOwnPassword(entry.password, 'Brak sesji. Zaloguj się ponownie.')
      notify.success('Hasło zostało zmienione')
      // Drops both passwords from the state as soon as they are no longer needed.
      setEntry(noPassword)
      setStep('changed')
      // Leaves the confirmation on screen for 1.2 seconds, as `goOn` takes it away.
      setTimeout(goOn, 1200)
    } catch (error) {
      notify.error(`Błąd zmiany hasła: ${await getFunctionErrorMessage(error)}`)
      setStep('form')
    }
  }

  if (step === 'changed')
    return (
      <Door title="Hasło zmienione">
        <p>Za chwilę zostaniesz przeniesiony do panelu...</p>
        <p className="flex items-center gap-3">
          <Spinner /> Przekierowywanie...
        </p>
      </Door>
    )
  const isSaving = step === 'saving'
  return (
    <Door title="Hasło wygasło">
      <p>Ze względów bezpieczeństwa Twoje hasło wymaga zmiany. Ustaw nowe hasło, aby kontynuować.</p>
      <p className="text-sm text-soft">
        Nowe hasło musi mieć min. 12 znaków, zawierać wielką i małą literę, cyfrę oraz znak specjalny.
      </p>
      <form className="grid gap-5" onSubmit={(event) => void save(event)}>
        <NewPasswordFields
          value={entry}
          onValueChange={(change) => setEntry((known) => ({ ...known, ...change }))}
          repeatLabel="Powtórz nowe hasło"
          mismatch={MISMATCH}
        />
        <Button type="submit" variant="primary" disabled={isSaving || !isComplete(entry)} busy={isSaving}>
          {isSaving ? 'Zmienianie hasła...' : 'Zmień hasło i kontynuuj'}
        </Button>
      </form>
    </Door>
  )
}
