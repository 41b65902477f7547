/*
 * Checks that enhance with its default settings tells print from paper in shadow, in weak light
 * and on a dark ground. Each case draws a sheet, lets enhance change its bytes in place, and
 * samples a row of paper and a row of print at six columns.
 */
import { expect, it } from 'vitest'
import { DEFAULT_SCAN_SETTINGS, enhance } from './enhance'

const SIDE = 256

/** A sheet with a line of print every 32 rows; its right half lies in a shadow, or wherever `lightAt` says. */
function photograph(paper: number, print: number, lightAt: (x: number) => number) {
  const rgba = new Uint8ClampedArray(SIDE * SIDE * 4)
  for (let at = 0; at < SIDE * SIDE; at++) {
    const value = (Math.floor(at / SIDE) % 32 < 4 ? print : paper) * lightAt(at % SIDE)
    rgba.set([value, value, value, 255], at * 4)
  }
  return rgba
}

// In the first case shaded paper has 230 * 0.35, about 80, which is darker than lit print at 90,
// so no single threshold over the raw values could pass.
it.each([
  ['white paper half in the shadow', 230, 90, (x: number) => (x < SIDE / 2 ? 1 : 0.35), 'light'],
  ['white paper in a dark room', 230, 90, (x: number) => 0.2 + x / 2000, 'light'],
  ['a black menu', 30, 230, () => 1, 'dark'],
])('makes %s readable', (_, paper, print, lightAt, ground) => {
  const scan = photograph(paper, print, lightAt)
  enhance(scan, SIDE, SIDE, DEFAULT_SCAN_SETTINGS)
  const at = (x: number, y: number) => (scan[(y * SIDE + x) * 4]! > 150 ? 'light' : 'dark')
  // Three columns on each side of the shadow's edge at 128.
  const columns = [10, 60, 110, 150, 200, 245]
  // Row 80 is paper, since 80 % 32 is 16; row 66 below is print, since 66 % 32 is 2 and less than
  // 4.
  expect(columns.map((x) => at(x, 80))).toEqual(columns.map(() => ground))
  expect(columns.map((x) => at(x, 66))).toEqual(columns.map(() => (ground === 'light' ? 'dark' : 'light')))
})
