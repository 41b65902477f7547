/*
 * Lists the sales of a period whose receipt was not printed or which were voided, page by page,
 * and opens one of them in a dialog. The count for the tab comes from the same hook at the first
 * page, so the name of the tab and the list rest on the same total. The branch's payment methods
 * are read once here and serve both the table and the dialog.
 */
import { useState } from 'react'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { EmptyState, formatMoney, Pages, Table, usePageOf } from '@/core/ui'
import { useBranchPaymentMethods } from '../history/list/useHistoryOrders'
import { paymentLook } from '../history/payment'
import type { ReportScope } from './reportScope'
import { PAGE_SIZE, type Receipt } from './receipts/readReceipts'
import { ReceiptBadge } from './receipts/ReceiptBadge'
import { ReceiptDialog } from './receipts/ReceiptDialog'
import { useReceipts } from './receipts/useReceipts'

/** Sales without a printed receipt, and voided ones. */
export function UnprintedReceipts(scope: ReportScope) {
  const { t } = useLanguage()
  // The page belongs to this period and cashier, so a position in one list is not carried into
  // another. The branch is not named because the report is mounted anew for each.
  const [page, turnTo] = usePageOf([scope.dateFrom, scope.dateTo, scope.cashierId].join())
  // People count pages from 1, the query from 0: page 1 asks for 0.
  const receipts = useReceipts(scope, page - 1)
  // While another page loads, the query may hand out the rows of the one before. They are withheld
  // here, but the pager below still uses their total and so does not collapse in between.
  const shown = receipts.isPlaceholderData ? undefined : receipts.data?.receipts
  const methods = useBranchPaymentMethods(scope.branchId)
  const [chosen, setChosen] = useState<Receipt | null>(null)
  // With either end of the period missing, the table gets an empty list and says so, instead of
  // waiting for rows.
  return (
    <>
      <Table
        rows={scope.dateFrom && scope.dateTo ? shown : []}
        from={receipts}
        onOpen={setChosen}
        empty={<EmptyState title={t('unprintedReceipts.empty')} />}
        columns={[
          {
            key: 'number',
            head: t('unprintedReceipts.number'),
            phone: 'title',
            cell: ({ order_number }) => `#${order_number}`,
          },
          {
            key: 'date',
            head: t('unprintedReceipts.date'),
            phone: 'meta',
            cell: ({ created_at }) => formatMoment(created_at),
          },
          {
            key: 'cashier',
            head: t('unprintedReceipts.cashier'),
            phone: 'meta',
            cell: ({ cashier }) => cashier?.full_name ?? '—',
          },
          {
            key: 'amount',
            head: t('unprintedReceipts.amount'),
            phone: 'sum',
            money: true,
            // The deposit is held apart from the total, so both are added: a total of 40 with a
            // deposit of 2 shows as 42.
            cell: ({ total_amount, deposit_total }) => formatMoney(total_amount + deposit_total),
          },
          {
            key: 'payment',
            head: t('unprintedReceipts.payment'),
            // An empty label gets the dash as well, which `??` would let through.
            cell: ({ payment_method }) => paymentLook(payment_method, methods).label || '—',
          },
          {
            key: 'status',
            head: t('unprintedReceipts.status'),
            phone: 'state',
            cell: (receipt) => <ReceiptBadge receipt={receipt} />,
            // A reason shows only beside a voided sale, even if another row should carry one.
            second: ({ is_voided, void_reason }) => is_voided && void_reason,
          },
        ]}
      />
      <Pages from={receipts} page={page} pageSize={PAGE_SIZE} total={receipts.data?.total ?? 0} onPageChange={turnTo} />
      <ReceiptDialog receipt={chosen} methods={methods} onClose={() => setChosen(null)} />
    </>
  )
}

/** How many they are, for the tab's name. */
export const useUnprintedCount = (scope: ReportScope): number | undefined => useReceipts(scope, 0).data?.total
