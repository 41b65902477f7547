/*
 * Lays out one order in a dialog and offers the corrections that its state allows. The order
 * arrives through props; small edits of the badges are handed back to the parent as a partial
 * order, while printing, restoring and voiding end by closing the dialog. Changes made here also
 * invalidate the history queries, so the list is fetched again. The void dialog is steered by one
 * piece of state in the outer component, which the footer's buttons set.
 */
import { useQueryClient } from '@tanstack/react-query'
import {
  Ban,
  Building2,
  CircleCheck,
  FileText,
  Lightbulb,
  Printer,
  Receipt,
  Recycle,
  TriangleAlert,
  User,
} from 'lucide-react'
import { useState } from 'react'
import { formatClock, formatMoment, inPoland } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  AlertTitle,
  Badge,
  Button,
  ButtonLink,
  confirm,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@/core/ui'
import { type FiscalPrinter, useReprintReceipt } from '@/pos/fiscal'
import { OrderCardRefundPanel, useReturnedToCards } from '@/pos/terminals'
import { markPrinted, restoreOrder, unmarkPrinted } from '../corrections/corrections'
import { PaymentChoice, PlatformChoice } from '../corrections/EditableBadges'
import { VoidDialog } from '../corrections/VoidDialog'
import { type BranchPaymentMethod, HISTORY_KEY } from '../list/useHistoryOrders'
import { paymentLook } from '../payment'
import {
  CONFIRMED_BY_HAND,
  type HistoryOrder,
  isPaidInParts,
  isUnpaid,
  type OrderInvoice,
  receiptLabel,
} from '../records'
import { Lines, Sums } from './Lines'
import { DeliveryAddress, Deviations } from '@/pos/orderDetails'
import { findMissingNumber } from './receiptGap'
import { VoidRecord } from './VoidRecord'

/**
 * Picks the first state that fits: a stored receipt number, then an invoice, then an order that is
 * unpaid or called off. Whatever is left was paid without proof of a receipt and gets the warning.
 * The order of the checks matters, since an invoiced order without a receipt would otherwise show
 * as missing one.
 */
function ReceiptState({ order, invoice, onChanged }: Pick<DetailsProps, 'order' | 'invoice' | 'onChanged'>) {
  const { t } = useLanguage()
  if (order.receipt_number)
    return (
      <>
        <Badge icon={CircleCheck}>{t('posHistory.receipt', { number: receiptLabel(order.receipt_number) })}</Badge>
        {order.is_confirmed_by_hand && order.receipt_number !== CONFIRMED_BY_HAND && (
          <Badge icon={CircleCheck}>{receiptLabel(CONFIRMED_BY_HAND)}</Badge>
        )}
        {order.is_confirmed_by_hand && !order.is_voided && (
          <Button
            variant="plain"
            onClick={async () => {
              // Both fields are cleared at once so that the badge falls through to the later
              // states without waiting for the history to be fetched again.
              if (await unmarkPrinted(order)) onChanged({ receipt_number: null, is_confirmed_by_hand: false })
            }}
          >
            {t('posHistory.unmarkPrinted')}
          </Button>
        )}
      </>
    )
  if (invoice) return <Badge icon={FileText}>{t('posHistory.invoice', { number: invoice.invoiceNumber })}</Badge>
  if (isUnpaid(order)) return <Badge>{t(`posHistory.${order.status === 'cancelled' ? 'calledOff' : 'unpaid'}`)}</Badge>
  return (
    <Badge tone="wait" icon={TriangleAlert}>
      {t('posHistory.notPrinted')}
    </Badge>
  )
}

