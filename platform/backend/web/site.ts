import { createHash } from 'node:crypto'
import { existsSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { promisify } from 'node:util'
import { brotliCompress, constants, gzip } from 'node:zlib'
import type { Context } from 'hono'
import { toSlug } from '@/core/slug'
import { fillIn, scriptSettings, type SiteSettings } from '@/public/frame/settings'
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

/** Text as small as the browser can read it; over plain http that is not the smallest. */
async function packed(context: Context, text: string | Uint8Array) {
  const accepted = context.req.header('accept-encoding') ?? ''
  const packing = (['br', 'gzip'] as const).find((name) => new RegExp(`\\b${name}\\b`).test(accepted))
  return {
    body: new Uint8Array(packing ? await packers[packing](text) : Buffer.from(text)),
    headers: { vary: 'accept-encoding', ...(packing && { 'content-encoding': packing }) },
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
  const own = [
    'COMPANY_NAME',
    'COMPANY_ADDRESS',
    'COMPANY_NIP',
    'COMPANY_KRS',
    'SUPPORT_PHONE',
    'SUPPORT_HOURS',
    'SUPPORT_EMAIL',
  ]
  return {
    SITE_ORIGIN: (get('PRODUCT_WEB_ORIGIN') ?? publicUrl).replace(/\/+$/, ''),
    PICTURES_URL: get('PICTURES_URL')?.replace(/\/+$/, '') ?? '',
    ...Object.fromEntries(own.map((name) => [name, get(name) ?? undefined])),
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
export function publicSite(backend: Backend, folder: string, headers: Record<string, string>) {
  if (!existsSync(folder)) return null
  const settings = siteSettingsOf(backend)
  const read = (...path: string[]) => readFile(join(folder, ...path)).catch(() => null)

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
    const written = await read('documents', file)
    if (!written) return null
    const text = fillIn(written.toString(), settings)
    const etag = `W/"${createHash('sha256').update(text).digest('base64url').slice(0, 16)}"`
    const known = { ...headers, 'cache-control': 'no-cache', etag }
    if (status === 200 && context.req.header('if-none-match') === etag) return context.body(null, 304, known)
    const { body, headers: packing } = await packed(context, text)
    return context.body(body, status, { ...known, ...packing, 'content-type': types[file.split('.').pop()!]! })
  }

  return {
    /** A style sheet, a script, a typeface or a picture; null where there is none. */
    async file(context: Context) {
      const { path } = context.req
      const type = types[path.split('.').pop()!]
      if (!type || !isName(path)) return null
      const isHashed = path.startsWith('/site/')
      const content = await (isHashed ? read(path) : read('root', path))
      if (!content) return null
      const isText = /\.(js|css|svg)$/.test(path)
      const { body, headers: packing } = isText
        ? await packed(context, content)
        : { body: new Uint8Array(content), headers: {} }
      return context.body(body, 200, {
        ...headers,
        ...packing,
        'content-type': type,
        'cache-control': isHashed ? 'public, max-age=31536000, immutable' : 'public, max-age=86400',
      })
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
