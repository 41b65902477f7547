import { useEffect, useState } from 'react'
import { readStoredBranch, storeBranch, useUserBranches } from '@/core/organisation'

/** The branch whose stock is shown; the pages of the warehouse and the POS share it while the browser's tab is open. */
export function useStockBranch() {
  const { accessibleBranches: branches, loading } = useUserBranches({ moduleName: 'inventory', includeInactive: false })
  const [chosen, choose] = useState(readStoredBranch)
  const branch = branches.find(({ id }) => id === chosen) ?? branches[0]
  const branchId = branch?.id ?? ''
  useEffect(() => {
    if (branchId) storeBranch(branchId)
  }, [branchId])
  return { branches, branch, branchId, chooseBranch: choose as (branchId: string | null) => void, loading }
}
