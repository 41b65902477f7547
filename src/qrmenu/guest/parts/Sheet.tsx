import { type ReactNode, useLayoutEffect, useRef } from 'react'
import { cx } from '@/core/ui/cx'

interface SheetProps {
  /** the id of the heading that names it */
  labelledBy: string
  className?: string
  /** closed only by its own buttons */
  isFirm?: boolean
  onClose: () => void
  children: ReactNode
}

/**
 * Rises over the page, which waits behind it: the browser itself keeps the focus inside, closes it on Escape and gives the
 * focus back.
 */
export function Sheet({ labelledBy, className, isFirm = false, onClose, children }: SheetProps) {
  const dialog = useRef<HTMLDialogElement>(null)
  // closed while it still stands in the page, it gives the focus back
  useLayoutEffect(() => {
    const element = dialog.current!
    element.showModal()
    return () => element.close()
  }, [])
  return (
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-noninteractive-element-interactions -- Escape does the same
    <dialog
      ref={dialog}
      aria-labelledby={labelledBy}
      className={cx('g-sheet', className)}
      onCancel={(event) => {
        event.preventDefault()
        if (!isFirm) onClose()
      }}
      onClick={(event) => event.target === dialog.current && !isFirm && onClose()}
    >
      <div className="g-sheet__body">{children}</div>
    </dialog>
  )
}
