import { Download } from 'lucide-react'
import { getPolishToday, shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  DayStepper,
  EmptyState,
  Loaded,
  More,
  PageTools,
  Row,
  Rows,
  Section,
  SkeletonLines,
} from '@/core/ui'
import { useSavePaper } from '../documents/useOrderPapers'
import { orderStates } from '../shared/OrderState'
import { tradeOrderPage } from '../shared/pages'
import { PackingTable } from './PackingTable'
import { usePackingReport } from './usePackingReport'

/** Everything a seller packs for one day. */
export function PackingReportTab({
  orgId,
  sellerName,
  selectedDate,
  onDateChange,
}: {
  orgId: string
  /** for the printed report */
  sellerName: string
  selectedDate: string
  onDateChange: (date: string) => void
}) {
  const { t, count } = useLanguage()
  const { orders, lines, list } = usePackingReport(orgId, selectedDate)
  const save = useSavePaper()
  const print = async () => {
    const { exportDailyPackingReportPdf } = await import('../documents/dailyPackingReport')
    return exportDailyPackingReportPdf(sellerName, selectedDate, list!.branches, list!.categories)
  }
  const today = getPolishToday()
  const products = list?.categories.reduce((sum, category) => sum + category.items.length, 0) ?? 0
  const said = [
    count(orders.data?.length ?? 0, 'b2bPacking.orders'),
    count(products, 'b2bPacking.products'),
    count(list?.branches.length ?? 0, 'b2bPacking.branches'),
  ].join(' · ')
  return (
    <>
      <PageTools
        when={
          <>
            <DayStepper value={selectedDate} onValueChange={onDateChange} />
            <p className="k-soft self-center text-sm max-lg:hidden">{said}</p>
          </>
        }
        tools={
          list &&
          list.categories.length > 0 && (
            <Button variant="plain" icon={Download} onClick={() => save(print)}>
              {t('b2bPacking.export')}
            </Button>
          )
        }
      />
      <Loaded from={orders}>
        {(found) =>
          found.length === 0 ? (
            <EmptyState title={t('b2bPacking.none')}>{t('b2bPacking.noneNote')}</EmptyState>
          ) : (
            <>
              <More title={t('b2bPacking.summary')} note={<span className="lg:hidden">{said}</span>} open>
                <Loaded from={lines} skeleton={<SkeletonLines />}>
                  {() => list && <PackingTable list={list} />}
                </Loaded>
              </More>
              <Section title={t('b2bPacking.orderList', { n: found.length })}>
                <Rows>
                  {found.map((order) => (
                    <Row
                      key={order.id}
                      to={tradeOrderPage(order.id)}
                      title={order.delivery_branch_name ?? order.buyer_name ?? '—'}
                      note={[
                        order.delivery_branch_legal_name,
                        order.order_number,
                        t('b2bPacking.lines', { n: order.lines }),
                        order.expected_delivery_date === null && t('b2bPacking.noDate'),
                      ]
                        .filter(Boolean)
                        .join(' · ')}
                      value={
                        <>
                          {order.expected_delivery_date !== null && order.expected_delivery_date < today && (
                            <Badge tone="wrong">
                              {t('b2bPacking.late', { day: shortDay(order.expected_delivery_date, { year: false }) })}
                            </Badge>
                          )}{' '}
                          <Badge tone={order.status === 'sent' ? 'wait' : undefined}>
                            {t(orderStates[order.status])}
                          </Badge>
                        </>
                      }
                    />
                  ))}
                </Rows>
              </Section>
            </>
          )
        }
      </Loaded>
    </>
  )
}
