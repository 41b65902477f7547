import { createHash } from 'node:crypto'
import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import type { Context } from 'hono'
import { toSlug } from '@/core/slug'
import { companySettings, fillIn, scriptSettings, type SiteSettings } from '@/public/frame/settings'
import type { Backend } from '../backend'
import { applicationSettings } from './settings'

const types: Record<string, string> = {
  html: 'text/html; charset=utf-8',
  txt: 'text/plain; charset=utf-8',
  xml: 'application/xml; charset=utf-8',
  js: 'text/javascript; charset=utf-8',
  css: 'text/css; charset=utf-8',
  webp: 'image/webp',
  png: 'image/png',
  svg: 'image/svg+xml',
  woff2: 'font/woff2',
}

const packers = {
  br: (text: string | Uint8Array) =>
    promisify(brotliCompress)(text, { params: { [constants.BROTLI_PARAM_QUALITY]: 5 } }),
  gzip: (text: string | Uint8Array) => promisify(gzip)(text),
}

/** What the browser can read that is smallest; over plain http that is not the smallest of all. */
function packingOf(context: Context) {
  const accepted = context.req.header('accept-encoding') ?? ''
  return (['br', 'gzip'] as const).find((name) => new RegExp(`\\b${name}\\b`).test(accepted))
}

interface Finished {
  etag: string
  body: Uint8Array<ArrayBuffer>
  headers: Record<string, string>
}

async function finish(
  text: string | Uint8Array,
  packing: ReturnType<typeof packingOf>,
  headers = {},
): Promise<Finished> {
  return {
    etag: `W/"${createHash('sha256').update(text).digest('base64url').slice(0, 16)}"`,
    body: new Uint8Array(packing ? await packers[packing](text) : Buffer.from(text)),
    headers: { ...headers, vary: 'accept-encoding', ...(packing && { 'content-encoding': packing }) },
  }
}

const mostKept = 40

/** Keeps what was asked for last: a crowd of visitors, or a robot, takes no time from the tills of the same server. */
function keepLatest() {
  const kept = new Map<string, Finished>()
  return async (key: string, make: () => Promise<Finished | null>): Promise<Finished | null> => {
    const found = kept.get(key) ?? (await make())
    if (!found) return null
    kept.delete(key)
    kept.set(key, found)
    if (kept.size > mostKept) kept.delete(kept.keys().next().value!)
    return found
  }
}

/** What the site's documents leave open. Only its own address is always known; nothing else is made up. */
export function siteSettingsOf(backend: Backend): SiteSettings {
  const { get, publicUrl } = backend.settings
  const ofScripts: Record<string, string> = applicationSettings(backend)
  const compared = (place: 1 | 2): SiteSettings => {
    const name = get(`COMPARED_PRODUCT_${place}`)
    return {
      [`COMPARED_PRODUCT_${place}`]: name ?? undefined,
      [`COMPARED_PRODUCT_${place}_PATH`]: name ? `alternatywa-dla-${toSlug(name)}` : undefined,
      [`COMPARED_PRODUCT_${place}_FACTS`]: get(`COMPARED_PRODUCT_${place}_FACTS`) ?? undefined,
    }
  }
  return {
    SITE_ORIGIN: (get('PRODUCT_WEB_ORIGIN') ?? publicUrl).replace(/\/+$/, ''),
    PICTURES_URL: get('PICTURES_URL')?.replace(/\/+$/, '') ?? '',
    ...Object.fromEntries(companySettings.map((name) => [name, get(name) ?? undefined])),
    ...compared(1),
    ...compared(2),
    ...Object.fromEntries(scriptSettings.map((name) => [name, ofScripts[name]])),
    // which model answers in the chat is nobody's business
    SALES_ASSISTANT: get('ASSISTANT_URL') && get('ASSISTANT_KEY') ? 'on' : undefined,
  }
}

const comparison = /^\/alternatywa-dla-[12]$/

/**
 * The public site. Its documents and pictures lie on the disk until somebody asks for them: they are many, and a till needs
 * none of them in the server's memory.
 */
export function publicSite(backend: Backend, folder: string, secure: (html?: string) => Record<string, string>) {
  if (!existsSync(folder)) return null
  const settings = siteSettingsOf(backend)
  const headers = secure()
  const read = (...path: string[]) => readFile(join(folder, ...path)).catch(() => null)
  const latest = keepLatest()

  /** The names that files of the build have, and nothing that could lead out of their folder. */
  const isName = (path: string) => /^(\/[\w-][\w.-]*)+$/.test(path)

  function fileOf(path: string): string | null {
    const plain = path.replace(/\/$|\.html$/, '') || '/index'
    // the pages that compare stand where the product's name puts them
    if (comparison.test(plain)) return null
    const place = ([1, 2] as const).find(
      (each) => settings[`COMPARED_PRODUCT_${each}_FACTS`] && plain === `/${settings[`COMPARED_PRODUCT_${each}_PATH`]}`,
    )
    if (place) return `/alternatywa-dla-${place}.html`
    if (/^\/(robots\.txt|sitemap\.xml)$/.test(plain)) return plain
    return isName(plain) && plain !== '/404' ? `${plain}.html` : null
  }

  async function document(context: Context, file: string, status: 200 | 404) {
    const packing = packingOf(context)
    const finished = await latest(`${packing} ${file}`, async () => {
      const written = await read('documents', file)
      if (!written) return null
      const text = fillIn(written.toString(), settings)
      return finish(text, packing, secure(text))
    })
    if (!finished) return null
    const known = { ...finished.headers, 'cache-control': 'no-cache', etag: finished.etag }
    if (status === 200 && context.req.header('if-none-match') === finished.etag) return context.body(null, 304, known)
    return context.body(finished.body, status, {
      ...known,
      'content-type': types[file.split('.').pop()!]!,
    })
  }

  return {
    /** A style sheet, a script, a typeface or a picture; null where there is none. */
    async file(context: Context) {
      const { path } = context.req
      const type = types[path.split('.').pop()!]
      if (!type || !isName(path)) return null
      const isHashed = path.startsWith('/site/')
      const readIt = () => (isHashed ? read(path) : read('root', path))
      const known = {
        ...headers,
        'content-type': type,
        'cache-control': isHashed ? 'public, max-age=31536000, immutable' : 'public, max-age=86400',
      }
      if (!/\.(js|css|svg)$/.test(path)) {
        const content = await readIt()
        return content && context.body(new Uint8Array(content), 200, known)
      }
      const packing = packingOf(context)
      const finished = await latest(`${packing} ${path}`, async () => {
        const content = await readIt()
        return content && finish(content, packing)
      })
      return finished && context.body(finished.body, 200, { ...known, ...finished.headers })
    },
    /** The document of an address, in each of its spellings; null where there is none. */
    page(context: Context) {
      const file = fileOf(context.req.path)
      return file ? document(context, file, 200) : Promise.resolve(null)
    },
    /** An article that does not exist leads to the list of those that do. */
    async notFound(context: Context) {
      const list = /^\/(blog|dokumentacja)(?=\/.)/.exec(context.req.path)?.[0]
      return list ? context.body(null, 302, { ...headers, location: list }) : document(context, '/404.html', 404)
    },
  }
}
