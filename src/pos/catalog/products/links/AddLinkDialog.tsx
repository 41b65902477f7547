/*
 * Frames the picker for a new link in a modal dialog with a cancel and an add button. It keeps no
 * state: the caller owns the open flag, the form fields passed as children and the saving, and
 * closes the dialog itself once the add has succeeded.
 */
import type { ReactNode } from 'react'
import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@/core/ui'

export function AddLinkDialog({
  open,
  onOpenChange,
  title,
  description,
  isChosen,
  isAdding,
  onAdd,
  children,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  title: string
  description: string
  /**
   * While false, the add button stays disabled.
   */
  isChosen: boolean
  isAdding: boolean
  onAdd: () => void
  children: ReactNode
}) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
          <DialogDescription>{description}</DialogDescription>
        </DialogHeader>
        <div className="k-form">{children}</div>
        <DialogFooter>
          <DialogClose>
            <Button>Anuluj</Button>
          </DialogClose>
          <Button variant="primary" disabled={!isChosen} busy={isAdding} onClick={onAdd}>
            Dodaj
          </Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}
