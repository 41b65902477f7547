import { readArticle } from '../articleFile'
import { type Line, lineOf } from '../ranking'

const files = import.meta.glob<string>('./articles/*.md', { eager: true, import: 'default', query: '?raw' })

const plain = (markdown: string) =>
  markdown
    .replace(/!?\[([^\]]*)\]\([^)]*\)/g, '$1')
    .replace(/^[\s>]*(?:\[!\w+\]|#+ |\d+\. |- (?:\[x\] )?)?/, '')
    .replace(/[`*]/g, '')

/** What the articles say, by their addresses: loaded once somebody searches. */
export const helpLines: ReadonlyMap<string, readonly Line[]> = new Map(
  Object.entries(files).map(([file, source]) => {
    const { head, text } = readArticle(source)
    // The heading test needs the raw line, since plain strips the # away.
    const lines = text
      .split('\n')
      .filter((line) => line.trim() && !line.includes('{{'))
      .map((line) => lineOf(plain(line), line.startsWith('#') ? 2 : 1))
    // ./articles/kasy-okno.md becomes /dokumentacja/kasy-okno.
    const address = file.replace(/^.*\/(.+)\.md$/, '/dokumentacja/$1')
    return [address, [lineOf(head.description ?? '', 3), ...lines]]
  }),
)
