import { useUnacknowledgedTasks } from '@/core/banners/useUnacknowledgedTasks'
import { useLanguage } from '@/core/texts'
import { Button, OfflineState, useIsWide } from '@/core/ui'
import { inOrder, type WidgetPlacement } from '../layout/placement'
import type { Widget } from '../widget'
import { useStanding } from './useStanding'
import { useWidgetReads, type WidgetRead } from './useWidgetReads'
import { WidgetSection } from './WidgetSection'
import './home.css'

/** Those that have come up to the first one that has not: nothing is drawn above what stands already. */
function readUpTo(reads: readonly WidgetRead[]): WidgetRead[] {
  const end = reads.findIndex(({ isSettled }) => !isSettled)
  return end < 0 ? [...reads] : reads.slice(0, end)
}

const hasContent = ({ widget, data, isRefused }: WidgetRead) =>
  !isRefused && !(data !== undefined && widget.isEmpty?.(data))

/** What waits for the user, and beside it, or on narrow screens below it, how it goes now. */
export function WidgetGrid({
  layout,
  widgets,
  isDrawn,
}: {
  layout: readonly WidgetPlacement[]
  widgets: readonly Widget[]
  /** Until then the widgets are only read: the layout is the one that was known last. */
  isDrawn: boolean
}) {
  const { t } = useLanguage()
  const isWide = useIsWide('75rem')
  const placed = inOrder(layout, new Set(widgets.map(({ id }) => id))).filter(({ visible }) => visible)
  const of = (...areas: Widget['area'][]) =>
    areas.flatMap((area) =>
      placed.flatMap(({ id }) => widgets.find((widget) => widget.id === id && widget.area === area) ?? []),
    )
  const waiting = of('asks', 'waits')
  const shown = [...waiting, ...of('now')]
  const reads = useWidgetReads(shown)

  const there = isWide
    ? [...readUpTo(reads.slice(0, waiting.length)), ...readUpTo(reads.slice(waiting.length))]
    : readUpTo(reads)
  const standing = useStanding(
    there.filter(hasContent).map(({ widget }) => widget.id),
    placed.map(({ id }) => id).join(),
  )
  const draw = (...areas: Widget['area'][]) =>
    areas.flatMap((area) =>
      standing.flatMap((id) => {
        const read = there.find(({ widget }) => widget.id === id && widget.area === area)
        return read ? (
          <section key={id} className="k-widget" data-size={placed.find((entry) => entry.id === id)?.size}>
            <Content {...read} />
          </section>
        ) : (
          []
        )
      }),
    )

  if (!isDrawn) return null
  if (reads.length > 0 && !navigator.onLine && reads.every(({ data }) => data === undefined))
    return <OfflineState onRetry={() => reads.forEach(({ retry }) => retry())} />
  const waits = draw('asks', 'waits')
  return (
    <div className="k-home" data-alone={shown.length === waiting.length ? '' : undefined}>
      <div className="k-home__waits">
        {waiting.length > 0 && there.length > 0 && <h2>{t('dashboard.waitsForYou')}</h2>}
        {waits}
        {waits.length === 0 && there.length >= waiting.length && <NothingWaits />}
      </div>
      <div className="k-home__now">{draw('now')}</div>
    </div>
  )
}

/** New tasks wait in the line above the page, also for those whose dashboard lists no tasks. */
function NothingWaits() {
  const { t } = useLanguage()
  const { hasUnacknowledgedTasks } = useUnacknowledgedTasks()
  return <p className="k-soft">{t(hasUnacknowledgedTasks ? 'dashboard.nothingElseWaits' : 'dashboard.nothingWaits')}</p>
}

function Content({ widget: { id, View }, data, retry }: WidgetRead) {
  const { t } = useLanguage()
  if (data !== undefined) return <View data={data} />
  return (
    <WidgetSection title={t('dashboard.widgets', id)}>
      <p role="alert" className="k-widget__failed">
        {t('dashboard.notRead')}
        <Button variant="plain" onClick={retry}>
          {t('dashboard.readAgain')}
        </Button>
      </p>
    </WidgetSection>
  )
}
