import type { QueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'

/** Live changes tell what happens from now on, not what a read would have brought that the network swallowed. */
export function repeatLostReads(queryClient: QueryClient): void {
  backendClient.connection.whenReached.add(
    () => void queryClient.refetchQueries({ type: 'active', predicate: ({ state }) => state.status === 'error' }),
  )
}
