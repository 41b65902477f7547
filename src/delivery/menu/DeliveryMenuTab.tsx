/*
 * Decides what the menu tab shows for the selected branch. With a live connection it hands over to
 * `DeliveryMenu`; otherwise it shows loading, a retry or the note that the branch is not linked.
 */
import { Unplug } from 'lucide-react'
import { useOrganization, usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { EmptyState, ErrorState, SkeletonLines } from '@/core/ui'
import { useHubriseConnection } from '../connection/useHubriseConnection'
import { DeliveryMenu } from './DeliveryMenu'
import './menu.css'

/** What the branch sells at the delivery platforms, and for how much. */
export default function DeliveryMenuTab() {
  const { t } = useLanguage()
  const { selectedBranch } = usePosContext()
  const organizationId = useOrganization().currentOrganization?.id ?? ''
  const { connection, isConnected, isLoading, isUnknown, refetch } = useHubriseConnection({
    organizationId,
    branchId: selectedBranch,
  })
  // The key makes a new connection mount a new menu, so an open dialog or a narrowed list does not
  // carry over from one branch to another.
  if (connection && isConnected)
    return <DeliveryMenu key={connection.id} connectionId={connection.id} branchId={selectedBranch} />
  // An unknown state offers a retry, so that a branch is not called unlinked merely because its
  // connection could not be read.
  return (
    <div className="k-offer k-offer--alone">
      {isLoading ? (
        <SkeletonLines lines={6} />
      ) : isUnknown ? (
        <ErrorState onRetry={() => refetch()} />
      ) : (
        <EmptyState icon={Unplug} title={t('deliveryMenu.unlinked')}>
          {t('deliveryMenu.unlinkedText')}
        </EmptyState>
      )}
    </div>
  )
}
