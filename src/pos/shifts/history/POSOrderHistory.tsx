/*
 * Shows the past orders of a branch in a drawer with tabs for the orders, the discounted ones and
 * the statistics. One set of filters feeds both the order list and the summaries, and an order
 * picked in the list or among the discounts opens in the same details dialog. The default export
 * settles branch and printer, then hands over to History, which holds the tab and the selection.
 * These outlast closing, because `open` is only passed on and does not unmount anything here.
 */
import { Receipt } from 'lucide-react'
import { useMemo, useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Dialog, DialogContent, Drawer, DrawerContent, Loaded, TabPanel, Tabs, useLast } from '@/core/ui'
import { type FiscalPrinter, useFiscalPrinter } from '@/pos/fiscal'
import { useAsksManagerPin } from './corrections/managerPin'
import { OrderDetails } from './details/OrderDetails'
import { OrderFilters, PeriodChoice } from './list/FilterArea'
import { ForgetGuest } from './list/ForgetGuest'
import { OrdersTab } from './list/OrdersTab'
import { useFilters } from './list/useFilters'
import { useBranchPaymentMethods, useHistoryOrders, useOrderInvoices, useSummaries } from './list/useHistoryOrders'
import type { HistoryOrder } from './records'
import { DiscountsTab } from './summaries/DiscountsTab'
import { StatsTab } from './summaries/StatsTab'
import { summarise } from './summaries/summary'
import { type OfflineSyncStatus, SyncBlock } from './SyncBlock'
import { useReprintRequests } from './useReprintRequests'

export interface POSOrderHistoryProps {
  /**
   * besides showing the drawer, it tells the data hooks whether the history is on screen
   */
  open: boolean
  onOpenChange: (open: boolean) => void
  branchId: string | null
  /**
   * without it no sync block is drawn
   */
  offlineSyncStatus?: OfflineSyncStatus
  /** the till's own; without it the history has one for itself */
  printer?: FiscalPrinter
}

function History({
  open,
  onOpenChange,
  branchId,
  offlineSyncStatus,
  printer,
}: POSOrderHistoryProps & { branchId: string; printer: FiscalPrinter }) {
  const { t } = useLanguage()
  const { currentOrganization } = useOrganization()
  const [tab, setTab] = useState<'orders' | 'discounts' | 'stats'>('orders')
  const filters = useFilters(branchId)
  const place = { organizationId: currentOrganization?.id, branchId }
  const orders = useHistoryOrders({ ...place, open }, filters)
  // Gets the current tab, or null while the drawer is closed, so the hook can tell which summaries
  // are wanted.
  const { sums, discounted } = useSummaries(place, filters, open ? tab : null)
  const methods = useBranchPaymentMethods(branchId)
  const asksPin = useAsksManagerPin(branchId)
  const reprints = useReprintRequests(branchId, open)
  // Before the sums arrive this summarises an empty list; the tabs that use it are wrapped in
  // Loaded for that reason.
  const summary = useMemo(() => summarise(sums.data ?? []), [sums.data])

  // Holds the order itself and not its id, since it may come from the list or from the discounts.
  // Corrections are merged into this copy.
  const [selected, setSelected] = useState<HistoryOrder | null>(null)
  // The dialog opens and closes with `selected`, but its content is drawn from `shown`, so
  // clearing the selection does not blank it at once.
  const shown = useLast(selected)
  const invoices = useOrderInvoices(orders.orders, open)
  // an order of the summaries may stand on another page
  const ownInvoice = useOrderInvoices(shown ? [shown] : [], open)
  // Clears only the selection; tab, filters and the drawer itself stay as they are.
  const close = () => setSelected(null)
  // A click outside closes the details dialog but not the drawer. The details are keyed by the
  // order's id, so another order starts with fresh state while a correction of the same one keeps
  // it. A correction that comes back after the dialog was closed is dropped, because the updater
  // leaves null as null.
  return (
    <Drawer open={open} onOpenChange={onOpenChange} closeOnOutsideClick={false}>
      <DrawerContent
        size="large"
        title={
          <span className="flex items-center gap-2">
            <Receipt aria-hidden /> {t('posHistory.title')}
          </span>
        }
        description={t('posHistory.hint')}
      >
        <div className="grid gap-4">
          {offlineSyncStatus && <SyncBlock status={offlineSyncStatus} />}
          <Tabs
            aria-label={t('posHistory.title')}
            value={tab}
            onValueChange={setTab}
            tabs={[
              { value: 'orders', label: t('posHistory.orders') },
              {
                value: 'discounts',
                label: t('posHistory.discounts'),
                count: orders.counts?.discountedCount || undefined,
              },
              { value: 'stats', label: t('posHistory.stats') },
            ]}
          >
            <div className="grid gap-3 pt-4">
              <PeriodChoice filters={filters} />
              <TabPanel value="orders" className="grid gap-3">
                <OrderFilters filters={filters} orders={orders} />
                <ForgetGuest search={filters.search} />
                <OrdersTab
                  filters={filters}
                  orders={orders}
                  invoices={invoices}
                  methods={methods}
                  reprints={reprints}
                  onOpen={setSelected}
                />
              </TabPanel>
              <TabPanel value="discounts" className="pt-3">
                <Loaded from={sums}>
                  {() => (
                    <Loaded from={discounted}>
                      {(found) => (
                        <DiscountsTab orders={found} totalOrders={summary.totalOrders} onOpen={setSelected} />
                      )}
                    </Loaded>
                  )}
                </Loaded>
              </TabPanel>
              <TabPanel value="stats" className="pt-3">
                <Loaded from={sums}>{() => <StatsTab summary={summary} methods={methods} />}</Loaded>
              </TabPanel>
            </div>
          </Tabs>
        </div>
        <Dialog open={selected !== null} onOpenChange={close}>
          <DialogContent size="large" closeOnOutsideClick>
            {shown && (
              <OrderDetails
                key={shown.id}
                order={shown}
                invoice={invoices?.get(shown.id) ?? ownInvoice?.get(shown.id)}
                methods={methods}
                asksPin={asksPin}
                printer={printer}
                onChanged={(change) => setSelected((now) => now && { ...now, ...change })}
                onClose={close}
              />
            )}
          </DialogContent>
        </Dialog>
      </DrawerContent>
    </Drawer>
  )
}

/**
 * A component of its own because a hook must not be called conditionally: useFiscalPrinter runs
 * just when no printer was passed in.
 */
const WithOwnPrinter = (props: POSOrderHistoryProps & { branchId: string }) => (
  <History {...props} printer={useFiscalPrinter()} />
)

/** The branch's past orders: found again, summed up, printed and put right. What was chosen stays while it is closed. */
export default function POSOrderHistory(props: POSOrderHistoryProps) {
  const branchId = props.branchId ?? ''
  // The two results are different component types, so a printer that appears or goes away later
  // mounts History anew, and the chosen tab and order are lost.
  return props.printer ? (
    <History {...props} branchId={branchId} printer={props.printer} />
  ) : (
    <WithOwnPrinter {...props} branchId={branchId} />
  )
}
