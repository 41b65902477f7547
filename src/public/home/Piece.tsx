/*
 * Small building blocks for the drawn screens of the home page: a frame, a list row, a cash
 * settlement and a kitchen ticket. They only lay out what they are given; amounts, waiting times
 * and warnings are decided by the caller. Piece makes its content inert and describes it in a
 * caption, whereas Line, Account and Ticket do neither, so a caller that uses them outside Piece
 * has to see to that itself. States go into data attributes, where undefined leaves the attribute
 * out and an empty string keeps it present.
 */
import { Check } from 'lucide-react'
import type { ReactNode } from 'react'

/** A cut of a screen, drawn with the application's own parts. Nothing in it can be pressed. */
export const Piece = ({ shows, isDark, children }: { shows: string; isDark?: boolean; children: ReactNode }) => (
  <figure className="s-piece" data-dark={isDark || undefined}>
    <figcaption className="k-sr">{shows}</figcaption>
    <div inert data-nosnippet="">
      {children}
    </div>
  </figure>
)

/**
 * Title, value and note are drawn in that order, whatever the order of the props.
 */
interface LineProps {
  title: ReactNode
  note?: string
  /**
   * Ready text with its sign and unit, such as '−0,12 kg'. Without it the strong element is left
   * out altogether.
   */
  value?: ReactNode
}

/**
 * Gives a bare list item, so the caller must supply the list around it, as Deadlines in Why does.
 */
export const Line = ({ title, note, value }: LineProps) => (
  <li>
    <div className="k-rows__main">
      <b>{title}</b>
      {value && <strong className="k-rows__value">{value}</strong>}
      {note && <small>{note}</small>}
    </div>
  </li>
)

/**
 * The label is also the React key, so it may occur once in a settlement. Set isResult on sums,
 * which puts both label and value in bold; leave it out on ordinary lines.
 */
type AccountLine = readonly [label: string, value: string, isResult?: boolean]

interface AccountProps {
  lines: readonly AccountLine[]
  /**
   * Without the currency, because Account adds " zł" after it.
   */
  difference: string
  /**
   * Switches the tone and the word beside the difference. It isn't worked out from difference, so
   * a shortage needs both props set.
   */
  isWrong?: boolean
}

/** What adds up to the cash of a shift, as its settlement shows it. */
export const Account = ({ lines, difference, isWrong = false }: AccountProps) => (
  <div className="k-account">
    {lines.map(([label, value, isResult]) => {
      // The capital letter matters: JSX reads a lower-case name as a literal tag, but takes this
      // one as a variable holding 'b' or 'span'.
      const Weight = isResult ? 'b' : 'span'
      return (
        <div key={label} className="k-account__line" data-result={isResult ? '' : undefined}>
          <Weight>{label}</Weight>
          <Weight>{value}</Weight>
        </div>
      )
    })}
    <p className="k-account__sum" data-tone={isWrong ? 'wrong' : undefined}>
      <span>
        Różnica gotówki<em>{isWrong ? 'brakuje' : 'zgadza się'}</em>
      </span>
      <b>
        {difference}
        <small> zł</small>
      </b>
    </p>
  </div>
)

/**
 * Nothing here is measured or looked up: the wait is ready text, and isLate has to be set by the
 * caller to match it.
 */
interface TicketProps {
  number: number
  table: number
  wait: string
  isLate?: boolean
  note?: string
  /**
   * Needs at least one dish, since the bar's width divides by the length. Names are React keys, so
   * a dish may not be listed twice; each line shows a fixed quantity of 1.
   */
  dishes: readonly { name: string; size?: string; note?: string; isDone?: boolean }[]
}

/** An order as the kitchen reads it. */
export const Ticket = ({ number, table, wait, isLate, note, dishes }: TicketProps) => {
  // Feeds both the bar and the text beside it: with 1 of 4 dishes done the bar is 25% wide and the
  // text reads "1 / 4 gotowe".
  const done = dishes.filter(({ isDone }) => isDone).length
  return (
    <div className="k-ticket" data-tone={isLate ? 'wait' : undefined}>
      <header>
        <h4>#{number}</h4>
        <span>stolik {table}</span>
        <time>{wait}</time>
      </header>
      <div className="k-ticket__done">
        <i style={{ width: `${(100 * done) / dishes.length}%` }} />
        {done} / {dishes.length} gotowe
      </div>
      {note && <p>{note}</p>}
      <ul>
        {dishes.map((dish) => (
          <li key={dish.name} data-done={dish.isDone ? '' : undefined}>
            <button type="button">
              <b>1×</b>
              <span>
                {dish.name}
                {dish.size && <small>{dish.size}</small>}
                {dish.note && <em>{dish.note}</em>}
              </span>
              <span className="k-ticket__tick">{dish.isDone && <Check aria-hidden />}</span>
            </button>
          </li>
        ))}
      </ul>
    </div>
  )
}
