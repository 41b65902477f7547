import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { productSetting } from '@/core/client/productSettings'
import { useSignedIn } from '@/core/signedIn'

/** Whether the operator lets this user ask the assistant; undefined until it is known. */
export function useAssistantAccess(): boolean | undefined {
  const userId = useSignedIn().user?.id
  const isOffered = productSetting('ASSISTANT') === 'on'
  const { data } = useQuery({
    queryKey: ['assistant-access', userId],
    queryFn: async () => {
      const { data: told, error } = await backendClient.invoke('ai-assistant', { body: { action: 'access' } })
      if (error) throw error
      return told.allowed
    },
    enabled: isOffered && Boolean(userId),
    staleTime: Infinity,
  })
  return isOffered ? data : false
}
