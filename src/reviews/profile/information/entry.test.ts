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
      serviceTypes: [{ serviceTypeId: 'job:party', displayName: 'Party' }],
    },
    additionalCategories: [{ name: 'categories/gcid:bar' }],
  },
  serviceItems: [
    { structuredServiceItem: { serviceTypeId: 'job:party' }, price: { currencyCode: 'PLN', units: '7' } },
    {
      freeFormServiceItem: { categoryId: 'gcid:bar', label: { displayName: 'Wine', languageCode: 'en' } },
      price: { currencyCode: 'EUR', units: '12', nanos: 500_000_000 },
    },
  ],
}
const before = entryOf(location)
const fields = (changes: Partial<Entry>) => fieldsOf(changes, { ...before, ...changes }, location)

it('sends the fields that were changed, whole', () => {
  expect(fields({ name: 'Piec na Lipowej' })).toEqual({ title: 'Piec na Lipowej' })
  expect(fields({ phone1: '' })).toEqual({ phoneNumbers: { primaryPhone: '1', additionalPhones: ['3', '4'] } })
  expect(fields({ adPhone: ' ' })).toEqual({ adWordsLocationExtensions: {} })
  expect(fields({ labels: ['b', 'a'] })).toEqual({})
  expect(fields({ additionalCategories: [] })).toEqual({
    categories: { primaryCategory: { name: 'categories/gcid:pizza' }, additionalCategories: [] },
  })
})

it('keeps services of Google’s own kinds, and what the form does not show of others', () => {
  const [party, wine] = before.services
  expect([party!.displayName, wine!.priceAmount]).toEqual(['Party', '12.50'])
  const added = {
    ...wine!,
    id: 'new',
    given: undefined,
    displayName: ' Tasting ',
    priceAmount: '0',
    categoryId: 'gcid:pizza',
  }
  const blank = { ...added, id: 'blank', displayName: ' ' }
  expect(fields({ services: [party!, { ...wine!, priceAmount: '13,1' }, added, blank] }).serviceItems).toEqual([
    location.serviceItems![0],
    {
      freeFormServiceItem: { categoryId: 'gcid:bar', label: { displayName: 'Wine', languageCode: 'en' } },
      price: { currencyCode: 'EUR', units: '13', nanos: 100_000_000 },
    },
    { freeFormServiceItem: { categoryId: 'gcid:pizza', label: { displayName: 'Tasting', languageCode: 'pl' } } },
  ])
})
