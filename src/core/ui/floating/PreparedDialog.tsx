import { X } from 'lucide-react'
import {
  Activity,
  type ReactNode,
  type Ref,
  startTransition,
  useDeferredValue,
  useEffect,
  useId,
  useRef,
  useState,
} from 'react'
import { createPortal } from 'react-dom'
import { IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'
import { DialogWords, type DialogContentProps } from './Dialog'
import { keepFocusInside } from './keepFocusInside'
import { layOutUnseen } from './layOutUnseen'

type PreparedDialogProps = Pick<
  DialogContentProps,
  'beside' | 'size' | 'className' | 'closeOnEscape' | 'hideCloseButton'
> & {
  open?: boolean
  onOpenChange?: (open: false) => void
  ref?: Ref<HTMLDivElement>
  children: ReactNode
}

/**
 * A dialog that has to be there at once, for what a till opens with every sale: its content is drawn while there is time,
 * and anew after each closing, so that opening it only shows it. Until then nothing that changes draws it again.
 */
export function PreparedDialog({
  open = false,
  onOpenChange,
  beside,
  size = 'medium',
  className,
  closeOnEscape = true,
  hideCloseButton = false,
  ref,
  children,
}: PreparedDialogProps) {
  const texts = useKitTexts()
  // the page itself comes first
  const isPrepared = useDeferredValue(true, false)
  const [turn, setTurn] = useState(0)
  const words = useId()
  const layer = useRef<HTMLDivElement>(null)
  const close = useRef<() => void>(undefined)
  useEffect(() => {
    close.current = () => onOpenChange?.(false)
  })

  useEffect(() => {
    if (!isPrepared) return
    const soon = setTimeout(() => layer.current && layOutUnseen(layer.current), 500)
    return () => clearTimeout(soon)
  }, [isPrepared])

  useEffect(() => {
    if (!open) return
    const release = keepFocusInside(layer.current!, closeOnEscape ? () => close.current?.() : undefined)
    return () => {
      release()
      startTransition(() => setTurn((number) => number + 1))
    }
  }, [open, closeOnEscape])

  if (!isPrepared && !open) return null
  return createPortal(
    <div ref={layer}>
      {/* the page below waits, also where it stays in sight */}
      <div hidden={!open} className="fixed inset-0 z-10" />
      <div hidden={!open} className="k-scrim" data-beside={beside} />
      <div hidden={!open} className="k-over" data-beside={beside}>
        <div
          ref={ref}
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
    </div>,
    document.body,
  )
}
