import type { EmployeeReviewSummary } from './useReviewStatistics'

export interface Order {
  by: 'rating' | 'count'
  rising: boolean
}

export const firstOrder: Order = { by: 'rating', rising: false }

/** Another key begins with the best; the same again turns the list round. */
export const reorder = (order: Order, by: Order['by']): Order => ({
  by,
  rising: order.by === by && !order.rising,
})

/** What is equal stands with the larger of the other figure first, whichever way the list runs. */
export function inOrder(employees: readonly EmployeeReviewSummary[], { by, rising }: Order) {
  const [first, second] =
    by === 'rating' ? (['avgRating', 'totalReviews'] as const) : (['totalReviews', 'avgRating'] as const)
  const way = rising ? 1 : -1
  return employees.toSorted((one, other) => way * (one[first] - other[first]) || other[second] - one[second])
}

/** How many reviews gave fewer stars. */
export const below = ({ ratingCounts }: EmployeeReviewSummary, stars: number): number =>
  ratingCounts.slice(0, stars - 1).reduce((sum, count) => sum + count, 0)

export const isAwarded = ({ avgRating, totalReviews }: EmployeeReviewSummary) => avgRating >= 4.8 && totalReviews >= 3

/** As the colours of ratings are named: the average counts for the stars that it comes near. */
export const gradeOf = (average: number) => (average >= 4.5 ? 5 : average >= 4 ? 4 : average >= 3 ? 3 : 1)
