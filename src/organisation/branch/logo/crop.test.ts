/*
 * Checks framed on a picture of 1000 by 500, with and without zoom.
 */
import { expect, it } from 'vitest'
import { framed } from './crop'

const picture = { width: 1000, height: 500 }
const middle = { x: 0.5, y: 0.5 }

// In the last case 1.2 × 1000 - 250 = 950 is held to 500, and the negative y to 0.
it.each([
  ['as much as fits', { aspect: 1, zoom: 1, middle }, [250, 0, 500, 500]],
  ['a wide logo', { aspect: 4, zoom: 1, middle }, [0, 125, 1000, 250]],
  ['a part of it', { aspect: 2, zoom: 2, middle }, [250, 125, 500, 250]],
  ['a corner, and nothing beyond it', { aspect: 2, zoom: 2, middle: { x: 1.2, y: -3 } }, [500, 0, 500, 250]],
])('frames %s', (_what, framing, [x, y, width, height]) => {
  expect(framed(picture, framing)).toEqual({ x, y, width, height })
})
