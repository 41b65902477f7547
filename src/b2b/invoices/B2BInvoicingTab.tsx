/*
 * Lists deliveries in a period, split into those waiting for an invoice and those that have one,
 * and starts one sales invoice for several of them. Both lists are loaded at once and then
 * narrowed to a branch here. Ticked rows in the waiting list become the chosen orders, which feed
 * the action bar and the invoice dialog. Changing the branch, period or tab clears the ticks, and
 * so does a created invoice.
 */
import { FilePen, FilePlus2 } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday, lastDayOf, monthAfter, type Period, shortDay, toPolishDay } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { ActionBar, Badge, Banner, Button, type Column, EmptyState, PageTools, Table, Tabs } from '@/core/ui'
import { tradeOrderPage } from '../shared/pages'
import { B2BSalesInvoiceDialog } from './B2BSalesInvoiceDialog'
import { type Delivery, useInvoicing } from './useInvoicing'

/** From the begin of last month to the end of the next. */
function usualPeriod(today: string): Period {
  // Cuts the day off, leaving year and month. For a day in March the period runs from the first of
  // February to the last of April.
  const month = today.slice(0, 7)
  return { from: `${monthAfter(month, -1)}-01`, to: lastDayOf(monthAfter(month)) }
}

/**
 * Call it only for orders with a delivery branch, as served guarantees; only the name may be
 * lacking.
 */
const branchOf = (order: Delivery) => ({ id: order.delivery_branch_id!, name: order.delivery_branch_name ?? '—' })

