import { existsSync } from 'node:fs'
import { readdir, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import type { Backend } from '#backend/backend'
import { siteSettingsOf } from '#backend/web/site'
import { wordStems } from '@/core/wordStems'
import { fillIn } from '../../frame/settings'

/** Beside the built server, from which of its folders this runs. */
const usual = ['../site/documents', '../../site/documents']
  .map((path) => join(import.meta.dirname, path))
  .find((path) => existsSync(path))

const mostPages = 2

const entities: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', '#39': "'", '#x27': "'", nbsp: ' ' }
const plain = (html: string) => html.replace(/&([\w#]+);/g, (whole, name: string) => entities[name] ?? whole)

/** What a reader sees of the page between its head and its foot. */
const textOf = (html: string) =>
  plain(
    (/<main\b.*<\/main>/s.exec(html)?.[0] ?? '')
      .replace(/<(script|style|svg|template|form|table)\b.*?<\/\1>/gs, '')
      .replace(/<\/?(p|div|ul|li|h\d|tr|section|summary|details|dl|dt|dd|br)\b[^>]*>/g, '\n')
      .replace(/<[^>]+>/g, ' '),
  )
    .replace(/[ \t\u00A0]+/g, ' ')
    .replace(/\s*\n\s*/g, '\n')
    .trim()

interface Page {
  file: string
  title: string
  stems: ReadonlySet<string>
}

/** The site's own pages by what their heads say of them; the pages themselves stay on the disk. */
async function listPages(folder: string): Promise<Page[]> {
  const pages: Page[] = []
  for (const file of await readdir(folder, { recursive: true })) {
    if (!file.endsWith('.html') || file.startsWith('alternatywa-dla')) continue
    const [head = ''] = (await readFile(join(folder, file), 'utf8')).split('</head>')
    // such as the mock-ups, whose figures are made up
    if (head.includes('content="noindex')) continue
    const title = plain(/<title>([^<]*)/.exec(head)?.[1] ?? '')
    const about = plain(/<meta name="description" content="([^"]*)/.exec(head)?.[1] ?? '')
    pages.push({ file, title, stems: new Set(wordStems(`${title} ${about}`)) })
  }
  return pages
}

const known = new Map<string, Promise<Page[]>>()

/** The home page, and those whose heads share most words with the question. */
export async function pagesFor(backend: Backend, question: string, folder = usual) {
  if (!folder) return []
  const listed = known.get(folder) ?? listPages(folder)
  known.set(folder, listed)
  listed.catch(() => known.delete(folder))
  const asked = new Set(wordStems(question))
  const isHome = ({ file }: Page) => file === 'index.html'
  const found = (await listed)
    .filter((page) => !isHome(page))
    .map((page) => ({ page, common: [...page.stems].filter((stem) => asked.has(stem)).length }))
    .filter(({ common }) => common > 0)
    .sort((a, b) => b.common - a.common)
    .slice(0, mostPages)
    .map(({ page }) => page)
  const settings = siteSettingsOf(backend)
  return Promise.all(
    [...(await listed).filter(isHome), ...found].map(async (page) => {
      const written = fillIn(await readFile(join(folder, page.file), 'utf8'), settings)
      const path = isHome(page) ? '/' : `/${page.file.replaceAll('\\', '/').replace(/\.html$/, '')}`
      return { path, title: page.title, text: textOf(written) }
    }),
  )
}
