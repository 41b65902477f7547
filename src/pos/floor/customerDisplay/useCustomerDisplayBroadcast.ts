import { useCallback, useEffect, useRef, useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useDisplaySecret } from './displaySecret'
import {
  type CustomerDisplayMessage,
  type CustomerDisplayNews,
  isCall,
  isCustomerDisplayMessage,
  sealed,
  unsealed,
} from './messages'

/** After a silence a screen asks for what is shown; without an answer there is nothing to show. */
const [SILENCE_MS, ANSWER_MS] = [60_000, 1000]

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
  /** hears every accepted message, also of several that come at once */
  onMessage?: (message: CustomerDisplayMessage) => void,
) {
  const readSecret = useDisplaySecret(role === 'sender' ? branchId : null)
  const secret = role === 'sender' ? readSecret : linkSecret
  const post = useRef<((news: CustomerDisplayNews) => void) | null>(null)
  const unsent = useRef<CustomerDisplayNews | null>(null)
  const [lastMessage, setLastMessage] = useState<CustomerDisplayMessage | null>(null)
  const [isConnected, setConnected] = useState(false)
  const hear = useRef(onMessage)
  useEffect(() => void (hear.current = onMessage))
  const shown = useRef<CustomerDisplayNews>({ type: 'idle' })

  useEffect(() => {
    if (!branchId || !secret) return
    const seen = new Set<number>()
    let unanswered: ReturnType<typeof setTimeout> | undefined
    let silence: ReturnType<typeof setTimeout> | undefined
    const take = (message: CustomerDisplayMessage) => {
      clearTimeout(unanswered)
      clearTimeout(silence)
      // the network may have gone with the last guest's bill in sight
      if (message.type !== 'idle') silence = setTimeout(ask, SILENCE_MS)
      setLastMessage(message)
      hear.current?.(message)
    }
    const receive = (way: string) => (payload: unknown) => {
      const message = unsealed(payload, secret)
      if (message === undefined) {
        console.log(`[CustomerDisplay] Rejected ${way} message: invalid secret`)
      } else if (!isCustomerDisplayMessage(message)) {
        console.log('[CustomerDisplay] Rejected message: invalid structure')
      } else if (!seen.has(message.ts)) {
        seen.add(message.ts)
        if (seen.size > MOST_SEEN) for (const old of [...seen].slice(0, -KEPT_SEEN)) seen.delete(old)
        take(message)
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
        window?.addEventListener('message', ({ data }) => isCall(data) || fromWindow(data))
        realtime.onBroadcast('display', receive('Realtime'))
      }
      const follow = (status: string) => {
        setConnected(status === 'SUBSCRIBED')
        if (role === 'receiver' && status === 'SUBSCRIBED') ask()
      }
      realtime.subscribe(own ? follow : undefined)
      return { window, realtime }
    })

    const calls = backendClient.channel(`customer-display-call-${branchId}-${secret}`)
    function ask() {
      const call = { call: secret, user: userId ?? null }
      for (const { window } of ways) window?.postMessage(call)
      calls.send('call', call)
      clearTimeout(unanswered)
      unanswered = setTimeout(() => take({ type: 'idle', ts: Date.now() }), ANSWER_MS)
    }
    const answer = (payload: unknown) => {
      if (!isCall(payload) || payload.call !== secret || shown.current.type === 'idle') return
      if (!payload.user || payload.user === userId) post.current?.(shown.current)
    }
    if (role === 'sender') {
      // a screen whose network came back sooner has asked in vain
      calls.onBroadcast('call', answer).subscribe((_, missed) => missed && answer({ call: secret, user: null }))
      for (const { window } of ways) window?.addEventListener('message', ({ data }) => answer(data))
    } else for (const { window } of ways) window?.postMessage({ call: secret, user: userId ?? null })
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
      clearTimeout(unanswered)
      clearTimeout(silence)
      calls.close()
      for (const { window, realtime } of ways) {
        window?.close()
        realtime.close()
      }
      setConnected(false)
    }
  }, [branchId, role, userId, secret])

  const sendMessage = useCallback((news: CustomerDisplayNews) => {
    shown.current = news
    if (post.current) post.current(news)
    else unsent.current = news
  }, [])
  return { sendMessage, lastMessage, isConnected }
}
