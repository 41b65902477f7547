/*
 * Turns a page's props into head tags for search engines and link previews. SEO shows nothing in
 * the body: while the page renders, it pushes strings onto the head that useBuilding hands out. A
 * tag without a value becomes an empty string.
 */
import { useBuilding } from './building'
import { type Breadcrumb, buildBreadcrumbList, buildCanonicalUrl, DEFAULT_OG_IMAGE } from './seo'
import { escapeHtml, jsonInScript } from './settings'

type Json = Record<string, unknown>

interface SEOProps {
  /**
   * Used as it is, so the caller adds the product's name, as LegalDocument does.
   */
  title: string
  description: string
  /**
   * Gives both the canonical link and og:url; without it, neither is written.
   */
  canonical?: string
  keywords?: string
  ogImage?: string
  ogType?: string
  noindex?: boolean
  jsonLd?: Json | Json[]
  breadcrumbs?: Breadcrumb[]
}

/**
 * Open Graph names go into property, the others into name.
 */
const meta = (name: string, content: string | undefined) => {
  const key = name.startsWith('og:') ? 'property' : 'name'
  return content ? `<meta ${key}="${name}" content="${escapeHtml(content)}">` : ''
}

/**
 * Entities are not decoded inside a script, so this needs jsonInScript where the tags above use
 * escapeHtml.
 */
const data = (value: unknown) => `<script type="application/ld+json">${jsonInScript(value)}</script>`

/** What search engines and previews read of a page. Each page has one. */
export function SEO({
  title,
  description,
  canonical,
  keywords,
  ogImage = DEFAULT_OG_IMAGE,
  ogType = 'website',
  noindex,
  jsonLd,
  breadcrumbs = [],
}: SEOProps) {
  const { head } = useBuilding()
  const address = canonical ? buildCanonicalUrl(canonical) : undefined
  head.push(
    `<title>${escapeHtml(title)}</title>`,
    meta('description', description),
    meta('keywords', keywords),
    address ? `<link rel="canonical" href="${escapeHtml(address)}">` : '',
    noindex ? meta('robots', 'noindex, nofollow') : '',
    meta('og:type', ogType),
    meta('og:title', title),
    meta('og:description', description),
    meta('og:url', address),
    meta('og:image', ogImage),
    // a preview keeps the place free only when it knows the size
    ...(ogImage === DEFAULT_OG_IMAGE ? [meta('og:image:width', '1200'), meta('og:image:height', '630')] : []),
    meta('og:locale', 'pl_PL'),
    meta('og:site_name', 'Kelmora'),
    meta('twitter:card', 'summary_large_image'),
    meta('twitter:title', title),
    meta('twitter:description', description),
    meta('twitter:image', ogImage),
    jsonLd ? data(jsonLd) : '',
    breadcrumbs.length > 0 ? data(buildBreadcrumbList(breadcrumbs)) : '',
  )
  return null
}
