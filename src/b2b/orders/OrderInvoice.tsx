/*
 * Shows both companies the order's invoice: its dates, sums and state of payment. What is left to
 * pay decides the state before the stored payment status does. The seller may mark it as paid
 * after a confirmation and hears when it no longer fits the orders; the buyer sees the account to
 * pay to.
 */
import { FilePen } from 'lucide-react'
import { getPolishToday, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Banner, Button, confirm, formatMoney, Row, Rows, Section } from '@/core/ui'
import { type Reader, seesPrices, sidesOf } from './records/steps'
import { useMarkPaid } from './records/useMarkPaid'
import type { TradeOrder } from './records/useTradeOrder'

/** The one invoice of what was delivered, as both companies see it. */
export function OrderInvoice({ order, reader }: { order: TradeOrder; reader: Reader }) {
  const { t } = useLanguage()
  const markPaid = useMarkPaid(order.id)
  const { invoice } = order
  // Nothing is shown without an invoice, or to a reader who may not see prices.
  if (!invoice || !seesPrices(order, reader)) return null
  const { isSeller } = sidesOf(order, reader.organizationId)
  // a later correction may have added something to what was paid
  const left = invoice.left_to_pay ?? 0
  // With 100 paid and a correction that raises the sum to 120, left is 20: the invoice counts as
  // unpaid again, and the 20 is shown beside the gross sum.
  const isPaid = left === 0
  // An invoice due today isn't late yet, and one without a due date never is.
  const isLate = !isPaid && invoice.due_date !== null && invoice.due_date < getPolishToday()
  // Being late outranks being partly paid.
  const state = isPaid
    ? 'b2b.paid'
    : isLate
      ? 'b2b.overdue'
      : invoice.payment_status === 'not_paid'
        ? 'b2b.notPaid'
        : 'b2b.partiallyPaid'
  // Names the sum still left, not the gross one, and marks nothing unless the reader agrees.
  const pay = async () => {
    const isSure = await confirm({
      title: t('b2b.markAsPaidTitle', { number: invoice.invoice_number }),
      text: t('b2b.markAsPaidText', { sum: formatMoney(left) }),
      action: t('b2b.markAsPaid'),
      danger: false,
    })
    if (isSure) await markPaid(invoice.id)
  }
  return (
    <Section title={t('b2b.invoiceLinked')}>
      <Rows>
        <Row
          title={invoice.invoice_number}
          note={t('b2b.invoiceDates', {
            day: shortDay(invoice.invoice_date),
            due: invoice.due_date ? shortDay(invoice.due_date) : '—',
            net: formatMoney(invoice.net_amount ?? 0),
            vat: formatMoney(invoice.vat_amount ?? 0),
          })}
          value={
            <>
              <Badge tone={isLate ? 'wrong' : undefined}>{t(state)}</Badge>{' '}
              <b>{formatMoney(invoice.gross_amount ?? 0)}</b>
              {!isPaid && left !== invoice.gross_amount && (
                <small className="k-help block text-right">{t('b2b.leftToPay', { sum: formatMoney(left) })}</small>
              )}
            </>
          }
          to={isSeller ? `/dashboard/invoices/${invoice.id}` : undefined}
        >
          {isSeller && reader.canSell && !isPaid && <Button onClick={pay}>{t('b2b.markAsPaid')}</Button>}
        </Row>
      </Rows>
      {isSeller && !invoice.fits_orders && (
        <Banner tone="wait" icon={FilePen} className="mt-2">
          {t('b2b.invoiceOutdated')}
        </Banner>
      )}
      {!isSeller && !isPaid && invoice.bank_account && (
        <p className="k-help select-all">{t('b2b.payTo', { account: invoice.bank_account })}</p>
      )}
    </Section>
  )
}
