import type { ReactNode } from 'react'
import './record.css'

/** What is known, as one would write it down; what nobody has entered is a dash. `false` leaves a line out. */
export const Facts = ({ facts }: { facts: ([name: ReactNode, value: ReactNode] | false)[] }) => (
  <dl className="k-facts">
    {facts.map(
      (fact, place) =>
        fact && (
          <div key={place}>
            <dt>{fact[0]}</dt>
            <dd>{fact[1] === null || fact[1] === undefined || fact[1] === '' ? '—' : fact[1]}</dd>
          </div>
        ),
    )}
  </dl>
)
