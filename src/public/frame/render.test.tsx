import { expect, it } from 'vitest'
import { siteAddresses } from '@/core/routes/siteAddresses'
import { sitemap } from './crawlers'
import { pages, renderPage } from './render'
import { buildBreadcrumbList, buildCanonicalUrl, SITE_ORIGIN } from './seo'
import { SEO } from './SEO'
import { fillIn, type SiteSettings } from './settings'

const files = { style: String, script: String, picture: () => null }

// An address gets `.html` unless it ends in a slash or already has an ending, in whatever case; a
// missing first slash is added.
it.each([
  ['/', '/'],
  ['/kontakt', '/kontakt.html'],
  ['kontakt', '/kontakt.html'],
  ['/blog/', '/blog/'],
  ['/sitemap.XML', '/sitemap.XML'],
])('keeps %s under %s', (canonical, path) => {
  expect(buildCanonicalUrl(canonical)).toBe(SITE_ORIGIN + path)
})

it('keeps whole addresses as they are, and breadcrumbs without an ending', () => {
  expect(buildCanonicalUrl('https://inna.pl/a')).toBe('https://inna.pl/a')
  const { itemListElement } = buildBreadcrumbList([
    { name: 'Blog', url: 'blog' },
    { name: 'Inna', url: 'https://inna.pl' },
  ])
  expect(itemListElement.map(({ position, item }) => [position, item])).toEqual([
    [1, `${SITE_ORIGIN}/blog`],
    [2, 'https://inna.pl'],
  ])
})

it('writes the head of a page, and nothing that was not given', () => {
  // Cuts at the end of the head, so that nothing in the body can satisfy or upset the checks.
  const head = (page: React.ReactNode) => renderPage({ path: '/x', page }, files).split('</head>')[0]!
  const plain = head(<SEO title="A & B" description={'"x"'} />)
  expect(plain).toContain('<title>A &amp; B</title>')
  expect(plain).toContain('<meta name="description" content="&quot;x&quot;">')
  // The frame writes a robots tag of its own, so only the word `noindex` tells the two cases
  // apart.
  for (const left of ['canonical', 'og:url', 'keywords', 'noindex', 'ld+json']) expect(plain).not.toContain(left)
  const full = head(
    <SEO
      title="A"
      description="B"
      canonical="/a"
      noindex
      jsonLd={{ a: '</script>' }}
      breadcrumbs={[{ name: 'A', url: 'a' }]}
    />,
  )
  expect(full).toContain(`<link rel="canonical" href="${SITE_ORIGIN}/a.html">`)
  expect(full).toContain('<meta name="robots" content="noindex, nofollow">')
  // An escaped `<` keeps the value from ending its script element early, and reads as the same
  // text once the JSON is parsed.
  expect(full).toContain('<script type="application/ld+json">{"a":"\\u003c/script>"}</script>')
  expect(full).toContain('"BreadcrumbList"')
})

it('lists what search engines may find, a comparison once its product is named', () => {
  const list = sitemap([
    { path: '/', page: null },
    { path: '/404', page: null, isHidden: true },
    { path: '/alternatywa-dla-1', page: null },
  ])
  const found = (settings: SiteSettings) =>
    [...fillIn(list, { SITE_ORIGIN: 'https://a.pl', ...settings }).matchAll(/<loc>(.*?)<\/loc>/g)].map(([, at]) => at)
  // With neither path nor facts set, the whole entry goes, not just its address.
  expect(found({})).toEqual(['https://a.pl/'])
  expect(found({ COMPARED_PRODUCT_1_PATH: 'alternatywa-dla-x', COMPARED_PRODUCT_1_FACTS: 'y' })).toEqual([
    'https://a.pl/',
    'https://a.pl/alternatywa-dla-x.html',
  ])
})

it('has every page to which the application leads', () => {
  const paths: string[] = pages.map(({ path }) => path)
  // An address with a parameter counts as there if some page begins with what precedes it:
  // `/blog/:slug` loses its last five characters and is sought as `/blog/`.
  const isThere = (address: string) =>
    paths.includes(address) ||
    (address.endsWith(':slug') && paths.some((path) => path.startsWith(address.slice(0, -5))))
  expect(siteAddresses.filter((address) => !isThere(address))).toEqual([])
})
