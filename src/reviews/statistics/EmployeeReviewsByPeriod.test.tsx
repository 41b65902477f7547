/*
 * Checks that EmployeeReviewsByPeriod returns to page 1 when its days change, by watching the
 * arguments that reach a mocked usePeriodStatistics.
 */
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { EmployeeReviewsByPeriod } from './EmployeeReviewsByPeriod'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
/**
 * Vitest lifts vi.mock above the imports, so its factory can use this mock only because vi.hoisted
 * lifts it too. Two periods at a page size of 1 give the button "2" that the test presses.
 */
const read = vi.hoisted(() => vi.fn(() => ({ data: { periods: ['2026-01-02', '2026-01-01'], shown: [] } })))
vi.mock('./useReviewStatistics', () => ({ PERIODS_PAGE_SIZE: 1, usePeriodStatistics: read }))

it('begins at the first page when other days are chosen', () => {
  const { rerender } = render(<EmployeeReviewsByPeriod credentialsId="a" days={null} />)
  fireEvent.click(screen.getByRole('button', { name: '2' }))
  expect(read).toHaveBeenLastCalledWith('a', null, expect.objectContaining({ page: 2 }))
  const days = { from: '2026-01-01', to: '2026-01-02' }
  // A rerender keeps the component mounted with its state, so page 2 would survive without the
  // reset.
  rerender(<EmployeeReviewsByPeriod credentialsId="a" days={days} />)
  expect(read).toHaveBeenLastCalledWith('a', days, expect.objectContaining({ page: 1 }))
})
