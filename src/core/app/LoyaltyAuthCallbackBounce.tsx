/*
 * Passes the fragment of the callback address on to an installed application through its own URL
 * scheme. This is tried once on mounting, and the button repeats it by hand.
 */
import { useEffect } from 'react'
import { Button } from '@/core/ui'

export const LOYALTY_AUTH_CALLBACK_PATH = '/loyalty/auth-callback'

/**
 * `location.hash` already includes the leading #, so it is appended as it is.
 */
const openApplication = () => window.location.assign(`kelmo-loyalty://auth/callback${window.location.hash}`)

/** Hands a sign-in over to the guests' application, which cannot take it from the web itself. */
export function LoyaltyAuthCallbackBounce() {
  useEffect(() => {
    // Without a fragment there is nothing to hand over, so nothing opens by itself.
    if (window.location.hash.length > 1) openApplication()
  }, [])
  return (
    <main className="grid min-h-dvh content-center justify-items-center gap-4 bg-sheet p-6 text-center">
      <h1>Logowanie...</h1>
      <p>Otwieranie aplikacji Kelmo Loyalty...</p>
      <p className="text-sm text-soft">Jeśli aplikacja się nie otworzyła, upewnij się, że jest zainstalowana.</p>
      <Button variant="primary" onClick={openApplication}>
        Otwórz aplikację
      </Button>
    </main>
  )
}
