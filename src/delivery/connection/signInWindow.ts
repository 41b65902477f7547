import { useEffect, useRef } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { openWindow } from '@/core/openWindow'
import { translate } from '@/core/texts'

const [WIDTH, HEIGHT] = [600, 700]

async function signInAddress(branchId: string): Promise<string | undefined> {
  const { data: session } = await backendClient.auth.getSession()
  if (!session) throw new Error(translate('deliveryConnection.notSignedIn'))
  const { data, error } = await backendClient.invoke('hubrise-oauth', {
    body: { action: 'initiate', branch_id: branchId },
  })
  if (error) throw error
  return data.auth_url
}

/** Opens the aggregator's sign-in, which ends on a page of this application that tells the window behind it. */
export async function openSignIn(branchId: string): Promise<void> {
  const left = (window.innerWidth - WIDTH) / 2
  const top = (window.innerHeight - HEIGHT) / 2
  const features = `width=${WIDTH},height=${HEIGHT},left=${left},top=${top}`
  await openWindow(() => signInAddress(branchId), 'hubrise-oauth', features)
}

/** Hears that a branch was linked in the window of the sign-in. */
export function useSignedInWindow(onLinked: () => void): void {
  const latest = useRef(onLinked)
  useEffect(() => void (latest.current = onLinked))
  useEffect(() => {
    const hear = ({ origin, data }: MessageEvent<{ type?: unknown } | null>) => {
      if (origin === window.location.origin && data?.type === 'hubrise-oauth-success') latest.current()
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  }, [])
}
