import type { LucideIcon } from 'lucide-react'
import { useRef, useState, type ComponentProps, type MouseEvent, type SyntheticEvent } from 'react'
import { Link, type LinkProps } from 'react-router'
import { cx } from '../cx'

/** `primary` is the one green action of a screen; `danger` cannot be undone; `plain` has no ground until it is pressed. */
export type ButtonVariant = 'quiet' | 'primary' | 'plain' | 'danger'

type Look = {
  variant?: ButtonVariant
  icon?: LucideIcon
  /** Ends a task: as wide as its column, under the thumb. */
  large?: boolean
}

const look = (variant: ButtonVariant, large: boolean, className?: string) =>
  cx('k-btn', variant !== 'quiet' && `k-btn--${variant}`, large && 'k-go', className)

const content = (Icon: LucideIcon | undefined, children: ComponentProps<'button'>['children']) =>
  Icon ? (
    <>
      <Icon aria-hidden />
      <span>{children}</span>
    </>
  ) : (
    children
  )

/** Keeps a second press out while the first one's work runs, and shows that it runs once that takes longer than a blink. */
function useBusy(onClick?: (event: MouseEvent<HTMLButtonElement>) => unknown) {
  const running = useRef(false)
  const [busy, setBusy] = useState(false)
  const press = async (event: MouseEvent<HTMLButtonElement>) => {
    if (running.current) return event.preventDefault()
    const work = onClick?.(event)
    if (!(work instanceof Promise)) return
    running.current = true
    const late = setTimeout(setBusy, 200, true)
    try {
      await work
    } finally {
      clearTimeout(late)
      running.current = false
      setBusy(false)
    }
  }
  return { busy, press }
}

const nothing = (event: SyntheticEvent) => {
  event.preventDefault()
  event.stopPropagation()
}

/** A disabled element would drop the keyboard to the top of the page: what is off keeps its place and does nothing. */
const off = {
  'aria-disabled': true,
  'data-disabled': '',
  onClick: nothing,
  // menus open by these
  onPointerDown: undefined,
  onMouseDown: undefined,
  onKeyDown: undefined,
  onKeyUp: undefined,
}

export type ButtonProps = Omit<ComponentProps<'button'>, 'onClick'> &
  Look & {
    /** Keeps its text and takes no second press. */
    busy?: boolean
    /** When it returns a promise, the button is busy until that settles. */
    onClick?: (event: MouseEvent<HTMLButtonElement>) => unknown
  }

export function Button({
  variant = 'quiet',
  icon,
  large = false,
  busy = false,
  disabled = false,
  onClick,
  className,
  children,
  type = 'button',
  ...rest
}: ButtonProps) {
  const own = useBusy(onClick)
  return (
    <button
      {...rest}
      type={type}
      aria-busy={busy || own.busy || undefined}
      className={look(variant, large, className)}
      onClick={busy ? (event) => event.preventDefault() : own.press}
      {...(disabled && off)}
    >
      {content(icon, children)}
    </button>
  )
}

/** A button that is only an icon; the label is its name and its tooltip. */
export function IconButton({
  icon: Icon,
  label,
  variant = 'plain',
  className,
  ...rest
}: Omit<ButtonProps, 'icon' | 'children'> & { icon: LucideIcon; label: string }) {
  return (
    <Button aria-label={label} title={label} {...rest} variant={variant} className={cx('k-btn--icon', className)}>
      <Icon aria-hidden />
    </Button>
  )
}

/** Looks like a button and leads to another page: `to` inside the application, `href` out of it. */
export function ButtonLink({
  variant = 'quiet',
  icon,
  large = false,
  className,
  children,
  ...rest
}: Look & (LinkProps | (ComponentProps<'a'> & { href: string; to?: undefined }))) {
  const name = look(variant, large, className)
  return rest.to === undefined ? (
    <a {...rest} className={name}>
      {content(icon, children)}
    </a>
  ) : (
    <Link {...rest} className={name}>
      {content(icon, children)}
    </Link>
  )
}

/** A link that is only an icon, as IconButton. */
export function IconLink({
  icon: Icon,
  label,
  className,
  ...rest
}: ComponentProps<typeof ButtonLink> & { icon: LucideIcon; label: string }) {
  return (
    <ButtonLink aria-label={label} title={label} variant="plain" {...rest} className={cx('k-btn--icon', className)}>
      <Icon aria-hidden />
    </ButtonLink>
  )
}
