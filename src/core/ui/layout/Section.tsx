import { Avatar as BaseAvatar } from '@base-ui/react/avatar'
import { ChevronDown } from 'lucide-react'
import { createContext, use, useState, type ComponentProps, type ReactNode } from 'react'
import { cx } from '../cx'

/** Under which heading a Section stands: 2 right below the page's title, 3 in one part of a record. */
export const HeadingLevel = createContext<2 | 3>(2)

/** A heading and what belongs to it; sections are parted by space, not by boxes. */
export function Section({
  title,
  note,
  tools,
  beside = false,
  className,
  children,
}: {
  title: ReactNode
  /** A quiet sentence under the heading. */
  note?: ReactNode
  /** The one thing one does there: a plain Button. */
  tools?: ReactNode
  /** Settings: on wide screens the heading stands left of what one sets. */
  beside?: boolean
  className?: string
  children: ReactNode
}) {
  const Heading = use(HeadingLevel) === 2 ? 'h2' : 'h3'
  return (
    <section className={cx('k-section', beside && 'k-section--beside', className)}>
      <header>
        <Heading>{title}</Heading>
        {tools}
      </header>
      {note && <p className="k-help pb-3">{note}</p>}
      {beside ? <div>{children}</div> : children}
    </section>
  )
}

/** A white piece on the paper ground: for things that are moved or chosen as a whole, never in another card. */
export const Card = ({ className, ...rest }: ComponentProps<'div'>) => (
  <div {...rest} className={cx('k-card', className)} />
)

/** Opens in place; entries with the same `group` close each other. */
export function More({
  title,
  note,
  tone,
  open,
  group,
  late = false,
  onOpenChange,
  className,
  children,
}: {
  title: ReactNode
  /** What is in it, so that it can stay closed. */
  note?: ReactNode
  tone?: 'wait' | 'wrong'
  open?: boolean
  group?: string
  /** Its content is made when it is first opened. */
  late?: boolean
  onOpenChange?: (open: boolean) => void
  className?: string
  children: ReactNode
}) {
  const [isMade, setMade] = useState(open || !late)
  return (
    <details
      className={cx('k-more', className)}
      open={open}
      name={group}
      onToggle={({ currentTarget }) => {
        if (currentTarget.open) setMade(true)
        onOpenChange?.(currentTarget.open)
      }}
    >
      <summary>
        {note ? <b>{title}</b> : title}
        {note && (
          <span className="k-more__note" data-tone={tone}>
            {note}
          </span>
        )}
        <ChevronDown aria-hidden />
      </summary>
      <div>{isMade && children}</div>
    </details>
  )
}

/** A figure: what, how much, against what. Only the one that matters on a screen is the hero. */
export function Stat({
  label,
  value,
  unit,
  note,
  hero = false,
  tone,
}: {
  label: ReactNode
  value: ReactNode
  unit?: string
  note?: ReactNode
  hero?: boolean
  tone?: 'wrong'
}) {
  return (
    <dl className={cx('k-stat', hero && 'k-stat--hero')} data-tone={tone}>
      <dt>{label}</dt>
      <dd>
        {value}
        {unit && <small> {unit}</small>}
      </dd>
      {note && <dd>{note}</dd>}
    </dl>
  )
}

/** Figures in a row; with `lead`, the large one stands alone on the left. */
export const Figures = ({
  lead = false,
  className,
  children,
}: {
  lead?: boolean
  className?: string
  children: ReactNode
}) => <div className={cx('k-figures', lead && 'k-figures--lead', className)}>{children}</div>

export const Avatar = ({ className, ...rest }: Omit<BaseAvatar.Root.Props, 'className'> & { className?: string }) => (
  <BaseAvatar.Root {...rest} className={cx('k-person', className)} />
)
export const AvatarImage = ({ alt = '', ...rest }: BaseAvatar.Image.Props) => <BaseAvatar.Image {...rest} alt={alt} />
export const AvatarFallback = (props: BaseAvatar.Fallback.Props) => <BaseAvatar.Fallback {...props} />
