/*
 * Builds dropdown menus on the headless library, in two ways: with a trigger that the library
 * knows, or from a button that stands by itself and mounts its menu at the first press. Both share
 * the same content, which on closing moves the focus only if nothing else has taken it. In the
 * second way the library has no trigger, so the code itself anchors the menu to the button,
 * records which button it belongs to and returns the focus there. Whoever opened it by key is
 * taken to the first entry.
 */
import { Menu as Base } from '@base-ui/react/menu'
import { Check, ChevronRight, Ellipsis, type LucideIcon } from 'lucide-react'
import { useCallback, useRef, useState, type ReactElement, type ReactNode, type RefObject } from 'react'
import { Link, type LinkProps } from 'react-router'
import { IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'
import { buttonsOfMenus } from './opening'
import type { Placement } from './Popover'

export type DropdownMenuProps = {
  open?: boolean
  defaultOpen?: boolean
  onOpenChange?: (open: boolean) => void
  children?: ReactNode
}

/**
 * Passes on only the new state; the library's details about the event and its reason end here.
 */
export function DropdownMenu({ onOpenChange, ...rest }: DropdownMenuProps) {
  return <Base.Root {...rest} onOpenChange={(open) => onOpenChange?.(open)} />
}

/** Wraps the caller's own button. */
export function DropdownMenuTrigger({
  children,
  ...rest
}: Omit<Base.Trigger.Props, 'children' | 'render'> & { children: ReactElement }) {
  return <Base.Trigger {...rest} render={children} />
}

/** A dialog that an entry has opened may have the keyboard already. */
function isFocusFree(): boolean {
  // True lets the library return the focus as usual, false makes it leave the focus alone. The
  // focus counts as free on the body or still within a menu; a field in a dialog just opened by an
  // entry is neither, so it keeps the keyboard.
  const { activeElement, body } = document
  return activeElement === body || Boolean(activeElement?.closest('[role=menu]'))
}

type ContentProps = Omit<Base.Popup.Props, 'className'> & Placement & { className?: string }

/**
 * `finalFocus` stands before the spread so that `MenuAt` can put its own in its place.
 */
export function DropdownMenuContent({
  side = 'bottom',
  align = 'start',
  className,
  anchor,
  ...rest
}: ContentProps & { anchor?: Base.Positioner.Props['anchor'] }) {
  return (
    <Base.Portal>
      <Base.Positioner className="k-float" side={side} align={align} sideOffset={4} anchor={anchor}>
        <Base.Popup finalFocus={isFocusFree} {...rest} className={cx('k-menu', className)} />
      </Base.Positioner>
    </Base.Portal>
  )
}

type ItemLook = { icon?: LucideIcon; /** Deletes or cannot be undone. */ danger?: boolean; className?: string }

/**
 * Icons are hidden from screen readers, so an entry is named by its children alone.
 */
const inside = (Icon: LucideIcon | undefined, children: ReactNode) => (
  <>
    {Icon && <Icon aria-hidden />}
    {children}
  </>
)

export function DropdownMenuItem({ icon, danger, children, ...rest }: Omit<Base.Item.Props, 'className'> & ItemLook) {
  return (
    <Base.Item {...rest} data-tone={danger ? 'wrong' : undefined}>
      {inside(icon, children)}
    </Base.Item>
  )
}

/** An entry that leads to another page. */
export function DropdownMenuLink({ icon, danger, children, ...rest }: LinkProps & ItemLook) {
  // `closeOnClick` is needed because a link entry doesn't close the menu by itself, and moving
  // within the router loads no new page that would remove it. The remaining props go to the
  // router's link, not to the menu entry.
  return (
    <Base.LinkItem closeOnClick data-tone={danger ? 'wrong' : undefined} render={<Link {...rest} />}>
      {inside(icon, children)}
    </Base.LinkItem>
  )
}

/** An entry that is on or off and leaves the menu open. */
export function DropdownMenuCheckboxItem({
  icon,
  value,
  onValueChange,
  children,
  disabled,
}: {
  icon?: LucideIcon
  value: boolean
  onValueChange: (value: boolean) => void
  children: ReactNode
  disabled?: boolean
}) {
  // Controlled by `value`: the mark changes only once the caller has taken up the new value.
  return (
    <Base.CheckboxItem checked={value} onCheckedChange={(checked) => onValueChange(checked)} disabled={disabled}>
      {inside(icon, children)}
      <Base.CheckboxItemIndicator className="k-menu__mark">
        <Check aria-hidden />
      </Base.CheckboxItemIndicator>
    </Base.CheckboxItem>
  )
}

export const DropdownMenuSeparator = () => <Base.Separator />

/** A heading over the entries below it. */
export const DropdownMenuLabel = ({ children }: { children: ReactNode }) => (
  <div className="k-menu__label">{children}</div>
)

export const DropdownMenuSub = ({ children }: { children: ReactNode }) => (
  <Base.SubmenuRoot>{children}</Base.SubmenuRoot>
)

export function DropdownMenuSubTrigger({
  icon,
  children,
  ...rest
}: Omit<Base.SubmenuTrigger.Props, 'className'> & ItemLook) {
  return (
    <Base.SubmenuTrigger {...rest}>
      {inside(icon, children)}
      <ChevronRight aria-hidden />
    </Base.SubmenuTrigger>
  )
}

/**
 * The side stands before the spread, so a caller may still choose another one.
 */
export const DropdownMenuSubContent = (props: ContentProps) => <DropdownMenuContent side="right" {...props} />

/** The "…" at the end of a row. Until it is first pressed it is a button and nothing else, so a long list stays quick. */
export function ActionMenu({
  label,
  icon = Ellipsis,
  align = 'end',
  disabled,
  children,
}: {
  /** What the actions are for: "Czynności: FS 148/06". */
  label?: string
  icon?: LucideIcon
  align?: Placement['align']
  disabled?: boolean
  /** DropdownMenuItem and its like. */
  children: ReactNode
}) {
  const texts = useKitTexts()
  const button = useRef<HTMLButtonElement>(null)
  // Null means never pressed, and no menu is mounted. After the first press it is only true or
  // false, so a closed menu stays mounted and the library can see it through its closing.
  const [open, setOpen] = useState<boolean | null>(null)
  const [byKeyboard, setByKeyboard] = useState(false)
  const name = label ?? texts.actions
  return (
    <>
      <IconButton
        ref={button}
        icon={icon}
        label={name}
        disabled={disabled}
        aria-haspopup="menu"
        aria-expanded={open ?? false}
        data-popup-open={open ? '' : undefined}
        onClick={(event) => {
          // A click made by Enter or Space has a `detail` of 0, one by mouse counts from 1. Both
          // states are set in one event, so the menu is first drawn with the right `byKeyboard`.
          setByKeyboard(event.detail === 0)
          setOpen(true)
        }}
      />
      {open !== null && (
        <MenuAt button={button} open={open} onOpenChange={setOpen} byKeyboard={byKeyboard} label={name} align={align}>
          {children}
        </MenuAt>
      )}
    </>
  )
}

/** The menu of a button that stands by itself, so that the menu's code can come when somebody reaches for it. */
export const MenuAt = ({
  button,
  open,
  onOpenChange,
  byKeyboard,
  label,
  align,
  children,
}: {
  button: RefObject<HTMLButtonElement | null>
  open: boolean
  onOpenChange: (open: boolean) => void
  byKeyboard: boolean
  label: string
  align?: Placement['align']
  children: ReactNode
}) => {
  // Kept by `useCallback` because React detaches and calls a new ref function again at each
  // drawing, which would throw the focus back to the first entry while somebody moves through the
  // menu. What it returns is the ref's cleanup; without one, React calls it with null on removal,
  // hence the check.
  const take = useCallback(
    (menu: HTMLElement | null) => {
      // Ties the menu to its button, which the library cannot do as it knows of no trigger here.
      if (menu && button.current) buttonsOfMenus.set(menu, button.current)
      return byKeyboard ? goToFirst(menu) : undefined
    },
    [button, byKeyboard],
  )
  // On closing, `finalFocus` gives either false, which leaves the focus where it is, or the
  // button.
  return (
    <DropdownMenu open={open} onOpenChange={onOpenChange}>
      <DropdownMenuContent
        ref={take}
        aria-label={label}
        anchor={button}
        align={align}
        finalFocus={() => isFocusFree() && button.current}
      >
        {children}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/** Who opens a menu with a key goes on with keys. */
function goToFirst(menu: HTMLElement | null) {
  // Waits a frame before it moves the focus. The selector matches the beginning of the role, so an
  // entry with `menuitemcheckbox` counts as well as a plain `menuitem`.
  const frame = requestAnimationFrame(() => menu?.querySelector<HTMLElement>('[role^="menuitem"]')?.focus())
  // A menu that goes before the frame comes must not take the focus any more.
  return () => cancelAnimationFrame(frame)
}
