/*
 * Straightens small made-up pictures whose colours name their own coordinates, so that a pixel of
 * the result tells which place of the source it was read from. Corners without an area and the
 * limit on the result's size are checked too.
 */
import { expect, it } from 'vitest'
import { solveLinearSystem, straighten, straightenedSize, type Pixels } from './perspective'

const clear = (width: number, height: number): Pixels => ({
  data: new Uint8ClampedArray(width * height * 4),
  width,
  height,
})

/** Red says how far right a pixel lies, green how far down. */
function map(width: number, height: number): Pixels {
  // Bytes end at 255, so a map may be at most 256 pixels wide or high.
  const pixels = clear(width, height)
  for (let at = 0; at < width * height; at++) pixels.data.set([at % width, Math.floor(at / width), 0, 255], at * 4)
  return pixels
}

const pixel = ({ data, width }: Pixels, x: number, y: number) =>
  Array.from({ length: 4 }, (_, colour) => data[(y * width + x) * 4 + colour])

const corners = (...[a, b, c, d]: [number, number][]) => ({
  topLeft: { x: a![0], y: a![1] },
  topRight: { x: b![0], y: b![1] },
  bottomRight: { x: c![0], y: c![1] },
  bottomLeft: { x: d![0], y: d![1] },
})

it('lays the corners of a sheet into the corners of the result', () => {
  const target = clear(100, 100)
  // the far edge looks half as long as the near one: what is halfway there lies above the middle
  expect(straighten(map(200, 200), corners([75, 50], [125, 50], [150, 150], [50, 150]), target)).toBe(true)
  expect(pixel(target, 0, 0)).toEqual([75, 50, 0, 255])
  // Here sy = (0.25 · 50 + 50) / (1 - 0.005 · 50) = 62.5 / 0.75, about 83, where even spacing
  // would give 100.
  expect(pixel(target, 50, 50)).toEqual([100, 83, 0, 255])
  expect(pixel(target, 99, 99)[0]).toBeCloseTo(149, -1)
})

it('leaves clear what lies beyond the photo', () => {
  const target = clear(100, 100)
  straighten(map(100, 100), corners([-50, 0], [50, 0], [50, 100], [-50, 100]), target)
  // Column 49 falls on x = -1 and column 50 on 0; row 99 stays clear because blending needs a
  // source row below it.
  expect([pixel(target, 49, 10), pixel(target, 50, 10), pixel(target, 50, 99)]).toEqual([
    [0, 0, 0, 0],
    [0, 10, 0, 255],
    [0, 0, 0, 0],
  ])
})

it('refuses corners on one line', () => {
  expect(straighten(map(50, 50), corners([0, 0], [10, 10], [20, 20], [30, 30]), clear(10, 10))).toBe(false)
  expect(
    solveLinearSystem(
      [
        [1, 2],
        [2, 4],
      ],
      [3, 6],
    ),
  ).toBeNull()
})

it('keeps the longer side of the result to 3000 pixels', () => {
  const sheet = corners([0, 0], [2000, 0], [2000, 4000], [0, 4000])
  expect(straightenedSize(sheet)).toEqual({ width: 1500, height: 3000 })
})
