/*
 * Gives short dialogs one pattern: a button that opens them, and a form with Cancel and a submit
 * button. FormButton holds whether the dialog is open and passes its children a function that
 * closes it; DialogForm holds whether a submit is running. A submit does not close the dialog by
 * itself: the caller does that once it knows of the success.
 */
import { type ReactNode, type SyntheticEvent, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  type ButtonProps,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  DialogTrigger,
} from '@/core/ui'

/** A button with a short form behind it. */
export function FormButton({
  label,
  icon,
  variant,
  title,
  description,
  children,
}: Pick<ButtonProps, 'icon' | 'variant'> & {
  label: string
  title: string
  description: string
  /** The DialogForm; what it holds itself begins empty each time. */
  children: (close: () => void) => ReactNode
}) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Dialog open={isOpen} onOpenChange={setIsOpen}>
      <DialogTrigger>
        <Button icon={icon} variant={variant}>
          {label}
        </Button>
      </DialogTrigger>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
          <DialogDescription>{description}</DialogDescription>
        </DialogHeader>
        {children(() => setIsOpen(false))}
      </DialogContent>
    </Dialog>
  )
}

/**
 * The fields and their values belong to the caller, who says by isComplete whether they may be
 * sent.
 */
export function DialogForm({
  action,
  isComplete,
  onSubmit,
  children,
}: {
  action: string
  isComplete: boolean
  onSubmit: () => Promise<void>
  children: ReactNode
}) {
  const { t } = useLanguage()
  const [isSending, setIsSending] = useState(false)
  async function send(event: SyntheticEvent) {
    // Keeps the browser from sending the form itself, which would load the page anew.
    event.preventDefault()
    // Stops a second submit while the first is still running, however it was set off.
    if (isSending || !isComplete) return
    setIsSending(true)
    // `finally` frees the button after a failure too, so the user can try again.
    await onSubmit().finally(() => setIsSending(false))
  }
  return (
    <form className="grid gap-5" onSubmit={(event) => void send(event)}>
      {children}
      <DialogFooter>
        <DialogClose>
          <Button>{t('common.cancel')}</Button>
        </DialogClose>
        <Button variant="primary" type="submit" disabled={!isComplete} busy={isSending}>
          {action}
        </Button>
      </DialogFooter>
    </form>
  )
}
