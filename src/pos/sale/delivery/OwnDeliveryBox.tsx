/*
 * Shows the own courier's delivery on the bill and lets it be edited or deleted. The delivery
 * itself is in the sale store; only whether the dialog is open is kept here. The dialog is drawn
 * even without a delivery, because the first one is entered through it.
 */
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { createStore, useStore } from '@/core/store'
import { sale, useSale } from '../cart/state'
import { OwnDeliveryDialog } from './OwnDeliveryDialog'

/**
 * Kept outside the component, so that askForDelivery can open the dialog from anywhere without a
 * prop or a context.
 */
const dialog = createStore({ isOpen: false })
const show = (isOpen: boolean) => dialog.set({ isOpen })

/** Asks where the restaurant's own courier is to take this order. */
export const askForDelivery = (): void => show(true)

/** A delivery by the restaurant's own courier, on the bill that it belongs to. */
export function OwnDeliveryBox() {
  const { t } = useLanguage()
  const isOpen = useStore(dialog, (state) => state.isOpen)
  // An order from a platform hides the own delivery without deleting it: ownDelivery stays in the
  // store, and the dialog then starts from null.
  const delivery = useSale((state) => (state.deliveryMeta ? null : state.ownDelivery))
  return (
    <>
      {delivery && (
        <div className="k-delivery">
          <div>
            <b>{t('till.ownDelivery')}</b>
            {(delivery.customerName || delivery.customerPhone) && (
              <p>{[delivery.customerName, delivery.customerPhone].filter(Boolean).join(', ')}</p>
            )}
            <p>{delivery.deliveryAddress}</p>
            {delivery.deliveryInstructions && <p>{delivery.deliveryInstructions}</p>}
          </div>
          <span className="flex">
            <Button variant="plain" onClick={askForDelivery}>
              {t('common.edit')}
            </Button>
            <Button variant="plain" onClick={() => sale.set({ ownDelivery: null })}>
              {t('common.delete')}
            </Button>
          </span>
        </div>
      )}
      <OwnDeliveryDialog
        open={isOpen}
        onOpenChange={show}
        initial={delivery}
        onSave={(ownDelivery) => sale.set({ ownDelivery })}
      />
    </>
  )
}
