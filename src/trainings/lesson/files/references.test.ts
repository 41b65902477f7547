/*
 * Checks the way of a file address from the shown text to the stored one and back: which addresses
 * stand for a file, how they become paths, and how paths get new addresses.
 */
import { expect, it } from 'vitest'
import { pathsIn, storagePathFromReference, toStoredLessonHtml, withAddresses } from './references'

const signed = (path: string) => `https://old.example/storage/v1/object/sign/trainings/${path}?token=a.b`

// Signed and public addresses lose their query and are decoded. "100%.png" cannot be decoded and
// is kept as written. Another bucket, another site, a protocol, an anchor or a path from the root
// gives null.
it.each([
  [signed('org/t/zlew%20i%20kran'), 'org/t/zlew i kran'],
  ['/storage/v1/object/public/trainings/org/t/a.png', 'org/t/a.png'],
  [signed('org/t/100%.png'), 'org/t/100%.png'],
  ['org/t/a.png', 'org/t/a.png'],
  ['https://elsewhere.example/a.png', null],
  ['https://old.example/storage/v1/object/sign/avatars/a.png', null],
  ['data:image/png;base64,AAAA', null],
  ['tel:+48123456789', null],
  ['mailto:a@b.example', null],
  ['#top', null],
  ['/dashboard', null],
])('%s stands for the file %s', (address, path) => {
  expect(storagePathFromReference(address)).toBe(path)
})

it('keeps paths instead of addresses that expire, and finds them again', () => {
  // Holds a path with an encoded space, an attribute in single quotes and a foreign picture; the
  // entity and the empty line end must survive.
  const shown = `<p>a &amp; b<br></p><img src="${signed('org/t/a%20b.png')}"><a href='${signed('org/t/files/c.pdf')}'>c</a><img src="https://x.example/d.png">`
  const stored = toStoredLessonHtml(shown)
  expect(stored).toBe(
    '<p>a &amp; b<br></p><img src="org/t/a b.png"><a href="org/t/files/c.pdf">c</a><img src="https://x.example/d.png">',
  )
  // Pictures come before links, and the foreign address is not among them.
  expect(pathsIn(stored)).toEqual(['org/t/a b.png', 'org/t/files/c.pdf'])
  // The PDF gets no address here and therefore keeps its path.
  const again = withAddresses(stored, (path) => (path.endsWith('.pdf') ? undefined : 'https://new.example/a'))
  expect(again).toContain('<img src="https://new.example/a"><a href="org/t/files/c.pdf">')
})
