import { Popover as Base } from '@base-ui/react/popover'
import { createContext, use, useId, type ReactElement, type ReactNode } from 'react'
import { cx } from '../cx'

export type PopoverProps = {
  open?: boolean
  defaultOpen?: boolean
  /** Whoever leaves by Escape may want nothing of what he typed. */
  onOpenChange?: (open: boolean, byEscape: boolean) => void
  children?: ReactNode
}

/** The button that opened a popover also names it. */
const Name = createContext<string | undefined>(undefined)

/** Something small to read or set, beside the button that opened it. */
export function Popover({ onOpenChange, ...rest }: PopoverProps) {
  return (
    <Name value={useId()}>
      <Base.Root {...rest} onOpenChange={(open, { reason }) => onOpenChange?.(open, reason === 'escape-key')} />
    </Name>
  )
}

/** Wraps the caller's own button. */
export function PopoverTrigger({
  children,
  ...rest
}: Omit<Base.Trigger.Props, 'children' | 'render'> & { children: ReactElement }) {
  return <Base.Trigger id={use(Name)} {...rest} render={children} />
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
  const name = use(Name)
  return (
    <Base.Portal>
      <Base.Positioner className="k-float" side={side} align={align} sideOffset={4}>
        <Base.Popup
          aria-labelledby={rest['aria-label'] ? undefined : name}
          {...rest}
          className={cx('k-popover', className)}
        />
      </Base.Positioner>
    </Base.Portal>
  )
}
