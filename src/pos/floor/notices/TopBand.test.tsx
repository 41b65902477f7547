/*
 * Plays a double tap on a band in which one strip covers another, using fake timers to control how
 * long each matter has been on top. A small strip component reports its first matter and removes
 * it when answered, as the real strips do through useStrip.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { Banner } from '@/core/ui'
import { TopBand, useStrip } from './TopBand'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * Collects the answers that got through; a dropped press leaves no entry.
 */
const pressed: string[] = []

function Strip({ name, matters }: { name: 'guests' | 'notices'; matters: string[] }) {
  const [waiting, setWaiting] = useState(matters)
  const [first] = waiting
  const { more, dropMistaken } = useStrip(name, first, waiting.length)
  const answer = () => {
    pressed.push(first!)
    setWaiting(waiting.slice(1))
  }
  return (
    first && (
      <Banner
        onActionCapture={dropMistaken}
        action={
          <>
            <i>{`${name} ${more}`}</i>
            <button type="button" onClick={answer}>
              {first}
            </button>
          </>
        }
      >
        …
      </Banner>
    )
  )
}

it('settles with a double tap what was on top, not what lay below, and tells how many wait there', () => {
  render(
    <TopBand>
      <Strip name="notices" matters={['cancelled', 'changed']} />
      <Strip name="guests" matters={['order']} />
    </TopBand>,
  )
  const pass = (time: number) => act(() => void vi.advanceTimersByTime(time))
  // A pointer press followed by its click; detail 1 marks it as a pointer's click, where a
  // keyboard's has 0.
  const tap = (name: string) => {
    fireEvent.pointerDown(screen.getByText(name))
    fireEvent.click(screen.getByText(name), { detail: 1 })
  }
  pass(2000)
  // The guests strip hides nothing itself, and the two notices below it make 2.
  expect(screen.getByText('guests 2')).toBeDefined()
  tap('order')
  // These taps come 150 and 650 milliseconds after the notice came up, and both are dropped.
  for (const pause of [150, 500]) {
    pass(pause)
    tap('cancelled')
  }
  expect(pressed).toEqual(['order'])
  // With guests gone, the notices strip is on top and hides one of its two.
  expect(screen.getByText('notices 1')).toBeDefined()
  pass(1500)
  tap('cancelled')
  expect(pressed).toEqual(['order', 'cancelled'])
})
