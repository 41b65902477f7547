/*
 * Shows one page of settled shifts together with the open ones, and a preview dialog for an open
 * shift. The settled page decides when the list appears, while a failure to read the open shifts
 * adds a line of warning above it. Choosing an open shift stores its id, from which the shift and
 * its preview figures are derived on each render.
 */
import { useState } from 'react'
import { type ClosedShiftRow, ClosedShiftsList, ShiftPreviewDialog } from '@/cash'
import { useLanguage } from '@/core/texts'
import { EmptyState, Loaded, Pages } from '@/core/ui'
import { type readOpenShifts, usePreview } from '@/pos/shifts'
import { PAGE_SIZE, type useReportShifts } from './useReportShifts'

/**
 * Taken from what the reader returns, so the two cannot drift apart.
 */
type OpenShift = Awaited<ReturnType<typeof readOpenShifts>>[number]

/** Settled shifts, and those that are still open, to look into. */
export function ReportShifts({
  closed,
  active,
  found,
  isManager,
  userId,
  page,
  onPageChange,
}: {
  closed: ClosedShiftRow[]
  active: OpenShift[]
  found: ReturnType<typeof useReportShifts>
  isManager: boolean
  userId: string | undefined
  page: number
  onPageChange: (page: number) => void
}) {
  const { t } = useLanguage()
  // Holds the id and not the shift, so the dialog follows the refetched list: once the shift is no
  // longer among the active ones, the lookup gives null and the dialog closes.
  const [previewedId, preview] = useState<string | null>(null)
  const previewed = active.find(({ id }) => id === previewedId) ?? null
  const { isLoading, stats, discounts } = usePreview(previewed)
  // A failed refetch stays silent while older open shifts are at hand. The empty state needs both
  // lists to be empty: no settled shift but one open still shows the list.
  return (
    <>
      {found.open.isError && !found.open.data && (
        <p className="py-2 text-sm text-amber">{t('cashiersReport.openUnread')}</p>
      )}
      <Loaded from={found.closed}>
        {({ total }) => (
          <>
            {closed.length + active.length > 0 ? (
              <ClosedShiftsList
                shifts={closed}
                loading={found.open.isLoading}
                isManager={isManager}
                onRefresh={found.refresh}
                activeShifts={active}
                currentUserId={userId}
                onPreviewActiveShift={preview}
              />
            ) : (
              <EmptyState title={t('cashiersReport.none')} />
            )}
            <Pages
              from={found.closed}
              page={page}
              pageSize={PAGE_SIZE}
              total={total}
              label={t('cashiersReport.shown')}
              onPageChange={onPageChange}
            />
          </>
        )}
      </Loaded>
      <ShiftPreviewDialog
        open={Boolean(previewed)}
        onOpenChange={() => preview(null)}
        shift={previewed}
        stats={stats}
        statsLoading={isLoading}
        discounts={discounts}
        branchName={previewed?.branch_name}
      />
    </>
  )
}
