/*
 * Shows a reduced warehouse page with up to four ways on: counting, taking in a delivery, past
 * receipts and trade. Each appears only with the matching right, and the two about deliveries
 * share one. Counting and trade lead to other pages, while the delivery ways open dialogs here
 * that work on the branch chosen in the header.
 */
import { ArrowDownToLine, ClipboardList, Handshake, History } from 'lucide-react'
import { useState } from 'react'
import { TRADE } from '@/core/tradePages'
import { useLanguage } from '@/core/texts'
import { PageHeader, Way, Ways } from '@/core/ui'
import { BulkReceiptDialog, ReceiptHistoryDialog } from '../deliveries'
import { useStockBranch } from '../shared/useStockBranch'
import { useStockRights } from '../shared/useStockRights'
import { COUNTS } from './paths'

/** The warehouse of somebody who only counts or takes in deliveries: what he does there, and nothing of what it holds. */
export function CountOnly() {
  const { t } = useLanguage()
  const { branches, branchId, chooseBranch } = useStockBranch()
  const { canCount, canReceive, canTrade } = useStockRights()
  // One value for both dialogs, so opening one replaces the other and null means that neither is
  // open.
  const [opened, open] = useState<'delivery' | 'history' | null>(null)
  // Builds the props that both dialogs have in common. With opened 'history', the history dialog
  // gets open true and the delivery dialog false.
  const dialog = (name: 'delivery' | 'history') => ({
    selectedBranchId: branchId,
    open: opened === name,
    onOpenChange: (isOpen: boolean) => open(isOpen ? name : null),
  })
  // Somebody who may count sees the count as the page title, and anybody else gets the general
  // one. Both dialogs stay mounted and are steered by open alone.
  return (
    <>
      <PageHeader
        title={t(canCount ? 'warehouse.inventoryCount' : 'warehouse.title')}
        branch={{ branches, value: branchId, onValueChange: chooseBranch }}
      />
      <Ways>
        {canCount && (
          <Way
            icon={ClipboardList}
            title={t('warehouse.inventoryCount')}
            note={t('warehouse.inventoryCountNote')}
            to={COUNTS}
          />
        )}
        {canReceive && (
          <Way
            icon={ArrowDownToLine}
            title={t('warehouse.bulkReceipt.open')}
            note={t('warehouse.bulkReceipt.note')}
            onOpen={() => open('delivery')}
          />
        )}
        {canReceive && (
          <Way
            icon={History}
            title={t('warehouse.receiptHistory.open')}
            note={t('warehouse.receiptHistory.note')}
            onOpen={() => open('history')}
          />
        )}
        {canTrade && <Way icon={Handshake} title={t('warehouse.trade')} note={t('warehouse.tradeNote')} to={TRADE} />}
      </Ways>
      <BulkReceiptDialog branches={branches} {...dialog('delivery')} />
      <ReceiptHistoryDialog {...dialog('history')} />
    </>
  )
}
