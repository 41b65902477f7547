import { shortDay, toPolishDay } from '@/core/dates'
import { isOffered } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import { formatMoney, Row, Rows, Section } from '@/core/ui'
import type { LinkedOrders as Orders } from '../useInvoice'

const pageOf = (id: string) => `/dashboard/warehouse/b2b/order/${id}`

export function LinkedOrders({ orders }: { orders: Orders }) {
  const { t } = useLanguage()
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
            to={isOffered(pageOf(order.id)) ? pageOf(order.id) : undefined}
          />
        ))}
      </Rows>
    </Section>
  )
}
