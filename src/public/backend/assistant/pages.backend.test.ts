/*
 * Builds a tiny site in a temporary folder and asks pagesFor which of its pages bear on a
 * question. Passing the folder in takes the place of the usual one, so the test needs no built
 * site. The pages differ in one respect each: address, shared words or robots tag. The expected
 * result therefore covers choice, order and cleaned text together.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import type { Backend } from '#backend/backend'
import { readSettings } from '#backend/settings'
import { setting } from '../../frame/settings'
import { pagesFor } from './pages'

const folder = mkdtempSync(join(tmpdir(), 'kelmora-pages-'))
afterAll(() => rmSync(folder, { recursive: true, force: true }))

const write = (file: string, title: string, main: string, robots = 'index') => {
  mkdirSync(join(folder, file, '..'), { recursive: true })
  writeFileSync(
    join(folder, file),
    `<html><head><title>${title}</title><meta name="robots" content="${robots}"></head><body><nav>Menu</nav><main>${main}</main></body></html>`,
  )
}

it('finds what the site says of a question, as a reader sees it', async () => {
  write('index.html', 'Kelmora', '<h1>Program</h1>')
  write(
    'blog/grafik.html',
    'Grafiki pracy &amp; urlopy',
    `<p>Pisz: ${setting('SUPPORT_EMAIL')}</p><svg>x</svg><p>A &lt; B za 59\u00A0zł</p>`,
  )
  // Its title shares a word with the question, so only the robots tag keeps it out of the result.
  write('mockupy/grafik.html', 'Grafik', '<p>98 zmian</p>', 'noindex, nofollow')
  write('blog/haccp.html', 'Temperatura lodówek', '<p>4 °C</p>')
  const settings = readSettings({ SUPPORT_EMAIL: 'pomoc@kelmora.example', SECRET: 'secret', DATA_FOLDER: folder })
  const backend = { settings } as Backend
  // The home page comes first though it shares no word with the question; the fridge page shares
  // none either and drops out.
  expect(await pagesFor(backend, 'Jak ułożyć grafik?', folder)).toEqual([
    { path: '/', title: 'Kelmora', text: 'Program' },
    { path: '/blog/grafik', title: 'Grafiki pracy & urlopy', text: 'Pisz: pomoc@kelmora.example\nA < B za 59 zł' },
  ])
})
