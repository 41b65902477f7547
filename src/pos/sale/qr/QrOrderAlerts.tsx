import { ChevronDown, ChevronUp, QrCode, X } from 'lucide-react'
import { useState } from 'react'
import { Button, cx, formatAmount, IconButton } from '@/core/ui'
import { type Answer, answerOrder } from './answerOrder'
import { type QrPendingOrder, useQrOrderAlerts } from './useQrOrderAlerts'

function Order({ order, onAnswer }: { order: QrPendingOrder; onAnswer: (answer: Answer) => unknown }) {
  return (
    <>
      <p className="flex justify-between gap-4">
        <span className="truncate">
          #{order.order_number}
          {order.customer_name && ` — ${order.customer_name}`}
        </span>
        <b>{formatAmount(order.total_amount)} zł</b>
      </p>
      <div className="grid grid-cols-2 gap-2">
        <Button variant="primary" onClick={() => onAnswer('accept')}>
          Przyjmij
        </Button>
        <Button onClick={() => onAnswer('reject')}>Odrzuć</Button>
      </div>
    </>
  )
}

/** Orders that guests made from their table's code: staff take them before the kitchen does. */
export function QrOrderAlerts({ branchId }: { branchId: string }) {
  const { pendingOrders, newOrderAlert: alert, dismissAlert, refetch } = useQrOrderAlerts(branchId)
  const [isOpen, setOpen] = useState(false)
  if (!alert && pendingOrders.length === 0) return null
  const answer = async (order: QrPendingOrder, given: Answer) => {
    if (order === alert) dismissAlert()
    await answerOrder(order, given)
    await refetch()
  }
  return (
    <aside aria-label="Zamówienia QR" className={cx('k-guests', (alert || isOpen) && 'w-80 p-3')}>
      {alert ? (
        <div className="grid gap-3" role="alert">
          <p className="flex items-center gap-2 font-semibold">
            <QrCode aria-hidden /> Nowe zamówienie QR!
            <IconButton icon={X} variant="plain" label="Zamknij" className="ml-auto" onClick={dismissAlert} />
          </p>
          <Order order={alert} onAnswer={(given) => answer(alert, given)} />
        </div>
      ) : (
        <>
          <Button variant="plain" className="w-full" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
            QR zamówienia ({pendingOrders.length}) {isOpen ? <ChevronUp aria-hidden /> : <ChevronDown aria-hidden />}
          </Button>
          {isOpen && (
            <ul className="max-h-[60dvh] overflow-auto">
              {pendingOrders.map((order) => (
                <li key={order.id} className="grid gap-2 border-t border-line py-3">
                  <Order order={order} onAnswer={(given) => answer(order, given)} />
                </li>
              ))}
            </ul>
          )}
        </>
      )}
    </aside>
  )
}
