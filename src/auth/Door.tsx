import type { ReactNode } from 'react'

/** The pages on which somebody signs in: one white sheet with one thing to do. */
export const Door = ({ title, notice, children }: { title: ReactNode; notice?: ReactNode; children: ReactNode }) => (
  <div className="k-door">
    <header>
      {notice}
      <span className="k-logo mt-auto" role="img" aria-label="Kelmora">
        Kelm
        <i />
        ra
      </span>
    </header>
    <main>
      <h1>{title}</h1>
      {children}
    </main>
  </div>
)
