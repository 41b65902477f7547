import type { SitePage } from './page'
import { buildCanonicalUrl, SITE_ORIGIN } from './seo'

export const sitemap = (pages: readonly SitePage[]) =>
  [
    '<?xml version="1.0" encoding="UTF-8"?>',
    '<urlset xmlns="http://www.sitemaps.org/schemas/sitemap/0.9">',
    ...pages.filter(({ isHidden }) => !isHidden).map(({ path }) => `<url><loc>${buildCanonicalUrl(path)}</loc></url>`),
    '</urlset>\n',
  ].join('\n')

const notForCrawlers = [
  '/dashboard',
  '/auth',
  '/reset-password',
  '/partner/',
  '/r/',
  '/f/',
  '/data/',
  '/functions/',
  '/storage/',
]

export const robots = [
  'User-agent: *',
  ...notForCrawlers.map((path) => `Disallow: ${path}`),
  `Sitemap: ${SITE_ORIGIN}/sitemap.xml\n`,
].join('\n')
