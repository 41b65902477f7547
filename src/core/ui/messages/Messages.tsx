import { CircleAlert, CircleCheck, Clock, Info, Lock, WifiOff, type LucideIcon } from 'lucide-react'
import type { ComponentProps, MouseEvent, ReactNode } from 'react'
import { Button } from '../buttons/Button'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'

/** `wait`: somebody has to do something; `wrong`: it is late, refused or lost. What is well has no tone. */
export type Tone = 'wait' | 'wrong'

const toneIcons: Record<Tone, LucideIcon> = { wait: Clock, wrong: CircleAlert }

/** The state of something, in a word. `icon={null}` leaves the tone's own icon out. */
export function Badge({
  tone,
  icon,
  className,
  children,
}: {
  tone?: Tone
  icon?: LucideIcon | null
  className?: string
  children: ReactNode
}) {
  const Icon = icon === undefined ? tone && toneIcons[tone] : icon
  return (
    <span className={cx('k-badge', className)} data-tone={tone}>
      {Icon && <Icon aria-hidden />}
      {children}
    </span>
  )
}

const bannerIcons = { good: CircleCheck, wait: Clock, wrong: CircleAlert }

/** Concerns the whole page and stays until it is dealt with. */
export function Banner({
  tone,
  icon,
  action,
  onActionCapture,
  className,
  children,
}: {
  tone?: Tone | 'good'
  icon?: LucideIcon
  /** One Button, two at most. */
  action?: ReactNode
  /** Hears of each press on them before they do. */
  onActionCapture?: (event: MouseEvent) => void
  className?: string
  children: ReactNode
}) {
  const Icon = icon ?? (tone ? bannerIcons[tone] : Info)
  return (
    <div className={cx('k-banner', className)} data-tone={tone} role={tone === 'wrong' ? 'alert' : 'status'}>
      <Icon aria-hidden />
      <div>{children}</div>
      {action && <span onClickCapture={onActionCapture}>{action}</span>}
    </div>
  )
}

const alertTones = { default: undefined, wait: 'wait', destructive: 'wrong' }

/** Belongs to the text around it. An icon as the first child stands at its left. */
export function Alert({
  variant = 'default',
  className,
  ...rest
}: ComponentProps<'div'> & {
  /** `wait`: the reader has to do something. */
  variant?: 'default' | 'wait' | 'destructive'
}) {
  return <div role="alert" {...rest} className={cx('k-alert', className)} data-tone={alertTones[variant]} />
}

export const AlertTitle = ({ className, ...rest }: ComponentProps<'p'>) => (
  <p {...rest} className={cx('k-alert__title', className)} />
)

export const AlertDescription = (props: ComponentProps<'div'>) => <div {...props} />

type StateProps = { title: ReactNode; children?: ReactNode; icon?: LucideIcon; action?: ReactNode; className?: string }

/** Says what will appear here and offers the one way to begin. */
export function EmptyState({ title, children, icon: Icon, action, className }: StateProps) {
  return (
    <div className={cx('k-empty', className)}>
      {Icon && <Icon aria-hidden />}
      <h3>{title}</h3>
      <p>{children}</p>
      {action}
    </div>
  )
}

export function ErrorState({ title, children, onRetry, ...rest }: Partial<StateProps> & { onRetry?: () => unknown }) {
  const texts = useKitTexts()
  return (
    <div role="alert">
      <EmptyState
        title={title ?? texts.failedTitle}
        icon={CircleAlert}
        action={onRetry && <Button onClick={onRetry}>{texts.retry}</Button>}
        {...rest}
      >
        {children ?? texts.failedText}
      </EmptyState>
    </div>
  )
}

export function OfflineState({ title, children, onRetry, ...rest }: Partial<StateProps> & { onRetry?: () => unknown }) {
  const texts = useKitTexts()
  return (
    <ErrorState title={title ?? texts.offlineTitle} icon={WifiOff} onRetry={onRetry} {...rest}>
      {children ?? texts.offlineText}
    </ErrorState>
  )
}

export function RefusedState({ title, children, ...rest }: Partial<StateProps>) {
  const texts = useKitTexts()
  return (
    <ErrorState title={title ?? texts.refusedTitle} icon={Lock} {...rest}>
      {children ?? texts.refusedText}
    </ErrorState>
  )
}
