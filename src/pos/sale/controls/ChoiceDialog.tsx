import { type ComponentProps, type ReactNode, useRef } from 'react'
import {
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
  PreparedDialog,
  useFocusReturn,
} from '@/core/ui'

export interface ChoiceDialogProps extends Pick<
  ComponentProps<typeof DialogContent>,
  'size' | 'closeOnEscape' | 'initialFocus'
> {
  /** Of a question that comes all the time: it is drawn before it is asked. All others are there only while they are open. */
  open?: boolean
  title: ReactNode
  about?: ReactNode
  onClose: () => void
  children: ReactNode
}

function Question({ title, about, children }: Pick<ChoiceDialogProps, 'title' | 'about' | 'children'>) {
  return (
    <>
      <DialogHeader>
        <DialogTitle>{title}</DialogTitle>
        {about && <DialogDescription>{about}</DialogDescription>}
      </DialogHeader>
      {children}
    </>
  )
}

function FocusReturn() {
  useFocusReturn()
  return null
}

/** Covers the tiles while the cashier is asked; the bill stays in sight. */
export function ChoiceDialog({
  open,
  title,
  about,
  onClose,
  size,
  closeOnEscape,
  initialFocus,
  children,
}: ChoiceDialogProps) {
  // a field would bring up the keyboard of a touch screen
  const itself = useRef<HTMLDivElement>(null)
  const look = { beside: 'bill', size, closeOnEscape } as const
  const question = (
    <Question title={title} about={about}>
      {children}
    </Question>
  )
  if (open !== undefined)
    return (
      <PreparedDialog {...look} open={open} onOpenChange={onClose}>
        {question}
      </PreparedDialog>
    )
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent {...look} ref={itself} initialFocus={initialFocus ?? itself} finalFocus={false}>
        <FocusReturn />
        {question}
      </DialogContent>
    </Dialog>
  )
}
