/*
 * Reads lists of known length page by page and checks both the rows and the ranges that were asked
 * for.
 */
import { expect, it } from 'vitest'
import type { Answer } from '@/core/client/connection'
import { fetchAllPages } from './fetch'

/** A list of so many rows; the pages that were asked for stand in `asked`. */
function listOf(length: number, broken = -1) {
  const asked: [number, number][] = []
  const error = { message: 'gone', code: '', details: null, hint: null, status: 0 }
  const page = async (from: number, to: number): Promise<Answer<number[]>> => {
    asked.push([from, to])
    if (from === broken) return { data: null, error }
    // The range includes `to`, hence the added one. Past the end the length is 0: for 2000 rows,
    // the page from 2000 is empty.
    return {
      data: Array.from({ length: Math.max(0, Math.min(to + 1, length) - from) }, (_, row) => from + row),
      error: null,
    }
  }
  return { asked, page, error }
}

// Only a page that is not full ends the reading, so 2000 rows take a third, empty request and 1999
// do not.
it.each([
  [0, [[0, 999]]],
  [
    1999,
    [
      [0, 999],
      [1000, 1999],
    ],
  ],
  [
    2000,
    [
      [0, 999],
      [1000, 1999],
      [2000, 2999],
    ],
  ],
])('reads all %i rows in their order', async (length, pages) => {
  const { asked, page } = listOf(length)
  expect(await fetchAllPages(page)).toEqual(Array.from({ length }, (_, row) => row))
  expect(asked).toEqual(pages)
})

it('gives nothing of a list that broke off', async () => {
  // Rows 0 to 9 arrive and the page from 10 fails.
  const { page, error } = listOf(30, 10)
  await expect(fetchAllPages(page, 10)).rejects.toBe(error)
})
