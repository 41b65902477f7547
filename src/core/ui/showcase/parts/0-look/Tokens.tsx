/**
 * Samples of the design's colours, text sizes and shapes, each drawn with the very class that it
 * names. Whoever renames a class changes its sample and its caption in one place.
 */
export const about =
  'All there is of colours and sizes, as utility classes. Green is the one action and today’s figures, ink is what is chosen, amber waits, red is wrong.'

/**
 * A string is one row, split at its spaces. The names keep their `bg-` because they go into
 * `className` as they are; the caption drops it, so `bg-well-deep` reads "well-deep".
 */
const colours = [
  'bg-paper bg-sheet bg-well bg-well-deep bg-line bg-edge bg-ink bg-soft',
  'bg-herb bg-herb-deep bg-herb-tint bg-red bg-red-deep bg-red-tint bg-amber bg-amber-mark bg-amber-tint',
]

export const Colours = () =>
  colours.map((row) => (
    <div key={row} className="show__row mb-3">
      {row.split(' ').map((colour) => (
        <span key={colour} className="w-22 text-xs">
          <i className={`mb-1 block h-12 rounded-md border border-line ${colour}`} />
          {colour.replace('bg-', '')}
        </span>
      ))}
    </div>
  ))

/**
 * The key is the class and, without `text-`, the start of the caption: "3xl: sum to pay". The
 * lines stand in the order written here.
 */
const sizes = {
  'text-xs': 'second line, column head',
  'text-sm': 'rows of lists and tables',
  'text-base': 'fields, buttons, reading',
  'text-lg': 'till, section heads',
  'text-xl': 'dialog title, sums in lists',
  'text-2xl': 'page title',
  'text-3xl': 'sum to pay',
  'text-4xl': 'the one figure',
}

export const Sizes = () =>
  Object.entries(sizes).map(([size, use]) => (
    <p key={size} className={size}>
      {size.replace('text-', '')}: {use}
    </p>
  ))

/**
 * The shadow sample has no background class, unlike the others, so that the shadow alone marks it
 * out.
 */
export const Shapes = () => (
  <div className="show__row">
    <span className="rounded-sm bg-well p-4">rounded-sm: badge</span>
    <span className="rounded-md bg-well p-4">rounded-md: button, tile</span>
    <span className="rounded-lg bg-well p-4">rounded-lg: card, dialog</span>
    <span className="rounded-lg p-4 shadow-float">shadow-float: only what floats</span>
    <span className="grid h-control place-items-center bg-well px-4">h-control: buttons, fields</span>
  </div>
)
