/*
 * Shows one order page and picks what can be done on it. The outer component waits for the reader,
 * turns away those without access and handles an order that is not there; only then does it mount
 * the inner one. That one chooses between editing, receiving and plain reading from the address
 * and from the rights that stepsOf gives. Reading and receiving share the line table, the invoice
 * and the talk, but end in different feet.
 */
import { Check, PackageCheck, Pencil } from 'lucide-react'
import { type ReactNode, useMemo, useState } from 'react'
import { useParams, useSearchParams } from 'react-router'
import { formatMoment, shortDay, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Banner,
  Button,
  ButtonLink,
  Count,
  EmptyState,
  Loaded,
  PageHeader,
  RefusedState,
  Section,
  SkeletonLines,
} from '@/core/ui'
import { IssueInvoice } from '../invoices/IssueInvoice'
import { OrderState } from '../shared/OrderState'
import { TRADE, tradeOrderPage } from '../shared/pages'
import { PendingCorrectionsPanel } from './corrections/PendingCorrectionsPanel'
import { ProposedCorrection } from './corrections/ProposedCorrection'
import { EditOrder } from './editing/EditOrder'
import { ChangeLog, CHANGES } from './lines/ChangeLog'
import { useLineColumns } from './lines/columns'
import { OrderLines } from './lines/OrderLines'
import { usePacking } from './lines/usePacking'
import { OrderFoot } from './OrderFoot'
import { OrderInvoice } from './OrderInvoice'
import { OrderMenu } from './OrderMenu'
import { OrderRoute } from './OrderRoute'
import { createReceipt, useEntry } from './receipt/receipt'
import { ReceiptFoot } from './receipt/ReceiptFoot'
import { useBuyerProducts } from './receipt/useBuyerProducts'
import { type Reader, sidesOf, stepsOf, whyHidden } from './records/steps'
import { useOrderSteps } from './records/useOrderSteps'
import { useReader } from './records/useReader'
import { type TradeOrder, useTradeOrder } from './records/useTradeOrder'
import { Messages } from './talk/Messages'
import './order.css'

const refusals = {
  noRight: 'b2b.noOrderAccess',
  otherBranch: 'b2b.otherBranch',
  partnersOnly: 'b2b.noPartnerOrders',
} as const

/** One order between two companies, as either of them works with it. */
export default function WarehouseB2BOrder() {
  const { t } = useLanguage()
  const id = useParams().orderId!
  const reader = useReader()
  const found = useTradeOrder(id)
  const back = { to: TRADE, label: t('b2b.backToB2B') }
  // The hooks above have to run on each render, so this early return comes after them. Without a
  // reader no right can be judged, and a refusal must not flash up before it is known.
  if (!reader)
    return (
      <>
        <PageHeader title="" back={back} />
        <SkeletonLines />
      </>
    )
  const order = found.data
  // The general right is checked first and needs no order, so that refusal shows even while the
  // order loads. An administrator skips this check but still goes through whyHidden. The result is
  // also a key of refusals, so a new reason needs a text there.
  const why = !reader.isAdministrator && !reader.canAccess ? 'noRight' : order && whyHidden(order, reader)
  if (why)
    return (
      <>
        <PageHeader title={t('b2b.title')} back={back} />
        <RefusedState title={t('b2b.noAccess')}>{t(refusals[why])}</RefusedState>
      </>
    )
  // The key ties the state below to one order: moving to another id mounts everything anew, so
  // counts typed into a receipt don't carry over.
  if (order) return <Order key={id} order={order} reader={reader} />
  // Reached while there is no order to show. The query goes to Loaded as a whole, and the "not
  // found" text is only its content, not the answer to a missing order as such.
  return (
    <>
      <PageHeader title="" back={back} />
      <Loaded from={found}>
        {() => (
          <EmptyState title={t('b2b.orderNotFound')} action={<ButtonLink to={TRADE}>{t('b2b.backToB2B')}</ButtonLink>}>
            {t('b2b.orderNotFoundNote')}
          </EmptyState>
        )}
      </Loaded>
    </>
  )
}

