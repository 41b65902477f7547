/*
 * Runs the matcher over a small stock, from equal and contained names through shared words to
 * names that must find nothing.
 */
import { expect, it } from 'vitest'
import { suggestProductMatch } from './suggestProductMatch'

const products = ['Mąka pszenna 25kg', 'Mozzarella', 'Oliwa z oliwek', 'Pomidory krojone', 'Sól'].map((name) => ({
  name,
}))

it.each([
  [' MOZZARELLA ', 'Mozzarella'],
  ['Sól morska', 'Sól'],
  ['oliwa', 'Oliwa z oliwek'],
  ['mąka pszenna typ 500', 'Mąka pszenna 25kg'],
  ['Krojone pomidory pelati', 'Pomidory krojone'],
  ['Pomidory suszone w oleju słonecznikowym', undefined],
  ['ab cd', undefined],
  [' ', undefined],
])('takes "%s" for %s', (name, match) => {
  // Without a match the name is undefined too, which the last three cases expect.
  expect(suggestProductMatch(name, products)?.name).toBe(match)
})
