import type { CSSProperties, ReactNode } from 'react'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'
import { ErrorState, OfflineState, RefusedState } from './Messages'

/** A bar where text will be; it appears when waiting takes longer than a blink. */
export const Skeleton = ({ width, className }: { width?: CSSProperties['width']; className?: string }) => (
  <span className={cx('k-skeleton', className)} style={{ width }} />
)

const widths = ['40%', '100%', '80%', '90%', '60%']

export function SkeletonLines({ lines = 3 }: { lines?: number }) {
  const texts = useKitTexts()
  return (
    <output className="k-lines" aria-label={texts.loading}>
      {Array.from({ length: lines }, (_, line) => (
        <Skeleton key={line} width={widths[line % widths.length]} />
      ))}
    </output>
  )
}

/** Only for a screen whose own code is still on its way. */
export function Spinner() {
  const texts = useKitTexts()
  return <output className="k-spinner" aria-label={texts.loading} />
}

export function Progress({
  value,
  max = 100,
  label,
  text,
  tone,
  className,
}: {
  /** Null while nobody knows how far it is. */
  value: number | null
  max?: number
  label: ReactNode
  /** "3 z 8"; the share in per cent when not given. */
  text?: ReactNode
  tone?: 'wrong'
  className?: string
}) {
  const share = value === null || max <= 0 ? null : Math.min(100, Math.max(0, Math.round((value / max) * 100)))
  return (
    <label className={cx('k-progress', className)} data-tone={tone}>
      <span>{label}</span>
      <span>{text ?? (share === null ? null : `${share}%`)}</span>
      <progress value={share ?? undefined} max={100} />
    </label>
  )
}

/** What Loaded needs of a query; the query cache's results have it all. */
export type QueryLike<Data> = {
  data: Data | undefined
  error: unknown
  fetchStatus?: 'fetching' | 'paused' | 'idle'
  refetch?: () => unknown
}

/** Draws the data, or why there is none yet: loading, offline, refused, failed. */
export function Loaded<Data>({
  from,
  skeleton,
  children,
}: {
  from: QueryLike<Data>
  skeleton?: ReactNode
  children: (data: Data) => ReactNode
}) {
  if (from.data !== undefined) return children(from.data)
  return isStuck(from) ? <Trouble from={from} /> : (skeleton ?? <SkeletonLines />)
}

export const isStuck = (query: QueryLike<unknown>) => Boolean(query.error) || query.fetchStatus === 'paused'

/** Why a query brought nothing, and the way on. */
export function Trouble({ from }: { from: QueryLike<unknown> }) {
  const retry = from.refetch && (() => from.refetch?.())
  if (from.fetchStatus === 'paused' || isUnreached(from.error)) return <OfflineState onRetry={retry} />
  return isRefusal(from.error) ? <RefusedState /> : <ErrorState onRetry={retry} />
}

const refusals = new Set<unknown>(['42501', 401, 403])

const told = (error: unknown): { code?: unknown; status?: unknown } => (typeof error === 'object' && error) || {}

/** Whether the backend answered that this user may not see it. */
const isRefusal = (error: unknown) => refusals.has(told(error).code) || refusals.has(told(error).status)

/** Whether nobody answered at all. */
const isUnreached = (error: unknown) => told(error).status === 0 || !navigator.onLine
