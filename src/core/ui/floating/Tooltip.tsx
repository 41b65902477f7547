import { Tooltip as Base } from '@base-ui/react/tooltip'
import type { ReactElement } from 'react'
import { cx } from '../cx'
import type { Placement } from './Popover'

/** Once one tooltip is open, its neighbours open without delay. */
export const TooltipProvider = (props: Base.Provider.Props) => <Base.Provider delay={500} {...props} />

export const Tooltip = (props: Base.Root.Props) => <Base.Root {...props} />

/** Wraps the caller's own button. */
export function TooltipTrigger({
  children,
  ...rest
}: Omit<Base.Trigger.Props, 'children' | 'render'> & { children: ReactElement }) {
  return <Base.Trigger {...rest} render={children} />
}

/** Adds to what the trigger's own name says; nobody on a touch screen reads it. */
export function TooltipContent({
  side = 'top',
  align = 'center',
  className,
  ...rest
}: Omit<Base.Popup.Props, 'className'> & Placement & { className?: string }) {
  return (
    <Base.Portal>
      <Base.Positioner className="k-float" side={side} align={align} sideOffset={6}>
        <Base.Popup {...rest} className={cx('k-tip', className)} />
      </Base.Positioner>
    </Base.Portal>
  )
}
