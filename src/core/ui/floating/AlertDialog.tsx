import { AlertDialog as Base } from '@base-ui/react/alert-dialog'
import type { ReactElement, ReactNode } from 'react'
import { Button, type ButtonProps } from '../buttons/Button'
import { cx } from '../cx'

export {
  DialogDescription as AlertDialogDescription,
  DialogFooter as AlertDialogFooter,
  DialogHeader as AlertDialogHeader,
  DialogTitle as AlertDialogTitle,
} from './Dialog'

export type AlertDialogProps = Omit<Base.Root.Props, 'children' | 'onOpenChange'> & {
  onOpenChange?: (open: boolean) => void
  children?: ReactNode
}

/** A question that must be answered before anything else can be done. */
export function AlertDialog({ onOpenChange, ...rest }: AlertDialogProps) {
  return <Base.Root {...rest} onOpenChange={(open) => onOpenChange?.(open)} />
}

/** Wraps the caller's own button. */
export function AlertDialogTrigger({
  children,
  ...rest
}: Omit<Base.Trigger.Props, 'children' | 'render'> & { children: ReactElement }) {
  return <Base.Trigger {...rest} render={children} />
}

/** A panel taller than the window scrolls as a whole. */
export function AlertDialogContent({
  className,
  ...rest
}: Omit<Base.Popup.Props, 'className'> & { className?: string }) {
  return (
    <Base.Portal>
      <Base.Backdrop className="k-scrim" forceRender />
      <Base.Viewport className="k-over">
        <Base.Popup {...rest} className={cx('k-dialog', className)} />
      </Base.Viewport>
    </Base.Portal>
  )
}

/** Does it and closes: `primary`, or `danger` for what cannot be undone. */
export const AlertDialogAction = ({ variant = 'primary', ...rest }: ButtonProps) => (
  <Base.Close render={<Button variant={variant} {...rest} />} />
)

export const AlertDialogCancel = (props: ButtonProps) => <Base.Close render={<Button {...props} />} />
