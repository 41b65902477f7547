/*
 * Wraps the headless dialog so that the content decides how it may be closed, although the root is
 * what hears of every closing. The content hands its rules up through a context into a ref, and
 * the root reads that ref when the library reports a change, cancelling those not allowed. A
 * second context carries the current opening down, which gives the content its key and the place
 * the focus returns to. Title and description also work in a dialog drawn without the library,
 * where they take ids instead.
 */
import { Dialog as Base } from '@base-ui/react/dialog'
import { X } from 'lucide-react'
import { createContext, use, useCallback, useEffect, useRef, type ComponentProps, type ReactElement } from 'react'
import { IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'
import { Opening, useOpening, wayBack } from './opening'

/**
 * What the content hands up to the root; the two handlers are told of a press outside whether or
 * not it closes the dialog.
 */
type ClosingRules = {
  closeOnOutsideClick?: boolean
  closeOnEscape?: boolean
  onPointerDownOutside?: (event: Event) => void
  onInteractOutside?: (event: Event) => void
}
/**
 * Runs upwards: the root provides the setter and the content calls it. Without a root above, the
 * default does nothing.
 */
const Outside = createContext<(rules: ClosingRules) => void>(() => {})

/** Of a dialog that the headless library knows nothing of: the ids of its title and description begin so. */
export const DialogWords = createContext<string | null>(null)

export type DialogProps = Omit<Base.Root.Props, 'children' | 'onOpenChange'> & {
  onOpenChange?: (open: boolean) => void
  children?: ComponentProps<'div'>['children']
}

/** Stays open when somebody taps beside it, unless its content asks for more. */
export function Dialog({ onOpenChange, children, ...rest }: DialogProps) {
  // A ref, since the rules are read only when something asks to close; state would draw the whole
  // dialog again for each change of them.
  const rules = useRef<ClosingRules>({})
  // Keeps one identity for good, so the effect in `DialogContent` doesn't run again because of it.
  const setRules = useCallback((next: ClosingRules) => void (rules.current = next), [])
  const opening = useOpening(rest.open)
  return (
    <Base.Root
      {...rest}
      onOpenChange={(open, details) => {
        // Cancels before telling the handlers, and tells them in either case. They get the DOM
        // event, not `details`, so the decision stays with `closeOnOutsideClick`.
        if (details.reason === 'outside-press') {
          if (!rules.current.closeOnOutsideClick) details.cancel()
          rules.current.onPointerDownOutside?.(details.event)
          rules.current.onInteractOutside?.(details.event)
        }
        // Compares with false because the ref is empty until the content's effect has run: an
        // undefined rule lets Escape close, in line with the content's default of true.
        if (details.reason === 'escape-key' && rules.current.closeOnEscape === false) details.cancel()
        // A controlled parent must not hear of a cancelled closing, or it would set `open` to
        // false and close the dialog after all.
        if (!details.isCanceled) onOpenChange?.(open)
      }}
    >
      <Outside value={setRules}>
        <Opening value={opening}>{children}</Opening>
      </Outside>
    </Base.Root>
  )
}

/** Wraps the caller's own button. */
export function DialogTrigger({
  children,
  ...rest
}: Omit<Base.Trigger.Props, 'children' | 'render'> & { children: ReactElement }) {
  return <Base.Trigger {...rest} render={children} />
}

/** Closes the dialog; wraps the caller's own button. */
export function DialogClose({
  children,
  ...rest
}: Omit<Base.Close.Props, 'children' | 'render'> & { children: ReactElement }) {
  return <Base.Close {...rest} render={children} />
}

export type DialogContentProps = Omit<Base.Popup.Props, 'className'> &
  ClosingRules & {
    hideCloseButton?: boolean
    /** medium holds a question or a short form, large a long one, full a table. */
    size?: 'medium' | 'large' | 'full'
    /** On the till it covers the tiles only: the bill stays in sight. */
    beside?: 'bill'
    className?: string
  }

export function DialogContent({
  closeOnOutsideClick = false,
  closeOnEscape = true,
  onPointerDownOutside,
  onInteractOutside,
  hideCloseButton = false,
  size = 'medium',
  beside,
  className,
  children,
  ...rest
}: DialogContentProps) {
  const texts = useKitTexts()
  const setRules = use(Outside)
  const opening = use(Opening)
  // Handlers written inline are new at each drawing and run this again, which costs only a write
  // to the root's ref.
  useEffect(() => {
    setRules({ closeOnOutsideClick, closeOnEscape, onPointerDownOutside, onInteractOutside })
  }, [setRules, closeOnOutsideClick, closeOnEscape, onPointerDownOutside, onInteractOutside])

  // `finalFocus` stands before the spread, so a caller may replace it, while size and class stand
  // after it. A new `opening.turn` changes the key and builds the children afresh, without what
  // was typed. The null hides the ids of a prepared dialog further up, whose context would
  // otherwise reach in here through the portal.
  return (
    <Base.Portal>
      <Base.Backdrop className="k-scrim" data-beside={beside} forceRender />
      <Base.Viewport className="k-over" data-beside={beside}>
        <Base.Popup
          finalFocus={wayBack(opening)}
          {...rest}
          data-size={size}
          className={cx('k-dialog k-dialog--inside', className)}
        >
          <DialogWords key={opening.turn} value={null}>
            {children}
          </DialogWords>
          {!hideCloseButton && (
            <Base.Close
              render={<IconButton icon={X} label="Close" title={texts.close} lang="en" className="k-dialog__close" />}
            />
          )}
        </Base.Popup>
      </Base.Viewport>
    </Base.Portal>
  )
}

export const DialogHeader = ({ className, ...rest }: ComponentProps<'div'>) => (
  <div {...rest} className={cx('k-dialog__head', className)} />
)

/** The buttons; on a phone the last one stands on top. */
export const DialogFooter = ({ className, ...rest }: ComponentProps<'div'>) => (
  <div {...rest} className={cx('k-actions', className)} />
)

export function DialogTitle({ className, ...rest }: Omit<Base.Title.Props, 'className'> & { className?: string }) {
  const words = use(DialogWords)
  // The library's title links itself to its popup. The plain heading below is found by its id
  // instead, which has to match the `aria-labelledby` of the prepared dialog; of the other props
  // it takes only the children.
  if (words === null) return <Base.Title {...rest} className={className} />
  return (
    <h2 id={`${words}-title`} className={className}>
      {rest.children}
    </h2>
  )
}

export function DialogDescription({
  className,
  ...rest
}: Omit<Base.Description.Props, 'className'> & { className?: string }) {
  // Chosen as in `DialogTitle`; here the id answers to `aria-describedby`.
  const words = use(DialogWords)
  if (words === null) return <Base.Description {...rest} className={className} />
  return (
    <p id={`${words}-description`} className={className}>
      {rest.children}
    </p>
  )
}
