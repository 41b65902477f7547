import { useLayoutEffect, useRef } from 'react'
import { ChevronDown, ChevronUp } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { screen, useScreen } from '../screen/state'
import { useTill } from '../screen/TillProvider'
import { CartHeader } from './CartHeader'
import { CartLines } from './CartLines'
import { CartTotals } from './CartTotals'
import { DeliveryBanner } from './DeliveryBanner'
import { openCheckout } from './openCheckout'
import { SectionBar } from './SectionBar'
import { useSale } from './state'

/** The bill: it hangs beside the tiles, also while somebody pays. On a phone its end lies below them. */
export function CartPanel({ onSendToKitchen }: { onSendToKitchen: () => unknown }) {
  const { t } = useLanguage()
  const { tableService, startData } = useTill()
  const hasTable = useSale((sale) => sale.tableId !== null)
  const isEmpty = useSale((sale) => sale.cart.length === 0)
  const isProcessing = useScreen((state) => state.isProcessing)
  const isWhole = useScreen((state) => state.mobileCartOpen)
  const pay = () => openCheckout(startData.payment_methods)

  const body = useRef<HTMLDivElement>(null)
  const openLine = useSale((sale) => sale.openLine)
  const lineCount = useSale((sale) => sale.cart.length)
  const known = useRef(lineCount)
  useLayoutEffect(() => {
    // what was just added stands at the end
    if (lineCount > known.current) body.current!.scrollTop = body.current!.scrollHeight
    known.current = lineCount
  }, [lineCount, openLine])

  return (
    <section className="k-bill" aria-label={t('pos.cart')}>
      <CartHeader />
      <div className="k-bill__body" ref={body}>
        {!isEmpty && (
          <Button
            variant="plain"
            className="k-bill__all"
            aria-expanded={isWhole}
            onClick={() => screen.set({ mobileCartOpen: !isWhole })}
          >
            {isWhole ? 'Zwiń' : 'Cały rachunek'} {isWhole ? <ChevronDown aria-hidden /> : <ChevronUp aria-hidden />}
          </Button>
        )}
        {tableService && <SectionBar />}
        <DeliveryBanner />
        <CartLines />
      </div>
      <footer className="k-bill__foot">
        <CartTotals />
        <div className="k-bill__go">
          {hasTable ? (
            <>
              <Button disabled={isEmpty || isProcessing} onClick={onSendToKitchen}>
                Wyślij do kuchni
              </Button>
              <Button variant="primary" disabled={isEmpty} onClick={pay}>
                Zapłać i zamknij rachunek
              </Button>
            </>
          ) : (
            <Button variant="primary" className="col-span-2" disabled={isEmpty} onClick={pay}>
              {t('pos.checkout')}
            </Button>
          )}
        </div>
      </footer>
    </section>
  )
}
