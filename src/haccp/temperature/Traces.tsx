/*
 * Draws the temperature curves of a branch's devices as a list of SVGs over one common time axis.
 * Readings go through runsOf, which breaks them at long silences, and then cutAtBounds, which
 * parts what keeps the range from what leaves it. Both work in degrees, and heights are worked out
 * only for the finished pieces. Devices that are out of range come first, and only the first of
 * these is drawn large.
 */
import type { CSSProperties } from 'react'
import { type Translate, useLanguage } from '@/core/texts'
import { cx, formatNumber } from '@/core/ui'
import { degrees } from '../registers/degrees'
import { cutAtBounds, isByHand, type Point, runsOf, ticksOf } from './curve'
import { dayText, isDue, rangeText, whenText } from './degrees'
import type { Curves, DeviceCurve } from './useCurves'
import './temperature.css'

/**
 * Each piece starts with its own M, so nothing joins two pieces: [[0, 4], [10, 8]] becomes "M0.0
 * 4.0L10.0 8.0".
 */
const pathOf = (pieces: Point[][]) =>
  pieces.map((piece) => `M${piece.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join('L')}`).join('')

/**
 * A device's curve over the grey band of what it must keep. The band is equally high for all devices, so a line that
 * leaves it is seen at once, whatever the degrees; the large one shows how far it went.
 */
function Trace({ device, from, to, large }: { device: DeviceCurve; from: number; to: number; large: boolean }) {
  const { min_temp: min, max_temp: max, temperatures } = device
  const height = large ? 176 : 40
  // A device may have equal bounds; without a least span the small scale would then have no height
  // and y would divide by zero.
  const span = Math.max(max - min, 0.5)
  // For 2 to 6 °C the small scale is fixed at -1 to 9, while the large one starts from 0.8 to 7.2
  // and widens to take in every reading.
  const [lowest, highest] = large
    ? [Math.min(min - span * 0.3, ...temperatures), Math.max(max + span * 0.3, ...temperatures)]
    : [min - span * 0.75, max + span * 0.75]
  const edge = large ? 10 : 3
  // Heights count from the top, so the highest temperature lies at the edge. In a small trace of 2
  // to 6 °C, 4 °C gives 3 + 0.5 * 34 = 20, and 12 °C is held at 3 instead of leaving the picture.
  const y = (temperature: number) => {
    const share = (highest - temperature) / (highest - lowest)
    return edge + Math.min(1, Math.max(0, share)) * (height - 2 * edge)
  }
  // Moments are in seconds, from and to in milliseconds. The result is in degrees still, on a
  // width of 1440.
  const points = device.moments.map((moment, index): Point => [
    ((moment * 1000 - from) / (to - from)) * 1440,
    temperatures[index]!,
  ])
  // Comes after the cutting, since y holds back extremes and would shift the places where a bound
  // is crossed.
  const drawn = (pieces: Point[][]) =>
    pathOf(pieces.map((piece) => piece.map(([x, temperature]) => [x, y(temperature)] as const)))
  const runs = runsOf(points)
  const pieces = runs.map((run) => cutAtBounds(run, min, max))
  // A run of one reading has no segment to draw, so without its dot it would vanish.
  const dots = isByHand(points) ? points : runs.filter(({ length }) => length === 1).flat()
  const isOut = ([, temperature]: Point) => temperature < min || temperature > max
  // A line of no length is visible only through its stroke cap, which the styles have to provide.
  const dotted = (shown: Point[]) => shown.map(([x, t]) => `M${x.toFixed(1)} ${y(t).toFixed(1)}h0`).join('')
  return (
    <>
      {large && (
        <>
          <i style={{ '--y': y(max) / height } as CSSProperties}>{degrees(max)}</i>
          <i style={{ '--y': y(min) / height } as CSSProperties}>{degrees(min)}</i>
        </>
      )}
      <svg className="k-trace" viewBox={`0 0 1440 ${height}`} preserveAspectRatio="none" aria-hidden>
        <path className="k-trace__ok" d={`M0 ${y(max)}h1440V${y(min)}H0z`} />
        <path d={drawn(pieces.flatMap(({ inside }) => inside))} />
        <path className="k-trace__off" d={drawn(pieces.flatMap(({ outside }) => outside))} />
        <path className="k-trace__dot" d={dotted(dots.filter((point) => !isOut(point)))} />
        <path className="k-trace__dot k-trace__off" d={dotted(dots.filter(isOut))} />
      </svg>
    </>
  )
}

/** The devices of a branch over the same time, the one that is wrong first and large. */
export function Traces({
  curves: { from, to, devices },
  onOpen,
  label,
}: {
  curves: Curves
  onOpen?: (device: DeviceCurve) => void
  label: string
}) {
  const { t } = useLanguage()
  // The sort makes a new array and is stable, so devices of the same state keep the order they
  // came in.
  const wrongFirst = devices.toSorted((a, b) => Number(b.out_since !== null) - Number(a.out_since !== null))
  return (
    <>
      <ul className="k-traces" aria-label={label}>
        {wrongFirst.map((device, index) => {
          const isWrong = device.out_since !== null
          const isLarge = isWrong && index === 0
          const isMissing = isDue(device.last_time)
          // A device out of range goes on showing its last temperature even when a new reading is
          // due.
          const content = (
            <>
              <span>
                {device.name}
                <small>
                  {device.location}, {rangeText(device.min_temp, device.max_temp, t('haccp.to'))}
                </small>
              </span>
              <Trace device={device} from={from} to={to} large={isLarge} />
              <b data-long={formatNumber(device.last_temperature ?? 0).length > 3 || undefined}>
                {isMissing && !isWrong ? (
                  t('haccp.noReading')
                ) : (
                  <>
                    {formatNumber(device.last_temperature!)}
                    <em> °C</em>
                  </>
                )}
                <small>{noteOf(device, t)}</small>
              </b>
            </>
          )
          return (
            <li
              key={device.device_id}
              className={cx(isLarge && 'k-traces__open')}
              data-tone={isWrong ? 'wrong' : isMissing ? 'wait' : undefined}
            >
              {onOpen ? (
                <button type="button" onClick={() => onOpen(device)}>
                  {content}
                </button>
              ) : (
                <div>{content}</div>
              )}
            </li>
          )
        })}
      </ul>
      <p className="k-traces__hours" aria-hidden>
        {ticksOf(from, to).map(({ at, label: tick }) => (
          <span key={at} style={{ '--at': `${at * 100}%` } as CSSProperties}>
            {tick}
          </span>
        ))}
      </p>
    </>
  )
}

/**
 * The order of the checks matters: never measured comes before all else, and out of range before
 * overdue. For an overdue device the note carries the last temperature, because the large figure
 * has given way to the words for no reading.
 */
function noteOf(device: DeviceCurve, t: Translate): string {
  const { last_time, last_temperature, out_since, max_temp } = device
  if (last_time === null) return t('haccp.neverMeasured')
  const when = (instant: string) => whenText(instant, t('haccp.yesterday'))
  if (out_since !== null)
    return t(last_temperature! > max_temp ? 'haccp.tooWarmSince' : 'haccp.tooColdSince', { when: when(out_since) })
  return isDue(last_time) ? `${dayText(last_time, t('haccp.yesterday'))} ${degrees(last_temperature)}` : when(last_time)
}
