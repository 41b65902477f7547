import { round2 } from '@/core/money'
import { type TextKey, translate } from '@/core/texts'
import { formatAmount } from '@/core/ui'

/** The part of an expense that falls on one branch, in one month perhaps. */
export interface BranchSplit {
  /** tells the rows apart while they are edited */
  id: string
  branch_id: string | null
  category_id: string | null
  amount_gross: number | null
  percentage: number | null
  /** its first day */
  attributed_month: string | null
}
interface SplitCategory {
  id: string
  name: string
}
export type CategoriesByBranch = Record<string, SplitCategory[] | undefined>

export const newSplit = (split: Partial<BranchSplit> = {}): BranchSplit => ({
  id: crypto.randomUUID(),
  branch_id: null,
  category_id: null,
  amount_gross: null,
  percentage: null,
  attributed_month: null,
  ...split,
})

export const sumOf = (splits: readonly BranchSplit[]) =>
  round2(splits.reduce((sum, { amount_gross }) => sum + (amount_gross ?? 0), 0))
export const differenceOf = (splits: readonly BranchSplit[], total: number) => round2(total - sumOf(splits))

const percentOf = (amount: number, total: number) => (total === 0 ? null : round2((amount / total) * 100))

export const withAmount = (amount: number | null, total: number) => ({
  amount_gross: amount,
  percentage: percentOf(amount ?? 0, total),
})
export const withPercentage = (percentage: number | null, total: number) => ({
  amount_gross: round2(((percentage ?? 0) / 100) * total),
  percentage: percentage ?? 0,
})

/** The per cents as they were typed, while they give the amount: the total may be another one by now. */
export const percentageOf = ({ amount_gross, percentage }: BranchSplit, total: number) =>
  amount_gross === null || withPercentage(percentage, total).amount_gross === amount_gross
    ? percentage
    : percentOf(amount_gross, total)

/** Among the rows that there are; the last one takes what is left. */
export function evenly(splits: readonly BranchSplit[], total: number): BranchSplit[] {
  const base = round2(total / splits.length)
  const last = round2(total - base * (splits.length - 1))
  return splits.map((split, index) => ({
    ...split,
    amount_gross: index === splits.length - 1 ? last : base,
    percentage: percentOf(base, total),
  }))
}

export const settleLast = (splits: readonly BranchSplit[], total: number): BranchSplit[] =>
  splits.map((split, index) =>
    index === splits.length - 1
      ? { ...split, ...withAmount(round2((split.amount_gross ?? 0) + differenceOf(splits, total)), total) }
      : split,
  )

/** Categories of different branches are the same when their names are. */
function sameCategory(split: BranchSplit, branch: string, known: CategoriesByBranch): string | null {
  const name = known[split.branch_id ?? '']?.find(({ id }) => id === split.category_id)?.name
  return known[branch]?.find((category) => category.name === name)?.id ?? null
}

/** Moves a row to another branch; its category goes along, or comes from the row above. */
export function moveSplit(
  splits: readonly BranchSplit[],
  moved: BranchSplit,
  branch: string,
  known: CategoriesByBranch,
): BranchSplit[] {
  const above = splits[splits.indexOf(moved) - 1]
  const category_id = sameCategory(moved, branch, known) ?? (above ? sameCategory(above, branch, known) : null)
  return splits.map((split) => (split === moved ? { ...split, branch_id: branch, category_id } : split))
}

/** Gives rows without a category that of the first row above whose category their branch has, too; null when none gets one. */
export function fillCategories(splits: readonly BranchSplit[], known: CategoriesByBranch): BranchSplit[] | null {
  let isFilled = false
  const filled = splits.map((split, index) => {
    if (!split.branch_id || split.category_id) return split
    for (const above of splits.slice(0, index)) {
      const category_id = sameCategory(above, split.branch_id, known)
      if (!category_id) continue
      isFilled = true
      return { ...split, category_id }
    }
    return split
  })
  return isFilled ? filled : null
}

type SplitVerdict = { valid: true } | { valid: false; reason: string }

/** Whether the rows can be saved: whole, apart from each other, and together the gross amount. */
export function validateBranchSplits(
  splits: readonly BranchSplit[],
  total: number,
  { requireCategory = false }: { requireCategory?: boolean } = {},
): SplitVerdict {
  const wrong = (key: TextKey, values?: Record<string, string | number>): SplitVerdict => ({
    valid: false,
    reason: translate(key, values),
  })
  if (splits.length === 0) return wrong('branchSplits.none')
  if (differenceOf(splits, total) !== 0)
    return wrong('branchSplits.unequal', { sum: formatAmount(sumOf(splits)), gross: formatAmount(total) })
  for (const [index, { branch_id, category_id, amount_gross }] of splits.entries()) {
    const n = index + 1
    if (!branch_id) return wrong('branchSplits.noBranch', { n })
    // what a correction takes back is taken back everywhere
    if (!amount_gross || amount_gross < 0 !== total < 0)
      return wrong(total < 0 ? 'branchSplits.notNegative' : 'branchSplits.notPositive', { n })
    if (requireCategory && !category_id) return wrong('branchSplits.noCategory', { n })
  }
  const places = splits.map(({ branch_id, attributed_month }) => `${branch_id} ${attributed_month ?? ''}`)
  const twice = places.findIndex((place, index) => places.indexOf(place) < index)
  return twice < 0 ? { valid: true } : wrong('branchSplits.twice', { n: twice + 1 })
}
