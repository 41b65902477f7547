import type { DocumentCorners, Point } from './outline'

/** The solution of A·x = b, or null when there is none or more than one. */
export function solveLinearSystem(A: readonly (readonly number[])[], b: readonly number[]): number[] | null {
  const rows = A.map((row, index) => [...row, b[index]!])
  for (let column = 0; column < rows.length; column++) {
    let pivot = column
    for (let row = column + 1; row < rows.length; row++)
      if (Math.abs(rows[row]![column]!) > Math.abs(rows[pivot]![column]!)) pivot = row
    const chosen = rows[pivot]!
    if (Math.abs(chosen[column]!) < 1e-10) return null
    rows[pivot] = rows[column]!
    rows[column] = chosen
    for (const row of rows) {
      if (row === chosen) continue
      const factor = row[column]! / chosen[column]!
      for (let at = column; at < row.length; at++) row[at]! -= factor * chosen[at]!
    }
  }
  return rows.map((row, index) => row.at(-1)! / row[index]!)
}

/** How four points seen from elsewhere lead back: (a·x + b·y + c) / (g·x + h·y + 1), (d·x + e·y + f) / (g·x + h·y + 1). */
export function computeHomography(destination: readonly Point[], source: readonly Point[]): number[] | null {
  const equations = destination.flatMap(({ x, y }, index) => {
    const { x: u, y: v } = source[index]!
    return [
      { row: [x, y, 1, 0, 0, 0, -x * u, -y * u], value: u },
      { row: [0, 0, 0, x, y, 1, -x * v, -y * v], value: v },
    ]
  })
  return solveLinearSystem(
    equations.map(({ row }) => row),
    equations.map(({ value }) => value),
  )
}

const LONGEST_SIDE = 3000

/** The size of a document that has these corners in a picture. */
export function straightenedSize({ topLeft, topRight, bottomRight, bottomLeft }: DocumentCorners) {
  const length = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y)
  const width = Math.round(Math.max(length(topLeft, topRight), length(bottomLeft, bottomRight)))
  const height = Math.round(Math.max(length(topLeft, bottomLeft), length(topRight, bottomRight)))
  const factor = Math.min(1, LONGEST_SIDE / Math.max(width, height))
  return { width: Math.round(width * factor), height: Math.round(height * factor) }
}

export type Pixels = { data: Uint8ClampedArray; width: number; height: number }

/**
 * Fills the target with what lies between the corners; false when they do not span an area. Pixels beyond the source stay
 * clear. The target may be a part of the result: the rows from `top` on, of so many.
 */
export function straighten(
  source: Pixels,
  corners: DocumentCorners,
  target: Pixels,
  { top, height }: { top: number; height: number } = { top: 0, height: target.height },
): boolean {
  const { width } = target
  const homography = computeHomography(
    [
      { x: 0, y: 0 },
      { x: width, y: 0 },
      { x: width, y: height },
      { x: 0, y: height },
    ],
    [corners.topLeft, corners.topRight, corners.bottomRight, corners.bottomLeft],
  )
  if (!homography) return false
  const [a, b, c, d, e, f, g, h] = homography as [number, number, number, number, number, number, number, number]
  const { data: from } = source
  const { data: to } = target
  const stride = source.width * 4
  const lastX = source.width - 1
  const lastY = source.height - 1
  let at = 0
  for (let y = top; y < top + target.height; y++)
    for (let x = 0; x < width; x++, at += 4) {
      const scale = 1 / (g * x + h * y + 1)
      const sx = (a * x + b * y + c) * scale
      const sy = (d * x + e * y + f) * scale
      if (!(sx >= 0 && sx < lastX && sy >= 0 && sy < lastY)) continue
      const x0 = Math.floor(sx)
      const y0 = Math.floor(sy)
      const right = sx - x0
      const below = sy - y0
      const p = y0 * stride + x0 * 4
      const q = p + stride
      const w00 = (1 - right) * (1 - below)
      const w10 = right * (1 - below)
      const w01 = (1 - right) * below
      const w11 = right * below
      to[at] = w00 * from[p]! + w10 * from[p + 4]! + w01 * from[q]! + w11 * from[q + 4]!
      to[at + 1] = w00 * from[p + 1]! + w10 * from[p + 5]! + w01 * from[q + 1]! + w11 * from[q + 5]!
      to[at + 2] = w00 * from[p + 2]! + w10 * from[p + 6]! + w01 * from[q + 2]! + w11 * from[q + 6]!
      to[at + 3] = w00 * from[p + 3]! + w10 * from[p + 7]! + w01 * from[q + 3]! + w11 * from[q + 7]!
    }
  return true
}
