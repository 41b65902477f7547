import { Activity, startTransition, useDeferredValue, useState } from 'react'
import { Dialog, DialogContent, type DialogContentProps, type DialogProps } from './Dialog'
import { useLast } from './useLast'

/**
 * A dialog that has to be there at once: its content is drawn while there is time, and anew after each closing. Until it
 * opens, nothing that changes draws it again.
 */
export function PreparedDialog({
  open = false,
  onOpenChange,
  children,
  ...content
}: Pick<DialogProps, 'open' | 'onOpenChange'> & Omit<DialogContentProps, 'keepMounted'>) {
  // the page itself comes first
  const isPrepared = useDeferredValue(true, false)
  const [turn, setTurn] = useState({ number: 0, isSeen: open })
  if (open && !turn.isSeen) setTurn({ ...turn, isSeen: true })
  const isFading = turn.isSeen && !open
  const shown = useLast(isFading ? null : children)
  return (
    <Dialog
      open={open}
      onOpenChange={onOpenChange}
      onOpenChangeComplete={(isOpen) => {
        if (!isOpen) startTransition(() => setTurn(({ number }) => ({ number: number + 1, isSeen: false })))
      }}
    >
      <DialogContent {...content} keepMounted={isPrepared}>
        <Activity key={turn.number} mode={turn.isSeen ? 'visible' : 'hidden'}>
          {shown}
        </Activity>
      </DialogContent>
    </Dialog>
  )
}
