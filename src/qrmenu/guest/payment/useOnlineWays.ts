import { useEffect, useState } from 'react'
import type { OnlineWay } from '../../serverFunctions'
import { invoke } from '../backend'

export const ONLINE_WAYS: Record<OnlineWay, string> = { blik: 'BLIK', card: 'Karta' }

/** The ways that the guest has to choose from here; nothing while they are not known, or where the provider's page asks. */
export function useOnlineWays(branchId: string, isNeeded: boolean): readonly OnlineWay[] | null {
  const [ways, setWays] = useState<readonly OnlineWay[] | null>(null)
  useEffect(() => {
    if (!isNeeded) return
    let isLeft = false
    void invoke('online-payment-ways', { body: { branch_id: branchId } }).then(
      ({ data }) => !isLeft && data && setWays(data.ways),
    )
    return () => {
      isLeft = true
    }
  }, [branchId, isNeeded])
  return ways
}
