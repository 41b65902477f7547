import { decode, draw, fit, pixelsOf, scaled, toJpeg, type Drawing } from './canvas'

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

/** From the best on; browsers write PNG for a format that they cannot write. */
async function* attempts(drawing: Drawing, type: string) {
  if (type === 'image/png') {
    yield drawing.canvas.convertToBlob({ type })
    if (!isOpaque(drawing)) return
  }
  for (const quality of QUALITIES) {
    if (type === 'image/webp') yield drawing.canvas.convertToBlob({ type, quality })
    else yield toJpeg(drawing, quality)
  }
}

/** Makes a picture small enough to be sent from a phone and large enough to read an invoice on it. */
export async function shrinkPicture(file: File): Promise<File> {
  if (STAYS.includes(file.type)) return file
  const picture = await decode(file)
  let factor = fit(picture, LONGEST_SIDE)
  if (factor === 1 && file.size <= MOST_BYTES) return file
  for (;;) {
    const drawing = draw(picture, scaled(picture, factor))
    for await (const blob of attempts(drawing, file.type))
      if (blob.size <= MOST_BYTES)
        return new File([blob], file.name, { type: blob.type, lastModified: file.lastModified })
    factor *= 0.8
  }
}
