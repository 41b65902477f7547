import { useLanguage } from '@/core/texts'
import { PageHeader } from '@/core/ui'
import { useStockBranch } from '../shared/useStockBranch'

export default function Warehouse() {
  const { t } = useLanguage()
  const { branches, branchId, chooseBranch } = useStockBranch()
  return <PageHeader title={t('warehouse.title')} branch={{ branches, value: branchId, onValueChange: chooseBranch }} />
}
