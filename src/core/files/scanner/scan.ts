import { createDrawing, draw, fit, pixelsOf, scaled, toJpeg, withPicture } from '../pictures/canvas'
import { enhance, type ScanSettings } from './enhance'
import { findCorners } from './findCorners'
import { defaultCorners, type DocumentCorners, type Point } from './outline'
import { straighten, straightenedSize } from './perspective'

const DETECTION_SIDE = 500
const PREVIEW_SIDE = 1200

const mapCorners = (corners: DocumentCorners, map: (point: Point) => Point): DocumentCorners => ({
  topLeft: map(corners.topLeft),
  topRight: map(corners.topRight),
  bottomRight: map(corners.bottomRight),
  bottomLeft: map(corners.bottomLeft),
})

export const detectDocumentCorners = (file: Blob): Promise<DocumentCorners> =>
  withPicture(file, async (picture) => {
    const factor = Math.min(1, DETECTION_SIDE / Math.max(picture.width, picture.height))
    const { data, width, height } = pixelsOf(draw(picture, scaled(picture, factor)))
    const corners = findCorners(data, width, height)
    return corners ? mapCorners(corners, ({ x, y }) => ({ x: x / factor, y: y / factor })) : defaultCorners(picture)
  })

/** The document between the corners as an upright JPEG. */
export const warpDocument = (file: Blob, corners: DocumentCorners): Promise<Blob> =>
  withPicture(file, async (picture) => {
    const size = straightenedSize(corners)
    if (size.width === 0 || size.height === 0) throw new Error('The corners enclose nothing')
    const factor = fit(picture)
    const source = pixelsOf(draw(picture, scaled(picture, factor)))
    const inSource = mapCorners(corners, ({ x, y }) => ({ x: x * factor, y: y * factor }))
    const target = createDrawing(size)
    const pixels = target.context.createImageData(size.width, size.height)
    if (straighten(source, inSource, pixels)) target.context.putImageData(pixels, 0, 0)
    else target.context.drawImage(picture, 0, 0, size.width, size.height)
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
