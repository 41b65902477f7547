import { type ComponentProps, type ReactNode, useRef } from 'react'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/core/ui'
import { useFocusReturn } from './useFocusReturn'

export interface ChoiceDialogProps extends Pick<
  ComponentProps<typeof DialogContent>,
  'size' | 'closeOnEscape' | 'initialFocus'
> {
  title: ReactNode
  about?: ReactNode
  onClose: () => void
  children: ReactNode
}

/** Covers the tiles while the cashier is asked; the bill stays in sight. */
export function ChoiceDialog({ title, about, onClose, children, ...rest }: ChoiceDialogProps) {
  // a field would bring up the keyboard of a touch screen
  const itself = useRef<HTMLDivElement>(null)
  useFocusReturn()
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent ref={itself} beside="bill" initialFocus={itself} finalFocus={false} {...rest}>
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
          {about && <DialogDescription>{about}</DialogDescription>}
        </DialogHeader>
        {children}
      </DialogContent>
    </Dialog>
  )
}
