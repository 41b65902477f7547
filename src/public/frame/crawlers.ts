/*
 * Builds the texts of sitemap.xml and robots.txt, in which settings still stand as marks for
 * `fillIn` to replace. Hidden and internal pages are left out of the sitemap; the others pass
 * through `entry`, which puts a condition around a page of comparison.
 */
import type { SitePage } from './page'
import { buildCanonicalUrl, SITE_ORIGIN } from './seo'
import { ifSetMarks, setting } from './settings'

/** The pages that compare stand where the product's name puts them, once there is one. */
function entry(path: string): string {
  const place = /^\/alternatywa-dla-([12])$/.exec(path)?.[1] as '1' | '2' | undefined
  if (!place) return `<url><loc>${buildCanonicalUrl(path)}</loc></url>`
  const { start, end } = ifSetMarks([`COMPARED_PRODUCT_${place}_PATH`, `COMPARED_PRODUCT_${place}_FACTS`])
  // The inner call gets a mark, which the pattern does not match, so it ends in the plain branch.
  return start + entry(setting(`COMPARED_PRODUCT_${place}_PATH`)) + end
}

export const sitemap = (pages: readonly SitePage[]) =>
  [
    '<?xml version="1.0" encoding="UTF-8"?>',
    '<urlset xmlns="http://www.sitemaps.org/schemas/sitemap/0.9">',
    ...pages.filter(({ isHidden, isInternal }) => !isHidden && !isInternal).map(({ path }) => entry(path)),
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
