import { useMemo } from 'react'
import { useOrganization, useUserBranches } from '@/core/organisation'
import { useTradeRights } from '../../shared/useTradeRights'
import type { Reader } from './steps'

/** Undefined until the rights are known. */
export function useReader(): Reader | undefined {
  const organizationId = useOrganization().currentOrganization?.id
  const rights = useTradeRights()
  const { accessibleBranches, loading } = useUserBranches({ moduleName: 'inventory' })
  const { isAdministrator, canAccess, canOrder, canSell, canReceive, seesPartnerOrders } = rights
  const isKnown = !rights.loading && !loading
  return useMemo(
    () =>
      organizationId && isKnown
        ? {
            organizationId,
            isAdministrator,
            canAccess,
            canOrder,
            canSell,
            canReceive,
            seesPartnerOrders,
            branches: accessibleBranches.map(({ id }) => id),
          }
        : undefined,
    [
      organizationId,
      isKnown,
      isAdministrator,
      canAccess,
      canOrder,
      canSell,
      canReceive,
      seesPartnerOrders,
      accessibleBranches,
    ],
  )
}
