/*
 * Draws the picture inside Chart with recharts: a ring for shares, otherwise bars and lines on
 * common axes. Chart settles the defaults and colours beforehand and passes them in, so nothing is
 * chosen twice. Both branches use the same tooltip, and animation is off throughout. Chart hides
 * this drawing from screen readers and gives them a table instead, which is why the keyboard layer
 * of recharts is off too.
 */
import {
  Bar,
  CartesianGrid,
  Cell,
  ComposedChart,
  Line,
  Pie,
  PieChart,
  ResponsiveContainer,
  Tooltip,
  XAxis,
  YAxis,
} from 'recharts'
import type { ChartProps, Point } from './Chart'

/**
 * `fills` runs parallel to `series`, or to `data` when the kind is shares.
 */
type ViewProps = Required<
  Pick<ChartProps, 'kind' | 'near' | 'smooth' | 'data' | 'x' | 'series' | 'format' | 'formatScale'>
> & { hint: string | undefined; fills: string[] }

const tick = { fill: 'var(--color-soft)', fontSize: 13 }

/** The scale around the values, in hundredths. */
function around(low: number, high: number, least: number): [number, number] {
  // Values from 10 to 20 with a least room of 1 get 3 on each side, so 7 to 23; from 10 to 12 the
  // spread asks for only 0.6, so the least wins and gives 9 to 13. Equal values still get a scale
  // with some height.
  const room = Math.max(0.3 * (high - low), least)
  // Rounds outwards, down below and up above, so that no value falls off the scale.
  return [Math.floor((low - room) * 100) / 100, Math.ceil((high + room) * 100) / 100]
}

export default function ChartView({
  kind,
  near,
  smooth,
  data,
  x,
  series,
  format,
  formatScale,
  hint,
  fills,
}: ViewProps) {
  // With a hint, the heading is read from the point under the cursor and falls back to the axis
  // label when the point has none.
  const tooltip = (
    <Tooltip
      isAnimationActive={false}
      cursor={{ fill: 'var(--color-paper)' }}
      labelFormatter={hint ? (label, [point]) => (point?.payload as Point | undefined)?.[hint] ?? label : undefined}
      formatter={(value) => (typeof value === 'number' ? format(value) : value)}
      wrapperClassName="k-hint"
    />
  )
  // A ring shows one figure per point, so only the first series is read and colours go by the
  // point's index. A single share gets no outline, which would show as a seam in a closed ring.
  if (kind === 'shares')
    return (
      <ResponsiveContainer>
        <PieChart accessibilityLayer={false}>
          <Pie
            rootTabIndex={-1}
            data={data}
            dataKey={series[0]!.key}
            nameKey={x}
            innerRadius="60%"
            outerRadius="95%"
            stroke={data.length > 1 ? 'var(--color-sheet)' : 'none'}
            isAnimationActive={false}
          >
            {data.map((point, index) => (
              <Cell key={String(point[x])} fill={fills[index]} />
            ))}
          </Pie>
          {tooltip}
        </PieChart>
      </ResponsiveContainer>
    )
  // What is drawn later covers what came before, so the series to compare with have to be drawn
  // first.
  const behind = series.filter((one) => one.behind)
  const inFront = series.filter((one) => !one.behind)
  return (
    <ResponsiveContainer>
      <ComposedChart
        accessibilityLayer={false}
        data={data}
        // half of the last point's mark and name
        margin={{ top: 8, right: kind === 'lines' && !near ? 16 : 0, bottom: 0, left: 0 }}
        barCategoryGap="8%"
      >
        <CartesianGrid vertical={false} stroke="var(--color-line)" />
        <XAxis
          dataKey={x}
          tick={tick}
          tickLine={false}
          axisLine={{ stroke: 'var(--color-edge)' }}
          padding={near ? { left: 24, right: 24 } : undefined}
        />
        {/* the same axis again, so that what is behind stands behind and not beside */}
        <XAxis dataKey={x} xAxisId="behind" hide />
        <YAxis
          domain={
            typeof near === 'number' ? ([low, high]) => around(low, high, near) : near ? ['auto', 'auto'] : undefined
          }
          tick={tick}
          tickLine={false}
          axisLine={false}
          width="auto"
          tickFormatter={formatScale}
        />
        {tooltip}
        {[...behind, ...inFront].map((one) => {
          const shared = { dataKey: one.key, name: one.name, isAnimationActive: false }
          // Looked up by the place in `series`, because the drawing order differs: with [sales,
          // last week behind], last week is drawn first, yet sales keeps fills[0].
          const colour = fills[series.indexOf(one)]
          // a single point draws no line
          const isAlone = data.filter((point) => typeof point[one.key] === 'number').length === 1
          // Bars that are behind use the hidden second axis and stay out of the stack, so the
          // others stand in front of them at the same place. They are also wider, 64 against 40 at
          // most, and so remain visible at the sides.
          return kind === 'lines' ? (
            <Line
              key={one.key}
              {...shared}
              type={smooth ? 'monotone' : 'linear'}
              stroke={one.behind ? 'var(--color-edge)' : colour}
              strokeWidth={one.line === 'thick' ? 4 : 2.5}
              strokeDasharray={one.line === 'dotted' ? '2 6' : undefined}
              strokeLinecap="round"
              dot={
                (Boolean(near) || isAlone) && {
                  r: isAlone ? 5 : 4,
                  fill: colour,
                  strokeWidth: 0,
                  strokeDasharray: 'none',
                }
              }
            />
          ) : (
            <Bar
              key={one.key}
              {...shared}
              fill={colour}
              xAxisId={one.behind ? 'behind' : 0}
              stackId={kind === 'stacked' && !one.behind ? 'all' : undefined}
              maxBarSize={one.behind ? 64 : 40}
              shape={one.behind ? Measure : undefined}
            />
          )
        })}
      </ComposedChart>
    </ResponsiveContainer>
  )
}

/** The ground bar with a line on top, so that it can be read beside a taller one. */
const Measure = ({
  x = 0,
  y = 0,
  width = 0,
  height = 0,
  fill,
}: {
  /**
   * recharts hands the bar's place and size to its shape; y is the upper edge, where the line
   * goes.
   */
  x?: number
  y?: number
  width?: number
  height?: number
  fill?: string
}) => (
  <g>
    <rect {...{ x, y, width, height, fill }} />
    <line x1={x} x2={x + width} y1={y} y2={y} stroke="var(--color-edge)" strokeWidth={2} />
  </g>
)
