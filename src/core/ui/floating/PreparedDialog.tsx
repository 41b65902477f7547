import { Activity, startTransition, useState } from 'react'
import { Dialog, DialogContent, type DialogContentProps, type DialogProps } from './Dialog'

/**
 * A large dialog that has to be there at once: its content is drawn while there is time, and anew after each closing. Until
 * it opens, nothing that changes draws it again.
 */
export function PreparedDialog({
  open = false,
  onOpenChange,
  children,
  ...content
}: Pick<DialogProps, 'open' | 'onOpenChange'> & Omit<DialogContentProps, 'keepMounted'>) {
  const [turn, setTurn] = useState(0)
  // it stays while it fades
  const [isSeen, setSeen] = useState(open)
  if (open && !isSeen) setSeen(true)
  return (
    <Dialog
      open={open}
      onOpenChange={onOpenChange}
      onOpenChangeComplete={(isOpen) => {
        if (isOpen) return
        setSeen(false)
        startTransition(() => setTurn((last) => last + 1))
      }}
    >
      <DialogContent {...content} keepMounted>
        <Activity key={turn} mode={isSeen ? 'visible' : 'hidden'}>
          {children}
        </Activity>
      </DialogContent>
    </Dialog>
  )
}
