/*
 * Checks on four made-up reviews how byLocation groups and sorts, what meanOf gives and whom
 * reviewsOf picks.
 */
import { expect, it } from 'vitest'
import { byLocation, meanOf, reviewsOf, type TodaysReview } from './reviews'

const [ola, iga] = ['Ola', 'Iga'].map((name) => ({ id: name, name }))
/**
 * Fills in only the fields that the tested functions read, hence the cast. A null branch leaves
 * branches null, so that the place name has to step in.
 */
const review = (star_rating: number, branch: string | null, place: string | null, ...shift_employees: unknown[]) =>
  ({
    star_rating,
    shift_employees,
    google_reviews_credentials: { google_place_name: place, branches: branch && { name: branch } },
  }) as unknown as TodaysReview

/**
 * Iga stands twice on the third review, which must count once for her: 5 and 4 make 2 reviews with
 * a mean of 4.5.
 */
const reviews = [
  review(5, 'Lipowa', 'Piec', ola, iga),
  review(2, null, 'Rynek', iga),
  review(4, 'Lipowa', 'Piec', iga, iga),
  review(1, null, null),
]

it('groups reviews by the place that they are about, and says who was on shift', () => {
  const told = byLocation(reviews, 'Unknown').map(({ location, reviews: its, people }) => [
    location,
    its.length,
    ...people.map(({ name, reviews: own }) => `${name} ${own.length} ${meanOf(own)}`),
  ])
  expect(told).toEqual([
    ['Lipowa', 2, 'Iga 2 4.5', 'Ola 1 5'],
    ['Rynek', 1, 'Iga 1 2'],
    ['Unknown', 1],
  ])
  expect(reviewsOf(reviews, 'Ola')).toEqual([reviews[0]])
})
