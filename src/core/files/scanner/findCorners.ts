import { dilate, edgeMask, erode, gaussianBlur, largestEdgeComponent, sobelMagnitude, toGray } from './edges'
import { findSheet } from './findSheet'
import { convexHull, fitQuadrilateral, orderCorners, type DocumentCorners } from './outline'

const FEWEST_PIXELS = 100

/** The four-sided figure around the largest group of edges, whatever it is. */
function findOutline(gray: Float32Array, width: number, height: number): DocumentCorners | null {
  let mask = edgeMask(sobelMagnitude(gaussianBlur(gray, width, height), width, height))
  for (let pass = 0; pass < 3; pass++) mask = dilate(mask, width, height)
  const component = largestEdgeComponent(erode(mask, width, height), width, height)
  if (component.length < FEWEST_PIXELS) return null
  const points = component.map((at) => ({ x: at % width, y: Math.floor(at / width) }))
  return fitQuadrilateral(convexHull(points), width, height)
}

/** The corners of the document in a picture's RGBA bytes; null when the picture shows nothing at all. */
export function findCorners(rgba: Uint8ClampedArray, width: number, height: number): DocumentCorners | null {
  const gray = toGray(rgba)
  const sheet = findSheet(gray, width, height)
  if (!sheet) return findOutline(gray, width, height)
  return orderCorners(
    sheet.map(({ x, y }) => ({ x: Math.min(Math.max(x, 0), width), y: Math.min(Math.max(y, 0), height) })),
  )
}
