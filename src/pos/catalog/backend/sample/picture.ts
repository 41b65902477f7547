/*
 * Draws a dish from colours alone and encodes it as a PNG. drawDish lays soft-edged discs over one
 * another in a single RGBA buffer, so the order of the calls is the order of the layers: rim,
 * fill, half, toppings. encodePng then turns that buffer into rows and wraps them in checksummed
 * chunks.
 */
import { deflateSync } from 'node:zlib'

/** A dish seen from above: the crust, plate or glass around it, what fills it, and what lies on top. */
export type Look = [rim: string, fill: string, ...toppings: string[]]

const side = 256
const middle = side / 2

/** Draws the dish as a round PNG; `half` fills its right side. */
export function drawDish([rim, fill, ...toppings]: Look, half?: string): Blob {
  const pixels = new Uint8Array(side * side * 4)

  // A second view on the memory of `pixels`: a fully covered pixel is written in one go, only edge
  // pixels are mixed byte by byte.
  const whole = new Uint32Array(pixels.buffer)
  const disc = (x: number, y: number, radius: number, colour: string, from = 0) => {
    const paint = [1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16))
    const [opaque] = new Uint32Array(Uint8Array.of(...paint, 255).buffer)
    for (let row = Math.max(0, Math.floor(y - radius)); row < Math.min(side, y + radius + 1); row++)
      for (let column = Math.max(from, Math.floor(x - radius)); column < Math.min(side, x + radius + 1); column++) {
        // The share of the pixel that is covered, measured from its centre: with radius 10, a
        // centre 9.5 away gives 1, 10 gives 0.5 and 10.5 gives 0.
        const cover = radius - Math.sqrt((column + 0.5 - x) ** 2 + (row + 0.5 - y) ** 2) + 0.5
        const at = row * side + column
        if (cover >= 1) whole[at] = opaque!
        else if (cover > 0) {
          const below = pixels.subarray(at * 4, at * 4 + 4)
          const isOpen = below[3] === 0
          paint.forEach((wanted, channel) => {
            below[channel] = isOpen ? wanted : below[channel]! + (wanted - below[channel]!) * cover
          })
          below[3] = Math.max(below[3]!, cover * 255)
        }
      }
  }

  disc(middle, middle, middle - 1, rim)
  disc(middle, middle, middle * 0.8, fill)
  if (half) disc(middle, middle, middle * 0.8, half, middle)
  // no two dishes are laid alike
  const turn = Number.parseInt(fill.slice(1), 16) % 7
  toppings.forEach((colour, kind) => {
    const pieces = 7 + kind * 2
    for (let piece = 0; piece < pieces; piece++) {
      // the way in which a sunflower spreads its seeds: even, and never in rows
      const distance = middle * 0.68 * Math.sqrt((piece + 0.5) / pieces)
      const angle = turn + piece * 2.4 + kind * 2.2
      // Radii of the first kind are 13.5, 16.5 and 19.5 in turn; each further kind starts from a
      // base 3.5 smaller.
      const size = (15 - kind * 3.5) * (0.9 + 0.2 * (piece % 3))
      disc(middle + distance * Math.cos(angle), middle + distance * Math.sin(angle), size, colour)
    }
  })
  return new Blob([encodePng(pixels)], { type: 'image/png' })
}

/**
 * The CRC-32 remainder for each byte value, so that chunk needs one lookup a byte.
 */
const checks = Uint32Array.from({ length: 256 }, (_, byte) => {
  let check = byte
  for (let bit = 0; bit < 8; bit++) check = check & 1 ? (check >>> 1) ^ 0xedb88320 : check >>> 1
  return check
})

/**
 * Lays out length, name, data and checksum; the length counts the data alone, the checksum covers
 * the name too.
 */
function chunk(name: string, data: Uint8Array): Buffer {
  const body = Buffer.concat([Buffer.from(name, 'latin1'), data])
  const made = Buffer.alloc(body.length + 8)
  made.writeUInt32BE(data.length, 0)
  body.copy(made, 4)
  let check = 0xffffffff
  for (const byte of body) check = checks[(check ^ byte) & 255]! ^ (check >>> 8)
  // `~` yields a signed number, and writeUInt32BE refuses negative ones.
  made.writeUInt32BE(~check >>> 0, body.length + 4)
  return made
}

function encodePng(pixels: Uint8Array): Buffer<ArrayBuffer> {
  const head = Buffer.alloc(13)
  head.writeUInt32BE(side, 0)
  head.writeUInt32BE(side, 4)
  head.set([8, 6], 8) // eight bits for each of red, green, blue and opacity
  // A row takes 1025 bytes: a filter byte, left at 0 for unfiltered, then 256 pixels of four
  // bytes.
  const lines = Buffer.alloc(side * (side * 4 + 1))
  for (let row = 0; row < side; row++)
    lines.set(pixels.subarray(row * side * 4, (row + 1) * side * 4), row * (side * 4 + 1) + 1)
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', head),
    chunk('IDAT', deflateSync(lines)),
    chunk('IEND', new Uint8Array()),
  ])
}
