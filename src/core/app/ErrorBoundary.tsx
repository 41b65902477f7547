import { RotateCw } from 'lucide-react'
import { Component, type ReactNode, useState } from 'react'
import { reachesBackend } from '@/core/network'
import { Button } from '@/core/ui'

/** A browser whose owner refuses cookies keeps nothing for a page, not even who is signed in. */
function keepsNothing(): boolean {
  try {
    return !window.localStorage
  } catch {
    return true
  }
}

/** Without the server the browser would show a page of its own, unless it keeps the application. */
function Reload() {
  const [isServerAway, setIsServerAway] = useState(false)
  const reload = async () => {
    if (navigator.serviceWorker?.controller || (await reachesBackend())) window.location.reload()
    else setIsServerAway(true)
  }
  return (
    <>
      {isServerAway && <p className="text-red">Serwer teraz nie odpowiada. Spróbuj, gdy wróci połączenie.</p>}
      <Button variant="primary" icon={RotateCw} onClick={reload}>
        Odśwież
      </Button>
    </>
  )
}

/** What is left of the page when drawing it failed. */
export class ErrorBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError() {
    return { hasFailed: true }
  }

  override render() {
    if (!this.state.hasFailed) return this.props.children
    return (
      <main role="alert" className="grid min-h-dvh content-center justify-items-center gap-4 bg-sheet p-6 text-center">
        {keepsNothing() ? (
          <>
            <h1>Zezwól na pliki cookie</h1>
            <p className="max-w-120 text-soft">
              Ta przeglądarka nie pozwala Kelmorze niczego zapamiętać, nawet tego, kto się zalogował. Zezwól na pliki
              cookie w jej ustawieniach i odśwież stronę.
            </p>
          </>
        ) : (
          <>
            <h1>Wystąpił nieoczekiwany błąd</h1>
            <p className="text-soft">Odśwież stronę lub uruchom aplikację ponownie.</p>
          </>
        )}
        <Reload />
      </main>
    )
  }
}
