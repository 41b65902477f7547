import { useCallback, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { GatewayHeaders } from './gatewayFetch'

/** What opens the gateway for the organisation; empty where nobody has set it up. */
export async function readGatewayPassword(organizationId: string): Promise<string> {
  const body = { organization_id: organizationId }
  const answer = await fetchData(backendClient.invoke('wa-gateway-password', { body }))
  return answer!.password
}

export const headersFor = (password: string): GatewayHeaders => ({
  Authorization: `Bearer ${password}`,
  'Content-Type': 'application/json',
})

/** Reads the credential once for as long as the screen stays; while there is none, before each request. */
export function useGatewayHeaders(organizationId: string | undefined) {
  const [held] = useState(() => new Map<string, string>())
  const loadPassword = useCallback(async () => {
    if (!organizationId) return ''
    const password = await readGatewayPassword(organizationId)
    held.set(organizationId, password)
    return password
  }, [held, organizationId])
  const getHeaders = useCallback(
    async () => headersFor((organizationId && held.get(organizationId)) || (await loadPassword())),
    [held, loadPassword, organizationId],
  )
  return { getHeaders, loadPassword }
}
