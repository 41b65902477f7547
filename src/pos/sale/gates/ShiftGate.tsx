import { Suspense, useEffect, useEffectEvent, useState } from 'react'
import { useNavigate } from 'react-router'
import { usePosContext, usePosTerminal } from '@/core/organisation'
import { usePosPermissions } from '@/core/permissions'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { usePOSBranchSettings } from '@/pos/catalog'
import { OpenShiftDialog, type ShiftForm, useCashierShift } from '@/pos/shifts'
import { screen, useScreen } from '../screen/state'
import { useTill } from '../screen/TillProvider'

/** Short enough not to be waited for, long enough for a shift that is just being found. */
const SHOWN_AFTER_MS = 150

/** Whether the seller had a shift on this screen, and has none any more. */
function useHasEnded(shiftId: string | null, isKnown: boolean, seller: string): boolean {
  const [last, setLast] = useState({ seller, shiftId })
  if (last.seller !== seller || (shiftId && shiftId !== last.shiftId)) setLast({ seller, shiftId })
  return isKnown && shiftId === null && last.seller === seller && last.shiftId !== null
}

/** Where the branch keeps cashier reports, every sale belongs to a shift, so whoever sells opens one first. */
export function ShiftGate() {
  const { branchId, cashierReports, isAdmin } = useTill()
  const { isTerminal, activeCashier, clearCashier } = usePosTerminal()
  const { branches, isLoadingSchedule, isWithinScheduleHours } = usePosContext()
  const { settings } = usePOSBranchSettings(branchId || null)
  const { canSkipShiftOpen } = usePosPermissions()
  const navigate = useNavigate()
  const station = useScreen((state) => state.selectedStation)
  // one question at a time: the report of yesterday comes first
  const isOpen = useScreen((state) => state.shiftDialogOpen && !state.fiscalGateOpen)
  const shift = useCashierShift(branchId || null, isTerminal ? (activeCashier?.cashier_id ?? null) : undefined)

  const shiftId = shift.activeShift?.id ?? null
  useEffect(() => screen.set({ shiftId }), [shiftId])

  const hasEnded = useHasEnded(shiftId, shift.isKnown, `${branchId} ${activeCashier?.cashier_id}`)
  const endTurn = useEffectEvent(() => {
    notify.warning(translate('till.shiftClosedElsewhere'), { duration: 20_000 })
    // whoever sells next says so by a PIN
    if (isTerminal) void clearCashier()
  })
  // a payment that runs is finished first
  const isPaying = useScreen((state) => state.isProcessing)
  useEffect(() => {
    if (hasEnded && cashierReports && !isPaying) endTurn()
  }, [hasEnded, cashierReports, isPaying])

  const isMissing = cashierReports && Boolean(branchId) && shift.isKnown && !shiftId && !isPaying
  useEffect(() => {
    if (!isMissing) return screen.set({ shiftDialogOpen: false })
    const timer = setTimeout(() => screen.set({ shiftDialogOpen: true }), SHOWN_AFTER_MS)
    return () => clearTimeout(timer)
  }, [isMissing, branchId])

  if (!branchId || !cashierReports) return null
  const close = () => screen.set({ shiftDialogOpen: false })
  const asked = (form: ShiftForm) => ({ ...form, branchId, terminalId: station?.id ?? null })
  const leave = () => {
    // whoever chose a colleague's name begins anew with his own
    if (isTerminal) void clearCashier()
    void navigate('/dashboard')
  }
  const closeOnceOpened = (openedId: string | null) => {
    if (openedId) close()
    return openedId
  }
  return (
    <Suspense>
      <OpenShiftDialog
        open={isOpen}
        branchId={branchId}
        terminalId={station?.id ?? null}
        mandatory
        cashierName={isTerminal ? activeCashier?.cashier_name : undefined}
        registerBusyInfo={shift.registerBusyInfo}
        onClearBusyInfo={shift.clearRegisterBusyInfo}
        onOpenShift={async (form) => closeOnceOpened(await shift.openShift(asked(form)))}
        onForceCloseAndOpen={async (blockingId, form) =>
          closeOnceOpened(await shift.forceCloseAndOpen(blockingId, asked(form)))
        }
        onCancel={leave}
        onSkip={isAdmin || canSkipShiftOpen ? close : undefined}
        scheduleValidation={settings?.schedule_shift_validation ?? 'warning'}
        // a shared till is in nobody's schedule; the backend looks its cashier up
        isScheduledForBranch={isTerminal || isLoadingSchedule || isWithinScheduleHours(branchId)}
        branchName={branches.find(({ id }) => id === branchId)?.name}
      />
    </Suspense>
  )
}
