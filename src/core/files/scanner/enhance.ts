import { evenLight } from './evenLight'

/** Whole numbers; 0 changes nothing. */
export type ScanSettings = { brightness: number; contrast: number; sharpness: number; grayscale: boolean }

export const DEFAULT_SCAN_SETTINGS: ScanSettings = { brightness: 20, contrast: 50, sharpness: 30, grayscale: true }

const MIDDLE_GRAY = 128

/** What becomes of each value of a colour: lighter by a share of itself, then further away from the middle. */
function toneCurve({ brightness, contrast }: ScanSettings): Uint8ClampedArray {
  return Uint8ClampedArray.from({ length: 256 }, (_, value) => {
    const lit = value * (1 + brightness / 100)
    return (lit - MIDDLE_GRAY) * (1 + contrast / 100) + MIDDLE_GRAY
  })
}

/** Row by row; the values always add up to 1. */
export const sharpenKernel = (strength: number): number[] => [
  0,
  -strength,
  0,
  -strength,
  1 + 4 * strength,
  -strength,
  0,
  -strength,
  0,
]

/** One colour of a picture, or all three where they are equal, with its edges made steeper. */
function sharpen(values: Uint8ClampedArray, width: number, height: number, strength: number): Uint8ClampedArray {
  const [, above, , left, centre, right, , below] = sharpenKernel(strength)
  const result = values.slice()
  for (let y = 1; y < height - 1; y++)
    for (let at = y * width + 1; at < (y + 1) * width - 1; at++)
      result[at] =
        centre! * values[at]! +
        above! * values[at - width]! +
        below! * values[at + width]! +
        left! * values[at - 1]! +
        right! * values[at + 1]!
  return result
}

/** Makes the RGBA bytes of a photographed document easier to read. */
export function enhance(rgba: Uint8ClampedArray, width: number, height: number, settings: ScanSettings): void {
  const curve = toneCurve(settings)
  const strength = settings.sharpness / 100
  const plane = new Uint8ClampedArray(width * height)
  const finish = () => (strength === 0 ? plane : sharpen(plane, width, height, strength))
  if (settings.grayscale) {
    for (let pixel = 0, at = 0; pixel < plane.length; pixel++, at += 4)
      plane[pixel] = 0.299 * rgba[at]! + 0.587 * rgba[at + 1]! + 0.114 * rgba[at + 2]!
    evenLight(plane, width, height)
    const gray = finish()
    for (let pixel = 0, at = 0; pixel < gray.length; pixel++, at += 4)
      rgba[at] = rgba[at + 1] = rgba[at + 2] = curve[gray[pixel]!]!
    return
  }
  for (let colour = 0; colour < 3; colour++) {
    for (let pixel = 0, at = colour; pixel < plane.length; pixel++, at += 4) plane[pixel] = rgba[at]!
    const sharp = finish()
    for (let pixel = 0, at = colour; pixel < sharp.length; pixel++, at += 4) rgba[at] = curve[sharp[pixel]!]!
  }
}
