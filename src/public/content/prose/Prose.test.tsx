/*
 * Renders Markdown through Prose and the page frame, and compares the body with the expected HTML.
 * Settings are filled in after rendering, so one text can be checked both with and without them.
 */
import { expect, it } from 'vitest'
import { renderPage } from '../../frame/render'
import { fillIn } from '../../frame/settings'
import { contentsOf } from './contents'
import { Prose } from './Prose'

const files = { style: String, script: String, picture: () => null, fonts: [] }

/** What stands between the head and the question about cookies. */
function written(text: string, settings = {}) {
  const html = fillIn(renderPage({ path: '/x', page: <Prose text={text} /> }, files), {
    SITE_ORIGIN: 'https://x.pl',
    ...settings,
  })
  // The lazy match stops at the first template tag. Icons and line breaks are taken out to keep
  // the expected strings short.
  return /<body[^>]*>([^]*?)<template/.exec(html)![1]!.replace(/<svg[^]*?<\/svg>|\n/g, '')
}

it.each([
  [
    'a box with its title',
    '> [!WARNING]\n> **Uważaj** \n> Tekst.',
    '<aside class="s-note" data-tone="wait"><p class="s-note__title">Uważaj</p><p>Tekst.</p></aside>',
  ],
  [
    'a box without one',
    '> [!TIP]\n> **Krótko** i tyle.',
    '<aside class="s-note" data-tone="good"><p class="s-note__title">Wskazówka</p><p><strong>Krótko</strong> i\u00A0tyle.</p></aside>',
  ],
  ['a quotation', '> Tekst.', '<blockquote><p>Tekst.</p></blockquote>'],
  ['the name of a button', '`Zapisz`', '<p><b class="s-name">Zapisz</b></p>'],
  ['HTML as text', '<b onclick="x()">a</b>', '<p>&lt;b onclick=&quot;x()&quot;&gt;a&lt;/b&gt;</p>'],
])('shows %s', (_, text, html) => {
  expect(written(text)).toBe(html)
})

it('puts checklists that follow each other into one box', () => {
  // Both sub-headings and their lists must land in one section, while the paragraphs around them
  // stay outside.
  const html = written('Przygotuj:\n\n### Kuchnia\n\n- [x] Nóż\n\n### Sala\n\n- [x] Obrus\n\nGotowe.')
  expect(html).toMatch(/^<p>Przygotuj:<\/p><section[^>]*><h3>Kuchnia.*Nóż.*Sala.*Obrus.*<\/section><p>Gotowe\.<\/p>$/)
})

it('leaves out what needs a setting that is missing', () => {
  const text = '- [{{SUPPORT_EMAIL}}](mailto:{{SUPPORT_EMAIL}})\n- {{COMPANY_NAME|operator}}\n\n{{SUPPORT_PHONE}}'
  // With nothing set, the entry with the e-mail address and the paragraph with the phone go
  // entirely, while the second entry falls back to its other words.
  expect(written(text)).toBe('<ul><li>operator</li></ul>')
  expect(written(text, { SUPPORT_EMAIL: 'a@b.pl', COMPANY_NAME: 'Piec', SUPPORT_PHONE: '600' })).toBe(
    '<ul><li><a href="mailto:a@b.pl">a@b.pl</a></li><li>Piec</li></ul><p>600</p>',
  )
})

it('gives each section an id of its own, which its heading has', () => {
  const text = '## Błąd 1: `Zapisz` – co dalej?\n\n## Lista\n\n## Lista\n\n## ?!\n\n### Nie ta'
  const ids = contentsOf(text).map(({ id }) => id)
  // The second Lista gets -2. Nothing of ?! survives in an id, so its place among the sections, 4,
  // makes one. The h3 is not counted.
  expect(ids).toEqual(['błąd-1-zapisz-co-dalej', 'lista', 'lista-2', 'sekcja-4'])
  // Guards the agreement between contentsOf, which reads the Markdown, and arrange, which numbers
  // the rendered headings.
  expect([...written(text).matchAll(/<h2 id="([^"]+)"/g)].map(([, id]) => id)).toEqual(ids)
})
