import { gaussianBlur, MARGIN, sobel, type Gradient } from './edges'
import { quadrilateralArea, type Point } from './outline'

/*
 * A sheet of paper is brighter than what it lies on, along four long lines. That holds where its print is stronger than its
 * edge, where things touch it, where a shadow crosses it and where a part of it is out of the picture. Brightness is taken as
 * its logarithm, in which an edge is as high in the dark as in the light.
 */

/** The points with nx·x + ny·y = at; (nx, ny) has the length 1 and points to the brighter side. */
type Line = { nx: number; ny: number; at: number; isBorder?: boolean }
type Picture = { brightness: Float32Array; gradient: Gradient; width: number; height: number }

/** From here on a change may be an edge; from there on it surely is one. */
const FAINT = 0.15
const CLEAR = 0.4
/** A sheet is brighter by this much, so many pixels away from its edge; a thin line has the same on both sides. */
const STEP = 0.08
const BESIDE = 6

const ANGLES = 180
const ANGLE = (2 * Math.PI) / ANGLES
const LINE_DISTANCE = 2
const MOST_LINES = 24
const FEWEST_VOTES = 10

/** What a side along the picture's border is worth: less than an edge in sight, more than none. */
const BORDER_SUPPORT = 0.45
const LEAST_SUPPORT = 0.4
const LEAST_SHARE = 0.05

const isInside = ({ width, height }: Picture, x: number, y: number) =>
  x >= MARGIN && y >= MARGIN && x < width - MARGIN && y < height - MARGIN

/** Whether it is brighter on the side to which (nx, ny) points; null where that side or the other is out of sight. */
function isStep(picture: Picture, x: number, y: number, nx: number, ny: number): boolean | null {
  const dx = Math.round(nx * BESIDE)
  const dy = Math.round(ny * BESIDE)
  if (!isInside(picture, x + dx, y + dy) || !isInside(picture, x - dx, y - dy)) return null
  const { brightness, width } = picture
  return brightness[(y + dy) * width + x + dx]! - brightness[(y - dy) * width + x - dx]! > STEP
}

/** Every pixel of an edge votes for the lines that run through it as the edge does; gives the lines with the most votes. */
function strongestLines(picture: Picture): Line[] {
  const { gradient, width, height } = picture
  const reach = Math.ceil(Math.hypot(width, height))
  const perAngle = Math.ceil((2 * reach) / LINE_DISTANCE) + 1
  const normals = Array.from({ length: ANGLES }, (_, angle) => ({
    nx: Math.cos(angle * ANGLE),
    ny: Math.sin(angle * ANGLE),
  }))
  const votes = new Float32Array(ANGLES * perAngle)
  for (let y = MARGIN; y < height - MARGIN; y++)
    for (let x = MARGIN; x < width - MARGIN; x++) {
      const dx = gradient.x[y * width + x]!
      const dy = gradient.y[y * width + x]!
      const strength = Math.hypot(dx, dy)
      if (strength < FAINT || !isStep(picture, x, y, dx / strength, dy / strength)) continue
      const along = Math.round(Math.atan2(dy, dx) / ANGLE) + ANGLES
      for (let turn = along - 2; turn <= along + 2; turn++) {
        const angle = turn % ANGLES
        const { nx, ny } = normals[angle]!
        const line = angle * perAngle + Math.round((x * nx + y * ny + reach) / LINE_DISTANCE)
        votes[line]! += Math.min(strength, CLEAR)
      }
    }

  const lines: Line[] = []
  while (lines.length < MOST_LINES) {
    let best = 0
    for (let line = 1; line < votes.length; line++) if (votes[line]! > votes[best]!) best = line
    if (votes[best]! < FEWEST_VOTES) break
    const angle = Math.floor(best / perAngle)
    const offset = best % perAngle
    lines.push({ ...normals[angle]!, at: offset * LINE_DISTANCE - reach })
    // the same edge has voted for the lines close by
    for (let turn = angle - 5; turn <= angle + 5; turn++) {
      const row = ((turn + ANGLES) % ANGLES) * perAngle
      votes.fill(0, row + Math.max(0, offset - 6), row + Math.min(perAngle, offset + 7))
    }
  }
  return lines
}

const bordersOf = ({ width, height }: Picture): Line[] => [
  { nx: 1, ny: 0, at: 0, isBorder: true },
  { nx: -1, ny: 0, at: -width, isBorder: true },
  { nx: 0, ny: 1, at: 0, isBorder: true },
  { nx: 0, ny: -1, at: -height, isBorder: true },
]

/** Null for lines that are nearly parallel. */
function crossing(a: Line, b: Line): Point | null {
  const sine = a.nx * b.ny - a.ny * b.nx
  if (Math.abs(sine) < 0.2) return null
  return { x: (a.at * b.ny - b.at * a.ny) / sine, y: (a.nx * b.at - b.nx * a.at) / sine }
}

