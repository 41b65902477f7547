/*
 * Runs findCorners on JPEG photos decoded to RGBA bytes and measures how far its corners lie from
 * those listed for each photo. An evenly gray picture must give null, and orderCorners is tried
 * alone on a narrow, slanted shape.
 */
import { JpegImage } from 'pdfjs-dist/image_decoders/pdf.image_decoders.mjs'
import { expect, it } from 'vitest'
import { findCorners } from './findCorners'
import { orderCorners } from './outline'

const files = import.meta.glob<string>('./photos/*.jpg', { query: '?inline', import: 'default', eager: true })

function readPhoto(name: string) {
  // With the inline query each file is a data URL, whose base64 text follows the comma.
  const base64 = files[`./photos/${name}.jpg`]!.split(',')[1]!
  const jpeg = new JpegImage()
  jpeg.parse(Uint8Array.from(atob(base64), (byte) => byte.charCodeAt(0)))
  const { width, height } = jpeg
  return { width, height, data: jpeg.getData({ width, height, forceRGBA: true }) }
}

/** What is known of each photo: its corners clockwise from the top left, or where the sheet leaves the picture. */
const photos: [string, [number, number][]][] = [
  [
    'shadow',
    [
      [93, 90],
      [317, 110],
      [301, 442],
      [37, 413],
    ],
  ],
  [
    'low-light',
    [
      [76, 127],
      [273, 113],
      [324, 401],
      [80, 423],
    ],
  ],
  [
    'busy-table',
    [
      [70, 129],
      [270, 108],
      [326, 392],
      [88, 422],
    ],
  ],
  [
    'white-table',
    [
      [64, 116],
      [278, 96],
      [329, 404],
      [81, 432],
    ],
  ],
  [
    'tiles',
    [
      [79, 163],
      [244, 137],
      [321, 357],
      [113, 401],
    ],
  ],
  [
    'crumpled-receipt',
    [
      [86, 99],
      [223, 75],
      [305, 424],
      [146, 457],
    ],
  ],
  [
    'partly-out-of-sight',
    [
      [0, 129],
      [273, 163],
      [244, 500],
      [0, 482],
    ],
  ],
  [
    'dark-menu',
    [
      [102, 107],
      [304, 125],
      [289, 420],
      [53, 395],
    ],
  ],
]

it.each(photos)('finds the document in the photo "%s"', (name, known) => {
  const { data, width, height } = readPhoto(name)
  const { topLeft, topRight, bottomRight, bottomLeft } = findCorners(data, width, height)!
  const errors = [topLeft, topRight, bottomRight, bottomLeft].map(({ x, y }, at) =>
    Math.hypot(x - known[at]![0], y - known[at]![1]),
  )
  // The worst corner decides, in pixels, so three exact ones cannot make up for a fourth.
  expect(Math.max(...errors)).toBeLessThan(name === 'dark-menu' ? 8 : 3)
})

it('finds nothing where nothing is', () => {
  // Without edges only the picture's borders remain as lines; findSheet skips figures with more
  // than two of them, which leaves the answer to findOutline.
  expect(findCorners(new Uint8ClampedArray(400 * 300 * 4).fill(200), 400, 300)).toBeNull()
})

it('goes round a receipt that lies aslant', () => {
  const [a, b, c, d] = [
    { x: 300, y: 0 },
    { x: 330, y: 31 },
    { x: 30, y: 330 },
    { x: 0, y: 299 },
  ] as const
  // x + y is 299 for d, 300 for a, 360 for c and 361 for b, so d comes first by one pixel.
  expect(orderCorners([c, a, d, b])).toEqual({ topLeft: d, topRight: a, bottomRight: b, bottomLeft: c })
})
