/*
 * Checks fieldsOf against one listing that has more additional phones than the form has inputs
 * for.
 */
import { expect, it } from 'vitest'
import type { BusinessLocation } from '../listing'
import { type Entry, entryOf, fieldsOf } from './entry'

const location: BusinessLocation = {
  title: 'Piec',
  phoneNumbers: { primaryPhone: '1', additionalPhones: ['2', '3', '4'] },
  adWordsLocationExtensions: { adPhone: '5' },
  labels: ['a', 'b'],
  categories: {
    primaryCategory: {
      name: 'categories/gcid:pizza',
    },
    additionalCategories: [{ name: 'categories/gcid:bar' }],
  },
}
const before = entryOf(location)
const fields = (changes: Partial<Entry>) => fieldsOf(changes, { ...before, ...changes }, location)

// Emptying phone1 drops '2', '3' stays from the second input and '4' comes from behind the two
// shown, so the list closes up to ['3', '4']. Labels that only changed places send nothing.
it('sends the fields that were changed, whole', () => {
  expect(fields({ name: 'Piec na Lipowej' })).toEqual({ title: 'Piec na Lipowej' })
  expect(fields({ phone1: '' })).toEqual({ phoneNumbers: { primaryPhone: '1', additionalPhones: ['3', '4'] } })
  expect(fields({ adPhone: ' ' })).toEqual({ adWordsLocationExtensions: {} })
  expect(fields({ labels: ['b', 'a'] })).toEqual({})
  expect(fields({ additionalCategories: [] })).toEqual({
    categories: { primaryCategory: { name: 'categories/gcid:pizza' }, additionalCategories: [] },
  })
})
