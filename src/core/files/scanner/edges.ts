/** Finds where a picture changes: masks and magnitudes stand row by row, as the picture's own bytes do. */

export function toGray(rgba: Uint8ClampedArray): Float32Array {
  const gray = new Float32Array(rgba.length / 4)
  for (let pixel = 0, byte = 0; pixel < gray.length; pixel++, byte += 4)
    gray[pixel] = 0.299 * rgba[byte]! + 0.587 * rgba[byte + 1]! + 0.114 * rgba[byte + 2]!
  return gray
}

function gaussianKernel(radius: number): Float32Array {
  const sigma = radius / 2
  const side = 2 * radius + 1
  const kernel = new Float32Array(side * side)
  let sum = 0
  for (let index = 0; index < kernel.length; index++) {
    const dx = (index % side) - radius
    const dy = Math.floor(index / side) - radius
    const weight = Math.exp(-(dx * dx + dy * dy) / (2 * sigma * sigma))
    kernel[index] = weight
    sum += weight
  }
  return kernel.map((weight) => weight / sum)
}

const BLUR_RADIUS = 2
/** So near to the picture's border nothing is known: blurring leaves a ring of zeros, whose own edge is none of the picture's. */
export const MARGIN = BLUR_RADIUS + 1

export function gaussianBlur(gray: Float32Array, width: number, height: number, radius = BLUR_RADIUS): Float32Array {
  const kernel = gaussianKernel(radius)
  const blurred = new Float32Array(gray.length)
  for (let y = radius; y < height - radius; y++)
    for (let x = radius; x < width - radius; x++) {
      let sum = 0
      let weight = 0
      for (let dy = -radius; dy <= radius; dy++) {
        const row = (y + dy) * width + x
        for (let dx = -radius; dx <= radius; dx++) sum += gray[row + dx]! * kernel[weight++]!
      }
      blurred[y * width + x] = sum
    }
  return blurred
}

/** How blurred values rise to the right and downwards. */
export type Gradient = { x: Float32Array; y: Float32Array }

export function sobel(p: Float32Array, width: number, height: number): Gradient {
  const gx = new Float32Array(p.length)
  const gy = new Float32Array(p.length)
  for (let y = MARGIN; y < height - MARGIN; y++)
    for (let x = MARGIN; x < width - MARGIN; x++) {
      const at = y * width + x
      const above = at - width
      const below = at + width
      gx[at] = p[above + 1]! - p[above - 1]! + 2 * (p[at + 1]! - p[at - 1]!) + p[below + 1]! - p[below - 1]!
      gy[at] = p[below - 1]! + 2 * p[below]! + p[below + 1]! - p[above - 1]! - 2 * p[above]! - p[above + 1]!
    }
  return { x: gx, y: gy }
}

export function sobelMagnitude(values: Float32Array, width: number, height: number): Float32Array {
  const { x, y } = sobel(values, width, height)
  return x.map((dx, at) => Math.hypot(dx, y[at]!))
}

/** Every pixel that changes by more than a share of the strongest change. */
export function edgeMask(magnitude: Float32Array, share = 0.15): Uint8Array {
  let strongest = 0
  for (const value of magnitude) if (value > strongest) strongest = value
  const threshold = share * strongest
  return Uint8Array.from(magnitude, (value) => (value > threshold ? 1 : 0))
}

/** A pixel and its four direct neighbours; the picture's outermost pixels become 0. */
function morph(mask: Uint8Array, width: number, height: number, enough: number): Uint8Array {
  const result = new Uint8Array(mask.length)
  for (let y = 1; y < height - 1; y++)
    for (let x = 1; x < width - 1; x++) {
      const at = y * width + x
      const set = mask[at]! + mask[at - 1]! + mask[at + 1]! + mask[at - width]! + mask[at + width]!
      if (set >= enough) result[at] = 1
    }
  return result
}
export const dilate = (mask: Uint8Array, width: number, height: number) => morph(mask, width, height, 1)
export const erode = (mask: Uint8Array, width: number, height: number) => morph(mask, width, height, 5)

/** The pixels of the largest connected area; of equal ones the first. */
export function largestEdgeComponent(mask: Uint8Array, width: number, height: number): number[] {
  const left = mask.slice()
  let largest: number[] = []
  for (let start = 0; start < left.length; start++) {
    if (!left[start]) continue
    const component: number[] = []
    const stack = [start]
    while (stack.length) {
      const at = stack.pop()!
      if (!left[at]) continue
      left[at] = 0
      component.push(at)
      const x = at % width
      if (x < width - 1) stack.push(at + 1)
      if (x > 0) stack.push(at - 1)
      if (at < width * (height - 1)) stack.push(at + width)
      if (at >= width) stack.push(at - width)
    }
    if (component.length > largest.length) largest = component
  }
  return largest
}
