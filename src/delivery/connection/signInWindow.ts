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

/** A small window in the middle of this one. */
export function signInFeatures(): string {
  const left = (window.innerWidth - WIDTH) / 2
  const top = (window.innerHeight - HEIGHT) / 2
  return `width=${WIDTH},height=${HEIGHT},left=${left},top=${top}`
}

/** Opens the aggregator's sign-in, which ends on a page of this application that tells the window behind it. */
export async function openSignIn(branchId: string): Promise<void> {
  await openWindow(() => signInAddress(branchId), 'hubrise-oauth', signInFeatures())
}

/** What the window of a sign-in tells the one behind it. */
export type LinkNews = 'hubrise-oauth-success' | 'delivery-linked'

/** Hears that a branch was linked in the window of the sign-in. */
export function useSignedInWindow(onLinked: () => void, news: LinkNews = 'hubrise-oauth-success'): void {
  const latest = useRef(onLinked)
  useEffect(() => void (latest.current = onLinked))
  useEffect(() => {
    const hear = ({ origin, data }: MessageEvent<{ type?: unknown } | null>) => {
      if (origin === window.location.origin && data?.type === news) latest.current()
    }
    window.addEventListener('message', hear)
    return () => window.removeEventListener('message', hear)
  }, [news])
}
