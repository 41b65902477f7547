import { RotateCw } from 'lucide-react'
import { Component, type ReactNode } from 'react'
import { Button } from '@/core/ui'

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
        <h1>Wystąpił nieoczekiwany błąd</h1>
        <p className="text-soft">Odśwież stronę lub uruchom aplikację ponownie.</p>
        <Button variant="primary" icon={RotateCw} onClick={() => window.location.reload()}>
          Odśwież
        </Button>
      </main>
    )
  }
}
