/*
 * Shows a guest back from the payment page how his payment stands, and clears what he paid for
 * from the stored cart. The order id comes from the address and the session token from the phone;
 * with both, the backend is polled. The answer, the hint in the return address and a timer
 * together pick one entry of the states table, which gives icon, texts and button. Once the answer
 * is "paid", an effect empties the cart and closes the awaited order, in that order.
 */
import { CircleCheck, CircleX, LoaderCircle, type LucideIcon, RotateCcw } from 'lucide-react'
import { useEffect, useState } from 'react'
import { withApp } from '../app/guestApp'
import { isRefused } from '../backend'
import { removeFromStored } from '../cart/useQRMenuCart'
import { awaitedOrder, finishOrder } from '../cart/useQRMenuOrder'
import { storedSession } from '../session/useQRMenuSession'
import { useQRMenuPaymentStatus } from './useAutopayPayment'

const PATIENCE_MS = 60_000

interface Shown {
  icon: LucideIcon
  title: string
  text: string
  button?: string
}

const states = {
  waiting: {
    icon: LoaderCircle,
    title: 'Przetwarzanie płatności...',
    text: 'Czekamy na potwierdzenie płatności. To może potrwać kilka sekund.',
  },
  paid: {
    icon: CircleCheck,
    title: 'Płatność potwierdzona!',
    text: 'Zamówienie zostało opłacone. Obsługa zostanie poinformowana.',
    button: 'Wróć do menu',
  },
  open: {
    icon: LoaderCircle,
    title: 'Czekamy na płatność',
    text: 'Bank jej jeszcze nie potwierdził. Jeśli nie dokończyłeś płatności, możesz zapłacić jeszcze raz.',
    button: 'Zapłać ponownie',
  },
  failed: {
    icon: CircleX,
    title: 'Płatność nie powiodła się',
    text: 'Nie udało się przetworzyć płatności. Spróbuj ponownie lub wybierz inną metodę płatności.',
    button: 'Spróbuj ponownie',
  },
  late: {
    icon: LoaderCircle,
    title: 'Weryfikacja w toku',
    text: 'Płatność jest w trakcie weryfikacji. Jeśli płatność się powiodła, zamówienie zostanie automatycznie przetworzone. Sprawdź status za chwilę.',
    button: 'Wróć do menu',
  },
} satisfies Record<string, Shown>

/** Whoever gave up at his bank comes back like somebody whose bank is slow; the provider tells it apart half an hour later. */
function cameBackUnpaid(): boolean {
  // The token's middle part is base64url JSON, so "-" and "_" are turned back into "+" and "/"
  // before atob. A missing or unreadable token throws and falls through to the error-message
  // parameter. The result only chooses a text; it never marks an order as paid.
  const parameters = new URLSearchParams(window.location.search)
  const [, content = ''] = parameters.get('order-token')?.split('.') ?? []
  try {
    const told = JSON.parse(atob(content.replaceAll('-', '+').replaceAll('_', '/'))) as { paymentStatus?: string }
    return told.paymentStatus === 'PENDING'
  } catch {
    return parameters.has('error-message')
  }
}

/** Where the provider sends a guest back to: says what became of the payment, as soon as it is known. */
export function QRMenuPaymentReturn({ branchId }: { branchId: string }) {
  const [session] = useState(() => storedSession(branchId))
  const [orderId] = useState(() => new URLSearchParams(window.location.search).get('order_id'))
  const [sessionToken] = useState(() => {
    // whoever opened the menu anew while he paid has another session by now
    const payment = awaitedOrder(branchId)?.payment
    return payment && payment.orderId === orderId ? payment.sessionToken : (session?.session_token ?? null)
  })
  const [isUnpaid] = useState(cameBackUnpaid)
  const [isLate, setIsLate] = useState(false)
  // Being late turns the polling off, so the "late" text stays until the page is loaded again.
  const { answer } = useQRMenuPaymentStatus(sessionToken, orderId, !isLate)

  // A refusal counts as no answer: the page goes on waiting instead of showing a failure.
  const payment = answer && !isRefused(answer) ? answer : null
  const told = payment?.payment_status
  const isKnown = told === 'paid' || told === 'failed'
  useEffect(() => {
    const awaited = awaitedOrder(branchId)
    // The order ids must match, or a return from an older payment would take the dishes of a newer
    // order out of the cart.
    if (told !== 'paid' || awaited?.payment?.orderId !== orderId) return
    removeFromStored(branchId, awaited?.lines ?? {})
    finishOrder(branchId)
  }, [told, branchId, orderId])
  // A known result outranks the hint from the address: "open" turns into "paid" when the backend
  // says so.
  const state = isLate ? 'late' : isKnown ? told : isUnpaid ? 'open' : 'waiting'
  useEffect(() => {
    // With the hint no timer starts, so polling goes on until the guest leaves.
    if (isKnown || isUnpaid) return
    const timer = setTimeout(() => setIsLate(true), PATIENCE_MS)
    return () => clearTimeout(timer)
  }, [isKnown, isUnpaid])

  const { icon: Icon, title, text, button }: Shown = states[state]
  return (
    <main className="g-return" data-state={state}>
      <title>{title}</title>
      <Icon aria-hidden />
      <div aria-live="polite">
        <h1>{title}</h1>
        {state === 'paid' && payment?.order_number && <b>#{payment.order_number}</b>}
        <p>{text}</p>
      </div>
      {button && (
        <a
          className="k-btn k-btn--primary k-go"
          href={withApp(`/menu/${branchId}${session?.table_id ? `/table/${session.table_id}` : ''}`)}
        >
          {(state === 'failed' || state === 'open') && <RotateCcw aria-hidden />}
          {button}
        </a>
      )}
    </main>
  )
}
