import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { variantsKey } from '../choosing/menu'
import { useTill } from '../screen/TillProvider'
import { startDataKey } from '../startData/useStartData'

/** One press in the menu's settings may change hundreds of dishes. */
const PAUSE_MS = 500

/** What somebody changes in the menu, or takes off it for tonight, holds on every till at once. */
export function useMenuChanges() {
  const queryClient = useQueryClient()
  const { branchId } = useTill()
  useEffect(() => {
    if (!branchId) return
    let timer: ReturnType<typeof setTimeout>
    const read = () => {
      for (const queryKey of [startDataKey(branchId), variantsKey(branchId)])
        void queryClient.invalidateQueries({ queryKey })
    }
    const readSoon = () => {
      clearTimeout(timer)
      timer = setTimeout(read, PAUSE_MS)
    }
    const channel = backendClient
      .channel(`pos-menu:${branchId}`)
      .onRows({ table: 'pos_products', filter: { branch_id: branchId } }, readSoon)
      .onRows({ table: 'pos_product_variants', filter: { branch_id: branchId } }, readSoon)
      .subscribe()
    return () => {
      clearTimeout(timer)
      channel.close()
    }
  }, [queryClient, branchId])
}
