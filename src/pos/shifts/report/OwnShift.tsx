import { useEffect, useEffectEvent, useState } from 'react'
import { isNativeShell, peekRestoredPhoto, PICKPHOTO_RESTORED_EVENT } from '@/core/native'
import { Button } from '@/core/ui'
import { usePOSBranchSettings } from '@/pos/catalog'
import { CashRecountDialog } from '../closing/CashRecountDialog'
import { PHOTO_KEY_PREFIX } from '../closing/PhotoSlot'
import { ShiftCloseDialog } from '../closing/ShiftCloseDialog'
import { ShiftSalesSummary } from '../closing/ShiftSalesSummary'
import { CashCalculation } from '../count/CashCalculation'
import { drawerOf } from '../count/cashCount'
import type { CashierShift } from '../shift/records'
import type { useCashierShift } from '../shift/useCashierShift'
import { useSafes } from './useSafes'

const started = (shift: CashierShift) =>
  new Date(shift.opened_at).toLocaleString('pl-PL', {
    weekday: 'long',
    day: 'numeric',
    month: 'long',
    hour: '2-digit',
    minute: '2-digit',
  })

/** The open shift of whoever looks at it: what it came to, and how it is counted and closed. */
export function OwnShift({
  shift,
  cashier,
}: {
  shift: CashierShift
  cashier: Pick<ReturnType<typeof useCashierShift>, 'stats' | 'refreshStats' | 'confirmCash' | 'closeShift'>
}) {
  const { stats, refreshStats, confirmCash, closeShift } = cashier
  const { settings } = usePOSBranchSettings(shift.branch_id)
  const { safeRegisters, depositToSafe } = useSafes(shift.branch_id, shift, refreshStats)
  const [opened, setOpened] = useState<'recount' | 'close' | null>(null)
  const show = async (dialog: 'recount' | 'close') => {
    await refreshStats()
    setOpened(dialog)
  }

  const takeRestoredPhoto = useEffectEvent(() => {
    if (isNativeShell() && peekRestoredPhoto(PHOTO_KEY_PREFIX)) void show('close')
  })
  useEffect(() => {
    const check = () => takeRestoredPhoto()
    check()
    window.addEventListener(PICKPHOTO_RESTORED_EVENT, check)
    return () => window.removeEventListener(PICKPHOTO_RESTORED_EVENT, check)
  }, [shift.id])

  const maxCashInRegister = settings?.max_cash_in_register ?? null
  const drawer = {
    shift,
    stats,
    safeRegisters,
    maxCashInRegister,
    onSafeDeposit: depositToSafe,
    onOpenChange: (isOpen: boolean) => {
      if (!isOpen) setOpened(null)
    },
  }
  return (
    <div className="grid max-w-3xl gap-6">
      <p className="text-soft">Twoja zmiana trwa od: {started(shift)}</p>
      <div className="grid gap-6 sm:grid-cols-2 sm:gap-12">
        <ShiftSalesSummary stats={stats} />
        <section>
          <h3 className="mb-1">Stan kasy</h3>
          <CashCalculation
            openingCash={shift.opening_cash}
            stats={stats}
            expectedCash={drawerOf(shift, stats, maxCashInRegister).expectedCash}
          />
        </section>
      </div>
      <div className="flex flex-wrap gap-2">
        <Button variant="primary" onClick={() => show('close')}>
          Zamknij zmianę
        </Button>
        {!shift.cash_confirmed_at && <Button onClick={() => show('recount')}>Przelicz kasę</Button>}
      </div>
      <CashRecountDialog {...drawer} open={opened === 'recount'} />
      <ShiftCloseDialog
        {...drawer}
        open={opened === 'close'}
        onConfirmCash={confirmCash}
        onClose={closeShift}
        requireTerminalPhoto={settings?.require_terminal_photo ?? false}
        requireDeliveryPhoto={settings?.require_delivery_photo ?? false}
      />
    </div>
  )
}
