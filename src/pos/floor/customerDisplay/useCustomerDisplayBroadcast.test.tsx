import { cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import type { Channel } from '@/core/client/realtime'
import { useCustomerDisplayBroadcast } from './useCustomerDisplayBroadcast'

const sent: unknown[] = []
const joined = new Map<string, (status: 'SUBSCRIBED', missed: boolean) => void>()
vi.mock('./displaySecret', () => ({ useDisplaySecret: () => 'secret' }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    channel: (topic: string) => {
      const channel: Partial<Channel> = {
        onBroadcast: () => channel as Channel,
        subscribe: (status) => {
          if (status) joined.set(topic, status)
          return channel as Channel
        },
        send: (_, payload) => void sent.push(payload),
        close: () => {},
      }
      return channel
    },
  },
}))
afterEach(cleanup)

it('shows the open bill again once the till is back in the network, for a screen that was back sooner', () => {
  const { result } = renderHook(() => useCustomerDisplayBroadcast('branch', 'sender'))
  const rejoin = () => joined.get('customer-display-call-branch-secret')!('SUBSCRIBED', true)
  rejoin()
  expect(sent).toEqual([])
  result.current.sendMessage({ type: 'cart_update', items: [], total: 9.5 })
  sent.length = 0
  rejoin()
  expect(sent).toMatchObject([{ msg: { type: 'cart_update', total: 9.5 } }])
})
