/*
 * Shows staff a branch's open guest orders in one of two forms: a banner while one order is the
 * alert, otherwise a strip that opens into a list. The orders from the hook also decide which
 * table numbers and payments are read, and those only add words to an order. An answer is written
 * by answerOrder and then everything is read again, so the lists follow the server and not the
 * press. Orders past that answer but still open are put on the bill through openBill.
 */
import { ChevronDown, ChevronUp, QrCode, X } from 'lucide-react'
import { useState } from 'react'
import { round2 } from '@/core/money'
import { translate, useLanguage } from '@/core/texts'
import { Banner, Button, formatAmount, IconButton, useSettledPress } from '@/core/ui'
import { MoreWait, useStrip } from '@/pos/floor'
import { type Answer, answerOrder } from './answerOrder'
import { openBill } from './openBill'
import { type QrPendingOrder, useQrOrderAlerts } from './useQrOrderAlerts'
import { type PaidOfOrder, usePaidOfOrders } from './usePaidOfOrders'
import { useTableNumbers } from './useTableNumbers'

interface WordsProps {
  order: QrPendingOrder
  table: string | undefined
  /** nothing while it is not known */
  paid: PaidOfOrder | undefined
}

function Words({ order: { order_number, customer_name, total_amount, deposit_total }, table, paid }: WordsProps) {
  const total = total_amount + deposit_total
  // Until the payments are known nothing counts as paid, so the full total shows. With 40 for the
  // goods, 2 of deposits and 30 paid, 12 is due; an overpayment shows 0, not a negative amount.
  const due = Math.max(round2(total - (paid?.amount ?? 0)), 0)
  // An order without payments has isOnline true as well, so the zero due is needed here. Once paid
  // online, the text names the full total instead of 0.
  const isPaidOnline = paid?.isOnline === true && due === 0
  return (
    <>
      #{order_number}
      {table && ` · ${translate('till.table', { number: table })}`}
      {customer_name && ` — ${customer_name}`} <b>{formatAmount(isPaidOnline ? total : due)} zł</b>
      {paid && ` · ${translate(isPaidOnline ? 'till.paidOnline' : 'till.stillDue')}`}
    </>
  )
}

const Answers = ({ onAnswer }: { onAnswer: (answer: Answer) => unknown }) => (
  <>
    <Button onClick={() => onAnswer('accept')}>{translate('till.acceptOrder')}</Button>
    <Button onClick={() => onAnswer('reject')}>{translate('till.rejectOrder')}</Button>
  </>
)

/** Orders that guests made from their table's code: staff take them before the kitchen does. */
export function QrOrderAlerts({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { pendingOrders, unpaidOrders, newOrderAlert: alert, dismissAlert, refetch } = useQrOrderAlerts(branchId)
  const [isOpen, setOpen] = useState(false)
  const { more, dropMistaken } = useStrip('guests', alert?.id, pendingOrders.length)
  // The ids stand in the order of the list below, pending before unpaid. Its check sits on the
  // capture phase, so it runs ahead of the buttons' own handlers.
  const list = useSettledPress([...pendingOrders, ...unpaidOrders].map(({ id }) => id))
  const tables = useTableNumbers(branchId, pendingOrders.length + unpaidOrders.length > 0)
  const paid = usePaidOfOrders([...pendingOrders, ...unpaidOrders])
  const tableOf = ({ table_id }: QrPendingOrder) => (table_id ? tables?.get(table_id) : undefined)
  const answer = async (order: QrPendingOrder, given: Answer) => {
    // The banner passes the alert object itself, so this holds for its buttons. It closes before
    // the request and does not wait for the network; if the answer fails, the order is still among
    // the pending ones.
    if (order === alert) dismissAlert()
    await answerOrder(order, given)
    await refetch()
  }
  // Closing the banner clears the alert alone: the order stays pending and is found in the strip,
  // which is not drawn until then.
  if (alert)
    return (
      <aside aria-label={t('till.qrOrders')} className="k-called">
        <Banner
          tone="wait"
          icon={QrCode}
          onActionCapture={dropMistaken}
          action={
            <>
              <MoreWait count={more} />
              <Answers onAnswer={(given) => answer(alert, given)} />
              <IconButton icon={X} label={t('common.close')} onClick={dismissAlert} />
            </>
          }
        >
          <strong>{t('till.newQrOrder')}</strong>{' '}
          <Words order={alert} table={tableOf(alert)} paid={paid?.get(alert.id)} />
        </Banner>
      </aside>
    )
  if (pendingOrders.length + unpaidOrders.length === 0) return null
  return (
    <aside aria-label={t('till.qrOrders')} className="k-guests">
      <Button variant="plain" aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
        <QrCode aria-hidden />
        <span>
          {pendingOrders.length > 0
            ? t('till.qrWaiting', { count: pendingOrders.length })
            : t('till.qrUnpaid', { count: unpaidOrders.length })}
        </span>
        {isOpen ? <ChevronUp aria-hidden /> : <ChevronDown aria-hidden />}
      </Button>
      {isOpen && (
        <ul onClickCapture={list.dropMistaken}>
          {pendingOrders.map((order) => (
            <li key={order.id}>
              <p>
                <Words order={order} table={tableOf(order)} paid={paid?.get(order.id)} />
              </p>
              <Answers onAnswer={(given) => answer(order, given)} />
            </li>
          ))}
          {unpaidOrders.map((order) => (
            <li key={order.id}>
              <p>
                <Words order={order} table={tableOf(order)} paid={paid?.get(order.id)} />
              </p>
              <Button className="col-span-2" onClick={() => openBill(order) && setOpen(false)}>
                {t('till.openQrBill')}
              </Button>
            </li>
          ))}
        </ul>
      )}
    </aside>
  )
}
