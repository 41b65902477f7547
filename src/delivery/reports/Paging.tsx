/*
 * Shows a total and the current page, and asks the parent for the page before or after through
 * onPage; it keeps no page number itself.
 */
import { ChevronLeft, ChevronRight } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { REPORT_PAGE_SIZE } from './useDeliveryReports'

/** How much there is, and the way to the rest. */
export function Paging({
  total,
  of,
  page,
  onPage,
}: {
  total: number
  of: 'orderCount' | 'entryCount'
  page: number
  onPage: (page: number) => void
}) {
  const { t, count } = useLanguage()
  // Pages count from 1. Rounding up gives a last, partly filled page its own number, and the
  // minimum of 1 makes an empty report read as page 1 of 1 with both buttons disabled.
  const pages = Math.max(1, Math.ceil(total / REPORT_PAGE_SIZE))
  return (
    <div className="k-soft mt-4 flex items-center gap-2">
      <span className="mr-auto">
        {count(total, `deliveryReports.${of}`)} · {t('deliveryReports.page', { page, pages })}
      </span>
      <IconButton
        icon={ChevronLeft}
        label={t('deliveryReports.previousPage')}
        disabled={page === 1}
        onClick={() => onPage(page - 1)}
      />
      <IconButton
        icon={ChevronRight}
        label={t('deliveryReports.nextPage')}
        disabled={page >= pages}
        onClick={() => onPage(page + 1)}
      />
    </div>
  )
}
