/*
 * Shows one page of a contractor's till orders as a table and opens the details of the order that
 * is clicked. The rows and their total come from useContractorReceipts, which asks for the page
 * kept in the shared activity state. The pager writes the new page number back there, and that
 * changes the query and loads the next rows. Only the id of the opened order lives in this
 * component.
 */
import { Banknote, CreditCard, Receipt } from 'lucide-react'
import { useState } from 'react'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { type Column, EmptyState, Pages, Table } from '@/core/ui'
import { POSOrderDetailsDialog, usePaymentName } from '@/pos/orderDetails'
import type { Contractor } from '../contractor'
import { ACTIVITY_PAGE_SIZE, type Activity, useContractorReceipts } from './useActivity'

export function ReceiptsTab({ contractor, activity }: { contractor: Contractor; activity: Activity }) {
  const { t } = useLanguage()
  const found = useContractorReceipts(contractor, activity)
  // The id of the order whose dialog is mounted; null means that none is.
  const [open, setOpen] = useState<string | null>(null)
  const columns: Column<NonNullable<typeof found.data>['receipts'][number]>[] = [
    {
      key: 'number',
      head: t('contractors.orderNumber'),
      phone: 'title',
      cell: ({ order_number }) => `#${order_number}`,
    },
    {
      key: 'date',
      head: t('contractors.receiptDate'),
      phone: 'meta',
      cell: ({ created_at }) => formatMoment(created_at),
    },
    { key: 'branch', head: t('contractors.branch'), cell: ({ branches }) => branches?.name },
    {
      key: 'payment',
      head: t('contractors.paymentMethod'),
      phone: 'state',
      cell: ({ payment_method }) => payment_method && <PaymentMethod method={payment_method} />,
    },
    {
      key: 'fiscal',
      head: t('contractors.fiscalNumber'),
      // The fiscal number goes first; when it is null or an empty string, the receipt number
      // stands in for it.
      cell: ({ fiscal_number, receipt_number }) => fiscal_number || receipt_number,
    },
    {
      key: 'sum',
      head: t('contractors.receiptAmount'),
      money: true,
      phone: 'sum',
      cell: ({ total_amount }) => total_amount,
    },
  ]
  return (
    <>
      <p className="k-soft py-4">{t('contractors.posReceiptsDescription')}</p>
      <Table
        aria-label={t('contractors.posReceipts')}
        rows={found.data?.receipts}
        from={found}
        columns={columns}
        onOpen={({ id }) => setOpen(id)}
        empty={<EmptyState icon={Receipt} title={t('contractors.noReceipts')} />}
      />
      <Pages
        from={found}
        page={activity.page.receipts}
        pageSize={ACTIVITY_PAGE_SIZE}
        total={found.data?.total ?? 0}
        label={t('contractors.shownRows')}
        onPageChange={activity.openPage('receipts')}
      />
      {open && <POSOrderDetailsDialog orderId={open} onClose={() => setOpen(null)} />}
    </>
  )
}

/**
 * A component of its own because usePaymentName is a hook, which the column's cell callback is no
 * place for.
 */
function PaymentMethod({ method }: { method: string }) {
  const nameOf = usePaymentName()
  // Only 'cash' gets the banknote; every other method, also one not known here, gets the card.
  const Icon = method === 'cash' ? Banknote : CreditCard
  return (
    <span className="inline-flex items-center gap-1">
      <Icon aria-hidden className="size-4" /> {nameOf(method)}
    </span>
  )
}
