/*
 * Reports the discounts given in a period, by branch and then by employee. The period and the
 * accessible branches feed one query of sums per employee, and the sums for the branches and the
 * whole report are worked out here from those same rows. The single bills are read by a nested
 * component for one employee at a time, and a bill picked there comes back up as an id that opens
 * the details dialog.
 */
import { Suspense, useState } from 'react'
import { dayAfter, getPolishToday, type Period } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { EmptyState, formatAmount, Loaded, More, PageTools, SkeletonLines, Stat } from '@/core/ui'
import { POSOrderDetailsDialog } from '@/pos/orderDetails'
import { useReportBranches } from '../page/useReportBranches'
import { WithBranches } from '../page/WithBranches'
import { EmployeeOrders } from './EmployeeOrders'
import { countOf, groupByBranch, sumOf } from './groups'
import { type GivenDiscounts, useDiscounts } from './useDiscounts'

/** Who took how much off the bills, and of which. */
export default function DiscountReportTab() {
  const { t } = useLanguage()
  // Starts 30 days before today, so on 2026-06-30 it begins with 2026-05-31. The picker may hand
  // back nothing, in which case the old period stays.
  const [period, setPeriod] = useState<Period>(() => ({ from: dayAfter(getPolishToday(), -30), to: getPolishToday() }))
  const place = useReportBranches()
  const given = useDiscounts(period, place.accessibleBranchIds)
  // Shared by the branch wrapper and by a reading that succeeded with no rows, so both say the
  // same.
  const empty = <EmptyState title={t('discountReport.none')} />
  return (
    <>
      <PageTools period={{ value: period, onValueChange: (days) => days && setPeriod(days) }} />
      <WithBranches place={place} empty={empty}>
        <Loaded from={given} skeleton={<SkeletonLines lines={6} />}>
          {(rows) =>
            rows.length > 0 ? <Given rows={rows} period={period} branches={place.accessibleBranches} /> : empty
          }
        </Loaded>
      </WithBranches>
    </>
  )
}

function Given({
  rows,
  period,
  branches,
}: {
  rows: GivenDiscounts[]
  period: Period
  branches: readonly { id: string; name: string }[]
}) {
  const { t } = useLanguage()
  // One dialog serves all employees: a bill's id opens it, null closes it.
  const [orderId, open] = useState<string | null>(null)
  // Discounts come as positive amounts and are negated only for display. Branches and employees
  // share this layout so that their figures line up.
  const figures = (count: number, total: number) => (
    <span className="flex items-baseline justify-end gap-4">
      {t('discountReport.shortOrders', { count })}
      <b className="min-w-20 text-right text-ink">{formatAmount(-total)}</b>
    </span>
  )
  return (
    <>
      <div className="my-4">
        <Stat
          hero
          label={t('discountReport.total')}
          value={formatAmount(-sumOf(rows))}
          unit="zł"
          note={t('discountReport.orders', { count: countOf(rows) })}
        />
      </div>
      {groupByBranch(rows).map(({ branchId, employees, total, orders }) => (
        <More
          key={branchId}
          open
          title={
            <span className="text-lg">
              {branches.find(({ id }) => id === branchId)?.name ?? t('discountReport.unknownBranch')}
            </span>
          }
          note={figures(orders, total)}
        >
          <div className="pl-4 sm:pl-6 [&>.k-more:last-of-type]:border-b-0">
            {employees.map((employee) => (
              <More
                key={employee.user_id}
                late
                title={employee.user_name ?? t('discountReport.unknownEmployee')}
                note={figures(employee.order_count, employee.discount_amount)}
              >
                <EmployeeOrders employee={employee} period={period} onOpen={open} />
              </More>
            ))}
          </div>
        </More>
      ))}
      {orderId && (
        <Suspense>
          <POSOrderDetailsDialog orderId={orderId} onClose={() => open(null)} />
        </Suspense>
      )}
    </>
  )
}
