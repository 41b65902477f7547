/*
 * Pins the numbers that reviewsToRise and reviewsToFall give, with no reviews, with only perfect
 * ones and with very many.
 */
import { expect, it } from 'vitest'
import { reviewsToFall, reviewsToRise } from './simulators'

/**
 * Makes an object from target to reviews, so a case reads as a table; the order of rows is not
 * compared.
 */
const rise = (count: number, stars: number) =>
  Object.fromEntries(reviewsToRise(count, stars).map(({ target, reviews }) => [target, reviews]))

it('tells what it takes to raise the average', () => {
  expect(rise(0, 0)).toEqual({ 1: 1, 2: 1, 3: 1, 4: 1, 5: 1 })
  // The average is 4.25, so 4.3 is the first tenth above it. For 4.5 the gap is 45 × 4 − 170 = 10,
  // and each five-star review closes 50 − 45 = 5 of it, which makes 2.
  expect(rise(4, 17)).toEqual({ 4.3: 1, 4.4: 1, 4.5: 2, 4.6: 4, 4.7: 6, 4.8: 11, 4.9: 26, 5: Infinity })
  expect(rise(10, 50)).toEqual({})
  // From 4.0 even 4.1 would take 1,000,000 / 9, rounded up to 111,112 reviews. That is over the
  // limit of 99,999, so only the unreachable 5 is left.
  expect(rise(1_000_000, 4_000_000)).toEqual({ 5: Infinity })
})

it('tells what it takes to lower the average, and nothing of what cannot happen', () => {
  const fall = (count: number, stars: number) => reviewsToFall(count, stars).map(({ by, reviews }) => [by, reviews])
  expect(fall(10, 50)).toEqual([
    [0.1, 1],
    [0.2, 1],
    [0.3, 1],
  ])
  // A fall of 0.3 from 1.3 would need an average of exactly 1, so it has no row.
  expect(fall(10, 13)).toEqual([
    [0.1, 5],
    [0.2, 20],
  ])
  expect(fall(5, 5)).toEqual([])
  expect(fall(0, 0)).toEqual([])
})
