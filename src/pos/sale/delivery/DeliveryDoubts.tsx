import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Button, formatMoney } from '@/core/ui'
import { amountsOf, type SaleState, useSale } from '../cart/state'
import { isUuid } from '../records/orderPayload'
import { useTill } from '../screen/TillProvider'
import { askAgain } from './loadToCart'

/** What the guest paid on the platform, where the bill comes to something else. */
function paidElsewhere(state: SaleState): number | null {
  const told = state.deliveryMeta?.totalAmount
  if (!told || state.splitMode) return null
  const { paidBefore, payNow } = amountsOf(state)
  return round2(paidBefore.total + payNow.total) === told ? null : told
}

/** Once a part of the bill is paid, its rates are on a receipt. */
const unknownNames = ({ cart }: SaleState): string =>
  cart.some(({ isPaid }) => isPaid)
    ? ''
    : cart
        .filter(({ product_id }) => product_id !== null && !isUuid(product_id))
        .map(({ product_name }) => product_name)
        .join(', ')

/** What somebody has to look at before a platform's order is rung up. */
export function DeliveryDoubts() {
  const { t } = useLanguage()
  const { branchId } = useTill()
  const paid = useSale(paidElsewhere)
  const names = useSale(unknownNames)
  return (
    <>
      {paid !== null && (
        <p className="k-delivery font-semibold text-amber">{t('till.paidOnPlatform', { amount: formatMoney(paid) })}</p>
      )}
      {names && (
        <div className="k-delivery">
          <p className="font-semibold text-amber">{t('till.notOnMenu', { names })}</p>
          <Button className="shrink-0" onClick={() => askAgain(branchId)}>
            {t('till.chooseRate')}
          </Button>
        </div>
      )}
    </>
  )
}
