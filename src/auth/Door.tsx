import type { ReactNode } from 'react'

/** The pages on which somebody signs in: one white sheet with one thing to do. */
export const Door = ({ title, notice, children }: { title: ReactNode; notice?: ReactNode; children: ReactNode }) => (
  <div className="k-door">
    <header>
      {notice}
      <span className="k-logo mt-auto">
        <span aria-hidden>
          Kelm
          <i />
          ra
        </span>
        <span className="sr-only">Kelmora</span>
      </span>
    </header>
    <main>
      <h1>{title}</h1>
      {children}
    </main>
  </div>
)
