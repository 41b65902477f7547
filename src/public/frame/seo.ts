import { setting } from './settings'

export const SITE_ORIGIN = setting('SITE_ORIGIN')
export const DEFAULT_OG_IMAGE = `${SITE_ORIGIN}/og-image.png`

export interface Breadcrumb {
  name: string
  url: string
}

const asPath = (address: string) => (address.startsWith('/') ? address : `/${address}`)

/** The one address under which search engines keep a page: that of its file. */
export function buildCanonicalUrl(canonical: string): string {
  if (canonical.startsWith('http')) return canonical
  const path = asPath(canonical)
  const isWhole = path.endsWith('/') || /\.[a-z0-9]+$/i.test(path)
  return `${SITE_ORIGIN}${path}${isWhole ? '' : '.html'}`
}

/** The trail of a page right below the first one. */
export const fromHome = (name: string, url: string): Breadcrumb[] => [
  { name: 'Strona główna', url: '/' },
  { name, url },
]

export const buildBreadcrumbList = (breadcrumbs: readonly Breadcrumb[]) => ({
  '@context': 'https://schema.org',
  '@type': 'BreadcrumbList',
  itemListElement: breadcrumbs.map(({ name, url }, index) => ({
    '@type': 'ListItem',
    position: index + 1,
    name,
    item: url.startsWith('http') ? url : SITE_ORIGIN + asPath(url),
  })),
})
