/*
 * Shows an open shift in a drawer: who opened it and when, then its sales, its expected cash and
 * its discounts. `ShiftPreviewDialog` handles the frame and its buttons and passes the remaining
 * props on to `Preview`, which chooses between spinner, error and figures. Nothing is fetched
 * here; the caller supplies the shift, the stats and the loading flag.
 */
import { CircleX } from 'lucide-react'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Account, ActionBar, Button, Drawer, DrawerContent, ErrorState, Spinner, useLast } from '@/core/ui'
import { type DiscountedOrder, Discounts } from './Discounts'
import { drawerOf, type LiveStats, salesOf } from './figures'
import { DrawerFigures, SalesFigures } from './Figures'

export interface PreviewedShift {
  id: string
  user_name: string
  opened_at: string
  cash_register_name?: string | null
  opening_cash: number
}

interface ShiftPreviewDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  /**
   * Without a shift the drawer stays shut, even if `open` is true.
   */
  shift: PreviewedShift | null | undefined
  stats: LiveStats | null | undefined
  statsLoading: boolean
  discounts: readonly DiscountedOrder[] | undefined
  branchName?: string
  /**
   * Its presence adds the button for closing the shift and turns the label of the other button
   * from close to cancel. `loading` disables only the former, so one can still leave.
   */
  adminActions?: { onForceClose: () => void; loading: boolean }
}

/** What an open shift came to so far. Its figures are those of the moment in which it was opened. */
export function ShiftPreviewDialog({ open, onOpenChange, shift, adminActions, ...rest }: ShiftPreviewDialogProps) {
  const { t } = useLanguage()
  // Opening goes by `shift` but the content by `shown`, so the content does not depend on `shift`
  // still being set while the drawer closes.
  const shown = useLast(shift ?? null)
  const close = () => onOpenChange(false)
  return (
    <Drawer open={open && Boolean(shift)} onOpenChange={onOpenChange}>
      {shown && (
        <DrawerContent
          title={t('shiftPreview.title', { name: shown.user_name })}
          foot={
            <ActionBar
              apart={
                adminActions && (
                  <Button
                    variant="plain"
                    icon={CircleX}
                    disabled={adminActions.loading}
                    onClick={adminActions.onForceClose}
                  >
                    {t('shiftPreview.closeEmpty')}
                  </Button>
                )
              }
            >
              <Button onClick={close}>{t(adminActions ? 'closedShifts.cancel' : 'closedShifts.close')}</Button>
            </ActionBar>
          }
        >
          <Preview shift={shown} isOpen={Boolean(shift)} {...rest} />
        </DrawerContent>
      )}
    </Drawer>
  )
}

/**
 * The details of the shift appear at once, whatever state the stats are in. Below them comes a
 * spinner while loading, an error if loading ended without stats, or the figures. Sales and drawer
 * are both derived from the same `stats`, so they describe the same moment.
 */
function Preview({
  shift,
  isOpen,
  stats,
  statsLoading,
  discounts,
  branchName,
}: Pick<ShiftPreviewDialogProps, 'stats' | 'statsLoading' | 'discounts' | 'branchName'> & {
  shift: PreviewedShift
  /**
   * False once the shift is gone but its content is still rendered; missing stats are then
   * expected and must not flash an error.
   */
  isOpen: boolean
}) {
  const { t } = useLanguage()
  // The opening cash comes from the shift and not from the stats, and is handed to `drawerOf` as
  // the starting amount. Branch and register lines are left out when their names are empty or
  // absent.
  return (
    <div className="grid grid-cols-1 gap-8">
      <Account
        title={t('shiftPreview.about')}
        lines={[
          { label: t('shiftPreview.cashier'), value: shift.user_name },
          Boolean(branchName) && { label: t('shiftPreview.branch'), value: branchName },
          { label: t('shiftPreview.opened'), value: formatMoment(shift.opened_at) },
          Boolean(shift.cash_register_name) && { label: t('shiftPreview.register'), value: shift.cash_register_name },
          { label: t('shiftPreview.openingCash'), value: shift.opening_cash },
        ]}
      />
      {statsLoading && <Spinner />}
      {isOpen && !statsLoading && !stats && <ErrorState />}
      {!statsLoading && stats && (
        <>
          <SalesFigures title={t('shiftFigures.sales')} sales={salesOf(stats)} />
          <DrawerFigures title={t('shiftPreview.drawer')} drawer={drawerOf(shift.opening_cash, stats)} />
          <Discounts orders={discounts} />
          <p className="text-sm text-soft">{t('shiftPreview.asOf')}</p>
        </>
      )}
    </div>
  )
}
