/*
 * Shows a cashier's own open shift and leads through counting it, entering cash operations and
 * closing it. The parent holds which view is open, and the components here ask for another one
 * through onView, which reads the figures anew before it shows them. Both the recount and the
 * closing work on the same shift, figures and safes. A photo that the native shell restores brings
 * the closing view back by itself.
 */
import { useEffect, useEffectEvent } from 'react'
import { Discounts, drawerOf, DrawerFigures, type LiveStats, salesOf, SalesFigures } from '@/cash'
import { formatClock, toPolishDay, writeDay } from '@/core/dates'
import { isNativeShell, peekRestoredPhoto, PICKPHOTO_RESTORED_EVENT } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Drawer, DrawerContent } from '@/core/ui'
import { usePOSBranchSettings } from '@/pos/catalog'
import { CashOperationDialog } from '../closing/CashOperationDialog'
import { CashRecountDialog } from '../closing/CashRecountDialog'
import { PHOTO_KEY_PREFIX } from '../closing/PhotoSlot'
import { ShiftCloseDialog } from '../closing/ShiftCloseDialog'
import type { CashierShift } from '../shift/records'
import type { useCashierShift } from '../shift/useCashierShift'
import { toLiveStats } from '../shift/shiftStats'
import { useShiftDiscounts, useShiftNames } from './usePreview'
import { useSafes } from './useSafes'

/**
 * One value stands for all four dialogs, so no two of them are open together; null means that none
 * is.
 */
export type OwnShiftView = 'preview' | 'recount' | 'cash' | 'close'

/** The open shift of whoever looks at it: what it came to, and how it is counted and closed. */
export function OwnShift({
  shift,
  cashier: { stats, refreshStats, confirmCash, closeShift, addCashOperation },
  view,
  onView,
  onClosed,
}: {
  shift: CashierShift
  cashier: Pick<
    ReturnType<typeof useCashierShift>,
    'stats' | 'refreshStats' | 'confirmCash' | 'closeShift' | 'addCashOperation'
  >
  view: OwnShiftView | null
  /** with figures that are read anew */
  onView: (view: OwnShiftView | null) => void
  /**
   * Called only after the shift was really closed and the view was put away.
   */
  onClosed: () => void
}) {
  const { settings } = usePOSBranchSettings(shift.branch_id)
  const { safeRegisters, depositToSafe } = useSafes(shift.branch_id, shift, refreshStats)

  // An effect event sees the current onView without being a dependency of the effect below, so the
  // listener need not be replaced on every render. Outside the native shell nothing happens.
  const takeRestoredPhoto = useEffectEvent(() => {
    if (isNativeShell() && peekRestoredPhoto(PHOTO_KEY_PREFIX)) onView('close')
  })
  // The first check runs at once because the photo may have been restored before this listener
  // existed; the event covers those that come later. Another shift id sets all of this up again.
  useEffect(() => {
    const check = () => takeRestoredPhoto()
    check()
    window.addEventListener(PICKPHOTO_RESTORED_EVENT, check)
    return () => window.removeEventListener(PICKPHOTO_RESTORED_EVENT, check)
  }, [shift.id])

  // Dialogs also report that they open, but only the parent's view decides that, so just the
  // closing is passed on.
  const leave = (isOpen: boolean) => {
    if (!isOpen) onView(null)
  }
  // What the recount and the closing have in common. The limit of cash is null while the settings
  // are unread as well as when none is set.
  const drawer = {
    shift,
    stats,
    safeRegisters,
    maxCashInRegister: settings?.max_cash_in_register ?? null,
    onSafeDeposit: depositToSafe,
    onOpenChange: leave,
  }
  // Leaving the cash operation leads back to the preview instead of closing everything. As the way
  // there goes through onView, the preview shows figures read after the operation.
  return (
    <>
      <OwnPreview shift={shift} stats={toLiveStats(stats)} isOpen={view === 'preview'} onView={onView} />
      <CashRecountDialog {...drawer} open={view === 'recount'} />
      <CashOperationDialog open={view === 'cash'} onClose={() => onView('preview')} onAdd={addCashOperation} />
      <ShiftCloseDialog
        {...drawer}
        open={view === 'close'}
        onConfirmCash={confirmCash}
        onClose={async (request) => {
          // On failure the view stays as it is, and the dialog learns of it from the returned
          // value. On success the view is cleared before onClosed runs, as the parent may then
          // leave the page altogether.
          const isClosed = await closeShift(request)
          if (isClosed) {
            onView(null)
            onClosed()
          }
          return isClosed
        }}
        requireTerminalPhoto={settings?.require_terminal_photo ?? false}
        requireDeliveryPhoto={settings?.require_delivery_photo ?? false}
      />
    </>
  )
}

/**
 * The first of the views, from which the other three are reached. It stays mounted while closed
 * and is told by isOpen when to show.
 */
function OwnPreview({
  shift,
  stats,
  isOpen,
  onView,
}: {
  shift: CashierShift
  stats: LiveStats
  isOpen: boolean
  onView: (view: OwnShiftView | null) => void
}) {
  const { t, locale } = useLanguage()
  // The names and the discounts are tied to isOpen, so a closed preview does not ask for a shift's
  // discounts. Until the names arrive, the description consists of the day and the hour alone.
  const { data: names } = useShiftNames(shift, isOpen)
  const discounts = useShiftDiscounts('own-shift-discounts', isOpen ? shift.id : undefined).data
  const day = writeDay(toPolishDay(shift.opened_at), locale, { weekday: true, begins: true })
  // Once the cash is confirmed, operations and recounts are no longer offered, since either would
  // touch a drawer that has been counted; closing remains. The number of discounts is turned into
  // a boolean because React would print a bare 0 for an empty list.
  return (
    <Drawer open={isOpen} onOpenChange={(open) => !open && onView(null)}>
      <DrawerContent
        title={t('ownShift.title')}
        description={
          <>
            {names && (
              <>
                <b>{names.userName}</b> —{' '}
              </>
            )}
            {day}, {t('closedShifts.since')} {formatClock(shift.opened_at)}
            {names?.cashRegisterName && ` · ${names.cashRegisterName}`}
          </>
        }
        foot={
          <ActionBar
            apart={
              // on a phone, the cross above has to do
              <Button variant="plain" className="max-md:hidden" onClick={() => onView(null)}>
                {t('closedShifts.close')}
              </Button>
            }
          >
            {!shift.cash_confirmed_at && (
              <>
                <Button onClick={() => onView('cash')}>{t('shiftReview.operation')}</Button>
                <Button onClick={() => onView('recount')}>{t('ownShift.recount')}</Button>
              </>
            )}
            <Button variant="primary" onClick={() => onView('close')}>
              {t('ownShift.close')}
            </Button>
          </ActionBar>
        }
      >
        <div className="grid grid-cols-1 gap-8 pt-4">
          <SalesFigures title={t('shiftFigures.sales')} sales={salesOf(stats)} />
          <DrawerFigures title={t('ownShift.drawer')} drawer={drawerOf(shift.opening_cash, stats)} />
          {Boolean(discounts?.length) && <Discounts orders={discounts} />}
          <p className="text-sm text-soft">{t('shiftPreview.asOf')}</p>
        </div>
      </DrawerContent>
    </Drawer>
  )
}
