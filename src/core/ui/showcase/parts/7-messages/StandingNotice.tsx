/*
 * Shows the notice on demand: one button sets the flag that mounts it, and the button inside
 * clears the flag and so unmounts it. Here that button only closes the notice and reloads nothing.
 */
import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { Button, StandingNotice } from '../../..'

export const about =
  'Stays at the bottom until its matter is dealt with, above toasts and dialogs. The application has one: a new version.'

export function NewVersion() {
  const [isShown, setIsShown] = useState(false)
  return (
    <>
      <Button onClick={() => setIsShown(true)}>Show it</Button>
      {isShown && (
        <StandingNotice>
          <RefreshCw aria-hidden />
          <div>Nowa wersja aplikacji</div>
          <Button onClick={() => setIsShown(false)}>Odśwież teraz</Button>
        </StandingNotice>
      )}
    </>
  )
}
