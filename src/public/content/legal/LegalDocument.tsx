/*
 * Renders a legal text as a whole page: the search data through SEO, then the heading, an optional
 * line about when it takes effect, and the body through Prose inside LegalPageFrame.
 */
import { writeDay } from '@/core/dates'
import { SEO } from '../../frame/SEO'
import { fromHome } from '../../frame/seo'
import type { ArticleFile } from '../articleFile'
import { Prose } from '../prose/Prose'
import { LegalPageFrame } from './LegalPageFrame'

interface LegalDocumentProps extends ArticleFile {
  path: `/${string}`
  /** its name in trails and tabs */
  name: string
}

export function LegalDocument({ path, name, head, text }: LegalDocumentProps) {
  // A head without a title shows name as the heading. The version appears only together with a
  // date, because it stands inside the date's paragraph.
  const { title = name, description = '', version, date } = head
  return (
    <>
      <SEO
        title={`${name} | Kelmora — program dla gastronomii`}
        description={description}
        canonical={path}
        breadcrumbs={fromHome(name, path)}
      />
      <LegalPageFrame>
        <h1>{title}</h1>
        {date && (
          <p className="k-soft">
            {version && `Wersja ${version} | `}Data wejścia w życie: {writeDay(date, 'pl')} r.
          </p>
        )}
        <Prose text={text} />
      </LegalPageFrame>
    </>
  )
}