/** Deliveries that wait for an invoice, and those that have one. */
export function B2BInvoicingTab() {
  const { t, count } = useLanguage()
  const [isInvoiced, setInvoiced] = useState(false)
  const [period, setPeriod] = useState(() => usualPeriod(getPolishToday()))
  const [branchId, setBranch] = useState<string | null>(null)
  const [selected, setSelected] = useState<string[]>([])
  const [isOpen, setOpen] = useState(false)
  const { accessibleBranches } = useUserBranches({ moduleName: 'inventory' })
  // Both queries run whichever tab is open, because the tabs show both counts and the branch
  // filter draws on both lists.
  const waiting = useInvoicing(period, false)
  const invoiced = useInvoicing(period, true)

  const served = [...(waiting.data ?? []), ...(invoiced.data ?? [])].filter((order) => order.delivery_branch_id)
  // One entry for each id. A Map keeps the last value, so the name from accessibleBranches
  // replaces the one on an order; branches known only from orders stay in the filter too.
  const branches = [...new Map([...served.map(branchOf), ...accessibleBranches].map((one) => [one.id, one])).values()]
  // Passes undefined through while a list is loading, so that it isn't mistaken for an empty one.
  // Orders without a delivery branch show only when no branch is picked.
  const inBranch = (orders: Delivery[] | undefined) =>
    branchId ? orders?.filter((order) => order.delivery_branch_id === branchId) : orders
  const lists = { waiting: inBranch(waiting.data), invoiced: inBranch(invoiced.data) }
  // A set, because one invoice can cover several orders: three orders on the same outdated invoice
  // put its number in the banner once.
  const outdated = new Set(
    lists.invoiced?.flatMap(({ b2b_invoices: invoice }) =>
      invoice && !invoice.fits_orders ? [invoice.invoice_number] : [],
    ),
  )
  // Taken from the loaded orders, not from the ticks themselves, so an order that has left the
  // waiting list after a reload drops out of the sum and the dialog.
  const chosen = (waiting.data ?? []).filter(({ id }) => selected.includes(id))
  // Compares companies, not branches: two branches of one buyer can share an invoice. With nothing
  // chosen the size is 0 and this is false.
  const isOneBuyer = new Set(chosen.map((order) => order.buyer_org_id)).size === 1
  /** Who looks at other orders has done with those that he had chosen. */
  const anew =
    <Value,>(set: (value: Value) => void) =>
    (value: Value) => {
      // Ticks left from the former view would keep counting in the action bar though their rows
      // may no longer be visible.
      set(value)
      setSelected([])
    }

  const columns: Column<Delivery>[] = [
    {
      key: 'number',
      head: t('b2b.colOrderNumber'),
      phone: 'title',
      cell: ({ order_number }) => order_number,
      second: ({ created_at }) => shortDay(toPolishDay(created_at)),
    },
    {
      key: 'buyer',
      head: t('b2b.invoiceBuyer'),
      phone: 'meta',
      // The legal name of the branch comes first, and an empty one falls back to the buyer as well
      // as a missing one.
      cell: (order) => order.delivery_branch_legal_name || order.buyer_name,
      second: (order) => order.delivery_branch_name,
    },
    ...(isInvoiced
      ? [
          {
            key: 'invoice',
            head: t('b2b.invoiceNumber'),
            phone: 'state' as const,
            // The badge marks an invoice that no longer fits its orders, the same test that fills
            // the banner above.
            cell: ({ b2b_invoices: invoice }: Delivery) =>
              invoice && (
                <>
                  {invoice.invoice_number} {!invoice.fits_orders && <Badge tone="wait">{t('b2b.toCorrect')}</Badge>}
                </>
              ),
          },
        ]
      : []),
    { key: 'value', head: t('b2b.colValueNet'), phone: 'sum', money: true, cell: ({ total_value }) => total_value },
  ]
  // Clearing the period brings back the usual one, counted from today again. With several buyers
  // chosen the bar gives the reason in place of a sum and the create button is gone, so the dialog
  // opens for one buyer only.
  return (
    <>
      <PageTools
        branch={{ branches, value: branchId, any: t('b2b.allBranches'), onValueChange: anew(setBranch) }}
        period={{
          value: period,
          onValueChange: anew((days: Period | null) => setPeriod(days ?? usualPeriod(getPolishToday()))),
        }}
      />
      {outdated.size > 0 && (
        <Banner tone="wait" icon={FilePen} className="mb-4">
          {t('b2b.invoicesOutdated', { numbers: [...outdated].join(', ') })}
        </Banner>
      )}
      <Tabs
        aria-label={t('b2b.invoicing')}
        tabs={[
          { value: 'waiting', label: t('b2b.awaitingInvoice'), count: lists.waiting?.length },
          { value: 'invoiced', label: t('b2b.invoiced'), count: lists.invoiced?.length },
        ]}
        value={isInvoiced ? 'invoiced' : 'waiting'}
        onValueChange={anew((tab: 'waiting' | 'invoiced') => setInvoiced(tab === 'invoiced'))}
      />
      {isInvoiced ? (
        <Table
          aria-label={t('b2b.invoiced')}
          rows={lists.invoiced}
          from={invoiced}
          columns={columns}
          to={({ id, b2b_invoices: invoice }) => (invoice ? `/dashboard/invoices/${invoice.id}` : tradeOrderPage(id))}
          empty={<EmptyState title={t('b2b.noneInvoiced')}>{t('b2b.noneInvoicedNote')}</EmptyState>}
        />
      ) : (
        <Table
          aria-label={t('b2b.awaitingInvoice')}
          rows={lists.waiting}
          from={waiting}
          columns={columns}
          to={({ id }) => tradeOrderPage(id)}
          selected={selected}
          onSelectedChange={setSelected}
          empty={<EmptyState title={t('b2b.noneToInvoice')}>{t('b2b.noneToInvoiceNote')}</EmptyState>}
        />
      )}
      {chosen.length > 0 && (
        <ActionBar
          label={count(chosen.length, 'b2b.selectedOrders')}
          sum={isOneBuyer ? chosen.reduce((sum, { total_value }) => sum + (total_value ?? 0), 0) : undefined}
          note={t('b2b.net')}
          says={!isOneBuyer && t('b2b.differentBuyers')}
        >
          <Button onClick={() => setSelected([])}>{t('b2b.clearSelection')}</Button>
          {isOneBuyer && (
            <Button variant="primary" icon={FilePlus2} onClick={() => setOpen(true)}>
              {t('b2b.createSalesInvoice')}
            </Button>
          )}
        </ActionBar>
      )}
      <B2BSalesInvoiceDialog
        open={isOpen}
        onOpenChange={setOpen}
        selectedOrderIds={chosen.map(({ id }) => id)}
        onSuccess={() => setSelected([])}
      />
    </>
  )
}
