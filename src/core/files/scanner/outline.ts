/** Pixels of a picture: x to the right, y downwards. */
export type Point = { x: number; y: number }

export type DocumentCorners = { topLeft: Point; topRight: Point; bottomRight: Point; bottomLeft: Point }

/** A little in from each side, for pictures that show no document. */
export const defaultCorners = ({ width, height }: { width: number; height: number }): DocumentCorners => ({
  topLeft: { x: 0.03 * width, y: 0.03 * height },
  topRight: { x: 0.97 * width, y: 0.03 * height },
  bottomRight: { x: 0.97 * width, y: 0.97 * height },
  bottomLeft: { x: 0.03 * width, y: 0.97 * height },
})

/** Below 0, b lies to the other side of the line from o through a; 0 on the line. */
const cross = (o: Point, a: Point, b: Point) => (a.x - o.x) * (b.y - o.y) - (a.y - o.y) * (b.x - o.x)

const distance = (a: Point, b: Point) => Math.hypot(b.x - a.x, b.y - a.y)

export const quadrilateralArea = ([a, b, c, d]: readonly Point[]) =>
  Math.abs((c!.x - a!.x) * (d!.y - b!.y) - (d!.x - b!.x) * (c!.y - a!.y)) / 2

export function convexHull(points: readonly Point[]): Point[] {
  if (points.length < 3) return [...points]
  const sorted = points.toSorted((a, b) => a.x - b.x || a.y - b.y)
  const chain = (from: readonly Point[]) => {
    const hull: Point[] = []
    for (const point of from) {
      while (hull.length >= 2 && cross(hull.at(-2)!, hull.at(-1)!, point) <= 0) hull.pop()
      hull.push(point)
    }
    return hull.slice(0, -1)
  }
  return [...chain(sorted), ...chain(sorted.reverse())]
}

/** How far a point lies from the line through two others, or from the one when they coincide. */
function distanceToLine(p: Point, from: Point, to: Point): number {
  const length = distance(from, to)
  if (length === 0) return distance(p, from)
  return Math.abs((to.y - from.y) * p.x - (to.x - from.x) * p.y + to.x * from.y - to.y * from.x) / length
}

/** Leaves out the points that lie no farther than the tolerance from the line between those that stay. */
export function simplifyPolyline(points: readonly Point[], tolerance: number): Point[] {
  if (points.length <= 2) return [...points]
  const first = points[0]!
  const last = points.at(-1)!
  let farthest = 0
  let most = -1
  for (let index = 1; index < points.length - 1; index++) {
    const away = distanceToLine(points[index]!, first, last)
    if (away > most) {
      most = away
      farthest = index
    }
  }
  if (most <= tolerance) return [first, last]
  return [
    ...simplifyPolyline(points.slice(0, farthest + 1), tolerance).slice(0, -1),
    ...simplifyPolyline(points.slice(farthest), tolerance),
  ]
}

/** The corner nearest to the picture's top left comes first, the others follow clockwise, also when a sheet lies aslant. */
export function orderCorners(points: readonly Point[]): DocumentCorners {
  const centre = {
    x: points.reduce((sum, { x }) => sum + x, 0) / points.length,
    y: points.reduce((sum, { y }) => sum + y, 0) / points.length,
  }
  const angle = ({ x, y }: Point) => Math.atan2(y - centre.y, x - centre.x)
  const round = points.toSorted((a, b) => angle(a) - angle(b))
  const first = round.reduce((least, { x, y }, at) => (x + y < round[least]!.x + round[least]!.y ? at : least), 0)
  const [topLeft, topRight, bottomRight, bottomLeft] = [...round.slice(first), ...round.slice(0, first)]
  return { topLeft: topLeft!, topRight: topRight!, bottomRight: bottomRight!, bottomLeft: bottomLeft! }
}

/** The points nearest to the corners of the picture. */
export function pickExtremeCorners(points: readonly Point[], width: number, height: number): DocumentCorners {
  const least = (measure: (point: Point) => number) =>
    points.reduce((best, point) => (measure(point) < measure(best) ? point : best))
  return {
    topLeft: least(({ x, y }) => x + y),
    topRight: least(({ x, y }) => width - x + y),
    bottomRight: least(({ x, y }) => width - x + height - y),
    bottomLeft: least(({ x, y }) => x + height - y),
  }
}

/** The four-sided figure that comes nearest to a hull. */
export function fitQuadrilateral(hull: readonly Point[], width: number, height: number): DocumentCorners {
  const perimeter = hull.reduce((sum, point, index) => sum + distance(point, hull[(index + 1) % hull.length]!), 0)
  const closed = [...hull, hull[0]!]
  for (let tolerance = 0.01 * perimeter; tolerance < 0.15 * perimeter; tolerance += 0.005 * perimeter) {
    const corners = simplifyPolyline(closed, tolerance).slice(0, -1)
    if (corners.length === 4) return orderCorners(corners)
  }
  return pickExtremeCorners(hull, width, height)
}
