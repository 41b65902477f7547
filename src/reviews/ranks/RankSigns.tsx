/*
 * Draws search positions as a badge for one result, a trend icon for the two newest and a small
 * line for up to 14. The two that take a list expect it newest first. A smaller position is the
 * better one throughout.
 */
import { Minus, TrendingDown, TrendingUp } from 'lucide-react'
import { useLanguage } from '@/core/texts'

type Result = { found: boolean; position: number | null }

/**
 * 3 gives top, 7 near and 15 far; from 16 on the attribute is left out.
 */
const level = (position: number) =>
  position <= 3 ? 'top' : position <= 7 ? 'near' : position <= 15 ? 'far' : undefined

export function RankPositionBadge({ found, position }: Result) {
  const { t } = useLanguage()
  if (!found || !position) return <span className="k-rank k-rank--none">{t('keywordRanks.notFound')}</span>
  return (
    <span className="k-rank" data-level={level(position)}>
      #{position}
      {position <= 3 && ' 🏆'}
    </span>
  )
}

/** From the last check to the newest one; nothing where either did not find the place. */
export function RankTrendIcon({ results: [now, before] }: { results: readonly Result[] }) {
  const { t } = useLanguage()
  if (!now?.found || !before?.found) return null
  // From 8 to 5 gives 3, a rise; from 5 to 8 gives -3, a fall.
  const change = before.position! - now.position!
  if (change > 0) return <TrendingUp className="size-5 text-herb" aria-label={t('keywordRanks.up')} />
  if (change < 0) return <TrendingDown className="size-5 text-red" aria-label={t('keywordRanks.down')} />
  return <Minus className="size-5 text-soft" aria-label={t('keywordRanks.same')} />
}

const [width, height, lowest, most] = [120, 36, 20, 14]

/** The checks from old to new; the higher, the better. */
export function RankSparkline({ results }: { results: readonly Result[] }) {
  // Three checks stand at x 0, 60 and 120. As y grows downwards, position 1 lies at 0 and position
  // 20 at 36, the height that a check without a find gets too.
  const points = results
    .slice(0, most)
    .toReversed()
    .map(({ found, position }, index, all) => ({
      found,
      x: (index / (all.length - 1)) * width,
      y: found && position ? ((position - 1) / (lowest - 1)) * height : height,
    }))
  // A single point would have x = 0 / 0, which is NaN.
  if (points.length < 2) return null
  return (
    <svg className="overflow-visible" width={width} height={height} aria-hidden>
      <polyline
        points={points.map(({ x, y }) => `${x},${y}`).join(' ')}
        fill="none"
        stroke="var(--color-herb)"
        strokeWidth="1.5"
      />
      {points.map(({ x, y, found }) => (
        <circle key={x} cx={x} cy={y} r="2.5" fill={`var(--color-${found ? 'herb' : 'edge'})`} />
      ))}
    </svg>
  )
}
