/*
 * Lets the user pick the branch that receives the goods. It waits for both the accessible branches
 * and the partners, because an internal supplier's own source branch must be left out of the
 * choice.
 */
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Row, Rows, SkeletonLines } from '@/core/ui'
import { usePartners } from '../../shared/usePartners'

export function BranchStep({
  supplierId,
  chosen,
  onChoose,
}: {
  supplierId: string | null
  chosen: string | null
  onChoose: (branch: { id: string; name: string }) => void
}) {
  const { t } = useLanguage()
  const { accessibleBranches, loading } = useUserBranches({ moduleName: 'inventory' })
  const partners = usePartners()
  if (loading || partners.isLoading) return <SkeletonLines />
  // For an outside supplier nothing is found, the id compared below is undefined, and no branch is
  // left out.
  const own = partners.data?.find(({ isInternal, organizationId }) => isInternal && organizationId === supplierId)
  // goods do not travel to where they are
  const branches = accessibleBranches.filter(({ id }) => id !== own?.sourceBranchId)
  // The message tells apart having no branch at all from having only the one the goods come from.
  if (branches.length === 0)
    return (
      <p className="k-soft">{t(accessibleBranches.length > 0 ? 'b2b.noOtherBranch' : 'b2b.noBranchesAvailable')}</p>
    )
  return (
    <div className="k-form">
      <Rows large aria-label={t('b2b.selectDeliveryBranch')}>
        {branches.map((branch) => (
          <Row key={branch.id} title={branch.name} selected={branch.id === chosen} onOpen={() => onChoose(branch)} />
        ))}
      </Rows>
    </div>
  )
}
