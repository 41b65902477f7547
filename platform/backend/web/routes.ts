import { createHash } from 'node:crypto'
import { existsSync, readFileSync, readdirSync } from 'node:fs'
import { extname, join } from 'node:path'
import { brotliCompressSync } from 'node:zlib'
import { Hono } from 'hono'
import { isOfApplication } from '@/core/routes/applicationAddresses'
import type { Backend } from '../backend'
import { type GuestApp, guestApps, manifestOf } from './guestApps'
import { scriptPolicy } from './scriptPolicy'
import { applicationSettings } from './settings'
import { publicSite } from './site'

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.webmanifest': 'application/manifest+json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.woff2': 'font/woff2',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.txt': 'text/plain; charset=utf-8',
}

const policy = "frame-ancestors 'self'; object-src 'none'; base-uri 'self'"

/** The same for a page, whose own scripts it names, and for a file, which may be a script that works beside the page. */
function securityHeaders(backend: Backend) {
  const scripts = scriptPolicy(backend.settings)
  return (html?: string) => ({
    'x-content-type-options': 'nosniff',
    'referrer-policy': 'strict-origin-when-cross-origin',
    'content-security-policy': `${policy}; ${scripts(html)}`,
  })
}

interface Asset {
  type: string
  plain: Uint8Array<ArrayBuffer>
  brotli: Uint8Array<ArrayBuffer> | null
}

const bytes = (file: string) => new Uint8Array(readFileSync(file))

/** The built application. Its files are few and small: they are read once, so no path from outside meets the disk. */
function readAssets(folder: string): Map<string, Asset> {
  const assets = new Map<string, Asset>()
  for (const entry of readdirSync(folder, { recursive: true, withFileTypes: true })) {
    const file = join(entry.parentPath, entry.name)
    const type = types[extname(entry.name)]
    if (!entry.isFile() || !type) continue
    const path = file.slice(folder.length).replaceAll('\\', '/')
    assets.set(path, { type, plain: bytes(file), brotli: existsSync(`${file}.br`) ? bytes(`${file}.br`) : null })
  }
  return assets
}

type Headers = ReturnType<ReturnType<typeof securityHeaders>>
const pageHeaders = (secure: Headers) => ({ ...secure, 'content-type': types['.html']!, 'cache-control': 'no-cache' })

/** Names below /assets change with their content; papers are not made while a typeface is missing, so browsers keep those, too. */
const cachedFor = (path: string) =>
  path.startsWith('/assets/')
    ? 'public, max-age=31536000, immutable'
    : path.startsWith('/fonts/')
      ? 'public, max-age=604800'
      : 'no-cache'

const textOf = (asset: Asset) => new TextDecoder().decode(asset.plain)

/**
 * The start page with the settings of this deployment. Build and settings together are the release: browsers that keep the page
 * change to a new one also when only a setting has changed.
 */
function startPage(asset: Asset, settings: Record<string, string>, secure: (html: string) => Headers) {
  const html = textOf(asset)
  const release = createHash('sha256')
    .update(html + JSON.stringify(settings))
    .digest('hex')
    .slice(0, 16)
  const written = JSON.stringify({ ...settings, RELEASE: release }).replaceAll('<', '\\u003c')
  const text = html.replace('__SETTINGS__', () => written)
  return { release, text, headers: pageHeaders(secure(text)) }
}

/** The service worker brings its start page with it, so that the two always fit. */
function withStartPage(worker: Asset, page: ReturnType<typeof startPage>): Asset {
  const plain = new TextEncoder().encode(`const START_PAGE = ${JSON.stringify(page)}\n${textOf(worker)}`)
  return { ...worker, plain, brotli: new Uint8Array(brotliCompressSync(plain)) }
}

const isGuestPage = (path: string) => /^\/menu(\/|$)/.test(path)
/** The loyalty programme's page; a sign-in is handed over by a page that is only a file. */
const isProgramPage = (path: string) => /^\/loyalty\/(?!auth-callback(\/|$))[^/]+\/?$/.test(path)
/** The form on which guests rate a branch. */
const isRatingPage = (path: string) => /^\/f\/[^/]+\/?$/.test(path)
const isSlugPage = (path: string) => path === '/' || isGuestPage(path)
const manifestPath = '/menu/app.webmanifest'

