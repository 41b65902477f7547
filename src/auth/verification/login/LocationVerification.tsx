/*
 * Shows how useLocationVerification fares: a running check, or the refusal with its reason. The
 * check starts by itself on mounting, so the first screen offers nothing but a way out.
 */
import { Button } from '@/core/ui'
import { Door } from '../../Door'
import { CheckRow } from './CheckRow'
import { useLocationVerification } from './useLocationVerification'
import type { Verification } from './verification'

export function LocationVerification({ onCodeOwed, ...verification }: Verification & { onCodeOwed: () => void }) {
  const location = useLocationVerification(verification, onCodeOwed)
  // Trying again calls verify, which clears isRefused first, so the running screen below comes
  // back until the next outcome.
  if (location.isRefused)
    return (
      <Door title="Dostęp zablokowany">
        <p>
          Weryfikacja uprawnień do logowania - <strong>NEGATYWNA</strong>
        </p>
        <CheckRow title="Weryfikacja lokalizacji" state="failed">
          {location.reason}
        </CheckRow>
        <Button variant="primary" onClick={location.verify}>
          Ponów
        </Button>
        <Button variant="plain" onClick={location.giveUp}>
          Wróć do logowania
        </Button>
      </Door>
    )
  return (
    <Door title="Weryfikacja dostępu">
      <p>Potwierdź swoją tożsamość, aby kontynuować</p>
      <CheckRow title="Weryfikacja lokalizacji" state="running">
        Sprawdzanie lokalizacji GPS...
      </CheckRow>
      <Button variant="plain" onClick={location.giveUp}>
        Anuluj
      </Button>
    </Door>
  )
}
