/*
 * Heads the bill with the number of its items and the buttons that act on the bill as a whole.
 * While lines are being chosen for a common plate, those buttons give way to cancel and confirm.
 * That mode and the chosen lines live in the plates store, which the rows of the bill change too,
 * while everything else is read from the sale.
 */
import { Trash2, Truck } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton } from '@/core/ui'
import { clearSale } from '../checkout/terminal/giveBack'
import { askForDelivery } from '../delivery/OwnDeliveryBox'
import { beginPlate, endPlate, usePlates } from './plates'
import { groupOnPlate } from './sections'
import { amountsOf, useSale } from './state'

function ItemCount() {
  const { t } = useLanguage()
  const count = useSale((sale) => amountsOf(sale).itemCount)
  const table = useSale((sale) => sale.tableInfo?.table_number)
  return count === 0 ? null : (
    <p className="k-soft">
      {count} {t('pos.items')}
      {/* on a phone the whole bill covers the bar that names it */}
      {table && <span className="md:hidden"> · {t('till.table', { number: table })}</span>}
    </p>
  )
}

/**
 * A plate needs two lines or more, so confirming stays disabled below that.
 */
function PlateButtons() {
  const { t } = useLanguage()
  const chosen = usePlates((state) => state.plateSelection)
  return (
    <>
      <Button variant="plain" onClick={endPlate}>
        {t('common.cancel')}
      </Button>
      <Button
        disabled={chosen.length < 2}
        onClick={() => {
          // The chosen lines are handed over first, then the choosing ends.
          groupOnPlate(chosen)
          endPlate()
        }}
      >
        {t('till.toPlate', { count: chosen.length })}
      </Button>
    </>
  )
}

export function CartHeader() {
  const { t } = useLanguage()
  const isEmpty = useSale((sale) => sale.cart.length === 0)
  // An order with deliveryMeta already has its way to the guest, so own delivery is not offered;
  // clearing it still is.
  const isPlatforms = useSale((sale) => sale.deliveryMeta !== null)
  // A single line could never fill a plate.
  const hasSeveral = useSale((sale) => sale.cart.length > 1)
  const isChoosing = usePlates((state) => state.plateSelectMode)

  return (
    <header className="k-bill__head">
      <div>
        <h1>{t('pos.cart')}</h1>
        <ItemCount />
      </div>
      {isChoosing ? (
        <PlateButtons />
      ) : (
        <>
          {hasSeveral && (
            <Button variant="plain" onClick={beginPlate}>
              {t('till.plate')}
            </Button>
          )}
          {!isEmpty && !isPlatforms && (
            <IconButton icon={Truck} label={t('till.ownDelivery')} onClick={askForDelivery} />
          )}
          {!isEmpty && <IconButton icon={Trash2} label={t('pos.clear')} onClick={clearSale} />}
        </>
      )}
    </header>
  )
}
