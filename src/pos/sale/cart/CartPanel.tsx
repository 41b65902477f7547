/*
 * Puts the bill together: head, a body with notices and lines, and a foot with charges, totals and
 * the ways out. The parts take no data from here but read the stores themselves, so this one only
 * decides about the fold button and the bar of rounds. The foot stands outside the body, and so
 * outside the area that listens for drags.
 */
import { ChevronDown, ChevronUp } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { ChargedNotice } from '../checkout/terminal/ChargedNotice'
import { DeniedCharges } from '../checkout/terminal/DeniedCharges'
import { OwnDeliveryBox } from '../delivery/OwnDeliveryBox'
import { screen, useScreen } from '../screen/state'
import { UnacceptedOrder } from '../qr/UnacceptedOrder'
import { useTill } from '../screen/TillProvider'
import { CartActions } from './CartActions'
import { CartHeader } from './CartHeader'
import { CartLines } from './CartLines'
import { CartTotals } from './CartTotals'
import { DeliveryBanner } from './DeliveryBanner'
import { LinePriceDialog } from './LinePriceDialog'
import { SectionBar } from './SectionBar'
import { useSale } from './state'
import { useLineDrag } from './useLineDrag'

/** The bill: it hangs beside the tiles, also while somebody pays. On a phone its end lies below them. */
export function CartPanel() {
  const { t } = useLanguage()
  const { tableService } = useTill()
  const isEmpty = useSale((sale) => sale.cart.length === 0)
  // Kept in the screen store because others fold the bill too: opening the checkout sets it to
  // false.
  const isWhole = useScreen((state) => state.mobileCartOpen)

  // useLineDrag is a hook although it is called within the markup, so the element it is spread on
  // must not become conditional.
  return (
    <section className="k-bill" aria-label={t('pos.cart')}>
      <CartHeader />
      <div className="k-bill__body" {...useLineDrag()}>
        {!isEmpty && (
          <Button
            variant="plain"
            className="k-bill__all"
            aria-expanded={isWhole}
            onClick={() => screen.set({ mobileCartOpen: !isWhole })}
          >
            {isWhole ? t('till.foldBill') : t('till.wholeBill')}{' '}
            {isWhole ? <ChevronDown aria-hidden /> : <ChevronUp aria-hidden />}
          </Button>
        )}
        {tableService && <SectionBar />}
        <DeliveryBanner />
        <OwnDeliveryBox />
        <UnacceptedOrder />
        <CartLines />
      </div>
      <footer className="k-bill__foot">
        <DeniedCharges />
        <ChargedNotice />
        <CartTotals />
        <CartActions />
      </footer>
      <LinePriceDialog />
    </section>
  )
}
