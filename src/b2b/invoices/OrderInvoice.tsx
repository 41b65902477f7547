/*
 * Shows the invoice of an order to both companies, or lets the seller issue one while there is
 * none. OrderInvoice reads the invoice by the id kept on the order and hands it to Issued, which
 * works out whether it is paid, due or late. Without an invoice it falls back to a section with
 * the issuing dialog, under conditions on the order and on the reader's rights.
 */
import { useState } from 'react'
import { getPolishToday, shortDay } from '@/core/dates'
import { usePermissions } from '@/core/permissions'
import { isOffered } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import { Badge, Button, ButtonLink, Facts, formatMoney, Section } from '@/core/ui'
import { countsOnly, type Reader, sidesOf } from '../orders/records/steps'
import type { TradeOrder } from '../orders/records/useTradeOrder'
import { B2BSalesInvoiceDialog } from './B2BSalesInvoiceDialog'
import { type OrdersInvoice, useInvoiceOfOrder, useMarkPaid } from './useInvoiceOfOrder'

const DAY = 24 * 60 * 60 * 1000

/** The invoice of an order, for both companies; until there is one, the seller issues it here. */
export function OrderInvoice({ order, reader }: { order: TradeOrder; reader: Reader }) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  const { sales_invoice_id: id, status } = order
  // This runs before the early returns because React needs the same hooks on each render. With a
  // null id the query stays idle and gives undefined.
  const invoice = useInvoiceOfOrder(id)
  if (countsOnly(reader)) return null
  // Being on the selling side is not enough: the reader also needs the right to sell. Buyers
  // therefore see the invoice without the buttons.
  const sells = sidesOf(order, reader.organizationId).isSeller && reader.canSell
  if (invoice) return <Issued invoice={invoice} sells={sells} />
  const isDelivered = ['shipped', 'delivered', 'completed'].includes(status)
  // An id without a loaded invoice means that it is still being read or could not be read.
  // Stopping here keeps the button from offering a second invoice for the same order.
  if (id || !sells || !isDelivered || !order.between_companies || !order.total_value) return null
  return (
    <Section
      title={t('b2b.invoice')}
      note={t('b2b.awaitingInvoiceDesc')}
      tools={<Button onClick={() => setOpen(true)}>{t('b2b.createSalesInvoice')}</Button>}
    >
      <B2BSalesInvoiceDialog open={isOpen} onOpenChange={setOpen} selectedOrderIds={[order.id]} />
    </Section>
  )
}

function Issued({ invoice, sells }: { invoice: OrdersInvoice; sells: boolean }) {
  const { t, count } = useLanguage()
  const markPaid = useMarkPaid(invoice)
  const { hasModulePermission } = usePermissions()
  const { id, due_date: due } = invoice
  const isPaid = invoice.payment_status === 'paid'
  // Whole days from today in Poland to the due day: due three days ago gives -3, tomorrow gives 1.
  // Without a due date it is 0, so such an invoice is not late.
  const days = due ? Math.round((Date.parse(due) - Date.parse(getPolishToday())) / DAY) : 0
  // A paid invoice is not late however old its due date is, and one due today is not late yet.
  const isLate = !isPaid && days < 0
  // The link needs three things: the selling side, a route that is offered, and the permission to
  // view invoices.
  const page = `/dashboard/invoices/${id}`
  return (
    <Section
      title={t('b2b.invoiceLinked')}
      tools={
        <span className="flex flex-wrap">
          {sells && !isPaid && (
            <Button variant="plain" onClick={markPaid}>
              {t('b2b.markAsPaid')}
            </Button>
          )}
          {sells && isOffered(page) && hasModulePermission('invoices', 'view') && (
            <ButtonLink variant="plain" to={page}>
              {t('b2b.viewInvoice')}
            </ButtonLink>
          )}
        </span>
      }
    >
      <Facts
        facts={[
          [t('b2b.invoiceNumber'), invoice.invoice_number],
          [t('b2b.invoiceDate'), shortDay(invoice.invoice_date)],
          [
            t('b2b.dueDate'),
            due &&
              (isPaid
                ? shortDay(due)
                : `${shortDay(due)} (${
                    days === 0
                      ? t('b2b.dueToday')
                      : count(Math.abs(days), days < 0 ? 'b2b.daysOverdue' : 'b2b.daysUntilDue')
                  })`),
          ],
          [t('b2b.grossAmount'), formatMoney(invoice.gross_amount ?? 0)],
          [
            t('b2b.payment'),
            isPaid ? (
              t('b2b.paid')
            ) : (
              <Badge tone={isLate ? 'wrong' : undefined}>
                {t(
                  isLate
                    ? 'b2b.overdue'
                    : invoice.payment_status === 'partially_paid'
                      ? 'b2b.partiallyPaid'
                      : 'b2b.notPaid',
                )}
              </Badge>
            ),
          ],
        ]}
      />
    </Section>
  )
}