/** In a restaurant's own look: its styles and fonts may come from here and from where fonts are looked for, and from nowhere else. */
const inOwnLook = (headers: Headers) => ({
  ...headers,
  'content-security-policy': `${headers['content-security-policy']}; style-src 'self' 'unsafe-inline' https://fonts.googleapis.com; font-src 'self' https://fonts.gstatic.com`,
})

const inPage = (html: string, app: GuestApp | false | null) =>
  html.replace('__APP__', () => JSON.stringify(app).replaceAll('<', '\\u003c'))

export function webRoutes(
  backend: Backend,
  folder = join(import.meta.dirname, '../web'),
  guests = join(import.meta.dirname, '../guest'),
  siteFolder = join(import.meta.dirname, '../site'),
): Hono {
  const assets = new Map([guests, folder].flatMap((built) => (existsSync(built) ? [...readAssets(built)] : [])))
  const secure = securityHeaders(backend)
  const fileHeaders = secure()
  const pageOf = (html: Asset | undefined) => (html ? startPage(html, applicationSettings(backend), secure) : null)
  const page = pageOf(assets.get('/index.html'))
  const guestPage = pageOf(assets.get('/menu.html'))
  const plainMenu = guestPage && inPage(guestPage.text, null)
  const programPage = pageOf(assets.get('/loyalty.html'))
  const ratingPage = pageOf(assets.get('/rate.html'))
  const handOverFile = assets.get('/loyalty/auth-callback/index.html')
  const handOver = handOverFile && textOf(handOverFile)
  const appAt = guestApps(backend)
  const site = publicSite(backend, siteFolder, secure)
  const worker = assets.get('/service-worker.js')
  if (page && worker) assets.set('/service-worker.js', withStartPage(worker, page))

  return new Hono().get('*', async (context) => {
    const { path } = context.req
    const asset = path === '/' || /^\/(index|menu|loyalty|rate)\.html$/.test(path) ? undefined : assets.get(path)
    if (asset) {
      const packed = asset.brotli && /\bbr\b/.test(context.req.header('accept-encoding') ?? '')
      return context.body(packed ? asset.brotli! : asset.plain, 200, {
        ...fileHeaders,
        'content-type': asset.type,
        'cache-control': cachedFor(path),
        vary: 'accept-encoding',
        ...(packed ? { 'content-encoding': 'br' } : {}),
      })
    }
    const file = await site?.file(context)
    if (file) return file
    // a missing file must stay missing, or a browser would run a page as a script
    if (
      /^\/(data|auth|storage|functions|realtime)\/v1(\/|$)/.test(path) ||
      /^\/(assets|site)\/|\.(js|css|json|map|png|ico|ttf)$/.test(path)
    )
      return context.text('Not found', 404)
    if (programPage && isProgramPage(path)) return context.body(programPage.text, 200, programPage.headers)
    if (ratingPage && isRatingPage(path)) return context.body(ratingPage.text, 200, ratingPage.headers)
    if (handOver && /^\/loyalty\/auth-callback\/?$/.test(path))
      return context.body(handOver, 200, pageHeaders(secure(handOver)))
    const app = guestPage && (await appAt(new URL(context.req.url), isSlugPage(path)))
    if (app && path === manifestPath)
      return context.json(manifestOf(app, `/menu/${new URL(context.req.url).search}`), 200, {
        'content-type': types['.webmanifest']!,
      })
    if (guestPage && app !== null)
      return context.body(
        inPage(guestPage.text, app),
        app ? 200 : 404,
        app ? inOwnLook(guestPage.headers) : guestPage.headers,
      )
    if (plainMenu && isGuestPage(path)) return context.body(plainMenu, 200, guestPage.headers)
    if (site && !isOfApplication(path)) {
      const document = (await site.page(context)) ?? (await site.notFound(context))
      if (document) return document
    }
    return page ? context.body(page.text, 200, page.headers) : context.text('Not found', 404)
  })
}
