/*
 * Asks how many pieces of a product to sell and shows the sum as the count changes. The count is
 * kept in the choosing store, where confirmQuantity finds it together with the product.
 */
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { formatMoney, useLast } from '@/core/ui'
import { EntryDialog } from '../../controls/EntryDialog'
import { QuantityField } from '../../controls/QuantityField'
import { choosing, closeChoice, useChoosing } from '../choice'
import { confirmQuantity } from './confirm'
import { EntrySum } from './EntrySum'

/** Sells a product that comes in one way only: how many? */
export function QuantityDialog() {
  const { t } = useLanguage()
  const asked = useChoosing((state) => state.quantityProduct)
  const product = useLast(asked)
  const quantity = useChoosing((state) => state.quantityValue)
  // A missing gross price counts as 0, just as it does when the entry is confirmed.
  const price = product?.sell_price_gross ?? 0
  return (
    <EntryDialog
      open={asked !== null}
      title={t('till.chooseQuantity')}
      about={product?.name}
      confirm={t('till.toBill')}
      onConfirm={confirmQuantity}
      onClose={closeChoice}
    >
      <p className="k-soft mb-2">{t('till.perPiece', { price: formatMoney(price) })}</p>
      <QuantityField value={quantity} onChange={(quantityValue) => choosing.set({ quantityValue })} />
      <EntrySum amount={round2(price * quantity)} />
    </EntryDialog>
  )
}
