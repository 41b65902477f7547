import { Dialog as Base } from '@base-ui/react/dialog'
import { X } from 'lucide-react'
import { createContext, Fragment, use, useRef, type ReactNode, type RefObject } from 'react'
import { IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { UNSAVED, useLeaving } from '../forms/useLeaving'
import { useSaidAtRoot } from '../layout/useSaidAtRoot'
import { useKitTexts } from '../texts/KitTexts'
import { Opening, useOpening, wayBack } from './opening'

export { DialogClose as SheetClose, DialogTrigger as SheetTrigger } from './Dialog'

/** What a Drawer looks into before it closes. */
const Popup = createContext<RefObject<HTMLDivElement | null> | undefined>(undefined)

export type SheetProps = {
  open?: boolean
  defaultOpen?: boolean
  onOpenChange?: (open: boolean) => void
  children?: ReactNode
}

/** Details beside the page, which stays in sight and in use. On a phone it comes from below. */
export function Sheet({ onOpenChange, children, ...rest }: SheetProps) {
  return (
    <Base.Root {...rest} modal={false} disablePointerDismissal onOpenChange={(open) => onOpenChange?.(open)}>
      <Opening value={useOpening(rest.open)}>{children}</Opening>
    </Base.Root>
  )
}

/**
 * The same in front of a page that waits; a tap beside it closes it, unless it is told to stay. With unsaved entries in it,
 * a tap beside it does nothing, and every other way out asks first.
 */
export function Drawer({
  onOpenChange,
  closeOnOutsideClick = true,
  children,
  ...rest
}: SheetProps & { closeOnOutsideClick?: boolean }) {
  const popup = useRef<HTMLDivElement>(null)
  const mayLeave = useLeaving()
  const opening = useOpening(rest.open)
  return (
    <Base.Root
      {...rest}
      disablePointerDismissal={!closeOnOutsideClick}
      onOpenChange={(open, details) => {
        if (open || !popup.current?.querySelector(UNSAVED)) return onOpenChange?.(open)
        details.cancel()
        if (details.reason !== 'outside-press') void mayLeave(popup.current).then((may) => may && onOpenChange?.(false))
      }}
    >
      <Popup value={popup}>
        <Opening value={opening}>{children}</Opening>
      </Popup>
    </Base.Root>
  )
}

export type SheetContentProps = Omit<Base.Popup.Props, 'className' | 'title'> & {
  title: ReactNode
  description?: ReactNode
  side?: 'right' | 'left'
  size?: 'medium' | 'large'
  /** Stays in sight at the end: an ActionBar. A Form in the sheet has a foot of its own. */
  foot?: ReactNode
  className?: string
}

const FIELDS =
  'form :is(input, textarea, [role=combobox], [role=radio], [role=checkbox], [role=switch]):not([tabindex="-1"], [type=hidden], [type=file], [readonly], :disabled, [aria-disabled=true])'

/** Whoever opens a form by keyboard is going to write: he begins in its first field, not at the way out. */
function beginningOf(popup: HTMLElement | null, opened: string): HTMLElement | null | true {
  if (opened === 'touch') return popup
  if (!popup || !document.activeElement?.matches(':focus-visible')) return true
  const field = () => popup.querySelector<HTMLElement>(FIELDS)
  const first = field()
  if (first) return first
  // the form is still being fetched: it takes the focus once it is there, unless somebody has moved it meanwhile
  const watch = new MutationObserver(() => {
    const present = document.activeElement
    const isMoved = popup.contains(present) && !present?.closest('.k-sheet__head')
    const late = field()
    if (!late && !isMoved) return
    watch.disconnect()
    if (!isMoved) late?.focus()
  })
  watch.observe(popup, { childList: true, subtree: true })
  return true
}

/** Only what is open draws it. */
function Open() {
  useSaidAtRoot('sheet')
  return null
}

export function SheetContent({
  title,
  description,
  side = 'right',
  size = 'medium',
  foot,
  className,
  children,
  ...rest
}: SheetContentProps) {
  const texts = useKitTexts()
  const opening = use(Opening)
  const own = useRef<HTMLDivElement>(null)
  const popup = use(Popup) ?? own
  return (
    <Base.Portal>
      <Base.Popup
        initialFocus={(opened) => beginningOf(popup.current, opened)}
        finalFocus={wayBack(opening)}
        {...rest}
        ref={popup}
        data-side={side}
        data-size={size}
        className={cx('k-sheet', className)}
      >
        <Open />
        <header className="k-sheet__head">
          <Base.Title>{title}</Base.Title>
          <Base.Close render={<IconButton icon={X} label={texts.close} />} />
        </header>
        {description && <Base.Description>{description}</Base.Description>}
        <Fragment key={opening.turn}>
          {children}
          {foot}
        </Fragment>
      </Base.Popup>
    </Base.Portal>
  )
}

export const DrawerContent = (props: SheetContentProps) => (
  <>
    <Base.Portal>
      <Base.Backdrop className="k-scrim" />
    </Base.Portal>
    <SheetContent {...props} />
  </>
)