/** How the order was paid and where it came from; a tap changes it. */
function Badges({ order, invoice, methods, onChanged }: DetailsProps) {
  const { t } = useLanguage()
  // One value for both badges means that opening one closes the other.
  const [edited, setEdited] = useState<'payment' | 'platform' | null>(null)
  const choice = (name: 'payment' | 'platform') => ({
    order,
    isEdited: edited === name,
    onEdit: (isEdited: boolean) => setEdited(isEdited ? name : null),
    onChanged,
  })
  // An empty payment method marks a bill that is still open, and one paid in parts has no single
  // method that could be swapped.
  const isPaymentEditable = order.payment_method !== '' && !isPaidInParts(order)
  // Chooses the hint's text. A paid order without a source gives 'payment', an open bill from a
  // platform gives 'platform', and an open bill without a source gives null and no hint.
  const editable = isPaymentEditable ? (order.source ? 'both' : 'payment') : order.source ? 'platform' : null
  return (
    <div className="grid gap-2">
      <div className="flex flex-wrap items-center gap-x-4 gap-y-2">
        <ReceiptState order={order} invoice={invoice} onChanged={onChanged} />
        <PaymentChoice {...choice('payment')} methods={methods} />
        <PlatformChoice {...choice('platform')} />
      </div>
      {order.rebooked_at && (
        <p className="text-sm">
          {t('posHistory.rebooked', {
            from: paymentLook(order.rebooked_from ?? '', methods).label,
            name: order.rebooker_name ?? '—',
            time: formatMoment(order.rebooked_at),
          })}
        </p>
      )}
      {edited === 'payment' && order.receipt_number && (
        <p className="text-sm text-amber">{t('posHistory.receiptStays')}</p>
      )}
      {edited === null && editable && (
        <p className="k-soft flex items-center gap-1 text-sm">
          <Lightbulb aria-hidden className="size-4" /> {t(`posHistory.toChange.${editable}`)}
        </p>
      )}
    </div>
  )
}

function InvoiceLink({ order, invoice }: Pick<DetailsProps, 'order' | 'invoice'>) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  // nobody owes anything for an order that was called off
  const isOffered = invoice
    ? hasModulePermission('invoices', 'view')
    : order.status !== 'cancelled' && hasModulePermission('invoices', 'create')
  if (!isOffered) return null
  // These parameters tell the form for a new invoice which order and branch it is for; the
  // contractor is added only when the order has one. An existing invoice is opened by its id and
  // needs none of them.
  const wanted = new URLSearchParams({ pos_order_id: order.id, branch_id: order.branch_id })
  if (order.contractor_id) wanted.set('contractor_id', order.contractor_id)
  const to = invoice ? `/dashboard/invoices/${invoice.invoiceId}` : `/dashboard/invoices/new?${wanted}`
  return (
    <ButtonLink icon={FileText} target="_blank" to={to}>
      {invoice ? t('posHistory.invoice', { number: invoice.invoiceNumber }) : t('posHistory.makeInvoice')}
    </ButtonLink>
  )
}

/**
 * Offers only what suits the order: printing while there is neither receipt nor invoice, an
 * invoice while it counts and has a sum, and either restoring or voiding, never both. The card
 * refund panel can ask for a void as well, and then the dialog opens with a reason already filled
 * in.
 */
function Actions({ order, invoice, printer, onVoid, onClose }: DetailsProps & { onVoid: (reason: string) => void }) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const { reprintReceipt } = useReprintReceipt({
    printer,
    branchId: order.branch_id,
    organizationId: useOrganization().currentOrganization?.id ?? null,
  })
  // React Query matches keys by their beginning, so this reaches each history query whatever
  // follows HISTORY_KEY. `void` marks that nobody waits for the refetch.
  const reload = () => void queryClient.invalidateQueries({ queryKey: HISTORY_KEY })
  const print = async () => {
    // A gap in the neighbouring numbers hints that this order's receipt was printed but never
    // stored, so a second one is printed only after the cashier agrees. With null there is nothing
    // to ask and printing starts at once.
    const missing = await findMissingNumber(order)
    const question = { text: t('posHistory.gapText'), action: t('posHistory.print') }
    if (missing !== null && !(await confirm({ title: t('posHistory.gap', { number: missing }), ...question }))) return
    // When the reprint does not succeed the dialog stays open, so the cashier can still choose
    // another way.
    if (!(await reprintReceipt(order))) return
    reload()
    onClose()
  }
  const confirmPrinted = async () => {
    if (await markPrinted(order)) reload()
    onClose()
  }
  const restore = async () => {
    if (!(await restoreOrder(order))) return
    reload()
    onClose()
  }
  // An order that came to nothing gets no receipt and no invoice, yet it can still be voided.
  const hasSum = order.total_amount > 0
  // an open bill has no payment yet, and no receipt comes before it
  const isPaid = hasSum && order.payment_method !== ''
  // one that was called off is over, and a guest may be paying online for one that is not there yet
  const canVoid = order.status !== 'cancelled' && order.status !== 'pending'
  return (
    <DialogFooter className="flex-wrap *:px-3 *:font-stretch-semi-condensed max-md:grid max-md:grid-cols-2 max-md:*:px-2 max-md:*:whitespace-normal max-md:[&>:last-child:nth-child(odd)]:col-span-2">
      {!order.receipt_number && !invoice && isPaid && (
        <>
          <Button icon={Printer} variant="primary" onClick={print}>
            {t('posHistory.print')}
          </Button>
          <Button icon={CircleCheck} onClick={confirmPrinted}>
            {t('posHistory.markPrinted')}
          </Button>
        </>
      )}
      {!order.is_voided && hasSum && <InvoiceLink order={order} invoice={invoice} />}
      <OrderCardRefundPanel
        orderId={order.id}
        orderNumber={order.order_number}
        orderIsVoided={order.is_voided}
        onRequestVoid={() => onVoid(t('posHistory.cardRefund'))}
      />
      {order.is_voided ? (
        <Button icon={Recycle} onClick={restore}>
          {t('posHistory.restore')}
        </Button>
      ) : (
        canVoid && (
          <Button icon={Ban} className="text-red" onClick={() => onVoid('')}>
            {t(order.receipt_number ? 'posHistory.voidReceipt' : 'posHistory.voidOrder')}
          </Button>
        )
      )}
    </DialogFooter>
  )
}

