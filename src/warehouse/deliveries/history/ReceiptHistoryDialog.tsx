/*
 * Shows the received deliveries of a branch in a drawer, a page at a time. The dialog holds the
 * page number and the ids of the opened deliveries, while Deliveries fetches the page and reports
 * clicks back up. A change of page gives useReceiptHistory another query key, which brings the
 * other rows.
 */
import { Package } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Drawer, DrawerContent, EmptyState, Loaded } from '@/core/ui'
import { Delivery } from './Delivery'
import { useReceiptHistory } from './useReceiptHistory'

export function ReceiptHistoryDialog({
  open,
  onOpenChange,
  selectedBranchId,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  selectedBranchId: string | null
}) {
  const { t } = useLanguage()
  const [page, openPage] = useState(1)
  // Ids of the opened deliveries, held above the pages so that one opened on page 1 is still open
  // after a look at page 2. An id is taken out before it is added, so it is there once at most:
  // opening 'a' in ['a', 'b'] gives ['b', 'a'], closing it gives ['b'].
  const [unfolded, setUnfolded] = useState<readonly string[]>([])
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent size="large" title={t('warehouse.receiptHistory.title')}>
        <Deliveries
          branchId={selectedBranchId}
          page={page}
          onPage={openPage}
          unfolded={unfolded}
          onUnfold={(id, isOpen) => setUnfolded((now) => [...now.filter((one) => one !== id), ...(isOpen ? [id] : [])])}
        />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * The page buttons appear when there is somewhere to go: 20 deliveries in all show none, 21 show
 * them. Beyond page 1 they stay even if the page came back empty, or there would be no way back.
 */
function Deliveries({
  branchId,
  page,
  onPage,
  unfolded,
  onUnfold,
}: {
  branchId: string | null
  page: number
  onPage: (page: number) => void
  unfolded: readonly string[]
  onUnfold: (deliveryId: string, isOpen: boolean) => void
}) {
  const { t } = useLanguage()
  return (
    <Loaded from={useReceiptHistory(branchId, page)}>
      {({ deliveries, hasNextPage }) => (
        <>
          {deliveries.length === 0 && <EmptyState icon={Package} title={t('warehouse.receiptHistory.none')} />}
          <div>
            {deliveries.map((delivery) => (
              <Delivery
                key={delivery.delivery_id}
                delivery={delivery}
                isOpen={unfolded.includes(delivery.delivery_id)}
                onOpenChange={(isOpen) => onUnfold(delivery.delivery_id, isOpen)}
              />
            ))}
          </div>
          {(page > 1 || hasNextPage) && (
            <nav
              className="flex items-center justify-between gap-4 pt-4"
              aria-label={t('warehouse.receiptHistory.title')}
            >
              <Button disabled={page === 1} onClick={() => onPage(page - 1)}>
                {t('warehouse.receiptHistory.previous')}
              </Button>
              <span aria-live="polite">{t('warehouse.receiptHistory.page', { page })}</span>
              <Button disabled={!hasNextPage} onClick={() => onPage(page + 1)}>
                {t('warehouse.receiptHistory.next')}
              </Button>
            </nav>
          )}
        </>
      )}
    </Loaded>
  )
}
