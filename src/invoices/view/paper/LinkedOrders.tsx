/*
 * Lists the orders linked to an invoice, each with its day in Poland and its value, and leads to
 * the order's page.
 */
import { tradeOrderPage } from '@/core/tradePages'
import { shortDay, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { formatMoney, Row, Rows, Section } from '@/core/ui'
import type { LinkedOrders as Orders } from '../useInvoice'

export function LinkedOrders({ orders }: { orders: Orders }) {
  const { t } = useLanguage()
  // Without orders there is no section, not even its title. An order's value is left out only when
  // it is null; a value of 0 is shown.
  if (orders.length === 0) return null
  return (
    <Section title={t('invoiceDetails.linkedOrders', { n: orders.length })}>
      <Rows>
        {orders.map((order) => (
          <Row
            key={order.id}
            title={order.order_number}
            note={t('invoiceDetails.orderOf', { day: shortDay(toPolishDay(order.created_at)) })}
            value={order.total_value === null ? undefined : formatMoney(order.total_value)}
            to={tradeOrderPage(order.id)}
          />
        ))}
      </Rows>
    </Section>
  )
}
