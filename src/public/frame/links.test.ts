/*
 * Renders every page once and follows the links in the result that begin with `/` or `#`. Each
 * must lead to the application, to a page, to an id on a page or to a file in the root folder.
 */
import { existsSync } from 'node:fs'
import { expect, it } from 'vitest'
import { isOfApplication } from '@/core/routes/applicationAddresses'
import { pages, renderPage } from './render'

const files = { style: String, script: String, picture: () => null }

const documents = new Map<string, string>(pages.map((page) => [page.path, renderPage(page, files)]))

const isThere = (from: string, address: string) => {
  // `/blog?a=1#top` gives `/blog` and `top`; `#top` gives an empty path, so the page that holds
  // the link is searched.
  const [, path = '', part] = /^([^?#]*)[^#]*#?(.*)$/.exec(address)!
  const document = documents.get(path || from)
  if (path.includes('.')) return existsSync(`src/public/frame/root${path}`)
  return isOfApplication(path) || (document !== undefined && (!part || document.includes(` id="${part}"`)))
}

it('leads nowhere that does not exist', () => {
  const dead = new Map<string, string>()
  for (const [from, document] of documents)
    // a compared product's address is known to the server alone
    for (const [, address = ''] of document.matchAll(/<a [^>]*href="([/#][^"\uE000]*)"/g))
      if (!isThere(from, address)) dead.set(address, from)
  expect([...dead]).toEqual([])
})
