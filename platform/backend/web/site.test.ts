/*
 * Asks the web routes for addresses and checks status, title and headers, without opening a port.
 * A small build is first written to a temporary folder, and the routes are made after it, because
 * publicSite gives null when its folder is not there yet. The tests share these routes and the
 * finished documents kept behind them, but none needs another to have run before it.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import type { Backend } from '../backend'
import { webRoutes } from './routes'

const folder = mkdtempSync(join(tmpdir(), 'kelmora-site-'))
afterAll(() => rmSync(folder, { recursive: true, force: true }))

const page = (name: string) => `<title>${name}</title>`
/**
 * The titles tell which document was served. secret.html lies exactly two folders above
 * site/documents, where the address with ..%2f..%2f would lead.
 */
const files = {
  'web/index.html': `${page('application')}<script id="settings">__SETTINGS__</script>`,
  'web/loyalty/auth-callback/index.html': page('hand-over'),
  'site/documents/index.html': page('home'),
  'site/documents/404.html': page('not found'),
  'site/documents/kontakt.html': page('contact'),
  'site/documents/blog.html': page('blog'),
  'site/documents/blog/pizza.html': page('article'),
  'site/documents/alternatywa-dla-1.html': page('comparison'),
  'site/site/a-1.css': 'b{}',
  'secret.html': page('secret'),
}
for (const [name, text] of Object.entries(files)) {
  mkdirSync(dirname(join(folder, name)), { recursive: true })
  writeFileSync(join(folder, name), text)
}

/**
 * Name and facts must both be set, or the comparison has no address. The name becomes the slug
 * laka-pos, so /alternatywa-dla-laka-pos serves alternatywa-dla-1.html, while the numbered address
 * itself gives 404.
 */
const given: Record<string, string> = { COMPARED_PRODUCT_1: 'Łąka POS', COMPARED_PRODUCT_1_FACTS: 'x' }
const settings = { publicUrl: 'https://kelmora.example', get: (name: string) => given[name] ?? null }
const web = webRoutes(
  { settings } as unknown as Backend,
  ...(['web', 'guest', 'site'].map((name) => join(folder, name)) as [string, string, string]),
)
const ask = (path: string, headers = {}) => web.request(`https://kelmora.example${path}`, { headers })

it.each([
  ['/', 200, 'home'],
  ['/index.html', 200, 'home'],
  ['/kontakt', 200, 'contact'],
  ['/kontakt/', 200, 'contact'],
  ['/kontakt.html?utm_source=x', 200, 'contact'],
  ['/blog', 200, 'blog'],
  ['/blog/', 200, 'blog'],
  ['/blog/pizza.html', 200, 'article'],
  ['/alternatywa-dla-laka-pos', 200, 'comparison'],
  ['/alternatywa-dla-1', 404, 'not found'],
  ['/kontakt/x', 404, 'not found'],
  ['/404', 404, 'not found'],
  ['/..%2f..%2fsecret', 404, 'not found'],
  ['/dashboard/pos', 200, 'application'],
  ['/auth?tab=signup', 200, 'application'],
  ['/r/KOD', 200, 'application'],
  ['/authentic', 404, 'not found'],
  ['/loyalty/auth-callback', 200, 'hand-over'],
  ['/loyalty/auth-callback/', 200, 'hand-over'],
])('%s gives %i, %s', async (path, status, name) => {
  const answer = await ask(path)
  // The application's page goes on with its settings after the title, so the text is cut there.
  expect([answer.status, (await answer.text()).split('<script')[0]]).toEqual([status, page(name)])
})

it('leads from an article that does not exist to the list of articles', async () => {
  const answer = await ask('/blog/Pizza')
  expect([answer.status, answer.headers.get('location')]).toEqual([302, '/blog'])
})

it('sends a document again only when it has changed, and a file never', async () => {
  const first = await ask('/kontakt', { 'accept-encoding': 'gzip, br' })
  expect(first.headers.get('content-encoding')).toBe('br')
  expect(first.headers.get('cache-control')).toBe('no-cache')
  // This request accepts no packing, yet the etag matches: it is computed from the text before
  // packing.
  expect((await ask('/kontakt', { 'if-none-match': first.headers.get('etag')! })).status).toBe(304)
  expect((await ask('/site/a-1.css')).headers.get('cache-control')).toContain('immutable')
  expect((await ask('/site/a-2.css')).status).toBe(404)
})
