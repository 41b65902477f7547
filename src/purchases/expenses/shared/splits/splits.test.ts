/*
 * Checks the arithmetic and the row handling of splits with fixed numbers. Sums are divided and
 * validated in one go, single changes are laid over a valid pair of rows, and categories are
 * followed by name from branch to branch.
 */
import { expect, it } from 'vitest'
import { evenly, fillCategories, moveSplit, newSplit, settleLast, validateBranchSplits } from './splits'

const rows = (count: number) => Array.from({ length: count }, (_, index) => newSplit({ branch_id: `${index}` }))
const amounts = (splits: ReturnType<typeof evenly>) => splits.map(({ amount_gross }) => amount_gross)

it.each([
  [100, 3, [33.33, 33.33, 33.34]],
  [100, 6, [16.67, 16.67, 16.67, 16.67, 16.67, 16.65]],
  [-100, 3, [-33.33, -33.33, -33.34]],
])('divides %d evenly among %d', (total, count, parts) => {
  // The last row takes the rounding rest: 100 among 6 gives 5 × 16.67 = 83.35, so 16.65 is left
  // for it.
  const even = evenly(rows(count), total)
  expect(amounts(even)).toEqual(parts)
  expect(validateBranchSplits(even, total)).toEqual({ valid: true })
  // the sum was corrected since
  expect(amounts(settleLast(even, total + 1)).at(-1)).toBeCloseTo(parts.at(-1)! + 1)
})

it('refuses rows that are not whole, have the wrong sign or name one place twice', () => {
  const row = { branch_id: 'a', category_id: 'media', amount_gross: 60 }
  // Changes are laid over the same row of 60, so a case names just the fields it varies; null
  // means accepted.
  const refused = (changes: object[], total = 100) => {
    const verdict = validateBranchSplits(
      changes.map((change) => newSplit({ ...row, ...change })),
      total,
      { requireCategory: true },
    )
    return verdict.valid ? null : verdict.reason
  }
  const other = { branch_id: 'b', amount_gross: 40 }
  expect(refused([{}, other])).toBeNull()
  expect(refused([{}])).toContain('60,00')
  expect(refused([{}, { ...other, branch_id: null }])).toContain('2')
  expect(refused([{}, { ...other, category_id: null }])).toContain('2')
  // 140 - 40 still makes 100, so the sum check passes and the sign of row 2 decides.
  expect(refused([{ amount_gross: 140 }, { ...other, amount_gross: -40 }])).toContain('2')
  expect(refused([{}, { ...other, branch_id: 'a' }])).toContain('2')
  expect(refused([{}, { ...other, branch_id: 'a', attributed_month: '2027-01-01' }])).toBeNull()
})

it('takes the category of the same name to another branch', () => {
  const known = {
    a: [{ id: 'a1', name: 'Media' }],
    b: [
      { id: 'b1', name: 'Media' },
      { id: 'b2', name: 'Czynsz' },
    ],
    c: [{ id: 'c2', name: 'Czynsz' }],
  }
  const splits = [newSplit({ branch_id: 'a', category_id: 'a1' }), newSplit()]
  // The moved row has no category of its own, so Media of the row above leads to b1.
  const moved = moveSplit(splits, splits[1]!, 'b', known)
  expect(moved[1]!.category_id).toBe('b1')
  // Branch c has no Media, neither for the row nor for the one above.
  expect(moveSplit(moved, moved[1]!, 'c', known)[1]!.category_id).toBeNull()
  const late = [splits[0]!, newSplit({ branch_id: 'b' }), newSplit({ branch_id: 'c' })]
  expect(fillCategories(late, known)?.map(({ category_id }) => category_id)).toEqual(['a1', 'b1', null])
})
