/** An article as it lies in its file: the lines of its head by name, and its text in Markdown. */
export interface ArticleFile {
  head: Readonly<Record<string, string>>
  text: string
}

/** Reads `name: value` lines between two lines of `---`, and the text below them. */
export function readArticle(source: string): ArticleFile {
  const [, lines, text] = /^---\r?\n([^]*?)^---\s*$([^]*)/m.exec(source) ?? []
  if (lines === undefined || text === undefined)
    throw new Error('The file does not begin with a head between two lines of ---')
  const head = lines
    .split(/\r?\n/)
    .filter((line) => line.trim())
    .map((line) => {
      const colon = line.indexOf(':')
      if (colon < 1) throw new Error(`"${line}" is no "name: value"`)
      return [line.slice(0, colon).trim(), line.slice(colon + 1).trim()]
    })
  return { head: Object.fromEntries(head) as Record<string, string>, text: text.trim() }
}

/** The article that a page is made of. Without it the site is not built: nobody would notice a page that is gone. */
export function articleIn(files: Readonly<Record<string, string>>, file: string): ArticleFile {
  const source = files[file]
  if (source === undefined) throw new Error(`The site has no ${file}`)
  return readArticle(source)
}

/** The entries of a line of the head that holds several, parted by commas. */
export const listIn = (line = ''): string[] =>
  line
    .split(',')
    .map((entry) => entry.trim())
    .filter(Boolean)
