/*
 * Puts what went wrong at the printer before the cashier and hands each answer to the function
 * that carries it out. The questions come from the shared screen state: a refused print takes
 * precedence over an order with a missing receipt, and the dialog for a changed printer address is
 * rendered beside either. The answering functions clear their entry in that state, which closes
 * the dialog. Once neither receipt question is left, the tables are shown if that was asked for.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { confirm, formatMoney } from '@/core/ui'
import { ReceiptPrintErrorDialog, useReprintReceipt } from '@/pos/fiscal'
import { useShowTables } from '@/pos/floor'
import { connectPrinter } from '../effects/usePrinterLink'
import { MissingReceiptDialog } from '../gates/MissingReceiptDialog'
import { PrinterAddressChangedDialog } from '../screen/prompts/PrinterAddressChangedDialog'
import { screen, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'
import { ManagerPinDialog } from './ManagerPinDialog'
import { followMissingReceipt, needsManagerPin, reprintUnconfirmedReceipt, voidUnprintedOrder } from './missingReceipt'
import { chooseRediscoveredPrinter } from './printerAddress'
import { confirmReceiptPrinted, retryReceiptPrint } from './printFailure'

/** A paid order without a confirmed receipt: it came out, is printed now, or the sale is taken back. */
function MissingReceipt() {
  const { t } = useLanguage()
  const { branchId, organizationId } = useTill()
  const { printer } = useDevices()
  const { reprintReceiptById } = useReprintReceipt({ printer, branchId, organizationId })
  const alert = useScreen((state) => state.missingReceipt)
  // Holds the order the PIN is asked for, not just a yes. When the alert moves on to another order
  // the ids differ, so a PIN prompt opened for order A never turns into one for order B.
  const [pinFor, setPinFor] = useState<string | null>(null)
  // followMissingReceipt returns the function that closes its channel, so React ends the old
  // subscription when the alert changes or the component goes. The hook has to stand before the
  // early return below.
  useEffect(() => (alert ? followMissingReceipt(alert, branchId) : undefined), [alert, branchId])
  if (!alert) return null
  const voidOrder = async () => {
    const isMeant = await confirm({
      title: t('till.sureToVoid', { number: alert.orderNumber }),
      text: t('till.voidMeans', { amount: formatMoney(alert.totalAmount) }),
      action: t('till.cancelOrder'),
      keep: t('till.keepSale'),
    })
    if (!isMeant) return
    // The PIN comes only after the cashier has confirmed. With a PIN required, nothing is voided
    // here: the prompt's onApproved does that.
    if (await needsManagerPin(branchId)) setPinFor(alert.orderId)
    else await voidUnprintedOrder(branchId)
  }
  // A successful void sets missingReceipt to null, which removes this prompt too. After a failed
  // one the alert is still there, and so is the prompt.
  if (pinFor === alert.orderId)
    return (
      <ManagerPinDialog
        branchId={branchId}
        orderNumber={alert.orderNumber}
        onApproved={() => voidUnprintedOrder(branchId)}
        onClose={() => setPinFor(null)}
      />
    )
  // The key gives each receipt a dialog of its own, so state kept inside it does not carry over to
  // the next alert.
  return (
    <MissingReceiptDialog
      key={alert.receiptId ?? alert.orderId}
      alert={alert}
      onReprint={() => reprintUnconfirmedReceipt(branchId, printer, reprintReceiptById)}
      onVoid={voidOrder}
    />
  )
}

/** What the printer left undone, one question at a time. */
export function PrinterRecovery() {
  const till = useTill()
  const { printer } = useDevices()
  const queryClient = useQueryClient()
  const failure = useScreen((state) => state.receiptPrintError)
  // True only while the tables are waited for and both receipt questions are gone, so a failure
  // that is followed by a missing receipt holds the tables back until both are settled.
  const isSettled = useScreen((state) => state.tablesAfterReceipt && !state.missingReceipt && !failure)
  const showTables = useShowTables()
  useEffect(() => {
    if (!isSettled) return
    // Taking the flag back makes isSettled false again, so one request shows the tables once.
    screen.set({ tablesAfterReceipt: false })
    showTables()
  }, [isSettled, showTables])
  return (
    <>
      <PrinterAddressChangedDialog
        onChoose={(found) => {
          const { organizationId, branchId } = till
          chooseRediscoveredPrinter({ organizationId, branchId, printer, queryClient }, found).catch((error: unknown) =>
            console.error('[POS] Save rediscovered IP failed:', error),
          )
        }}
      />
      {failure ? (
        <ReceiptPrintErrorDialog
          open
          errorMessage={failure.errorMessage}
          printerConnected={printer.isConnected}
          onReconnect={() => connectPrinter(printer, screen.get().selectedStation)}
          onConfirmPrinted={() => confirmReceiptPrinted(printer)}
          onRetry={() => retryReceiptPrint(printer)}
          onClose={() => screen.set({ receiptPrintError: null })}
        />
      ) : (
        <MissingReceipt />
      )}
    </>
  )
}
