/*
 * Gives a calculator page its common frame: metadata, styles, header, title, the page's own
 * content, related links, an invitation to sign up and the footer. The page passes texts as props
 * and its calculator and chapters as children, which land between the title and the links.
 */
import type { ReactNode } from 'react'
import { Chapter } from '../frame/Chapter'
import { Invitation } from '../frame/Invitation'
import { PageStyles } from '../frame/files'
import { Links } from '../frame/Links'
import { PublicFooter } from '../frame/PublicFooter'
import { SEO } from '../frame/SEO'
import { fromHome } from '../frame/seo'
import { SiteHeader } from '../frame/SiteHeader'

interface ToolPageProps {
  seoTitle: string
  seoDescription: string
  /**
   * The leading slash is required by the type, so a full address or a bare name does not compile.
   */
  canonical: `/${string}`
  seoKeywords: string
  h1: string
  subtitle: string
  children: ReactNode
  /**
   * An empty list is allowed: the whole chapter of links is then left out, its title included.
   */
  relatedLinks: readonly { href: string; label: string; description: string }[]
  ctaTitle: string
  ctaSubtitle: string
}

/**
 * h1 serves three times: as the visible title, as the breadcrumb's label and as the application's
 * name in the structured data.
 */
export const ToolPageLayout = ({ h1, canonical, relatedLinks, ...page }: ToolPageProps) => (
  <>
    <SEO
      title={page.seoTitle}
      description={page.seoDescription}
      canonical={canonical}
      keywords={page.seoKeywords}
      breadcrumbs={fromHome(h1, canonical)}
      jsonLd={{
        '@context': 'https://schema.org',
        '@type': 'WebApplication',
        name: h1,
        applicationCategory: 'BusinessApplication',
        operatingSystem: 'Web',
        offers: { '@type': 'Offer', price: '0', priceCurrency: 'PLN' },
      }}
    />
    <PageStyles file="calculators/calculators.css" />
    <SiteHeader />
    <main>
      <header className="s-tool">
        <h1>{h1}</h1>
        <p>{page.subtitle}</p>
      </header>
      {page.children}
      {relatedLinks.length > 0 && (
        <Chapter title="Powiązane narzędzia i artykuły" isPaper>
          <Links links={relatedLinks} />
        </Chapter>
      )}
      <Invitation
        title={page.ctaTitle}
        text={<>{page.ctaSubtitle} Zaczynasz bez karty i bez zobowiązań.</>}
        button="Zacznij za darmo"
      />
    </main>
    <PublicFooter />
  </>
)
