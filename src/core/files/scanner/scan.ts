/*
 * Finds a document in a photo, cuts it out upright and renders the enhanced result. Corners are
 * handed around in coordinates of the full picture: detection measures on a small copy and scales
 * back, and warping maps them into its own cropped copy. Enhancing takes the already straightened
 * picture, so warping has to come before it. Each step opens its blob through `withPicture` and
 * does its drawing inside that callback.
 */
import { createDrawing, draw, fit, pixelsOf, scaled, toJpeg, type Size } from '../pictures/canvas'
import { withPicture } from '../pictures/withPicture'
import { enhance, type ScanSettings } from './enhance'
import { findCorners } from './findCorners'
import { defaultCorners, type DocumentCorners, type Point } from './outline'
import { straighten, straightenedSize } from './perspective'

const DETECTION_SIDE = 500
const PREVIEW_SIDE = 1200
/** The result is put together from strips: a small piece of memory used again is much quicker than a large new one. */
const STRIP_HEIGHT = 64

const mapCorners = (corners: DocumentCorners, map: (point: Point) => Point): DocumentCorners => ({
  topLeft: map(corners.topLeft),
  topRight: map(corners.topRight),
  bottomRight: map(corners.bottomRight),
  bottomLeft: map(corners.bottomLeft),
})

export const detectDocumentCorners = (file: Blob): Promise<DocumentCorners> =>
  withPicture(
    file,
    async (picture) => {
      // Capped at 1, so small pictures are not enlarged: 4000 by 3000 gets 500 / 4000 = 0.125,
      // while 400 by 300 keeps 1.
      const factor = Math.min(1, DETECTION_SIDE / Math.max(picture.width, picture.height))
      const { data, width, height } = pixelsOf(draw(picture, scaled(picture, factor)))
      const corners = findCorners(data, width, height)
      // Dividing undoes the shrinking: with 0.125, x = 50 in the copy is 400 in the picture. The
      // default corners come from the full picture and need no scaling.
      return corners ? mapCorners(corners, ({ x, y }) => ({ x: x / factor, y: y / factor })) : defaultCorners(picture)
    },
    { isNeededAgain: true },
  )

/** The part of a picture that holds the corners and, where there is one, the next pixel beyond them. */
function areaAround(corners: DocumentCorners, picture: Size) {
  const points = Object.values(corners)
  const from = (values: number[]) => Math.max(0, Math.floor(Math.min(...values)) - 1)
  // The end is exclusive and held at the picture's edge: 20.3 gives 23, so pixel 22 is the last
  // one read.
  const to = (values: number[], end: number) => Math.min(end, Math.ceil(Math.max(...values)) + 2)
  const xs = points.map(({ x }) => x)
  const ys = points.map(({ y }) => y)
  const left = from(xs)
  const top = from(ys)
  return { left, top, width: to(xs, picture.width) - left, height: to(ys, picture.height) - top }
}

/** The document between the corners as an upright JPEG. */
export const warpDocument = (file: Blob, corners: DocumentCorners): Promise<Blob> =>
  withPicture(file, async (picture) => {
    const size = straightenedSize(corners)
    if (size.width === 0 || size.height === 0) throw new Error('The corners enclose nothing')
    // reading pixels takes longest: those around the document are left out
    const { left, top, ...area } = areaAround(corners, picture)
    const factor = fit(area)
    const drawing = createDrawing(scaled(area, factor))
    const { width, height } = drawing.canvas
    drawing.context.drawImage(picture, left, top, area.width, area.height, 0, 0, width, height)
    const source = pixelsOf(drawing)
    // The corners follow the crop, shifted first and scaled after: with left 100 and factor 0.5, x
    // = 300 becomes 100.
    const inSource = mapCorners(corners, ({ x, y }) => ({ x: (x - left) * factor, y: (y - top) * factor }))
    const target = createDrawing(size)
    const strip = target.context.createImageData(size.width, Math.min(size.height, STRIP_HEIGHT))
    for (let top = 0; top < size.height; top += STRIP_HEIGHT) {
      // The same buffer serves each strip, so the rows of the one before are wiped first. At a
      // height of 150 the strips start at 0, 64 and 128, and the canvas cuts off what reaches
      // beyond its end.
      strip.data.fill(0)
      if (!straighten(source, inSource, strip, { top, height: size.height })) {
        // Without a straightened strip the whole picture is stretched over the target, covering
        // strips already put there.
        target.context.drawImage(picture, 0, 0, size.width, size.height)
        break
      }
      target.context.putImageData(strip, 0, top)
    }
    return toJpeg(target, 0.95)
  })

const enhanced = (cropped: Blob, settings: ScanSettings, longestSide: number, quality: number): Promise<Blob> =>
  withPicture(cropped, async (picture) => {
    const drawing = draw(picture, scaled(picture, fit(picture, longestSide)))
    const pixels = pixelsOf(drawing)
    enhance(pixels.data, pixels.width, pixels.height, settings)
    drawing.context.putImageData(pixels, 0, 0)
    return toJpeg(drawing, quality)
  })

export const renderScanPreview = (cropped: Blob, settings: ScanSettings) =>
  enhanced(cropped, settings, PREVIEW_SIDE, 0.8)

export const renderEnhancedScan = (cropped: Blob, settings: ScanSettings) => enhanced(cropped, settings, Infinity, 0.9)
