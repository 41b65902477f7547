/*
 * Shows one stored sale in a dialog, read-only. The caller opens it by passing an id; the content
 * then loads the order by that id and passes it on to be laid out as facts, lines and sums.
 * Loading, not found and found are three separate outcomes. The amounts are printed as they were
 * stored and not recalculated, so they can be compared with the figure one came from.
 */
import { Check, Clock, CreditCard, Receipt, User } from 'lucide-react'
import type { ReactNode } from 'react'
import { writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Dialog,
  DialogContent,
  DialogHeader,
  DialogTitle,
  EmptyState,
  formatMoney,
  Loaded,
  Skeleton,
  Table,
  useLast,
} from '@/core/ui'
import { Deviations } from './Deviations'
import { DeliveryAddress } from './DeliveryAddress'
import { type OrderDetails, useOrderDetails } from './useOrderDetails'
import { usePaymentName } from './usePaymentName'

/**
 * There is no separate open flag: the parent opens the dialog by setting the id and has to clear
 * it in `onClose`, or the dialog stays open.
 */
export interface POSOrderDetailsDialogProps {
  /** open as long as there is one */
  orderId: string | null | undefined
  onClose: () => void
}

/** The sale behind a figure, to look at only. */
export default function POSOrderDetailsDialog({ orderId, onClose }: POSOrderDetailsDialogProps) {
  const { t } = useLanguage()
  // Opening follows `orderId` itself, while the content follows this value; keep the two apart.
  // Undefined is turned into null first, so there is one form of "none".
  const shown = useLast(orderId ?? null)
  return (
    <Dialog open={Boolean(orderId)} onOpenChange={onClose}>
      <DialogContent size="large" closeOnOutsideClick>
        <DialogHeader>
          <DialogTitle className="flex items-center gap-2">
            <Receipt aria-hidden /> {t('posOrderDetails.title')}
          </DialogTitle>
        </DialogHeader>
        {shown && <Found id={shown} />}
      </DialogContent>
    </Dialog>
  )
}

/**
 * Mounted once there is an id, so the query hook inside gets a real string.
 */
function Found({ id }: { id: string }) {
  const { t } = useLanguage()
  // Two blocks roughly stand for the facts and the table of lines while the order loads.
  const waiting = (
    <div className="grid gap-4">
      <Skeleton className="h-20" />
      <Skeleton className="h-48" />
    </div>
  )
  // The hook is called inside the JSX, but on every render and without a condition, as React
  // requires. An empty result after loading means that there is no such order, and gets its own
  // message instead of an endless skeleton.
  return (
    <Loaded from={useOrderDetails(id)} skeleton={waiting}>
      {(order) => (order ? <Order order={order} /> : <EmptyState title={t('posOrderDetails.notFound')} />)}
    </Loaded>
  )
}

/**
 * The `div` keeps a term and its value together as one cell of the surrounding grid.
 */
const Entry = ({ name, children }: { name: string; children: ReactNode }) => (
  <div>
    <dt className="k-soft text-sm">{name}</dt>
    <dd className="font-semibold">{children}</dd>
  </div>
)

/**
 * Voiding is a flag beside the status, so it is checked first: a completed sale that was voided
 * must read as voided.
 */
function Status({ status, is_voided }: Pick<OrderDetails, 'status' | 'is_voided'>) {
  const { t } = useLanguage()
  if (is_voided) return <Badge tone="wrong">{t('posOrderDetails.statuses.voided')}</Badge>
  if (status === 'completed')
    return (
      <Badge icon={Check} className="text-herb">
        {t('posOrderDetails.statuses.completed')}
      </Badge>
    )
  if (status === 'pending') return <Badge tone="wait">{t('posOrderDetails.statuses.pending')}</Badge>
  if (status === 'cancelled') return <Badge tone="wrong">{t('posOrderDetails.statuses.cancelled')}</Badge>
  // A status without a text of its own is shown as stored, and an empty one as a dash.
  return <Badge>{status || '—'}</Badge>
}

/**
 * Lays out an order that has been loaded. Optional facts such as buyer, customer, discount, tax
 * and receipt numbers appear just when they have a value, while branch falls back to a dash.
 */
