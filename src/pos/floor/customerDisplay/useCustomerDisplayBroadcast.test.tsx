import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import type { Channel } from '@/core/client/realtime'
import { sealed } from './messages'
import { useCustomerDisplayBroadcast } from './useCustomerDisplayBroadcast'

const sent: unknown[] = []
const heard = new Map<string, (payload: unknown) => void>()
const joined = new Map<string, (status: 'SUBSCRIBED', missed: boolean) => void>()
vi.mock('./displaySecret', () => ({ useDisplaySecret: () => 'secret' }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    channel: (topic: string) => {
      const channel: Partial<Channel> = {
        onBroadcast: (_, hear) => {
          heard.set(topic, hear)
          return channel as Channel
        },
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
afterEach(() => {
  cleanup()
  sent.length = 0
  vi.useRealTimers()
})

// The first bill comes at 0 s and the second at 60.5 s, within the second that the screen waits
// for an answer, so the wait starts over. The screen asks again at 120.5 s, still shows the bill
// at 121 s, and is idle by 122 s. Each bill takes a new time, since a repeated one would be
// dropped as already seen.
it('leaves no bill in sight of the next guest when the till is out of reach', () => {
  vi.useFakeTimers()
  const { result } = renderHook(() => useCustomerDisplayBroadcast('branch', 'receiver', null, 'secret'))
  const bill = () => sealed({ type: 'cart_update', items: [], total: 9.5, ts: Date.now() }, 'secret')
  const say = () => act(() => heard.get('customer-display-rt-branch-secret')!(bill()))
  const shown = () => result.current.lastMessage?.type
  say()
  act(() => void vi.advanceTimersByTime(60_500))
  say()
  act(() => void vi.advanceTimersByTime(60_500))
  expect(shown()).toBe('cart_update')
  act(() => void vi.advanceTimersByTime(1000))
  expect(shown()).toBe('idle')
})

it('shows the open bill again once the till is back in the network, for a screen that was back sooner', () => {
  const { result } = renderHook(() => useCustomerDisplayBroadcast('branch', 'sender'))
  const rejoin = () => joined.get('customer-display-call-branch-secret')!('SUBSCRIBED', true)
  rejoin()
  // A till that has shown nothing yet is idle and leaves the call unanswered.
  expect(sent).toEqual([])
  result.current.sendMessage({ type: 'cart_update', items: [], total: 9.5 })
  // Forgets the first sending, so that what follows can only come from the rejoin.
  sent.length = 0
  rejoin()
  expect(sent).toMatchObject([{ msg: { type: 'cart_update', total: 9.5 } }])
})
