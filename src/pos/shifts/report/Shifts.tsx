/*
 * Lists the closed and open shifts of a branch and opens the dialogs that belong to them. Somebody
 * else's open shift goes from the list to a preview and from there to being closed without a
 * count; one's own goes to OwnShift, which counts and closes it properly. Ids kept here decide
 * which dialog shows, and the shared till is left once its cashier's shift is closed.
 */
import { type ReactNode, useState } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { ClosedShiftsList, ShiftPreviewDialog } from '@/cash'
import { usePosTerminal } from '@/core/organisation'
import { ErrorState } from '@/core/ui'
import { useCashierShift } from '../shift/useCashierShift'
import { CloseEmptyDialog } from './CloseEmptyDialog'
import { OwnShift, type OwnShiftView } from './OwnShift'
import type { ReportScope } from './reportScope'
import type { useBranchShifts } from './useBranchShifts'
import { usePreview } from './usePreview'

/** The shifts of some days; open ones are looked at and closed from here. */
export function Shifts({
  branchId,
  cashierId,
  isManager,
  userId,
  shifts,
  wayOn,
}: Pick<ReportScope, 'branchId' | 'cashierId' | 'isManager'> & {
  userId: string | null
  shifts: ReturnType<typeof useBranchShifts>
  wayOn: ReactNode
}) {
  // The rest that is gathered in cashier goes on to OwnShift, joined there by the figures and
  // their refresh.
  const { activeShift, stats, refreshStats, ...cashier } = useCashierShift(branchId, userId)
  const { isTerminal, clearCashier } = usePosTerminal()
  const navigate = useNavigate()
  /** whoever comes next to a shared till does not go on in this name */
  const leaveTill = () => void clearCashier().then(() => navigate('/dashboard/pos'))
  // whoever comes to settle his shift finds it open
  const { state } = useLocation() as { state: { ownShift?: OwnShiftView } | null }
  // The navigation state gives only the first view. It waits here until the active shift has been
  // read, since OwnShift is not mounted before that.
  const [ownView, setOwnView] = useState<OwnShiftView | null>(state?.ownShift ?? null)
  const [previewedId, preview] = useState<string | null>(null)
  const [endingId, end] = useState<string | null>(null)

  // Looked up by id on every render, so a shift that drops out of the open ones takes its preview
  // with it.
  const previewed = shifts.open.find(({ id }) => id === previewedId) ?? null
  const { isLoading, ...figures } = usePreview(previewed)
  // With no cashier chosen every row passes. One's own shift is filtered for the list only; its
  // dialogs below work regardless.
  const isChosen = (row: { user_id: string }) => !cashierId || row.user_id === cashierId
  // The figures are awaited first, so a view does not open on old ones. Moving from the preview to
  // the recount reads them again.
  const showOwn = async (view: OwnShiftView) => {
    await refreshStats()
    setOwnView(view)
  }

  // The error replaces the page only when there is no open shift to work with; otherwise it stands
  // above the list.
  const failure = shifts.failed && <ErrorState onRetry={shifts.refreshClosed} />
  // an open shift can still be counted and closed
  if (failure && shifts.open.length === 0 && !activeShift) return failure
  return (
    <>
      {failure}
      <ClosedShiftsList
        shifts={shifts.closed.filter(isChosen)}
        loading={shifts.isLoading}
        isManager={isManager}
        onRefresh={shifts.refreshClosed}
        activeShifts={shifts.open.filter(isChosen)}
        currentUserId={userId ?? undefined}
        onPreviewActiveShift={preview}
        onPreviewOwnShift={() => void showOwn('preview')}
        ownActiveShift={activeShift && isChosen(activeShift) ? activeShift : null}
        ownShiftStats={stats}
        wayOn={wayOn}
      />
      <ShiftPreviewDialog
        open={Boolean(previewed)}
        onOpenChange={() => preview(null)}
        shift={previewed}
        stats={figures.stats}
        statsLoading={isLoading}
        discounts={figures.discounts}
        adminActions={{
          loading: Boolean(endingId),
          // Hands the shift on from the preview to the closing dialog. React applies both changes
          // in one render, so one dialog gives way to the other.
          onForceClose: () => {
            end(previewedId)
            preview(null)
          },
        }}
      />
      <CloseEmptyDialog shiftId={endingId} onClose={() => end(null)} onClosed={shifts.refresh} />
      {activeShift && (
        <OwnShift
          key={activeShift.id}
          shift={activeShift}
          cashier={{ ...cashier, stats, refreshStats }}
          view={ownView}
          onView={(view) => (view ? void showOwn(view) : setOwnView(null))}
          onClosed={() => {
            // Everyone's lists are read again, but only a shared till is also left, and that after
            // its cashier has been cleared.
            shifts.refresh()
            if (isTerminal) leaveTill()
          }}
        />
      )}
    </>
  )
}
