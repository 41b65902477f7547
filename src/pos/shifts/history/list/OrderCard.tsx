/*
 * Draws one order of the history as a list item: badges for its receipt, payment, discount and
 * state, then its value, dishes, time and seller. The small badge components each decide from the
 * order whether and how they show; the card combines them and colours its left edge by the same
 * receipt rules. It keeps no state, and opening the order is left to the caller.
 */
import { Check, Eye, FileText, Percent, Printer, TriangleAlert } from 'lucide-react'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, cx, formatMoney, IconButton } from '@/core/ui'
import { paymentLook } from '../payment'
import { type HistoryOrder, isUnpaid, type OrderInvoice, orderValue, receiptLabel } from '../records'
import { shorten } from '../shorten'
import type { BranchPaymentMethod } from './useHistoryOrders'

/**
 * The limit given to shorten for the joined dish names.
 */
const LONGEST_NAMES = 50

/**
 * The first match wins: a receipt number goes before an invoice, and an invoice before the unpaid
 * state. What falls through all three is an order that still waits for its receipt, hence the
 * warning.
 */
function ReceiptBadge({ order, invoice }: { order: HistoryOrder; invoice: OrderInvoice | undefined }) {
  const { t } = useLanguage()
  if (order.receipt_number) return <Badge icon={Check}>{receiptLabel(order.receipt_number)}</Badge>
  if (invoice) return <Badge icon={FileText}>{invoice.invoiceNumber}</Badge>
  // Among unpaid orders, cancelled ones get a word of their own.
  if (isUnpaid(order)) return <Badge>{t(`posHistory.${order.status === 'cancelled' ? 'calledOff' : 'unpaid'}`)}</Badge>
  return (
    <Badge tone="wait" icon={TriangleAlert}>
      {t('posHistory.noReceipt')}
    </Badge>
  )
}

function PaymentBadge({ code, methods }: { code: string; methods: readonly BranchPaymentMethod[] }) {
  // The branch's own methods are passed along, so the look can depend on them as well as on the
  // code.
  const { icon, label } = paymentLook(code, methods)
  return <Badge icon={icon}>{label}</Badge>
}

function DiscountBadge({ order }: { order: HistoryOrder }) {
  const { t } = useLanguage()
  const { discount_amount, discount_name: name, discount_type, discount_value } = order
  // An order without a discount gets no badge at all.
  if (discount_amount <= 0) return null
  // The percentage is shown inside the brackets after the name, as in "(Name 10%)", so a discount
  // without a name shows its amount alone. Other types have no share, as the amount already says
  // everything.
  const share = discount_type === 'percentage' ? ` ${discount_value}%` : ''
  return (
    <span title={name || t('posHistory.discount')}>
      <Badge icon={Percent}>
        {formatMoney(-discount_amount)}
        {name && ` (${name}${share})`}
      </Badge>
    </span>
  )
}

export function OrderCard({
  order,
  invoice,
  methods,
  reprint,
  onOpen,
}: {
  order: HistoryOrder
  invoice: OrderInvoice | undefined
  methods: readonly BranchPaymentMethod[]
  /** the state of an open request for a copy of its receipt */
  reprint: string | undefined
  onOpen: () => void
}) {
  const { t } = useLanguage()
  const { order_number: number, is_voided: isVoided, items } = order
  // Must agree with the last case of ReceiptBadge, so that the amber edge and the warning badge
  // appear together. A voided order takes the red edge first.
  const isOpen = !order.receipt_number && !invoice && !isUnpaid(order)
  const value = formatMoney(orderValue(order))
  // The number's button stretches an invisible layer over the whole item, which is why the item is
  // positioned as relative: a click anywhere opens the order. The eye button is relative too and
  // comes later, so it lies above that layer and keeps its own clicks.
  return (
    <li
      className={cx(
        'relative grid grid-cols-[1fr_auto] gap-x-4 border-t border-line border-l-4 py-3 pr-1 pl-3',
        isVoided ? 'border-l-red bg-red-tint/40' : isOpen ? 'border-l-amber-mark' : 'border-l-transparent',
      )}
    >
      <div className="flex flex-wrap items-center gap-x-3 gap-y-1">
        <button type="button" className="font-bold after:absolute after:inset-0" onClick={onOpen}>
          #{number}
        </button>
        <ReceiptBadge order={order} invoice={invoice} />
        {order.payment_method && <PaymentBadge code={order.payment_method} methods={methods} />}
        <DiscountBadge order={order} />
        {order.customer_nip && <Badge>NIP</Badge>}
        {isVoided && <Badge tone="wrong">{t('posHistory.voided')}</Badge>}
        {reprint && (
          <Badge tone={reprint === 'pending' ? 'wait' : undefined} icon={Printer}>
            {t('posHistory.copies', reprint)}
          </Badge>
        )}
      </div>
      <p className="text-right font-bold whitespace-nowrap">
        {isVoided ? <s className="k-soft">{value}</s> : value}
        <small className="k-soft block text-sm font-normal">{t('posHistory.lineCount', { count: items.length })}</small>
      </p>
      <div className="min-w-0">
        <p>
          {shorten(
            items.map(({ product_name }) => product_name),
            LONGEST_NAMES,
          )}
        </p>
        <p className="k-soft text-sm">
          {formatMoment(order.created_at)}
          {order.creator_name && ` · ${order.creator_name}`}
        </p>
      </div>
      <IconButton
        icon={Eye}
        label={t('posHistory.show', { number })}
        className="relative min-h-8 self-end justify-self-end"
        onClick={onOpen}
      />
    </li>
  )
}
