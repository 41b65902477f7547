/*
 * Decides who may enter the hub and which side of the trade is shown. The page waits for the
 * rights, then draws either a refusal or Hub. Hub takes the side and the open state of the partner
 * dialog from the address, holds the order queries of both sides, and passes the shown one down
 * together with the callback that opens the dialog.
 */
import { useSearchParams } from 'react-router'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { PageHeader, RefusedState, Strip } from '@/core/ui'
import { PendingCorrectionsPanel } from '../orders/corrections/PendingCorrectionsPanel'
import { useTradeRights } from '../shared/useTradeRights'
import { useOrders } from './orders/useOrders'
import { Invitations } from './partners/Invitations'
import { AutoReceiptWarnings } from './purchases/AutoReceiptWarnings'
import { Purchases } from './Purchases'
import { Sales } from './Sales'
import { type Side, sideFor } from './view'

const AddPartnerDialog = afterPage(
  async () => (await import('./partners/AddPartnerDialog')).AddPartnerDialog,
  ({ open }) => open,
)

/** The orders between companies, and between the branches of one. */
export default function WarehouseB2B() {
  const { t } = useLanguage()
  const rights = useTradeRights()
  // Loading is checked before access, so that a reader whose rights are still on their way isn't
  // shown the refusal.
  if (rights.loading) return <p className="grid h-64 place-items-center text-soft">{t('access.loading')}</p>
  if (rights.canAccess) return <Hub />
  return (
    <>
      <PageHeader title={t('b2b.title')} back={{ to: '/dashboard/warehouse', label: t('b2b.backToWarehouse') }} />
      <RefusedState title={t('b2b.noAccess')}>{t('b2b.noAccessNote')}</RefusedState>
    </>
  )
}

function Hub() {
  const { t } = useLanguage()
  const rights = useTradeRights()
  const { canSell, canOrder, isReceiveOnly } = rights
  const [address, setAddress] = useSearchParams()
  // Anything but "purchases" in the address counts as a wish for sales; sideFor then settles it
  // against the rights.
  const side = sideFor(address.get('view') === 'purchases' ? 'purchases' : 'sales', rights)
  // each side keeps its filters while the other is shown
  const sales = useOrders('sales', side === 'sales')
  // Both hooks run on each render, as React requires, and so keep their filters; the second
  // argument lets only the shown side fetch.
  const purchases = useOrders('purchases', side === 'purchases')
  // Works on the current parameters, so opening or closing the dialog leaves the view and the tab
  // as they are. The strip below instead writes the view alone, which drops the tab and the dialog
  // of the side that is left.
  const showPartners = (isOpen: boolean) =>
    setAddress(
      (now) => {
        if (isOpen) now.set('partners', 'open')
        else now.delete('partners')
        return now
      },
      { replace: true },
    )
  const openPartners = () => showPartners(true)
  // A reader who may only receive gets the purchases, too. Rights that are missing leave false in
  // the list, which the filter takes out; with fewer than two sides left the strip isn't drawn.
  const sides = [
    canSell && { value: 'sales' as const, label: t('b2b.mySales') },
    (canOrder || isReceiveOnly) && { value: 'purchases' as const, label: t('b2b.myPurchases') },
  ].filter((one) => one !== false)
  return (
    <>
      <PageHeader title={t('b2b.title')} back={{ to: '/dashboard/warehouse', label: t('b2b.backToWarehouse') }}>
        {sides.length > 1 && (
          <Strip<Side>
            aria-label={t('b2b.side')}
            options={sides}
            value={side}
            onValueChange={(view) => setAddress({ view }, { replace: true })}
          />
        )}
      </PageHeader>
      <div className="mb-4 grid gap-2 empty:hidden">
        <Invitations />
        <PendingCorrectionsPanel />
        {side === 'purchases' && <AutoReceiptWarnings />}
      </div>
      {side === 'sales' ? (
        <Sales orders={sales} onPartners={openPartners} />
      ) : (
        <Purchases orders={purchases} onPartners={openPartners} />
      )}
      <AddPartnerDialog open={address.get('partners') === 'open'} onOpenChange={showPartners} />
    </>
  )
}
