/*
 * Confirms a placed order and shows how it is getting on. The session token goes to
 * useQRMenuOrderStatus, and its answer sets the label, icon, ring and payment text on each render.
 * The number comes from the caller, so it is there before the first answer. A missing or refused
 * answer counts as no order, and the texts then fall back to those for payment at the table.
 */
import { Check, CircleCheck, CircleX, Clock } from 'lucide-react'
import { isRefused } from '../backend'
import { Ring } from '../parts/Ring'
import { Sheet } from '../parts/Sheet'
import type { QRMenuOrderState } from '../records'
import { guestStatus, useQRMenuOrderStatus } from './useQRMenuOrderStatus'

/**
 * A status without an entry here is shown as it came.
 */
const ORDER_STATUS_LABELS: Record<string, string> = {
  open: 'Oczekuje na potwierdzenie',
  pending: 'Przyjęte',
  in_progress: 'W przygotowaniu',
  ready: 'Gotowe do odbioru',
  completed: 'Zakończone',
  cancelled: 'Anulowane',
}

/**
 * Statuses not listed get the clock.
 */
const icons: Record<string, typeof Clock> = { ready: CircleCheck, completed: CircleCheck, cancelled: CircleX }

/**
 * Cancellation is tested first, because a cancelled order that was paid needs the advice on a
 * refund, not the news that it is in progress. With no order the method is undefined, which reads
 * like cash. A method such as 'autopay' that is not yet paid gives the waiting text.
 */
function paymentLine(order: QRMenuOrderState | null, isCalledOff: boolean): string {
  const { payment_method: method, payment_status: status } = order ?? {}
  if (isCalledOff)
    return status === 'paid'
      ? 'Restauracja nie zrealizuje tego zamówienia. O zwrot pieniędzy zapytaj obsługę.'
      : 'Restauracja nie zrealizuje tego zamówienia. Zapytaj obsługę albo zamów coś innego.'
  if (!method || method === 'cash') return 'Obsługa została poinformowana. Płatność przy stoliku.'
  return status === 'paid' ? 'Twoje zamówienie jest opłacone i w realizacji.' : 'Oczekuje na potwierdzenie płatności.'
}

interface QRMenuOrderPlacedDialogProps {
  orderNumber: number
  sessionToken: string
  onClose: () => void
}

export function QRMenuOrderPlacedDialog({ orderNumber, sessionToken, onClose }: QRMenuOrderPlacedDialogProps) {
  const { answer } = useQRMenuOrderStatus(sessionToken)
  // A refusal is dropped here, so that the code below deals only with an order or null.
  const order = answer && !isRefused(answer) ? answer : null
  const status = guestStatus(order)
  const Icon = icons[status] ?? Clock
  const isCalledOff = status === 'cancelled'
  return (
    <Sheet labelledBy="placed" className="g-dialog" isFirm onClose={onClose}>
      <h2 id="placed">
        {isCalledOff ? (
          'Zamówienie anulowane'
        ) : (
          <>
            <i className="g-done">
              <Check aria-hidden />
            </i>
            Zamówienie złożone!
          </>
        )}
      </h2>
      <Ring status={status} caption="Numer zamówienia" number={orderNumber} />
      <output className="g-state" data-status={status}>
        <Icon aria-hidden />
        {ORDER_STATUS_LABELS[status] ?? status}
      </output>
      {order?.payment_status === 'paid' && (
        <p className="g-paid">
          <Check aria-hidden />
          Opłacone online
        </p>
      )}
      <p>{paymentLine(order, isCalledOff)}</p>
      <button type="button" className="k-btn k-btn--primary k-go" onClick={onClose}>
        Wróć do menu
      </button>
    </Sheet>
  )
}
