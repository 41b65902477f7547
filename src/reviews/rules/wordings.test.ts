/*
 * Checks how wordings are joined and parted, and how placeholders are filled in.
 */
import { expect, it } from 'vitest'
import { fillPlaceholders, joinVariants, parseVariants } from './wordings'

// Joining drops blank wordings but keeps the spaces around the others; parsing trims them.
it('keeps wordings apart, without the empty ones', () => {
  expect(joinVariants([' Dzięki! ', '  ', 'Zapraszamy'])).toBe(' Dzięki! \n---\nZapraszamy')
  expect(parseVariants(' Dzięki! \n---\nZapraszamy\n---\n ')).toEqual(['Dzięki!', 'Zapraszamy'])
})

// The place contains $&, which a plain replacement string would expand. A reviewer of blanks
// counts as nameless, so the greeting's comma goes and the next letter becomes a capital.
it.each([
  ['Dziękujemy {Imię} za {ocena}★. Zespół {LOKAL}', 'Anna Maria Wrona', 'Dziękujemy Anna za 5★. Zespół Piec $& Co'],
  ['Dziękujemy {imię} za ocenę', null, 'Dziękujemy za ocenę'],
  ['{imię}, dziękujemy!', ' ', 'Dziękujemy!'],
])('fills in %s for %s', (text, reviewer, written) =>
  expect(fillPlaceholders(text, { reviewer, place: 'Piec $& Co', rating: 5 })).toBe(written),
)