/** Every four lines that enclose a large part of the picture on their brighter sides; side n runs from corner n - 1 to n. */
function* enclosedAreas(picture: Picture) {
  const { width, height } = picture
  const isNear = ({ x, y }: Point) => x > -0.03 * width && y > -0.03 * height && x < 1.03 * width && y < 1.03 * height
  const lines = [...strongestLines(picture), ...bordersOf(picture)]
  const facing = lines.flatMap((a, index) =>
    lines.slice(index + 1).flatMap((b) => (a.nx * b.nx + a.ny * b.ny < -0.75 ? [[a, b] as const] : [])),
  )
  for (const [index, [a, c]] of facing.entries())
    for (const [b, d] of facing.slice(index + 1)) {
      const sides = a.nx * b.ny > a.ny * b.nx ? [a, b, c, d] : [a, d, c, b]
      if (sides.filter((side) => side.isBorder).length > 2) continue
      const corners = sides.map((side, at) => crossing(side, sides[(at + 1) % 4]!)).filter((corner) => corner !== null)
      if (corners.length < 4 || !corners.every(isNear)) continue
      const share = quadrilateralArea(corners) / (width * height)
      if (share < LEAST_SHARE) continue
      if (sides.every(({ nx, ny, at }) => corners.every(({ x, y }) => x * nx + y * ny > at - 1)))
        yield { sides, corners, share }
    }
}

/** Where along a side the sheet begins: the share of the way, the steepest place across it, and how steep that is. */
function* edgeAlong(picture: Picture, { nx, ny }: Line, from: Point, to: Point, across: number) {
  const { gradient, width } = picture
  const steps = Math.max(8, Math.ceil(Math.hypot(to.x - from.x, to.y - from.y) / 3))
  for (let step = 1; step < steps; step++) {
    const way = step / steps
    const x = from.x + (to.x - from.x) * way
    const y = from.y + (to.y - from.y) * way
    const brighter = isStep(picture, Math.round(x), Math.round(y), nx, ny)
    if (brighter === null) continue
    let rise = 0
    let away = 0
    for (let offset = -across; brighter && offset <= across; offset++) {
      const at = Math.round(y + ny * offset) * width + Math.round(x + nx * offset)
      const dx = gradient.x[at]!
      const dy = gradient.y[at]!
      const here = dx * nx + dy * ny
      // what rises in another direction is something else
      if (here > rise && here > 0.9 * Math.hypot(dx, dy)) {
        rise = here
        away = offset
      }
    }
    yield { way, away, rise }
  }
}

/** How much of a side lies on an edge, from 0 to 1. */
function supportOf(picture: Picture, side: Line, from: Point, to: Point): number {
  if (side.isBorder) return BORDER_SUPPORT
  let seen = 0
  let sum = 0
  for (const { rise } of edgeAlong(picture, side, from, to, 2)) {
    seen++
    sum += Math.min(rise / CLEAR, 1)
  }
  return seen > 0 ? sum / seen : 0
}

/** Moves and turns a side to lie on the edge as exactly as it can be seen. */
function settle(picture: Picture, side: Line, from: Point, to: Point): Line {
  if (side.isBorder) return side
  const seen = [...edgeAlong(picture, side, from, to, 4)].filter(({ rise }) => rise > FAINT)
  if (seen.length < 8) return side
  const mean = (value: (edge: (typeof seen)[number]) => number) =>
    seen.reduce((sum, edge) => sum + value(edge), 0) / seen.length
  const way = mean((edge) => edge.way)
  const away = mean((edge) => edge.away)
  const slope = mean((edge) => (edge.way - way) * (edge.away - away)) / mean((edge) => (edge.way - way) ** 2)
  const moved = (point: Point, by: number) => ({ x: point.x + side.nx * by, y: point.y + side.ny * by })
  const start = moved(from, away - slope * way)
  const end = moved(to, away + slope * (1 - way))
  const length = Math.hypot(end.x - start.x, end.y - start.y)
  const nx = -(end.y - start.y) / length
  const ny = (end.x - start.x) / length
  const turn = Math.sign(nx * side.nx + ny * side.ny)
  return { nx: nx * turn, ny: ny * turn, at: turn * (nx * start.x + ny * start.y) }
}

/** The four corners of a sheet in a picture of gray values, or null when none is clearly there. */
export function findSheet(gray: Float32Array, width: number, height: number): Point[] | null {
  const brightness = gaussianBlur(
    gray.map((value) => Math.log(value + 8)),
    width,
    height,
  )
  const picture = { brightness, gradient: sobel(brightness, width, height), width, height }
  const before = (corners: Point[], at: number) => corners[(at + 3) % 4]!

  let best: { sides: Line[]; corners: Point[] } | null = null
  let bestScore = 0
  for (const { sides, corners, share } of enclosedAreas(picture)) {
    const supports = sides.map((side, at) => supportOf(picture, side, before(corners, at), corners[at]!))
    const least = Math.min(...supports)
    const score = (least * supports.reduce((sum, support) => sum + support)) ** 3 * Math.sqrt(share)
    if (least < LEAST_SUPPORT || score <= bestScore) continue
    bestScore = score
    best = { sides, corners }
  }
  if (!best) return null
  const { sides, corners } = best
  const settled = sides.map((side, at) => settle(picture, side, before(corners, at), corners[at]!))
  return (
    settled
      .map((side, at) => crossing(side, settled[(at + 1) % 4]!) ?? corners[at]!)
      // pixels were counted by their corner, and what they show lies in their middle
      .map(({ x, y }) => ({ x: x + 0.5, y: y + 0.5 }))
  )
}
