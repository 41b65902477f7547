import { useState, type ReactNode } from 'react'
import { Switch } from '../choices/Checkbox'
import './rows.css'

/** Settings that count at once: each is one sentence and what changes it. */
export const Rules = ({ children }: { children: ReactNode }) => <ul className="k-rules">{children}</ul>

type RuleProps = {
  title: string
  /** The heading above says the title already: here only screen readers do. */
  named?: boolean
  /** What is set, or what follows from it. */
  note?: ReactNode
  /** Opens below: how it works, one step a line. */
  more?: { title: string; lines: string[] }
  disabled?: boolean
} & (
  | {
      /** On or off; a promise keeps the new state in sight until it settles. */
      value: boolean
      onValueChange: (value: boolean) => unknown
      children?: ReactNode
    }
  | {
      value?: undefined
      onValueChange?: undefined
      /** A Button or a Select in place of the switch. */
      children: ReactNode
    }
)

export function Rule({ title, named, note, more, disabled, value, onValueChange, children }: RuleProps) {
  const [wanted, setWanted] = useState<boolean | null>(null)
  const change = async (next: boolean) => {
    const work = onValueChange?.(next)
    if (!(work instanceof Promise)) return
    setWanted(next)
    try {
      await work
    } finally {
      setWanted(null)
    }
  }
  return (
    <li>
      <div>
        <b className={named ? 'k-sr' : undefined}>{title}</b>
        {note && <span>{note}</span>}
        {more && (
          <details>
            <summary>{more.title}</summary>
            <ul>
              {more.lines.map((line) => (
                <li key={line}>{line}</li>
              ))}
            </ul>
          </details>
        )}
      </div>
      {children}
      {onValueChange && (
        <Switch
          aria-label={title}
          value={wanted ?? value}
          onValueChange={(next) => void change(next)}
          disabled={disabled || wanted !== null}
        />
      )}
    </li>
  )
}
