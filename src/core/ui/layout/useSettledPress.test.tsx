import { act, fireEvent, render } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { useSettledPress } from './useSettledPress'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('takes an impatient finger at its first tap, whatever moves below it', () => {
  const accepted: string[] = []
  function Orders() {
    const [orders, setOrders] = useState(['a', 'b', 'c', 'd'])
    const { dropMistaken } = useSettledPress(orders)
    const accept = (order: string) => {
      accepted.push(order)
      // the platform answers a little later
      setTimeout(() => setOrders((waiting) => waiting.filter((one) => one !== order)), 100)
    }
    return (
      <ul onClickCapture={dropMistaken}>
        {orders.map((order) => (
          <button key={order} type="button" onClick={() => accept(order)}>
            {order}
          </button>
        ))}
      </ul>
    )
  }
  const { getAllByRole } = render(<Orders />)
  const tapFirst = (clientY = 0) => {
    fireEvent.pointerDown(getAllByRole('button')[0]!)
    fireEvent.click(getAllByRole('button')[0]!, { detail: 1, clientY })
  }
  /** the list moves at its time, not at the end of the pause */
  const pass = (time: number) => [100, time - 100].forEach((part) => act(() => vi.advanceTimersByTime(part)))
  pass(2000)
  for (let taps = 0; taps < 4; taps++) {
    tapFirst()
    pass(480)
  }
  expect(accepted).toEqual(['a'])
  // elsewhere it means what it says, and after a pause as well
  tapFirst(200)
  expect(accepted).toEqual(['a', 'b'])
  pass(1500)
  tapFirst(200)
  expect(accepted).toEqual(['a', 'b', 'c'])
})
