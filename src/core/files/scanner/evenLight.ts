/*
 * A lamp, a hand or a shelf above leaves one half of a sheet dark, and no setting for the whole picture makes both halves
 * readable. The sheet is laid out in small cells; the brightest of each is its paper, and every pixel is measured against it.
 */

const CELLS_ALONG = 128
/** Letters and lines are narrower than this many cells; the paper beside them tells how bright it is under them. */
const REACH = 3
/** Of a cell's pixels, this share may be brighter than its paper. */
const GLARE = 0.1
/** Paper in the deepest shadow has this share of the brightest; what is darker is no paper. */
const DEEPEST_SHADOW = 0.25
/** Leaves room above for the settings to work with. */
const PAPER = 200

type Grid = { light: Float32Array; columns: number; rows: number; cell: number }

function measure(gray: Uint8ClampedArray, width: number, height: number): Grid {
  const cell = Math.ceil(Math.max(width, height) / CELLS_ALONG)
  const columns = Math.ceil(width / cell)
  const rows = Math.ceil(height / cell)
  const light = new Float32Array(columns * rows)
  const counts = new Uint32Array(256)
  for (let row = 0; row < rows; row++)
    for (let column = 0; column < columns; column++) {
      const right = Math.min(width, (column + 1) * cell)
      const bottom = Math.min(height, (row + 1) * cell)
      counts.fill(0)
      for (let y = row * cell; y < bottom; y++)
        for (let x = column * cell; x < right; x++) counts[gray[y * width + x]!]!++
      let above = GLARE * (right - column * cell) * (bottom - row * cell)
      let value = 255
      while (value > 0 && (above -= counts[value]!) >= 0) value--
      light[row * columns + column] = value
    }
  return { light, columns, rows, cell }
}

/** Every cell takes the one value among its neighbours, up to REACH away, that wins against the others. */
function spread({ light, columns, rows }: Grid, wins: (...values: number[]) => number): Float32Array {
  const along = (from: Float32Array, step: number, length: number, at: (index: number) => number) =>
    from.map((_, index) => {
      const place = at(index)
      let best = from[index]!
      for (let away = -REACH; away <= REACH; away++)
        if (place + away >= 0 && place + away < length) best = wins(best, from[index + away * step]!)
      return best
    })
  const across = along(light, 1, columns, (index) => index % columns)
  return along(across, columns, rows, (index) => Math.floor(index / columns))
}

/** Makes the paper equally bright everywhere in a picture of gray values; a dark sheet with light letters stays as it is. */
export function evenLight(gray: Uint8ClampedArray, width: number, height: number): void {
  const grid = measure(gray, width, height)
  const { columns, rows, cell } = grid
  const brightness = grid.light.toSorted()
  const least = Math.max(1, DEEPEST_SHADOW * brightness.at(-1)!)
  if (brightness[brightness.length >> 1]! < least) return
  // first over the print, then back from where the light ends
  grid.light = spread(grid, Math.max)
  grid.light = spread(grid, Math.min)
  const gain = grid.light.map((value) => PAPER / Math.max(value, least))

  const rowGain = new Float32Array(columns + 1)
  for (let y = 0; y < height; y++) {
    const down = Math.min(Math.max((y + 0.5) / cell - 0.5, 0), rows - 1)
    const row = Math.floor(down)
    const below = Math.min(row + 1, rows - 1)
    for (let column = 0; column < columns; column++) {
      const upper = gain[row * columns + column]!
      rowGain[column] = upper + (gain[below * columns + column]! - upper) * (down - row)
    }
    rowGain[columns] = rowGain[columns - 1]!
    for (let x = 0, at = y * width; x < width; x++, at++) {
      const right = Math.min(Math.max((x + 0.5) / cell - 0.5, 0), columns - 1)
      const column = Math.floor(right)
      const left = rowGain[column]!
      gray[at] = gray[at]! * (left + (rowGain[column + 1]! - left) * (right - column))
    }
  }
}
