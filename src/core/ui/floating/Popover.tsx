import { Popover as Base } from '@base-ui/react/popover'
import type { ReactElement, ReactNode } from 'react'
import { cx } from '../cx'

export type PopoverProps = {
  open?: boolean
  defaultOpen?: boolean
  onOpenChange?: (open: boolean) => void
  children?: ReactNode
}

/** Something small to read or set, beside the button that opened it. */
export function Popover({ onOpenChange, ...rest }: PopoverProps) {
  return <Base.Root {...rest} onOpenChange={(open) => onOpenChange?.(open)} />
}

/** Wraps the caller's own button. */
export function PopoverTrigger({
  children,
  ...rest
}: Omit<Base.Trigger.Props, 'children' | 'render'> & { children: ReactElement }) {
  return <Base.Trigger {...rest} render={children} />
}

export type Placement = {
  side?: 'top' | 'bottom' | 'left' | 'right'
  align?: 'start' | 'center' | 'end'
}

export function PopoverContent({
  side = 'bottom',
  align = 'start',
  className,
  ...rest
}: Omit<Base.Popup.Props, 'className'> & Placement & { className?: string }) {
  return (
    <Base.Portal>
      <Base.Positioner className="k-float" side={side} align={align} sideOffset={4}>
        <Base.Popup {...rest} className={cx('k-popover', className)} />
      </Base.Positioner>
    </Base.Portal>
  )
}
