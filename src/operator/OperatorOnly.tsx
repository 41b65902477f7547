import type { ReactNode } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { RefusedState, SkeletonLines } from '@/core/ui'

/** What only the operator's staff may see; for everybody else nothing of it is read. */
export function OperatorOnly({ refusal, children }: { refusal: string; children: ReactNode }) {
  const { t } = useLanguage()
  const { isSuperAdmin, loading } = useOrganization()
  if (loading) return <SkeletonLines />
  return isSuperAdmin ? children : <RefusedState title={t('operator.noAccess')}>{refusal}</RefusedState>
}
