import { useEffect, useEffectEvent } from 'react'
import { ChevronLeft, ChevronRight, Ellipsis } from 'lucide-react'
import { Button, IconButton } from '../buttons/Button'
import { useKitTexts } from '../texts/KitTexts'

/** The pages to offer: the first, the last, and those around the present one; null is a gap. */
export function pagesAround(page: number, last: number): (number | null)[] {
  const near = new Set([1, last, page - 1, page, page + 1])
  if (page <= 3) near.add(2).add(3).add(4)
  if (page >= last - 2)
    near
      .add(last - 1)
      .add(last - 2)
      .add(last - 3)
  const shown = [...near].filter((one) => one >= 1 && one <= last).toSorted((a, b) => a - b)
  return shown.flatMap((one, index) => {
    const missing = one - (shown[index - 1] ?? 0) - 1
    return missing === 0 ? [one] : [missing === 1 ? one - 1 : null, one]
  })
}

/**
 * "13–24 z 48" and the way to the other pages. Pages count from 1; a single page shows nothing. A page above the last one,
 * whose rows somebody has deleted, leads there.
 */
export function Pages({
  from,
  page,
  pageSize,
  total,
  label,
  onPageChange,
}: {
  /** The query that brings the rows and their total; without one they are all here. */
  from?: { data?: unknown; isPlaceholderData?: boolean }
  page: number
  pageSize: number
  total: number
  /** In place of "13–24 z 48": "Faktury {from}–{to} z {total}". */
  label?: string
  onPageChange: (page: number) => void
}) {
  const texts = useKitTexts()
  const last = Math.ceil(total / pageSize)
  const isKnown = !from || (from.data !== undefined && !from.isPlaceholderData)
  const isBeyond = isKnown && page > Math.max(last, 1)
  // where the total comes with the rows, an empty page has none
  const leadBack = useEffectEvent(() => onPageChange(last || page - 1))
  useEffect(() => {
    if (isBeyond) leadBack()
  }, [isBeyond, page])
  if (last <= 1) return null
  const range = { from: (page - 1) * pageSize + 1, to: Math.min(page * pageSize, total), total }
  return (
    <nav className="k-pages" aria-label={texts.pages}>
      <p aria-live="polite">{texts.fill(label ?? texts.pageRange, range)}</p>
      <IconButton
        icon={ChevronLeft}
        label={texts.previousPage}
        disabled={page <= 1}
        onClick={() => onPageChange(page - 1)}
      />
      {pagesAround(page, last).map((one, index) =>
        one === null ? (
          <span key={`gap ${index}`} aria-hidden className="k-pages__gap">
            <Ellipsis />
          </span>
        ) : (
          <Button
            key={one}
            variant="plain"
            aria-current={one === page ? 'page' : undefined}
            onClick={() => onPageChange(one)}
          >
            {one}
          </Button>
        ),
      )}
      <IconButton
        icon={ChevronRight}
        label={texts.nextPage}
        disabled={page >= last}
        onClick={() => onPageChange(page + 1)}
      />
    </nav>
  )
}
