export interface Needed {
  /** The average that they bring about. */
  target: number
  /** Infinite where no number of them would do. */
  reviews: number
}

const MOST = 99_999

/** How many five-star reviews raise the average to each tenth above it, for so many reviews with so many stars in all. */
export function reviewsToRise(count: number, stars: number): Needed[] {
  if (count === 0) return [1, 2, 3, 4, 5].map((target) => ({ target, reviews: 1 }))
  const rows: Needed[] = []
  // in tenths, so that nothing is lost to fractions
  for (let tenths = Math.ceil((10 * stars) / count); tenths <= 50; tenths++) {
    const missing = tenths * count - 10 * stars
    if (missing <= 0) continue
    const reviews = tenths === 50 ? Infinity : Math.ceil(missing / (50 - tenths))
    if (reviews <= MOST || reviews === Infinity) rows.push({ target: tenths / 10, reviews })
  }
  return rows
}

/** How many one-star reviews lower the average by a tenth, two and three. No number of them brings it down to one. */
export function reviewsToFall(count: number, stars: number): (Needed & { by: number })[] {
  return [1, 2, 3].flatMap((tenths) => {
    const above = 10 * stars - (10 + tenths) * count
    return above > 0
      ? [{ by: tenths / 10, target: stars / count - tenths / 10, reviews: Math.ceil((tenths * count * count) / above) }]
      : []
  })
}
