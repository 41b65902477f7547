/*
 * Offers the seller of a delivered order a section with a button that opens the invoice dialog for
 * that one order. It draws nothing for other readers, or once the order has an invoice.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Section } from '@/core/ui'
import { type Reader, sellsIt } from '../orders/records/steps'
import type { TradeOrder } from '../orders/records/useTradeOrder'
import { B2BSalesInvoiceDialog } from './B2BSalesInvoiceDialog'

const DELIVERED = ['shipped', 'delivered', 'completed']

/** A delivery that waits for its invoice, on its own page. */
export function IssueInvoice({ order, reader }: { order: TradeOrder; reader: Reader }) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  const isWaiting = DELIVERED.includes(order.status) && !order.sales_invoice_id && order.between_companies
  // An order worth 0, or with no value yet, gets no invoice, just as the list of waiting
  // deliveries leaves out a value of 0.
  if (!sellsIt(order, reader) || !isWaiting || !order.total_value) return null
  return (
    <Section
      title={t('b2b.invoiceLinked')}
      note={t('b2b.awaitingInvoiceDesc')}
      tools={<Button onClick={() => setOpen(true)}>{t('b2b.createSalesInvoice')}</Button>}
    >
      <B2BSalesInvoiceDialog open={isOpen} onOpenChange={setOpen} selectedOrderIds={[order.id]} />
    </Section>
  )
}