function Order({ order }: { order: OrderDetails }) {
  const { t, locale } = useLanguage()
  const nameOf = usePaymentName()
  // The payment method is stored as a code, and `nameOf` turns it into what is shown.
  const { payment_method: payment, pos_order_items: items } = order
  // The customer's name already stands among the facts, so DeliveryAddress gets a null guest and
  // does not repeat it.
  return (
    <div className="grid gap-6">
      <dl className="grid grid-cols-2 gap-x-6 gap-y-4 md:grid-cols-4">
        <Entry name={t('posOrderDetails.number')}>#{order.order_number}</Entry>
        <Entry name={t('posOrderDetails.status')}>
          <Status {...order} />
        </Entry>
        <Entry name={t('posOrderDetails.date')}>
          <Clock aria-hidden className="k-soft mr-1 inline size-4 align-text-bottom" />
          {writeMoment(order.created_at, locale, { brief: true })}
        </Entry>
        <Entry name={t('posOrderDetails.branch')}>{order.branches?.name ?? '—'}</Entry>
        {order.contractor_nip && (
          <Entry name={t('posOrderDetails.buyer')}>
            {order.contractor_name}
            <span className="block">NIP: {order.contractor_nip}</span>
          </Entry>
        )}
        {order.customer_name && (
          <Entry name={t('posOrderDetails.customer')}>
            <User aria-hidden className="k-soft mr-1 inline size-4 align-text-bottom" />
            {order.customer_name}
          </Entry>
        )}
        <Entry name={t('posOrderDetails.payment')}>
          <CreditCard aria-hidden className="k-soft mr-1 inline size-4 align-text-bottom" />
          {nameOf(payment)}
        </Entry>
      </dl>
      <DeliveryAddress order={order} guest={null} />
      <section>
        <h3 className="pb-2 font-semibold">{t('posOrderDetails.lines', { count: items.length })}</h3>
        <Table
          rows={items}
          columns={[
            {
              key: 'product',
              head: t('posOrderDetails.product'),
              phone: 'title',
              cell: ({ product_name }) => product_name,
              // Joins the variant and the add-ons into one line below the product, for instance
              // "Large, + Cheese ×2 (…)", with the add-on's total in brackets. A line with neither
              // gives an empty string, which becomes null.
              second: ({ variant_name, pos_order_item_addons: addons }) =>
                [
                  variant_name,
                  ...addons.map(
                    ({ addon_name, quantity, total_price }) =>
                      `+ ${addon_name} ×${quantity} (${formatMoney(total_price)})`,
                  ),
                ]
                  .filter(Boolean)
                  .join(', ') || null,
            },
            {
              key: 'quantity',
              head: t('posOrderDetails.quantity'),
              phone: 'meta',
              number: true,
              cell: ({ quantity }) => quantity,
            },
            {
              key: 'price',
              head: t('posOrderDetails.unitPrice'),
              phone: 'meta',
              before: '×',
              money: true,
              // The price of a single piece; the "×" before it ties it to the quantity.
              cell: ({ unit_price }) => formatMoney(unit_price),
            },
            {
              key: 'value',
              head: t('posOrderDetails.value'),
              phone: 'sum',
              money: true,
              // Taken from the stored line and not multiplied here, so it may differ from quantity
              // times unit price.
              cell: ({ total_price }) => formatMoney(total_price),
            },
          ]}
        />
      </section>
      <dl className="grid gap-1 border-t border-line pt-3">
        <Sum name={t('posOrderDetails.subtotal')} value={order.subtotal} />
        {order.discount_amount > 0 && (
          <Sum
            name={discountOf(order, t('posOrderDetails.discount'))}
            value={-order.discount_amount}
            className="text-herb"
          />
        )}
        {(order.tax_amount ?? 0) > 0 && <Sum name={t('posOrderDetails.vat')} value={order.tax_amount!} />}
        <Sum
          name={t('posOrderDetails.total')}
          value={order.total_amount}
          className="mt-2 border-t-2 border-ink pt-2 text-xl font-bold"
        />
      </dl>
      {order.receipt_number && (
        <p>
          {t('posOrderDetails.receipt')} <span className="font-mono">{order.receipt_number}</span>
        </p>
      )}
      {order.fiscal_number && (
        <p>
          {t('posOrderDetails.fiscalNumber')} <span className="font-mono">{order.fiscal_number}</span>
        </p>
      )}
      <Deviations order={order} />
      {order.notes && (
        <div className="rounded-md bg-paper p-4">
          <b className="block">{t('posOrderDetails.notes')}</b>
          {order.notes}
        </div>
      )}
    </div>
  )
}

/** "Rabat: Stali goście (10%)" */
const discountOf = ({ discount_name, discount_type, discount_value }: OrderDetails, word: string) =>
  [word, discount_name, discount_type === 'percentage' && `(${discount_value}%)`].filter(Boolean).join(' ')

/**
 * Formats the value with its sign. The discount is stored as a positive amount and passed in
 * negated, so 5 off appears as minus 5.
 */
const Sum = ({ name, value, className }: { name: string; value: number; className?: string }) => (
  <div className={`flex justify-between gap-4 ${className ?? ''}`}>
    <dt>{name}</dt>
    <dd className="whitespace-nowrap">{formatMoney(value)}</dd>
  </div>
)
