/** Pictures are decoded, drawn and written in a worker, so that no screen stands still meanwhile. */

export type Size = { width: number; height: number }

/** Phones give no canvas beyond this many pixels. */
const MOST_PIXELS = 16_000_000

export const scaled = ({ width, height }: Size, factor: number): Size => ({
  width: Math.max(1, Math.round(width * factor)),
  height: Math.max(1, Math.round(height * factor)),
})

/** How much a picture must shrink for its longer side, and for a canvas. */
export const fit = ({ width, height }: Size, longestSide = Infinity) =>
  Math.min(1, longestSide / Math.max(width, height), Math.sqrt(MOST_PIXELS / (width * height)))

export type Drawing = { canvas: OffscreenCanvas; context: OffscreenCanvasRenderingContext2D }

export function createDrawing({ width, height }: Size): Drawing {
  const canvas = new OffscreenCanvas(width, height)
  const context = canvas.getContext('2d', { willReadFrequently: true })
  if (!context) throw new Error('This browser draws no pictures outside of the page')
  context.imageSmoothingQuality = 'high'
  return { canvas, context }
}

export function draw(picture: CanvasImageSource, size: Size): Drawing {
  const drawing = createDrawing(size)
  drawing.context.drawImage(picture, 0, 0, size.width, size.height)
  return drawing
}

export const pixelsOf = ({ canvas, context }: Drawing) => context.getImageData(0, 0, canvas.width, canvas.height)

/** JPEG knows no clear pixels: they become white, as paper is. */
export function toJpeg({ canvas, context }: Drawing, quality: number): Promise<Blob> {
  context.globalCompositeOperation = 'destination-over'
  context.fillStyle = '#fff'
  context.fillRect(0, 0, canvas.width, canvas.height)
  return canvas.convertToBlob({ type: 'image/jpeg', quality })
}
