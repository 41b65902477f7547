/*
 * Draws the bar above the delivery page. It keeps no state of its own: tab and sound come from the
 * page and go back to it through callbacks, while the chosen branch is read from and written to
 * the POS context. From the orders it takes the number still pending and the way to read them
 * again.
 */
import { ArrowLeft, Building2, RefreshCw, Volume2, VolumeX } from 'lucide-react'
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
  FullscreenButton,
  IconButton,
  IconLink,
  Select,
  Tabs,
} from '@/core/ui'
import { DeliveryStatusControl } from '../hours/DeliveryStatusControl'
import type { DeliveryOrders } from '../orders/useDeliveryOrders'
import { type DeliveryTab, useDeliveryTabs } from './tabs'

/** On narrow screens a button with the same choice stands in its place. */
function BranchChoice() {
  const { t } = useLanguage()
  const { branches, selectedBranch, setSelectedBranch } = usePosContext()
  // With one branch or none there is nothing to choose. The hooks stand above this return because
  // React needs them to run in the same order at each render.
  if (branches.length < 2) return null
  return (
    <>
      <Select
        aria-label={t('deliveryPage.chooseBranch')}
        placeholder={t('deliveryPage.chooseBranch')}
        options={branches.map(({ id, name }) => ({ value: id, label: name }))}
        value={selectedBranch || null}
        onValueChange={setSelectedBranch}
      />
      <DropdownMenu>
        <DropdownMenuTrigger>
          <IconButton className="xl:!hidden" icon={Building2} label={t('deliveryPage.chooseBranch')} />
        </DropdownMenuTrigger>
        <DropdownMenuContent>
          {branches.map(({ id, name }) => (
            <DropdownMenuItem key={id} disabled={id === selectedBranch} onClick={() => setSelectedBranch(id)}>
              {name}
            </DropdownMenuItem>
          ))}
        </DropdownMenuContent>
      </DropdownMenu>
    </>
  )
}

/**
 * While nothing is pending the output element stays in place but empty. The refresh icon turns on
 * isLoading, which covers a read with no orders to show yet, not the regular reads after it.
 */
export function DeliveryBar({
  tab,
  onTab,
  orders: { pendingOrders, isLoading, refetch },
  hasSound,
  onSound,
}: {
  tab: DeliveryTab['value']
  /**
   * Only asks for another tab: the page may refuse when something open must not be left, and the
   * bar goes on showing the tab it is given.
   */
  onTab: (tab: DeliveryTab['value']) => void
  orders: DeliveryOrders
  hasSound: boolean
  /**
   * Carries no value, as the page turns its own setting over.
   */
  onSound: () => void
}) {
  const { t, count } = useLanguage()
  // Counted once for both places that show it, the line under the title and the mark on the orders
  // tab, so they can't differ.
  const pending = pendingOrders.length
  // May lack the reports, depending on what the user is allowed to see.
  const tabs = useDeliveryTabs()
  return (
    <header className="k-station__bar">
      <IconLink icon={ArrowLeft} label={t('deliveryPage.back')} to="/dashboard/pos" />
      <div>
        <h1>{t('deliveryPage.title')}</h1>
        <output>{pending > 0 && count(pending, 'deliveryPage.pending')}</output>
      </div>
      <Tabs
        className="k-station__pages"
        aria-label={t('deliveryPage.title')}
        value={tab}
        onValueChange={onTab}
        tabs={tabs.map(({ value, icon: Icon }) => ({
          value,
          label: (
            <>
              <Icon aria-hidden /> {t(`deliveryPage.tabs.${value}`)}
            </>
          ),
          ...(value === 'orders' && { count: pending, wrong: true }),
        }))}
      />
      <DeliveryStatusControl />
      <BranchChoice />
      <IconButton
        icon={hasSound ? Volume2 : VolumeX}
        label={t(hasSound ? 'deliveryPage.mute' : 'deliveryPage.unmute')}
        onClick={onSound}
      />
      <FullscreenButton data-wide />
      <IconButton
        data-wide
        icon={RefreshCw}
        label={t('deliveryPage.refresh')}
        className={isLoading ? '[&>svg]:animate-spin' : undefined}
        onClick={() => refetch()}
      />
    </header>
  )
}
