import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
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
    const readSoon = () => {
      clearTimeout(timer)
      timer = setTimeout(() => void queryClient.invalidateQueries({ queryKey: startDataKey(branchId) }), PAUSE_MS)
    }
    const channel = backendClient
      .channel(`pos-menu:${branchId}`)
      .onRows({ table: 'pos_products', filter: { branch_id: branchId } }, readSoon)
      .subscribe()
    return () => {
      clearTimeout(timer)
      channel.close()
    }
  }, [queryClient, branchId])
}
