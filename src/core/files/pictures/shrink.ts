import { draw, fit, pixelsOf, scaled, toJpeg, type Drawing } from './canvas'
import { withPicture } from './withPicture'

const MOST_BYTES = 0.9 * 1024 * 1024
const LONGEST_SIDE = 2000
const QUALITIES = [0.8, 0.65, 0.5]

/** A GIF may move, and an SVG is sharp at any size. */
const STAYS = ['image/gif', 'image/svg+xml']

const isOpaque = (drawing: Drawing) => {
  const { data } = pixelsOf(drawing)
  for (let at = 3; at < data.length; at += 4) if (data[at] !== 255) return false
  return true
}

/** From the best on. Logos keep their clear ground, and drawings stay PNG where that is small enough. */
async function* attempts(drawing: Drawing, type: string) {
  const isPhoto = type === 'image/jpeg' || isOpaque(drawing)
  if (type === 'image/png' || !isPhoto) yield drawing.canvas.convertToBlob({ type: 'image/png' })
  if (isPhoto) for (const quality of QUALITIES) yield toJpeg(drawing, quality)
}

/** Makes a picture small enough to be sent from a phone and large enough to read an invoice on it. */
export async function shrinkPicture(file: File, longestSide = LONGEST_SIDE): Promise<File> {
  if (STAYS.includes(file.type)) return file
  return withPicture(file, async (picture) => {
    let factor = fit(picture, longestSide)
    if (factor === 1 && file.size <= MOST_BYTES) return file
    for (;;) {
      const drawing = draw(picture, scaled(picture, factor))
      for await (const blob of attempts(drawing, file.type))
        if (blob.size <= MOST_BYTES)
          return new File([blob], file.name, { type: blob.type, lastModified: file.lastModified })
      factor *= 0.8
    }
  })
}
