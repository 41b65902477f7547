import type { CSSProperties, ReactNode } from 'react'
import { Link } from 'react-router'
import { formatAmount, formatNumber } from '../numbers'
import './figures.css'

const percent = (share: number) => `${Math.min(100, Math.max(0, share * 100)).toFixed(2)}%`

export type BarRow = {
  label: string
  /** Where two may have the same label. */
  key?: string
  value: number
  /** In place of the amount: "38 osób". */
  text?: ReactNode
  /** Today or this year: green; what was before is grey. */
  now?: boolean
  /** In bold; as `now` when not given. */
  top?: boolean
  tone?: 'wrong'
  /** Where the figure opens. */
  to?: string
  /** Or what opens it. */
  onOpen?: () => void
}

/** Amounts on one scale that begins at zero, each with its figure beside it. */
export function Bars({
  rows,
  mark,
  'aria-label': label,
}: {
  rows: BarRow[]
  /** One line through all of them: the mean, a threshold. */
  mark?: { value: number; label: string }
  'aria-label': string
}) {
  const largest = Math.max(mark?.value ?? 0, ...rows.map((row) => row.value)) || 1
  const style = { '--mark': mark && percent(mark.value / largest) } as CSSProperties
  return (
    <ul className="k-bars" aria-label={label} style={style}>
      {rows.map(({ label: name, key = name, value, text, now, top = now, tone, to, onOpen }) => (
        <li key={key} data-top={top ? '' : undefined}>
          {to ? (
            <Link to={to}>{name}</Link>
          ) : onOpen ? (
            <button type="button" onClick={onOpen}>
              {name}
            </button>
          ) : (
            <span>{name}</span>
          )}
          <i
            className="k-bar"
            data-now={now ? '' : undefined}
            data-tone={tone}
            data-mark={mark ? '' : undefined}
            style={{ '--share': percent(value / largest) } as CSSProperties}
          />
          <span>{text ?? formatAmount(value)}</span>
        </li>
      ))}
      {mark && (
        // far to the right, its words have room on the other side
        <li className="k-bars__mark" data-late={mark.value > largest * 0.6 ? '' : undefined}>
          <span>
            {mark.label} {formatAmount(mark.value)}
          </span>
        </li>
      )}
    </ul>
  )
}

/** One such bar for a share in per cent, in a table that says the figure beside it. */
export const ShareBar = ({ value, mark, tone }: { value: number; mark: number; tone?: 'wrong' }) => (
  <i
    className="k-bar"
    data-tone={tone}
    data-mark=""
    style={{ '--share': percent(value / 100), '--mark': percent(mark / 100) } as CSSProperties}
  />
)

/** A share of a whole in per cent, with a notch where it should be. */
export const Goal = ({
  value,
  goal,
  tone,
  label,
  text,
}: {
  value: number
  goal: number
  tone?: 'wait' | 'wrong'
  label: string
  /** In place of the share: "5 / 12 41,7%". */
  text?: ReactNode
}) => (
  <span className="k-goal__line">
    <span>
      {label} {text ? <span>{text}</span> : <b>{formatNumber(value)}%</b>}
    </span>
    <i
      className="k-goal"
      data-tone={tone}
      style={{ '--share': percent(value / 100), '--goal': percent(goal / 100) } as CSSProperties}
    />
  </span>
)

/** "4,6" and its stars. */
export const Stars = ({
  value,
  text = formatNumber(value),
  hideFigure = false,
}: {
  value: number
  /** The figure, where the stars stand for it only roughly. */
  text?: string
  hideFigure?: boolean
}) => (
  <span className="whitespace-nowrap">
    <span aria-hidden className="k-stars" style={{ '--stars': value } as CSSProperties} />{' '}
    <span className={hideFigure ? 'k-sr' : undefined}>{text}</span>
  </span>
)
