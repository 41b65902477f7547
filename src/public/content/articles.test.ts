/*
 * Checks the Markdown articles against the rest of the program: the screen texts they quote, the
 * lists that name them, and the links and pictures they contain. The articles and the source of
 * the screens are read once, while the module loads, and the tests share them. Most checks collect
 * what is wrong and compare it with an empty list, so a failure shows every offender at once,
 * often with file and line.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { listIn, readArticle } from './articleFile'
import { featurePages } from './blog/features'
import { BLOG_CATEGORY_COLORS, blogIcons } from './blog/looks'
import { blogOrder } from './blog/order'
import { DOC_CATEGORIES } from './help/categories'
import { missingIn } from './testing/productTexts'

/**
 * Maps each path to its raw text. The keys begin with `./`, which the checks for `./blog/` and the
 * cutting of two characters in `found` rely on.
 */
const files = import.meta.glob<string>(['./**/*.md', '!./README.md'], { eager: true, import: 'default', query: '?raw' })

/** What the pattern finds in all articles, with its place. */
const found = (pattern: RegExp) =>
  Object.entries(files).flatMap(([file, source]) =>
    source
      .split('\n')
      .flatMap((line, index) =>
        [...line.matchAll(pattern)].map(([, text]) => ({ text: text!, place: `${file.slice(2)}:${index + 1}` })),
      ),
  )

/**
 * Paths are relative to the working directory, so the tests have to run from the project root.
 * Tests, generated files, the public pages and paths containing "texts", "showcase" or "sample"
 * are left out, so a name found only there does not count as standing on a screen.
 */
const screens = readdirSync('src', { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.tsx?$/.test(file) && !/\.(test|gen)\.|^public\b|texts|showcase|sample/.test(file))
  .map((file) => readFileSync(join('src', file), 'utf8'))

const nearestIfMissing = missingIn(screens)

it('names buttons, tabs and fields as the product does', () => {
  const unknown = found(/`([^`]+)`/g).flatMap(({ text, place }) => {
    // Undefined means that the text was found; anything else is the closest text, given as a hint
    // in the message.
    const nearest = nearestIfMissing(text)
    return nearest === undefined ? [] : `${place} "${text}" stands on no screen; the nearest text is "${nearest}"`
  })
  expect(unknown).toEqual([])
})

it('tells where each module of the help centre is in the menu', () => {
  const menu = readFileSync('src/core/layout/navigation.ts', 'utf8')
  for (const { menu: names, address } of DOC_CATEGORIES) {
    expect(names.filter((name) => nearestIfMissing(name) !== undefined)).toEqual([])
    expect(menu).toContain(`href: '${address}'`)
  }
})

it('can read every file', () => {
  for (const [file, source] of Object.entries(files)) expect(() => readArticle(source), file).not.toThrow()
})

/**
 * For the folder `blog`, `./blog/abc.md` becomes `abc`: the last part of the path without its
 * three characters `.md`. Other folders give an empty array, which flatMap drops.
 */
const slugsIn = (folder: string) =>
  Object.keys(files).flatMap((file) => (file.startsWith(`./${folder}/`) ? file.split('/').at(-1)!.slice(0, -3) : []))
const helpSlugs = DOC_CATEGORIES.flatMap(({ articles }) => articles.map(({ slug }) => slug))

it('has the articles that it lists, and no others', () => {
  // Sorting makes the order irrelevant, but not the number: a slug listed twice fails as well.
  expect(slugsIn('help').toSorted()).toEqual(helpSlugs.toSorted())
  expect(slugsIn('blog').toSorted()).toEqual(blogOrder.toSorted())
})

it('knows the colour, the icon and the pages that a blog article names', () => {
  for (const [file, source] of Object.entries(files).filter(([name]) => name.startsWith('./blog/'))) {
    const { head } = readArticle(source)
    expect(Object.keys(BLOG_CATEGORY_COLORS), file).toContain(head.color)
    expect(Object.keys(blogIcons), file).toContain(head.icon)
    expect(
      listIn(head.features).filter((address) => !featurePages[address]),
      file,
    ).toEqual([])
  }
})

it('links to articles that exist', () => {
  const known = ['/dokumentacja', '/blog', ...helpSlugs.map((slug) => `/dokumentacja/${slug}`)]
  known.push(...slugsIn('blog').map((slug) => `/blog/${slug}`))
  // The match ends before `#`, so `/blog/abc#part` is looked up as `/blog/abc` and the section
  // itself is not checked.
  const dead = found(/\]\((\/(?:dokumentacja|blog)[^)#]*)/g).filter(({ text }) => !known.includes(text))
  expect(dead).toEqual([])
  const fromScreens = [...screens.join('\n').matchAll(/'(\/dokumentacja\/\w[^']*)'/g)].map(([, address]) => address!)
  expect(fromScreens.filter((address) => !known.includes(address))).toEqual([])
})

it('shows pictures that exist', () => {
  const pictures = readdirSync('src/public', { recursive: true, encoding: 'utf8' })
  // `join` writes the path with the platform's separator, as `readdirSync` does, so the two can be
  // compared as strings.
  const missing = found(/!\[[^\]]*\]\(([^)]+)\)/g).filter(({ text }) => !pictures.includes(join('pictures', text)))
  expect(missing).toEqual([])
})
