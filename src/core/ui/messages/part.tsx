import { Component, lazy, type ComponentProps, type ComponentType, type ReactNode, useState } from 'react'
import { Dialog, DialogContent, DialogTitle } from '../floating/Dialog'
import { useKitTexts } from '../texts/KitTexts'
import { OfflineState } from './Messages'

/** How browsers say that a module or its styles could not be had: the server is away, or a new release has replaced them. */
const MISSING = [
  'Failed to fetch dynamically imported module',
  'error loading dynamically imported module',
  'Importing a module script failed',
  'Loading chunk',
  'Loading CSS chunk',
  'Unable to preload CSS',
]
export const isMissingFile = (error: unknown): boolean =>
  error instanceof Error && MISSING.some((sign) => error.message.includes(sign))

class Place extends Component<{ otherwise: ReactNode; onTold: () => void; children: ReactNode }, { error: unknown }> {
  override state = { error: null }

  static getDerivedStateFromError = (error: unknown) => ({ error })

  override componentDidCatch = () => this.props.onTold()

  override render() {
    const { error } = this.state
    if (!error) return this.props.children
    // a fault of the part itself is the screen's
    if (!isMissingFile(error)) throw error
    return this.props.otherwise
  }
}

interface Closed {
  open?: boolean
  onOpenChange?: (open: boolean) => unknown
  onClose?: () => unknown
  onCancel?: () => unknown
}

/** Where a window would have opened, it says so in one that can be closed as well. */
function Missing({ asked, onRetry }: { asked: Closed; onRetry: () => void }) {
  const texts = useKitTexts()
  if (asked.open === false) return null
  const state = <OfflineState onRetry={onRetry} />
  const close = asked.onOpenChange ?? asked.onClose ?? asked.onCancel
  if (!close) return state
  return (
    <Dialog open onOpenChange={() => close(false)}>
      <DialogContent>
        <DialogTitle className="sr-only">{texts.offlineTitle}</DialogTitle>
        {state}
      </DialogContent>
    </Dialog>
  )
}

/**
 * A part of a screen whose code comes by itself, under the Suspense around it. What cannot be had says so in its place; the
 * screen and what was typed on it stay.
 */
// oxlint-disable-next-line typescript/no-explicit-any -- whatever the part takes
export function partOfScreen<Part extends ComponentType<any>>(load: () => Promise<{ default: Part }>) {
  let present = lazy(load)
  // React remembers a failure for good: whoever asks next begins anew. Before it is told, React itself would ask without end
  const renew = () => void (present = lazy(load))
  return function PartOfScreen(props: ComponentProps<Part>) {
    const [{ Shown, tries }, show] = useState(() => ({ Shown: present, tries: 1 }))
    const retry = () => show({ Shown: present, tries: tries + 1 })
    return (
      <Place key={tries} onTold={renew} otherwise={<Missing asked={props as Closed} onRetry={retry} />}>
        <Shown {...props} />
      </Place>
    )
  }
}
