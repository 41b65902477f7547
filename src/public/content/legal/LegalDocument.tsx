import { writeDay } from '@/core/dates'
import { SEO } from '../../frame/SEO'
import { fromHome } from '../../frame/seo'
import { readArticle } from '../articleFile'
import { Prose } from '../prose/Prose'
import { LegalPageFrame } from './LegalPageFrame'

interface LegalDocumentProps {
  path: `/${string}`
  /** its name in trails and tabs */
  name: string
  source: string
}

export function LegalDocument({ path, name, source }: LegalDocumentProps) {
  const { head, text } = readArticle(source)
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
