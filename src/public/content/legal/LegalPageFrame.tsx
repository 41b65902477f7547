import { ArrowLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import { Logo } from '../../frame/Logo'
import { PublicFooter } from '../../frame/PublicFooter'

/** What a document of the law stands in: the way back, the sheet, the footer. */
export const LegalPageFrame = ({ children }: { children: ReactNode }) => (
  <>
    <header className="s-top">
      <a className="s-top__home" href="/">
        <Logo />
      </a>
      <a className="k-btn" href="/">
        <ArrowLeft aria-hidden />
        Powrót
      </a>
    </header>
    <main className="s-legal">
      <article className="s-prose">{children}</article>
    </main>
    <PublicFooter />
  </>
)
