import { Toast } from '@base-ui/react/toast'
import { TriangleAlert, X } from 'lucide-react'
import { useLayoutEffect, type ReactNode } from 'react'
import { createPortal } from 'react-dom'
import { Button, IconButton } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'
import { notices, titledNotices } from './notify'
import { useStandingClear } from './standClear'

/** From when on one stands in the way of a dialog's buttons: a message that waits for an answer, a warning that is long to read. */
const LASTING_MS: Readonly<Record<string, number | undefined>> = { message: 60_000, warning: 10_000 }

/** Whatever speaks over the screens stands here, one below the other. */
let place: HTMLElement | undefined

function messages(): HTMLElement {
  if (!place) {
    place = document.createElement('div')
    place.className = 'k-toasts'
    document.body.append(place)
  }
  return place
}

/** Where the toasts of `notify` appear; stands once in the application's root. */
export const NotifyToaster = () => <Host manager={notices} />

/** Where the toasts of `toast` and `useToast` appear; stands once in the application's root. */
export const Toaster = () => <Host manager={titledNotices} titled />

/** Stays until its matter is dealt with; toasts pile up above it. For one notice of the whole application. */
export function StandingNotice({ children }: { children: ReactNode }) {
  useStandingClear(messages, true)
  return createPortal(<output className="k-toast k-toast--standing">{children}</output>, messages())
}

function Host({ manager, titled = false }: { manager: typeof notices; titled?: boolean }) {
  const texts = useKitTexts()
  return (
    <Toast.Provider toastManager={manager}>
      <Toast.Portal container={messages()}>
        <Toast.Viewport aria-label={titled ? texts.messages : texts.notifications}>
          <Notices />
        </Toast.Viewport>
      </Toast.Portal>
    </Toast.Provider>
  )
}

function Notices() {
  const texts = useKitTexts()
  const { toasts } = Toast.useToastManager()
  useLayoutEffect(leaveRoom, [toasts])
  useStandingClear(messages, toasts.length > 0)
  return toasts.map((notice) => (
    <Toast.Root
      key={notice.id}
      toast={notice}
      className="k-toast"
      data-lasting={(notice.timeout ?? 0) >= (LASTING_MS[notice.type ?? ''] ?? Infinity) ? '' : undefined}
      // urgent ones are read out from a copy beside them; what the keyboard reaches must not be hidden
      aria-hidden={false}
      aria-live={notice.priority === 'high' ? 'off' : undefined}
    >
      {notice.type === 'loading' && <span className="k-spinner" />}
      {notice.type === 'warning' && <TriangleAlert aria-hidden />}
      <Toast.Content>
        <Toast.Title />
        <Toast.Description />
      </Toast.Content>
      {notice.actionProps && <Toast.Action render={<Button />} />}
      {/* nobody gets to press this on a notice that is gone after a second */}
      {notice.type !== 'loading' &&
        (notice.timeout === 0 || (!notice.actionProps && (notice.timeout ?? 5000) >= 4000)) && (
          <Toast.Close aria-hidden={false} render={<IconButton icon={X} label={texts.dismiss} />} />
        )}
    </Toast.Root>
  ))
}

/** What went wrong, and what lasts until somebody has read it. */
const STAYING = '[data-type="wrong"], [data-lasting]'

/** Dialogs begin below what stays. Once it has gone, one that is open keeps its place: somebody may be about to touch it. */
function leaveRoom() {
  const { style } = document.documentElement
  const isStaying = messages().querySelector(STAYING) !== null
  const room = style.getPropertyValue('--messages')
  for (const dialog of document.querySelectorAll<HTMLElement>('.k-over'))
    if (isStaying || !dialog.querySelector(':scope > [role]')) dialog.style.removeProperty('--messages')
    else if (room) dialog.style.setProperty('--messages', room)
  messages().toggleAttribute('data-stays', isStaying)
  style.setProperty('--messages', isStaying ? `${messages().offsetHeight}px` : '')
}
