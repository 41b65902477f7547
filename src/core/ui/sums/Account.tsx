import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { formatAmount, formatSigned } from '../numbers'
import { useKitTexts } from '../texts/KitTexts'
import './account.css'

type Amount = {
  label: ReactNode
  /** A number is written as 1 234,50; a MoneyInput may stand in its place. */
  value: ReactNode
}

export type AccountLine = Amount & {
  /** Adds or takes away: +200,00, −350,00. */
  signed?: boolean
  /** What the lines above come to. */
  result?: boolean
  /** Where its amount is entered. */
  to?: string
  /** Shows what it is made of. */
  onOpen?: () => void
}

export type AccountSum = {
  label: ReactNode
  /** Undefined while it cannot be known; the note then says what is missing. */
  value?: number
  note?: ReactNode
  tone?: 'wait' | 'wrong' | 'good'
  /** What is counted against what should be there: it says by itself whether something lacks or is too much. */
  difference?: boolean
  unit?: string
}

/** What adds up to what; under the ink line stands the result. */
export function Account({
  title,
  lines = [],
  sum,
  children,
}: {
  title?: ReactNode
  lines?: (AccountLine | false)[]
  sum?: AccountSum
  /** Between the lines and the sum. */
  children?: ReactNode
}) {
  return (
    <section className="k-account">
      {title && <h2>{title}</h2>}
      {lines.map((line, place) => line && <Line key={place} {...line} />)}
      {children}
      {sum && <Sum {...sum} />}
    </section>
  )
}

function Line({ label, value, signed, result, to, onOpen }: AccountLine) {
  const Weight = result ? 'b' : 'span'
  const content = (
    <>
      <Weight>{label}</Weight>
      <Weight>{typeof value === 'number' ? (signed ? formatSigned : formatAmount)(value) : value}</Weight>
    </>
  )
  const look = { className: 'k-account__line', 'data-result': result ? '' : undefined }
  return to ? (
    <Link {...look} to={to}>
      {content}
    </Link>
  ) : onOpen ? (
    <button {...look} type="button" onClick={onOpen}>
      {content}
    </button>
  ) : (
    <div {...look}>{content}</div>
  )
}

function Sum({ label, value, note, tone, difference = false, unit = 'zł' }: AccountSum) {
  const texts = useKitTexts()
  const isKnown = value !== undefined
  const [own, word] =
    !difference || !isKnown
      ? []
      : value < 0
        ? (['wrong', texts.lacks] as const)
        : value > 0
          ? (['wait', texts.tooMuch] as const)
          : [undefined, texts.agrees]
  const said = note ?? word
  return (
    <p className="k-account__sum" data-tone={tone ?? own}>
      <span>
        {label}
        {said && <em>{said}</em>}
      </span>
      {isKnown && (
        <b>
          {difference ? formatSigned(value) : formatAmount(value)}
          {unit && <small> {unit}</small>}
        </b>
      )}
    </p>
  )
}
