/*
 * Applies edits to a listing that may have moved on since they were made. The rows come from
 * servicesWith, the edits are keyed by the ids of those rows, and changedServices lays them over
 * the same listing or over one with another price.
 */
import { expect, it } from 'vitest'
import type { BusinessLocation, ServiceItem } from '../listing'
import { changedServices, type ServiceEdits, servicesWith, withService } from './services'

const party = (units: string): ServiceItem => ({
  structuredServiceItem: { serviceTypeId: 'job:party' },
  price: { currencyCode: 'PLN', units },
})
const wine: ServiceItem = {
  freeFormServiceItem: { categoryId: 'gcid:bar', label: { displayName: 'Wine', languageCode: 'en' } },
  price: { currencyCode: 'EUR', units: '12', nanos: 500_000_000 },
}
const listing = (...serviceItems: ServiceItem[]): BusinessLocation => ({
  categories: {
    primaryCategory: {
      name: 'categories/gcid:pizza',
      serviceTypes: [{ serviceTypeId: 'job:party', displayName: 'Party' }],
    },
  },
  serviceItems,
})
const before = listing(party('7'), wine)
/**
 * Neither id contains a price, so both still match after a price changes.
 */
const [partyRow, wineRow] = servicesWith(before, {})

it('changes the services that somebody edited, and none that others did meanwhile', () => {
  expect([partyRow!.displayName, wineRow!.priceAmount]).toEqual(['Party', '12.50'])
  // Without `given` it counts as added: the name is trimmed, the language becomes 'pl' and a price
  // of 0 is left out.
  const added = { ...wineRow!, id: 'new', given: undefined, displayName: ' Tasting ', priceAmount: '0' }
  const edits: ServiceEdits = {
    [wineRow!.id]: { ...wineRow!, priceAmount: '13,1' },
    new: added,
    blank: { ...added, id: 'blank', displayName: ' ' },
  }
  // '13,1' is read with a decimal comma: 13 units and 100,000,000 billionths.
  const dearer = { ...wine, price: { currencyCode: 'EUR', units: '13', nanos: 100_000_000 } }
  const tasting = {
    freeFormServiceItem: { categoryId: 'gcid:bar', label: { displayName: 'Tasting', languageCode: 'pl' } },
  }
  // The party keeps its newer 9 as no edit names it, and the nameless row vanishes.
  expect(changedServices(listing(party('9'), wine), edits)).toEqual([party('9'), dearer, tasting])
})

it('sends nothing of services that are as they were', () => {
  expect(changedServices(before, {})).toBeUndefined()
  expect(changedServices(before, { [wineRow!.id]: wineRow! })).toBeUndefined()
  expect(changedServices(before, { [wineRow!.id]: null })).toEqual([party('7')])
  // Removing an added row deletes its key instead of storing null.
  expect(withService({ new: { ...wineRow!, given: undefined } }, 'new', null)).toEqual({})
})
