/*
 * Collects the dashboard and documentation addresses written in the sources and checks that each
 * leads somewhere. Dashboard addresses are matched against the table of the real rooms, articles
 * against the markdown files on disk.
 */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { matchRoutes } from 'react-router'
import { expect, it } from 'vitest'
import { rooms } from './rooms'
import { routeTable } from './table'

const sources = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter(
  (name) => /\.tsx?$/.test(name) && !/^public|\.test\.|siteAddresses/.test(name),
)
/**
 * A placeholder right after a slash becomes `x`, any other is dropped:
 * `/dashboard/equipment/${id}` gives `/dashboard/equipment/x`, `/dashboard/pos${query}` gives
 * `/dashboard/pos`.
 */
const addresses = new Set(
  sources.flatMap((name) =>
    [
      ...readFileSync(`src/${name}`, 'utf8').matchAll(
        /(?<=['"`])\/(?:dashboard|dokumentacja)(?:[\w/:-]|\$\{[^}]*\})*(?=['"`?#])/g,
      ),
    ].map(([address]) => address.replace(/(?<=\/)\$\{[^}]*\}/g, 'x').replace(/\$\{[^}]*\}/g, '')),
  ),
)

it('leads to a page from every address that the application names', () => {
  const table = routeTable(rooms)
  const isThere = (address: string) =>
    address.startsWith('/dokumentacja/')
      ? existsSync(`src/public/content/help/articles/${address.split('/')[2]}.md`)
      : address === '/dokumentacja' || matchRoutes(table, address)!.at(-1)!.route.path !== '*'
  // Without this, a pattern that finds nothing would let the next check pass on an empty list.
  expect(addresses.size).toBeGreaterThan(100)
  expect([...addresses].filter((address) => !isThere(address))).toEqual([])
})
