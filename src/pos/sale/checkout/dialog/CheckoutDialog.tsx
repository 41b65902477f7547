import { X } from 'lucide-react'
import { startTransition, useEffect, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, DialogDescription, DialogTitle, PreparedDialog } from '@/core/ui'
import { sale, useSale } from '../../cart/state'
import { screen, useScreen } from '../../screen/state'
import { useLoyaltyProgram } from '../../loyalty/useLoyaltyProgram'
import { usePaymentMethods } from '../methods'
import { useCurrentTill } from '../useCurrentTill'
import { CashKeys } from './CashKeys'
import { closeCheckout } from './choices'
import { Pay } from './Pay'
import { useOpenPanel } from './panel'
import { BuyerPanel } from './panels/BuyerPanel'
import { DiscountPanel } from './panels/DiscountPanel'
import { LinesPanel } from './panels/LinesPanel'
import { LocatorPanel } from './panels/LocatorPanel'
import { PartsPanel } from './panels/PartsPanel'
import { PlatformPanel } from './panels/PlatformPanel'
import { Scope } from './Scope'
import { Summary } from './Summary'
import { Ways } from './Ways'

const panels = {
  lines: LinesPanel,
  parts: PartsPanel,
  discount: DiscountPanel,
  buyer: BuyerPanel,
  locator: LocatorPanel,
  platform: PlatformPanel,
}

/** On a phone it lies below the ways to pay. */
const showWhole = (panel: HTMLElement | null) => panel?.scrollIntoView({ block: 'nearest' })

/** The middle: what is being asked, the lines of a part that is not paid in cash, else the pad for cash. */
function Middle() {
  const isMixed = useSale(({ mixedPayment }) => mixedPayment)
  const methods = usePaymentMethods()
  const isSplit = useSale(({ splitMode }) => splitMode)
  const chosen = useSale(({ paymentMethodCode }) => paymentMethodCode)
  const isCash = methods.some((method) => method.is_cash_based && method.code === chosen)
  const panel = useOpenPanel() ?? (isMixed ? 'parts' : isSplit && !isCash ? 'lines' : null)
  if (!panel) return <CashKeys />
  const Asked = panels[panel]
  return (
    <div key={panel} className="k-pay__panel" ref={showWhole}>
      <Asked />
    </div>
  )
}

const draw = () => ({
  choices: (
    <>
      <Scope />
      <Ways />
      <Middle />
    </>
  ),
  summary: <Summary />,
})

/** Before a cashier who has added something can reach for the payment. */
const CALM_MS = 200

/**
 * What shows the bill. A network that comes or goes draws none of it anew. While it waits it hears of no change: it is drawn
 * for each bill that rests, and the payment opens with it.
 */
function useDrawnBill() {
  const [drawn, setDrawn] = useState(draw)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    const stop = sale.subscribe(() => {
      clearTimeout(timer)
      timer = setTimeout(() => !screen.get().checkoutOpen && startTransition(() => setDrawn(draw)), CALM_MS)
    })
    return () => {
      stop()
      clearTimeout(timer)
    }
  }, [])
  return drawn
}

/** Takes the guest's money. It covers the tiles only: the bill stays in sight. */
export function CheckoutDialog() {
  const { t } = useLanguage()
  const isOpen = useScreen(({ checkoutOpen }) => checkoutOpen)
  const { choices, summary } = useDrawnBill()
  const [till, currentTill] = useCurrentTill()
  // what is drawn before it is shown asks for nothing: it would do so with the first payment
  useLoyaltyProgram(till.branchId)
  return (
    <PreparedDialog
      open={isOpen}
      onOpenChange={() => closeCheckout({ keepsParts: true })}
      beside="bill"
      className="k-pay"
      hideCloseButton
    >
      <header className="k-pay__head">
        <DialogTitle>{t('pos.checkout')}</DialogTitle>
        <DialogDescription className="k-sr">{t('pos.checkoutDescription')}</DialogDescription>
        <Button variant="plain" icon={X} onClick={() => closeCheckout()}>
          {t('common.cancel')}
        </Button>
      </header>
      {choices}
      <div className="k-change">
        {summary}
        <Pay till={till} currentTill={currentTill} />
      </div>
    </PreparedDialog>
  )
}
