import { ArrowLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import { PublicFooter } from '../../frame/PublicFooter'
import { SiteHeader } from '../../frame/SiteHeader'

/** What a document of the law stands in: the way back, the sheet, the footer. */
export const LegalPageFrame = ({ children }: { children: ReactNode }) => (
  <>
    <SiteHeader
      links={[]}
      button={
        <a className="k-btn" href="/">
          <ArrowLeft aria-hidden />
          Powrót
        </a>
      }
    />
    <main className="s-legal">
      <article className="s-prose">{children}</article>
    </main>
    <PublicFooter />
  </>
)
