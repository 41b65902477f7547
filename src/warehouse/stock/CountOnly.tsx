import { ClipboardList } from 'lucide-react'
import { hasOwnPage } from '@/core/routes/rooms'
import { useLanguage } from '@/core/texts'
import { PageHeader, Way, Ways } from '@/core/ui'
import { useStockBranch } from '../shared/useStockBranch'
import { useStockRights } from '../shared/useStockRights'
import { COUNTS } from './paths'

/** The warehouse of somebody who only counts or takes in deliveries: what he does there, and nothing of what it holds. */
export function CountOnly() {
  const { t } = useLanguage()
  const { branches, branchId, chooseBranch } = useStockBranch()
  const { canCount } = useStockRights()
  return (
    <>
      <PageHeader
        title={t('warehouse.inventoryCount')}
        branch={{ branches, value: branchId, onValueChange: chooseBranch }}
      />
      <Ways>
        {canCount && hasOwnPage(COUNTS) && (
          <Way
            icon={ClipboardList}
            title={t('warehouse.inventoryCount')}
            note={t('warehouse.inventoryCountNote')}
            to={COUNTS}
          />
        )}
      </Ways>
    </>
  )
}
