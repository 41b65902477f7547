/*
 * Draws the device step from the state that useDeviceVerification keeps; the requests and
 * decisions are made there. It moves from a waiting screen to a row that shows the check, and adds
 * the code form once the state is 'asked'. Typing goes through enterCode, which cleans the input,
 * and submitting goes through verifyCode.
 */
import type { SyntheticEvent } from 'react'
import { Button, Field, TextInput } from '@/core/ui'
import { Door } from '../../Door'
import { Progressing } from '../Progressing'
import { CheckRow } from './CheckRow'
import { useDeviceVerification } from './useDeviceVerification'
import type { Verification } from './verification'

/**
 * There is no text for 'loading', because the component returns early in that state; the lookup
 * further down relies on this.
 */
const states = {
  checking: 'Sprawdzanie urządzenia...',
  asked: 'Wymagany kod z autoryzowanego urządzenia',
  trusted: 'Zaufane urządzenie',
  accepted: 'Kod zaakceptowany',
}

/**
 * onFailure is taken out of the props because the hook expects it as its second argument. When it
 * is absent, the hook falls back to asking for the code.
 */
export function DeviceVerification({ onFailure, ...verification }: Verification & { onFailure?: () => void }) {
  const device = useDeviceVerification(verification, onFailure)
  if (device.state === 'loading')
    return (
      <Door title="Weryfikacja dostępu">
        <Progressing>Sprawdzanie wymagań logowania...</Progressing>
      </Door>
    )
  const submit = (event: SyntheticEvent) => {
    event.preventDefault()
    // A form can also be submitted with the Enter key, so the length is tested here as well as on
    // the button. The isVerifying test keeps a second submit from sending the code again while the
    // first answer is pending.
    if (device.code.length === 6 && !device.isVerifying) void device.verifyCode()
  }
  return (
    <Door title="Weryfikacja dostępu">
      <p>Potwierdź swoją tożsamość, aby kontynuować</p>
      <CheckRow
        title="Weryfikacja urządzenia"
        state={device.state === 'checking' ? 'running' : device.state === 'asked' ? 'open' : 'passed'}
      >
        {states[device.state]}
      </CheckRow>
      {device.state === 'checking' && <p className="k-soft">Weryfikacja w toku...</p>}
      {device.state === 'asked' && (
        <form className="grid gap-5" onSubmit={submit}>
          <Field
            label="Wpisz kod z autoryzowanego urządzenia w lokalu"
            help="Kod 6-cyfrowy wyświetla się w ustawieniach na autoryzowanym urządzeniu w lokalu. Zmienia się co 30 sekund."
            error={device.codeError}
          >
            <TextInput
              className="min-h-14 text-center text-xl font-semibold tracking-widest"
              inputMode="numeric"
              autoComplete="off"
              placeholder="000000"
              // oxlint-disable-next-line jsx-a11y/no-autofocus -- the page has nothing else to do
              autoFocus
              value={device.code}
              onValueChange={device.enterCode}
            />
          </Field>
          <Button type="submit" variant="primary" disabled={device.code.length !== 6} busy={device.isVerifying}>
            {device.isVerifying ? 'Weryfikacja...' : 'Zweryfikuj kod'}
          </Button>
        </form>
      )}
      {device.state === 'asked' && device.modulesOutside > 0 && (
        <div className="grid gap-1 text-center">
          <Button onClick={device.skip}>Pomiń weryfikację</Button>
          <p className="k-soft">(ograniczony dostęp — {device.modulesOutside} moduły)</p>
        </div>
      )}
      <Button variant="plain" onClick={device.giveUp}>
        Anuluj
      </Button>
    </Door>
  )
}