function Order({ order, reader }: { order: TradeOrder; reader: Reader }) {
  const { t } = useLanguage()
  // an address of its own, so that every way back leads out of the changes first
  const [address, setAddress] = useSearchParams()
  const steps = useOrderSteps(order)
  const may = stepsOf(order, reader)
  // The address alone opens nothing: without the right to change or correct, ?edit shows the
  // ordinary page. The right is worked out on each render, so editing also ends when a fresh order
  // no longer allows it. has() is used because the parameter's value is empty.
  const edits = address.has('edit') && (may.change || may.correct)
  const { isInternal } = sidesOf(order, reader.organizationId)
  const { status, changes, notes } = order
  // toSorted works on a copy and leaves the order's own array as it was. The timestamps are
  // compared as text, which needs them all in one format. Without changes the result is undefined
  // and the banner is left out.
  const lastChange = changes
    .map((change) => change.created_at)
    .toSorted()
    .at(-1)
  const type = t(order.order_type === 'delivery_note' ? 'b2b.deliveryNote' : 'b2b.purchaseOrder')
  // Opening the editor adds a history entry, while closing it replaces that entry, so going back
  // afterwards doesn't lead into the editor again. Both calls set the whole query string and drop
  // other parameters.
  return (
    <>
      <PageHeader
        title={order.order_number || t('b2b.noNumber')}
        note={`${type} · ${shortDay(toPolishDay(order.created_at))}`}
        back={
          edits ? { to: tradeOrderPage(order.id), label: t('b2b.cancel') } : { to: TRADE, label: t('b2b.backToB2B') }
        }
      >
        {isInternal && <Badge>{t('b2b.internal')}</Badge>}
        {edits ? (
          <Badge tone="wait">{t('b2b.editMode')}</Badge>
        ) : (
          <>
            {/* a phone has no room for what the way below says, too */}
            <span className={status === 'draft' || status === 'cancelled' ? undefined : 'max-md:hidden'}>
              <OrderState status={status} />
            </span>
            <OrderMenu order={order} reader={reader} steps={steps} onEdit={() => setAddress({ edit: '' })} />
          </>
        )}
      </PageHeader>
      <OrderRoute order={order} />
      {notes && <p className="mb-4 wrap-anywhere">{t('b2b.notesOf', { notes })}</p>}
      {edits ? (
        <EditOrder order={order} onClose={() => setAddress({}, { replace: true })} />
      ) : (
        <>
          <PendingCorrectionsPanel orderId={order.id} className="mb-4" />
          <ProposedCorrection order={order} reader={reader} />
          {lastChange && (
            <Banner
              className="mb-4"
              tone="wait"
              icon={Pencil}
              action={
                <Button onClick={() => document.getElementById(CHANGES)?.scrollIntoView({ behavior: 'smooth' })}>
                  {t('b2b.showChanges', { n: changes.length })}
                </Button>
              }
            >
              <b>{t('b2b.orderModifiedBanner')}</b> · {formatMoment(lastChange)}. {t('b2b.orderModifiedBannerDesc')}
            </Banner>
          )}
          {may.receive ? (
            <Receiving order={order} reader={reader} />
          ) : (
            <Reading order={order} reader={reader}>
              <OrderFoot order={order} reader={reader} steps={steps} />
            </Reading>
          )}
        </>
      )}
    </>
  )
}

/**
 * The page for those who are not receiving right now. The foot comes in as children because it
 * needs the steps that the parent already holds.
 */
function Reading({ order, reader, children }: { order: TradeOrder; reader: Reader; children: ReactNode }) {
  const { t } = useLanguage()
  const pack = usePacking(order.id)
  const columns = useLineColumns(order, reader)
  // Decides both the look of the button and what it does. With 3 of 5 lines packed it is false and
  // a click packs; with 5 of 5 a click unpacks. An order without lines counts as all packed.
  const isAllPacked = order.lines.every((line) => line.is_packed)
  return (
    <>
      <Section
        title={
          <>
            {t('b2b.orderItems')} <Count value={order.lines.length} />
          </>
        }
        tools={
          columns.packed === 'ticks' && (
            <Button
              variant="plain"
              icon={isAllPacked ? Check : PackageCheck}
              className={isAllPacked ? 'text-herb' : undefined}
              aria-pressed={isAllPacked}
              onClick={() => pack({ isPacked: !isAllPacked })}
            >
              {t(isAllPacked ? 'b2b.allPacked' : 'b2b.markAllPacked')}
            </Button>
          )
        }
      >
        <OrderLines order={order} columns={columns} onPack={pack} />
      </Section>
      <OrderInvoice order={order} reader={reader} />
      <IssueInvoice order={order} reader={reader} />
      <Besides order={order} />
      {children}
    </>
  )
}

/** The buyer counts what has come and says what it is in his stock. */
function Receiving({ order, reader }: { order: TradeOrder; reader: Reader }) {
  const { t } = useLanguage()
  const pack = usePacking(order.id)
  const columns = useLineColumns(order, reader)
  // createReceipt is passed uncalled, so React runs it once on mount. The same receipt then serves
  // the table, where entries are made, and the foot, for as long as this component stays mounted.
  const [receipt] = useState(createReceipt)
  const buyer = useBuyerProducts(order)
  // Keeps the pair the same object until one of its halves changes, so that a render for another
  // reason doesn't hand a new prop to the table and the foot.
  const taking = useMemo(() => ({ receipt, buyer }), [receipt, buyer])
  // One entry in either record is enough: quantities with one key and products with none gives
  // true. It counts keys, not values, so an entry set back to its old value still counts as
  // touched.
  const isTouched = useEntry(receipt, ({ quantities, products }) =>
    [quantities, products].some((entries) => Object.keys(entries).length > 0),
  )
  // The attribute is present with an empty value or absent altogether; undefined makes React leave
  // it out, whereas false would be written out as text.
  return (
    <div data-unsaved={isTouched ? '' : undefined}>
      <Section title={t('b2b.receiptVerification')} note={t('b2b.receiptNote')}>
        <OrderLines order={order} columns={columns} taking={taking} onPack={pack} />
      </Section>
      <OrderInvoice order={order} reader={reader} />
      <Besides order={order} />
      <ReceiptFoot order={order} taking={taking} />
    </div>
  )
}

/**
 * What stands beside the goods in both views. A cancelled order loses its messages but keeps its
 * change log.
 */
const Besides = ({ order }: { order: TradeOrder }) => (
  <div className="k-traded__talk">
    {order.status !== 'cancelled' && <Messages order={order} />}
    <ChangeLog changes={order.changes} />
  </div>
)
