/*
 * Turns a screenshot into a PNG with at most 256 colours. The browser page decodes the picture,
 * picks the palette and gives every point the number of its nearest colour; Node.js then writes
 * these numbers into the chunks of a new PNG. Transparency is dropped on the way.
 */
import { crc32, deflateSync } from 'node:zlib'
import type { Page } from 'playwright-core'
import { dataUrl } from './workshop'

function chunk(type: string, content: Uint8Array): Buffer {
  // Twelve bytes surround the content: four each for length, type and checksum. The length counts
  // the content alone, while the checksum covers type and content.
  const whole = Buffer.alloc(content.length + 12)
  whole.writeUInt32BE(content.length)
  whole.write(type, 4, 'latin1')
  whole.set(content, 8)
  whole.writeUInt32BE(crc32(whole.subarray(4, -4)), whole.length - 4)
  return whole
}

/** A picture of a screen, a third as large: few screens have more than 256 colours that an eye tells apart. */
export async function palettePng(page: Page, png: Buffer): Promise<Buffer> {
  const { width, height, palette, places } = await page.evaluate(
    async (address) => {
      const picture = await createImageBitmap(await (await fetch(address)).blob())
      const canvas = new OffscreenCanvas(picture.width, picture.height).getContext('2d')!
      canvas.drawImage(picture, 0, 0)
      const points = new Uint32Array(canvas.getImageData(0, 0, picture.width, picture.height).data.buffer)
      const counts = new Map<number, number>()
      for (const point of points) counts.set(point, (counts.get(point) ?? 0) + 1)
      const colours = [...counts].toSorted(([, a], [, b]) => b - a).map(([colour]) => colour)
      // Red lies in the lowest byte: 0xff804020 gives 32, 64, 128, and the alpha on top is left
      // out.
      const parts = (colour: number) => [colour & 255, (colour >> 8) & 255, (colour >> 16) & 255] as const
      const distance = (one: number, other: number) => {
        const [first, second] = [parts(one), parts(other)]
        return Math.max(...first.map((part, index) => Math.abs(part - second[index]!)))
      }
      // the most frequent ones stay as they are, and of the rest those that lie far enough from all before
      let chosen = colours
      // Up to 256 colours are kept exactly and skip this loop. Otherwise each round demands a
      // greater distance; it stops adding at 257, which is enough to show that it failed.
      for (let apart = 2; chosen.length > 256; apart++) {
        chosen = []
        for (const colour of colours)
          if (chosen.length <= 256 && chosen.every((other) => distance(colour, other) >= apart)) chosen.push(colour)
      }
      const nearest = (colour: number) => {
        // On a tie the earlier place wins, which is the more frequent colour. Places run from 0 to
        // 255 and so fit into one byte.
        let best = 0
        for (let place = 1; place < chosen.length; place++)
          if (distance(colour, chosen[place]!) < distance(colour, chosen[best]!)) best = place
        return best
      }
      const placeOf = new Map(colours.map((colour) => [colour, nearest(colour)]))
      const blob = new Blob([Uint8Array.from(points, (point) => placeOf.get(point)!)])
      const reader = new FileReader()
      const read = new Promise((resolve) => reader.addEventListener('load', resolve))
      reader.readAsDataURL(blob)
      await read
      return {
        width: picture.width,
        height: picture.height,
        palette: chosen.flatMap(parts),
        places: (reader.result as string).split(',')[1]!,
      }
    },
    dataUrl(png, 'png'),
  )

  const head = Buffer.alloc(13)
  head.writeUInt32BE(width)
  head.writeUInt32BE(height, 4)
  // eight bits for a point, which is a place in the palette
  head.set([8, 3], 8)
  const points = Buffer.from(places, 'base64')
  // PNG wants a filter byte before each row, and the zero left there means no filter. With a width
  // of 3, row 1 takes places 3 to 5 and puts them at byte 5.
  const rows = Buffer.alloc((width + 1) * height)
  for (let row = 0; row < height; row++) points.copy(rows, row * (width + 1) + 1, row * width, (row + 1) * width)
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', head),
    chunk('PLTE', Uint8Array.from(palette)),
    chunk('IDAT', deflateSync(rows, { level: 9, memLevel: 9 })),
    chunk('IEND', new Uint8Array()),
  ])
}