export interface DetailsProps {
  order: HistoryOrder
  /**
   * Undefined as long as the order has no invoice; this decides between opening one and making
   * one.
   */
  invoice: OrderInvoice | undefined
  methods: readonly BranchPaymentMethod[]
  /**
   * Passed on to the void dialog, which is the only one here to use it.
   */
  asksPin: boolean
  printer: FiscalPrinter
  /** the order is another one now */
  onChanged: (change: Partial<HistoryOrder>) => void
  /**
   * Also called once a void went through, not just when the cashier leaves.
   */
  onClose: () => void
}

/** "01 stycznia 2027, 19:05" */
const writeTime = (instant: string, locale: string) =>
  `${new Date(instant).toLocaleDateString(locale, { ...inPoland, day: '2-digit', month: 'long', year: 'numeric' })}, ${formatClock(instant)}`

/** One order in full, and what can be done about it. */
export function OrderDetails(props: DetailsProps) {
  const { t, locale } = useLanguage()
  const { order, asksPin, onClose } = props
  const returned = useReturnedToCards(order.id)
  const queryClient = useQueryClient()
  // Null keeps the void dialog shut, while an empty string opens it with a blank reason. Hence the
  // checks against null: a test for truthiness would make the plain void button do nothing.
  const [voidReason, setVoidReason] = useState<string | null>(null)
  // The parent gets the change first, so the open dialog can show it before the refetch is
  // through. Below, this handler must come after the spread of `props`, or the parent's own would
  // win and the history would stay as it was.
  const onChanged = (change: Partial<HistoryOrder>) => {
    props.onChanged(change)
    void queryClient.invalidateQueries({ queryKey: HISTORY_KEY })
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle className="flex items-center gap-2">
          <Receipt aria-hidden /> {t('posHistory.order', { number: order.order_number })}
        </DialogTitle>
        <DialogDescription>{writeTime(order.created_at, locale)}</DialogDescription>
      </DialogHeader>
      <div className="grid gap-5">
        <Badges {...props} onChanged={onChanged} />
        {order.is_voided && <VoidRecord order={order} />}
        <Deviations order={order} />
        {order.creator_name && (
          <p className="flex items-center gap-2">
            <User aria-hidden className="k-soft size-5" />
            <span>
              {t('posHistory.seller')} <b>{order.creator_name}</b>
            </span>
          </p>
        )}
        <DeliveryAddress order={order} guest={order.guest_name} />
        {order.customer_nip && (
          <Alert>
            <Building2 aria-hidden />
            <AlertTitle>{t('posHistory.receiptWithNip')}</AlertTitle>
            {order.customer_name && <p>{order.customer_name}</p>}
            <p>NIP: {order.customer_nip}</p>
          </Alert>
        )}
        <Lines items={order.items} />
        <Sums order={order} returned={returned} />
        {order.notes && (
          <p>
            <b>{t('posHistory.notes')}</b> {order.notes}
          </p>
        )}
      </div>
      <Actions {...props} onVoid={setVoidReason} />
      <VoidDialog
        order={voidReason === null ? null : order}
        firstReason={voidReason ?? ''}
        asksPin={asksPin}
        onClose={() => setVoidReason(null)}
        onVoided={onClose}
      />
    </>
  )
}
