import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Row, Rows, SkeletonLines } from '@/core/ui'

export function BranchStep({
  chosen,
  onChoose,
}: {
  chosen: string | null
  onChoose: (branch: { id: string; name: string }) => void
}) {
  const { t } = useLanguage()
  const { accessibleBranches, loading } = useUserBranches({ moduleName: 'inventory' })
  if (loading) return <SkeletonLines />
  if (accessibleBranches.length === 0) return <p className="k-soft">{t('b2b.noBranchesAvailable')}</p>
  return (
    <div className="k-form">
      <Rows large aria-label={t('b2b.selectDeliveryBranch')}>
        {accessibleBranches.map((branch) => (
          <Row key={branch.id} title={branch.name} selected={branch.id === chosen} onOpen={() => onChoose(branch)} />
        ))}
      </Rows>
    </div>
  )
}
