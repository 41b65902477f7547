import { X } from 'lucide-react'
import {
  Activity,
  type ReactNode,
  startTransition,
  useDeferredValue,
  useEffect,
  useId,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { createPortal } from 'react-dom'
import { IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'
import { DialogWords, type DialogContentProps } from './Dialog'
import { afterPaint } from './focusReturn'
import { keepFocusInside } from './keepFocusInside'
import { keepLaidOut } from './keepLaidOut'

type PreparedDialogProps = Pick<
  DialogContentProps,
  'beside' | 'size' | 'className' | 'closeOnEscape' | 'hideCloseButton'
> & {
  open?: boolean
  onOpenChange?: (open: false) => void
  children: ReactNode
}

/**
 * A dialog that has to be there at once, for what a till opens with every sale: its content is drawn and laid out while there
 * is time, and anew after each closing, so that opening it only makes it visible. Until then nothing that changes draws it
 * again.
 */
export function PreparedDialog({
  open = false,
  onOpenChange,
  beside,
  size = 'medium',
  className,
  closeOnEscape = true,
  hideCloseButton = false,
  children,
}: PreparedDialogProps) {
  const texts = useKitTexts()
  // the page itself comes first
  const isPrepared = useDeferredValue(true, false)
  const isThere = isPrepared || open
  const [turn, setTurn] = useState(0)
  const words = useId()
  const layer = useRef<HTMLDivElement>(null)
  const dialog = useRef<HTMLDivElement>(null)
  const close = useRef<() => void>(undefined)
  useEffect(() => {
    close.current = () => onOpenChange?.(false)
  })

  useLayoutEffect(() => (isThere ? keepLaidOut(dialog.current!) : undefined), [isThere])

  useEffect(() => {
    if (!isThere) return
    // it styles all that lies inside anew, so it waits until the frame is painted
    afterPaint(() => {
      const place = layer.current
      if (!place) return
      const isWaiting = place.dataset.waiting !== undefined
      // the next time it begins at its top
      if (isWaiting) for (const part of [dialog.current!, dialog.current!.parentElement!]) part.scrollTop = 0
      place.inert = isWaiting
    })
  }, [isThere, open])

  useEffect(() => {
    if (!open) return
    const release = keepFocusInside(layer.current!, closeOnEscape ? () => close.current?.() : undefined)
    return () => {
      release()
      afterPaint(() => startTransition(() => setTurn((number) => number + 1)))
    }
  }, [open, closeOnEscape])

  if (!isThere) return null
  return createPortal(
    <>
      {/* the page below waits, also where it stays in sight */}
      <div inert={!open} className="fixed inset-0 z-10" />
      <div ref={layer} data-waiting={open ? undefined : ''} className="k-prepared">
        <div className="k-scrim" data-beside={beside} />
        <div className="k-over" data-beside={beside}>
          <div
            ref={dialog}
            // a dialog that is not open is none
            role={open ? 'dialog' : undefined}
            aria-modal="true"
            aria-labelledby={`${words}-title`}
            aria-describedby={`${words}-description`}
            tabIndex={-1}
            data-size={size}
            className={cx('k-dialog k-dialog--inside', className)}
          >
            <DialogWords value={words}>
              <Activity key={turn} mode={open ? 'visible' : 'hidden'}>
                {children}
              </Activity>
            </DialogWords>
            {!hideCloseButton && (
              <IconButton
                icon={X}
                label="Close"
                title={texts.close}
                lang="en"
                className="k-dialog__close"
                onClick={() => close.current?.()}
              />
            )}
          </div>
        </div>
      </div>
    </>,
    document.body,
  )
}
