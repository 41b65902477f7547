/*
 * Renders Pages at page 4 with 12 rows a page and checks which page it asks for unprompted.
 */
import { render } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { Pages } from './Pagination'

// A total of 24 makes 2 pages, so 4 leads to 2; 0 makes none, so 4 - 1 = 3; 40 makes 4.
it.each([
  ['a page whose rows are gone leads to the last one', { total: 24 }, [2]],
  ['where the total came with the rows, to the one before', { total: 0 }, [3]],
  ['what was there before another page comes says nothing of it', { total: 24, isPlaceholderData: true }, []],
  ['nor does what has not come yet', { total: 0, data: undefined }, []],
  ['a page with rows stays', { total: 40 }, []],
])('%s', (_, { total, ...found }, led) => {
  const turnTo = vi.fn()
  render(<Pages from={{ data: [], ...found }} page={4} pageSize={12} total={total} onPageChange={turnTo} />)
  expect(turnTo.mock.calls.flat()).toEqual(led)
})
