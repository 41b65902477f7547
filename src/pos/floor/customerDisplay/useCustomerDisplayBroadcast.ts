import { useCallback, useEffect, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useDisplaySecret } from './displaySecret'
import {
  type CustomerDisplayMessage,
  type CustomerDisplayNews,
  isCustomerDisplayMessage,
  sealed,
  unsealed,
} from './messages'

/** A message comes on several ways. */
const [MOST_SEEN, KEPT_SEEN] = [50, 30]

function openWindowChannel(key: string): BroadcastChannel | null {
  try {
    return new BroadcastChannel(`customer-display-${key}`)
  } catch {
    console.warn('[CustomerDisplay] BroadcastChannel not available')
    return null
  }
}

/**
 * Between a till and the screen that its guests look at: another window of the device, or another device. A cashier's till
 * also speaks to the screen that the whole branch shares. Tills read the branch's secret, a screen has it from its link.
 */
export function useCustomerDisplayBroadcast(
  branchId: string | null,
  role: 'sender' | 'receiver',
  userId?: string | null,
  linkSecret?: string | null,
) {
  const readSecret = useDisplaySecret(role === 'sender' ? branchId : null)
  const secret = role === 'sender' ? readSecret : linkSecret
  const post = useRef<((news: CustomerDisplayNews) => void) | null>(null)
  const unsent = useRef<CustomerDisplayNews | null>(null)
  const [lastMessage, setLastMessage] = useState<CustomerDisplayMessage | null>(null)
  const [isConnected, setConnected] = useState(false)

  useEffect(() => {
    if (!branchId || !secret) return
    const seen = new Set<number>()
    const receive = (way: string) => (payload: unknown) => {
      const message = unsealed(payload, secret)
      if (message === undefined) {
        console.log(`[CustomerDisplay] Rejected ${way} message: invalid secret`)
      } else if (!isCustomerDisplayMessage(message)) {
        console.log('[CustomerDisplay] Rejected message: invalid structure')
      } else if (!seen.has(message.ts)) {
        seen.add(message.ts)
        if (seen.size > MOST_SEEN) for (const old of [...seen].slice(0, -KEPT_SEEN)) seen.delete(old)
        setLastMessage(message)
      }
    }

    const ownKey = userId ? `${branchId}-${userId}` : branchId
    const keys = userId && role === 'sender' ? [ownKey, branchId] : [ownKey]
    const ways = keys.map((key) => {
      const own = key === ownKey
      const window = openWindowChannel(key)
      const realtime = backendClient.channel(`customer-display-rt-${key}-${secret}`)
      if (role === 'receiver') {
        const fromWindow = receive('BroadcastChannel')
        window?.addEventListener('message', ({ data }) => fromWindow(data))
        realtime.onBroadcast('display', receive('Realtime'))
      }
      realtime.subscribe(own ? (status) => setConnected(status === 'SUBSCRIBED') : undefined)
      return { window, realtime }
    })
    post.current = (news) => {
      const payload = sealed({ ...news, ts: Date.now() }, secret)
      for (const { window, realtime } of ways) {
        try {
          window?.postMessage(payload)
        } catch {
          // the other way is left
        }
        realtime.send('display', payload)
      }
    }
    if (unsent.current) post.current(unsent.current)
    unsent.current = null
    return () => {
      post.current = null
      for (const { window, realtime } of ways) {
        window?.close()
        realtime.close()
      }
      setConnected(false)
    }
  }, [branchId, role, userId, secret])

  const sendMessage = useCallback((news: CustomerDisplayNews) => {
    if (post.current) post.current(news)
    else unsent.current = news
  }, [])
  return { sendMessage, lastMessage, isConnected }
}
