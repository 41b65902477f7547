import { useQuery } from '@tanstack/react-query'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

/** The signed-in user's name; empty as long as it is not known. */
export function useProfileName(): string {
  const userId = useAuth().user?.id
  const { data } = useQuery({
    queryKey: ['user_profile', userId],
    queryFn: () => fetchData(backendClient.from('profiles').select(['full_name']).eq('id', userId!).maybeSingle()),
    enabled: Boolean(userId),
    staleTime: 5 * 60_000,
  })
  return data?.full_name ?? ''
}
