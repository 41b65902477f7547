import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { productSetting } from '@/core/client/productSettings'
import { useOrganization } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'

const isOffered = productSetting('ASSISTANT') === 'on'

/** What the operator says of this user's talks with the assistant. */
function useAssistant() {
  const userId = useSignedIn().user?.id
  return useQuery({
    queryKey: ['assistant-access', userId],
    queryFn: async () => {
      const { data: told, error } = await backendClient.invoke('ai-assistant', { body: { action: 'access' } })
      if (error) throw error
      return told
    },
    enabled: isOffered && Boolean(userId),
    staleTime: Infinity,
  })
}

/** Whether this user may ask the assistant; undefined until it is known. */
export function useAssistantAccess(): boolean | undefined {
  const { hasModuleAccess, loading } = useOrganization()
  const { data, isError } = useAssistant()
  if (!isOffered || isError) return false
  return loading || !data ? undefined : data.allowed && hasModuleAccess('ai_assistant')
}

/** Who besides Kelmora gets to read questions and answers; null when nobody does. */
export const useAssistantProcessor = () => useAssistant().data?.processor ?? null
