/*
 * Shows one order from the list with its lines, discount and total, without any way to change it.
 * The row that was clicked gives the number in the title at once, while everything below it is
 * read separately by id. The payment methods come from the list, so that a payment gets the same
 * label in both places.
 */
import { chosenVariant } from '@/core/soldNames'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Dialog,
  DialogContent,
  DialogHeader,
  DialogTitle,
  formatMoney,
  formatNumber,
  Loaded,
  useLast,
} from '@/core/ui'
import { platformName } from '../../history/corrections/corrections'
import { rateLabel, rateOf } from '../../history/details/vat'
import type { BranchPaymentMethod } from '../../history/list/useHistoryOrders'
import { paymentLook } from '../../history/payment'
import { orderValue } from '../../history/records'
import type { Receipt, ReceiptDetails } from './readReceipts'
import { ReceiptBadge } from './ReceiptBadge'
import { useReceipt } from './useReceipts'

/** One order of the list in full; to look at only. */
export function ReceiptDialog({
  receipt,
  methods,
  onClose,
}: {
  /**
   * A row opens the dialog and null closes it.
   */
  receipt: Receipt | null
  methods: readonly BranchPaymentMethod[]
  onClose: () => void
}) {
  const { t } = useLanguage()
  // Once the receipt turns null, the last one still fills the dialog while it closes; without it,
  // the content would vanish before the frame does. Whether the dialog is open therefore follows
  // receipt and not this value.
  const shown = useLast(receipt)
  return (
    <Dialog open={receipt !== null} onOpenChange={onClose}>
      <DialogContent closeOnOutsideClick>
        {shown && (
          <>
            <DialogHeader>
              <DialogTitle>{t('unprintedReceipts.order', { number: shown.order_number })}</DialogTitle>
            </DialogHeader>
            <Details id={shown.id} methods={methods} />
          </>
        )}
      </DialogContent>
    </Dialog>
  )
}

/**
 * A component of its own so that its query starts only once an order has been chosen; in the
 * dialog above, the hook would run without an id.
 */
function Details({ id, methods }: { id: string; methods: readonly BranchPaymentMethod[] }) {
  const { t } = useLanguage()
  // Loaded calls the function below with the order once it is read. A sale from the till itself
  // gets no badge for its source; one from elsewhere names the platform and, where there is one,
  // its number there. The discount is stored as a positive amount and negated for display, so 5
  // appears as a deduction of 5, and the line is left out when it is 0.
  return (
    <Loaded from={useReceipt(id)}>
      {(order) => (
        <div className="grid gap-4">
          <div className="flex flex-wrap items-center gap-x-4 gap-y-1">
            <ReceiptBadge receipt={order} />
            {order.payment_method && <Badge>{paymentLook(order.payment_method, methods).label}</Badge>}
            {order.source && order.source !== 'pos' && (
              <Badge>
                {platformName(order.source)}
                {order.external_display_id && ` #${order.external_display_id}`}
              </Badge>
            )}
          </div>
          {order.is_voided && order.void_reason && (
            <p>{t('unprintedReceipts.reason', { reason: order.void_reason })}</p>
          )}
          <p className="k-soft">
            {formatMoment(order.created_at, { seconds: true })}
            {order.cashier?.full_name && <> · {t('unprintedReceipts.soldBy', { name: order.cashier.full_name })}</>}
          </p>
          <ul>
            {order.pos_order_items.map((item) => (
              <Line key={item.id} item={item} />
            ))}
          </ul>
          {order.discount_amount > 0 && (
            <p className="flex justify-between gap-4">
              <span>
                {t('unprintedReceipts.discount')}
                {order.discount_name && ` (${order.discount_name})`}
              </span>
              <span>{formatMoney(-order.discount_amount)}</span>
            </p>
          )}
          <p className="flex items-baseline justify-between border-t-2 border-ink pt-2 font-semibold">
            {t('unprintedReceipts.total')} <b className="text-2xl">{formatMoney(orderValue(order))}</b>
          </p>
          {order.notes && <p>{t('unprintedReceipts.notes', { notes: order.notes })}</p>}
        </div>
      )}
    </Loaded>
  )
}

/**
 * The amount on the right is the stored total of the line; quantity and unit price stand below to
 * explain it and are not multiplied here. Each addon follows in a row with its own total. Its
 * quantity is written only above 1, so one piece shows just the name and two add ×2.
 */
function Line({ item }: { item: ReceiptDetails['pos_order_items'][number] }) {
  const { t } = useLanguage()
  return (
    <li className="grid grid-cols-[1fr_auto] gap-x-4 border-t border-line py-2.5">
      <span>
        <b>{item.product_name}</b> {chosenVariant(item.variant_name)}
      </span>
      <b>{formatMoney(item.total_price)}</b>
      <small className="k-soft col-span-2 text-sm">
        {formatNumber(item.quantity)} × {formatMoney(item.unit_price)} ·{' '}
        {t('unprintedReceipts.vat', { rate: rateLabel(rateOf(item)) })}
      </small>
      {item.pos_order_item_addons.map((addon) => (
        <p key={addon.id} className="col-span-2 flex justify-between gap-4 text-sm">
          <span>
            + {addon.addon_name}
            {addon.quantity > 1 && ` ×${formatNumber(addon.quantity)}`}
          </span>
          <span>{formatMoney(addon.total_price)}</span>
        </p>
      ))}
    </li>
  )
}
