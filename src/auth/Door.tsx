import type { ReactNode } from 'react'
import { PageLink } from '@/core/routes/PageLink'

/** The pages on which somebody signs in: one white sheet with one thing to do. They speak Polish whatever the rest does. */
export const Door = ({
  title,
  notice,
  footer,
  children,
}: {
  title: ReactNode
  /** above and below the name of the product, where the screen is wide enough */
  notice?: ReactNode
  footer?: ReactNode
  children: ReactNode
}) => (
  <div className="k-door" lang="pl">
    <header className="md:sticky md:top-0 md:h-dvh md:overflow-hidden">
      {notice}
      <div className="mt-auto grid gap-6">
        <PageLink to="/" inText className="k-logo w-fit text-sheet no-underline outline-sheet">
          <span aria-hidden>
            Kelm
            <i />
            ra
          </span>
          <span className="sr-only">Kelmora</span>
        </PageLink>
        {footer}
      </div>
    </header>
    <main>
      <h1>{title}</h1>
      {children}
    </main>
  </div>
)
