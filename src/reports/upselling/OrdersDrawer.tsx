/*
 * Lists one employee's orders of a period in a drawer and marks each as upsold, missed or
 * automatic. OrdersDrawer builds the heading from the report row and hands the same row,
 * configuration and period to Orders, which loads the list and then filters, pages and counts it
 * in the browser. The filter, the counts and the sign beside an order all take its kind from
 * kindOf, so they cannot disagree.
 */
import { Check, X, Zap } from 'lucide-react'
import { useState } from 'react'
import { formatDayAndClock, type Period } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  cx,
  Drawer,
  DrawerContent,
  formatAmount,
  formatNumber,
  Loaded,
  Pages,
  SkeletonLines,
  Strip,
  Table,
} from '@/core/ui'
import { kindOf, type OrderKind, type UpsellOrder, type UpsellRow } from './report'
import { type UpsellConfiguration, useUpsellingOrders } from './useUpselling'

interface OrdersProps {
  row: UpsellRow
  configuration: UpsellConfiguration
  period: Period
}

/** The orders behind what is said of somebody. */
export function OrdersDrawer({ open, onClose, ...of }: OrdersProps & { open: boolean; onClose: () => void }) {
  const { t } = useLanguage()
  // The three values stay together in one object because Orders takes exactly these. The
  // percentage is coloured as reached from the threshold itself upwards: 50 with a threshold of 50
  // is green, 49 is red.
  const { row, configuration, period } = of
  return (
    <Drawer open={open} onOpenChange={(isOpen) => !isOpen && onClose()}>
      <DrawerContent
        title={t('upselling.ordersOf', { name: row.employee_name })}
        description={
          <>
            {row.branch_name}, {period.from}–{period.to}
            <br />
            {t('upselling.upselling')}{' '}
            <b className={row.upsell_pct >= configuration.threshold_pct ? 'text-herb' : 'text-red'}>
              {formatNumber(row.upsell_pct)}%
            </b>
          </>
        }
      >
        <Orders {...of} />
      </DrawerContent>
    </Drawer>
  )
}

/** A year of a busy waiter holds thousands. */
const PAGE_SIZE = 100

/**
 * Both tables are read with the result of kindOf, so a new kind of order needs an entry in each.
 */
const SIGNS = { upsold: Check, missed: X, auto: Zap }
const COLOURS = { upsold: 'text-herb', missed: 'text-red', auto: 'text-amber' }

function Orders({ row, configuration, period }: OrdersProps) {
  const { t } = useLanguage()
  const orders = useUpsellingOrders(configuration.id, period, row)
  // Kind and page are one state because a new filter has to start at page 1. Staying on page 5
  // while only 30 orders match would cut out rows 400 to 499 and show an empty table.
  const [{ kind, page }, show] = useState<{ kind: OrderKind | 'all'; page: number }>({ kind: 'all', page: 1 })
  return (
    <>
      <Strip
        aria-label={t('upselling.show')}
        className="flex-none"
        options={(['all', 'upsold', 'missed', 'auto'] as const).map((value) => ({
          value,
          label: t(`upselling.kinds.${value}`),
        }))}
        value={kind}
        onValueChange={(chosen) => show({ kind: chosen, page: 1 })}
      />
      <Loaded from={orders} skeleton={<SkeletonLines lines={5} />}>
        {(all) => {
          // Only the table and the pager use the filtered list. With 250 matching orders, page 3
          // shows the last 50.
          const shown = all.filter((order) => kind === 'all' || kindOf(order) === kind)
          // Counts over the full list, so the totals at the bottom stay the same whichever kind is
          // chosen.
          const count = (of: OrderKind) => all.filter((order) => kindOf(order) === of).length
          // This covers a period without orders. If only the chosen kind is missing, the table
          // shows its own empty text and the totals remain.
          if (all.length === 0) return <p className="py-6 text-soft">{t('upselling.noOrders')}</p>
          return (
            <>
              <Table
                rows={shown.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE)}
                rowKey={({ order_id }) => order_id}
                empty={t('upselling.noOrders')}
                columns={[
                  {
                    key: 'order',
                    head: t('upselling.order'),
                    phone: 'title',
                    className: 'k-grows',
                    cell: (order) => <Order order={order} />,
                    second: (order) => <Conditions order={order} />,
                  },
                  {
                    key: 'amount',
                    head: t('upselling.amount'),
                    money: true,
                    phone: 'sum',
                    cell: ({ total_amount }) => <b>{formatAmount(total_amount)}</b>,
                  },
                ]}
              />
              <Pages
                page={page}
                pageSize={PAGE_SIZE}
                total={shown.length}
                onPageChange={(next) => show({ kind, page: next })}
              />
              <div className="sticky -bottom-6 flex flex-wrap justify-between gap-x-4 border-t-2 border-ink bg-sheet py-4 text-sm">
                <b>{t('upselling.total', { count: all.length })}</b>
                <span>
                  {t('upselling.counts', { upsold: count('upsold'), missed: count('missed'), auto: count('auto') })}
                </span>
              </div>
            </>
          )
        }}
      </Loaded>
    </>
  )
}

function Order({ order }: { order: UpsellOrder }) {
  const { t } = useLanguage()
  const kind = kindOf(order)
  // The capital letter matters: JSX would take a lower-case name for an HTML element and not for
  // the chosen icon. The icon is hidden from screen readers, which get the hidden text beside it.
  const Sign = SIGNS[kind]
  return (
    <span className="flex items-center gap-1.5">
      <span title={t(`upselling.signs.${kind}`)} className={cx('flex-none', COLOURS[kind])}>
        <Sign aria-hidden className="size-4" />
        <span className="sr-only">{t(`upselling.signs.${kind}`)}</span>
      </span>
      <b>{order.order_number}</b>
      <span className="font-normal text-soft">{formatDayAndClock(order.created_at)}</span>
    </span>
  )
}

/**
 * Writes matched conditions against their total, such as 1/2. The main part can fall short because
 * an order that passes automatically needs no main dish. The upsell part also asks for a total
 * above 0; otherwise a configuration without upsells would show 0/0 in green.
 */
function Conditions({ order }: { order: UpsellOrder }) {
  const { t } = useLanguage()
  const { matched_main, total_main, matched_upsell, total_upsell, items_summary } = order
  return (
    <span title={items_summary}>
      {t('upselling.main')}{' '}
      <span className={matched_main < total_main ? 'text-red' : undefined}>
        {matched_main}/{total_main}
      </span>
      {' · '}
      {t('upselling.upsell')}{' '}
      <span className={total_upsell > 0 && matched_upsell >= total_upsell ? 'text-herb' : 'text-red'}>
        {matched_upsell}/{total_upsell}
      </span>
      {' · '}
      {items_summary}
    </span>
  )
}
