/*
 * Checks which action the disc offers just after midnight when yesterday's entry is still open.
 * The hooks for scanning, registering and locating are mocked, so the title depends only on the
 * clock and the time. Each case checks the default first and then switches to the other choice
 * with the banner's button.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { MemoryRouter } from 'react-router'
import { afterEach, expect, it, vi } from 'vitest'
import { Punch } from './Punch'
import type { TimeClock } from './useTimeClock'

vi.mock('../scanner/useTagScan', () => ({ useTagScan: () => ({ isSupported: true, state: 'idle' }) }))
vi.mock('./useTimeClock', () => ({ useRegisterWorkTime: () => ({}) }))
vi.mock('./useBranchPosition', () => ({ useBranchPosition: () => ({}) }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))

afterEach(() => {
  cleanup()
  // Fake timers would otherwise stay on for the tests that follow.
  vi.useRealTimers()
})

/**
 * With no entry of today and an open one of yesterday, the banner with the choice appears.
 */
const clock = { tags: ['04A2'], entry_id: null, clock_in: null, clock_out: null, left_open_id: 'evening' }
const titles = { out: 'Rejestracja wyjścia', in: 'Rejestracja przyjścia' }

it.each([
  ['the shift that began in the evening', '2027-01-04T17:30:00', 'out', 'in'],
  ['nothing of a shift that somebody forgot to end', '2027-01-04T09:00:00', 'in', 'out'],
] as const)('a scan at half past midnight ends %s', (_, left_open_since, first, other) => {
  // In January Warsaw is an hour ahead of UTC, so this is 00:30 on 5 January there. A shift from
  // 17:30 has lasted 7 hours, below the limit of 14; one from 09:00 has lasted 15.5 hours, above
  // it.
  vi.useFakeTimers({ now: Date.UTC(2027, 0, 4, 23, 30) })
  const user = { id: 'iga', organizationId: 'piec', name: 'Iga' }
  render(
    <MemoryRouter>
      <Punch clock={{ ...clock, left_open_since } as unknown as TimeClock} branchId="b" user={user} next={null}>
        {null}
      </Punch>
    </MemoryRouter>,
  )
  const title = () => screen.getByRole('heading', { name: /^Rejestracja/ }).textContent
  expect(title()).toBe(titles[first])
  // The button offers the opposite of the current choice, so its label depends on the default.
  fireEvent.click(screen.getByRole('button', { name: first === 'out' ? 'Zacznij nową' : 'Zakończ ją' }))
  expect(title()).toBe(titles[other])
})
