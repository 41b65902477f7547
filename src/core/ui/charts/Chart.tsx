import { Suspense, type ReactNode } from 'react'
import { cx } from '../cx'
import { partOfScreen } from '../messages/part'
import { formatNumber } from '../numbers'

export type Point = Record<string, string | number | null>

export type Series = {
  /** Its key in every point. */
  key: string
  name: string
  /** What the others are measured by: last week, the plan. */
  behind?: boolean
  /** One of the look's colours; without it they are given out in turn. */
  colour?: string
  /** Among `lines`, what matters is thick and what only helps to compare is dotted. */
  line?: 'thick' | 'dotted'
}

export type ChartProps = {
  kind?: 'bars' | 'stacked' | 'lines' | 'shares'
  /** The heading, and what the picture is called. */
  title: string
  data: Point[]
  /** The key of what runs along the bottom; in `shares`, of the names. */
  x: string
  /** The key of what stands above a point's figures when one looks at it; `x` when not given. */
  hint?: string
  series: Series[]
  height?: number
  /**
   * The scale of `lines` begins near the lowest value, and each point is marked: prices, measurements. A number is the least
   * room above and below, so that small changes look small.
   */
  near?: boolean | number
  /** Bends `lines` softly through their points: what runs over months. */
  smooth?: boolean
  format?: (value: number) => string
  /** Writes the scale, where that takes fewer words than `format`. */
  formatScale?: (value: number) => string
  /** Leaves the heading to the section around it. */
  hideTitle?: boolean
  /** Beside the heading. */
  tools?: ReactNode
  className?: string
}

// neighbours differ in lightness as well, for those who cannot tell the colours apart
const colours = ['herb', 'amber-mark', 'ink', 'edge', 'amber', 'well-deep', 'herb-deep', 'soft']

export type Coloured<Entry> = Entry & { fill: string }

/** Gives the look's colours out in turn; what stands behind has the ground's own. */
export function coloured<Entry extends Partial<Series>>(entries: Entry[]): Coloured<Entry>[] {
  let turn = 0
  return entries.map((entry) => {
    const name = entry.colour ?? (entry.behind ? 'well' : colours[turn++ % colours.length])
    return { ...entry, fill: `var(--color-${name})` }
  })
}

const View = partOfScreen(() => import('./ChartView'))

/** A picture of figures in the look's colours; the drawing code comes when the first one is shown. */
export function Chart({
  title,
  hideTitle,
  tools,
  className,
  height = 280,
  format = formatNumber,
  kind = 'bars',
  near = false,
  smooth = false,
  formatScale = format,
  hint,
  ...rest
}: ChartProps) {
  const { data, x, series } = rest
  const legend = coloured(
    kind === 'shares' ? data.map((point) => ({ key: String(point[x]), name: String(point[x]) })) : series,
  )
  return (
    <figure className={cx('k-figure', className)}>
      <figcaption className={hideTitle ? 'k-sr' : undefined}>
        {title}
        {tools}
      </figcaption>
      <div className="k-plot" style={{ height }} aria-hidden>
        <Suspense>
          <View
            {...{ kind, near, smooth, format, formatScale, hint }}
            {...rest}
            fills={legend.map((entry) => entry.fill)}
          />
        </Suspense>
      </div>
      {(legend.length > 1 || kind === 'shares') && (
        <ul className="k-legend" aria-hidden>
          {legend.map((entry) => (
            <li key={entry.key}>
              <i style={{ background: entry.fill }} />
              {entry.name}
            </li>
          ))}
        </ul>
      )}
      <table className="k-sr">
        <caption>{title}</caption>
        <thead>
          <tr>
            <th aria-label={title} />
            {series.map((one) => (
              <th key={one.key}>{one.name}</th>
            ))}
          </tr>
        </thead>
        <tbody>
          {data.map((point, index) => (
            <tr key={index}>
              <th>{point[x]}</th>
              {series.map(({ key }) => (
                <td key={key}>{typeof point[key] === 'number' ? format(point[key]) : point[key]}</td>
              ))}
            </tr>
          ))}
        </tbody>
      </table>
    </figure>
  )
}
