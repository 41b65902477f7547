import { ChevronLeft, ChevronRight, Ellipsis } from 'lucide-react'
import type { ComponentProps } from 'react'
import { Button, IconButton } from '../buttons/Button'
import { cx } from '../cx'
import { useKitTexts } from '../texts/KitTexts'

/* The bare parts, for a list that decides itself which links it shows. Pages puts them together. */

export const Pagination = ({ className, ...rest }: ComponentProps<'nav'>) => (
  <nav aria-label="pagination" {...rest} className={cx('k-pages justify-center w-full', className)} />
)

export const PaginationContent = (props: ComponentProps<'ul'>) => <ul {...props} />

export const PaginationItem = (props: ComponentProps<'li'>) => <li {...props} />

export const PaginationLink = ({
  isActive,
  className,
  children,
  ...rest
}: ComponentProps<'a'> & { isActive?: boolean }) => (
  <a {...rest} aria-current={isActive ? 'page' : undefined} className={cx('k-btn k-btn--plain', className)}>
    {children}
  </a>
)

export function PaginationPrevious(props: ComponentProps<'a'>) {
  const texts = useKitTexts()
  return (
    <PaginationLink aria-label={texts.previousPage} {...props} className={cx('px-3', props.className)}>
      <ChevronLeft aria-hidden />
      <span>{texts.previous}</span>
    </PaginationLink>
  )
}

export function PaginationNext(props: ComponentProps<'a'>) {
  const texts = useKitTexts()
  return (
    <PaginationLink aria-label={texts.nextPage} {...props} className={cx('px-3', props.className)}>
      <span>{texts.next}</span>
      <ChevronRight aria-hidden />
    </PaginationLink>
  )
}

export function PaginationEllipsis({ className, ...rest }: ComponentProps<'span'>) {
  const texts = useKitTexts()
  return (
    <span {...rest} aria-hidden className={cx('k-pages__gap', className)}>
      <Ellipsis />
      <span className="k-sr">{texts.morePages}</span>
    </span>
  )
}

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

/** "13–24 z 48" and the way to the other pages. Pages count from 1; a single page shows nothing. */
export function Pages({
  page,
  pageSize,
  total,
  label,
  onPageChange,
}: {
  page: number
  pageSize: number
  total: number
  /** In place of "13–24 z 48": "Faktury {from}–{to} z {total}". */
  label?: string
  onPageChange: (page: number) => void
}) {
  const texts = useKitTexts()
  const last = Math.ceil(total / pageSize)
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
          <PaginationEllipsis key={`gap ${index}`} />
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
