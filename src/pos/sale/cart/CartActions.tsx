import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { renewOpenOrder } from '../effects/renewOpenOrder'
import { connectPrinter } from '../effects/usePrinterLink'
import { useSendToKitchen } from '../kitchen/useSendToKitchen'
import { screen, useScreen } from '../screen/state'
import { useDevices, useTill } from '../screen/TillProvider'
import { sale, useSale } from './state'

/** The ways out of the bill: to the kitchen, and to the till's drawer. */
export function CartActions() {
  const { t } = useLanguage()
  const { branchId, startData } = useTill()
  const { printer, network } = useDevices()
  const sendToKitchen = useSendToKitchen()
  const hasTable = useSale((state) => state.tableId !== null)
  const isEmpty = useSale((state) => state.cart.length === 0)
  const isProcessing = useScreen((state) => state.isProcessing)
  const isPaying = useScreen((state) => state.checkoutOpen)

  const openCheckout = () => {
    // a delivery platform's order is paid by the platform, or by the guest at his door
    const { deliveryMeta: order } = sale.get()
    const usual =
      order &&
      startData.payment_methods.find((method) =>
        order.toCollect ? method.code === 'cash' : method.is_delivery_platform,
      )
    if (usual) sale.set({ paymentMethodCode: usual.code })
    screen.set({ mobileCartOpen: false, checkoutOpen: true })
    if (network.isBackendReachable) void renewOpenOrder(branchId)
    if (!printer.isConnected) void connectPrinter(printer, screen.get().selectedStation)
  }

  // they stay while somebody pays: the focus comes back to them
  return (
    <div className="k-bill__go">
      {hasTable && (
        <Button disabled={isEmpty || isProcessing} onClick={sendToKitchen}>
          {t('till.toKitchen')}
        </Button>
      )}
      <Button variant={isPaying ? 'quiet' : 'primary'} disabled={isEmpty} onClick={openCheckout}>
        {hasTable ? t('till.payAndClose') : t('pos.checkout')}
      </Button>
    </div>
  )
}
