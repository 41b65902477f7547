import type { BusinessLocation, Category, ServiceItem } from '../listing'
import { moneyToText, textToMoney } from '../money'
import { categoriesOf, categoryId } from './entry'

/** A service of the listing as one edits it. */
export interface ServiceRow {
  id: string
  displayName: string
  description: string
  priceCurrency: string
  priceAmount: string
  categoryId: string
  /** as Google gave it: one of its own kinds keeps its name */
  given?: ServiceItem
}

/** What somebody has changed and not saved yet, by the service; null for one that he removed. */
export type ServiceEdits = Readonly<Record<string, ServiceRow | null>>

function rowOf(given: ServiceItem, id: string, categories: Category[]): ServiceRow {
  const { freeFormServiceItem: own, structuredServiceItem: known, price } = given
  const kind = categories
    .flatMap(({ serviceTypes = [] }) => serviceTypes)
    .find(({ serviceTypeId }) => serviceTypeId === known?.serviceTypeId)
  return {
    id,
    displayName: own?.label?.displayName ?? kind?.displayName ?? known?.serviceTypeId?.split(':').at(-1) ?? '',
    description: own?.label?.description ?? known?.description ?? '',
    priceCurrency: price?.currencyCode ?? 'PLN',
    priceAmount: moneyToText(price),
    categoryId: own?.categoryId ?? categoryId(categories[0]?.name),
    given,
  }
}

/** One that was added and goes again was never there. */
export function withService(edits: ServiceEdits, id: string, row: ServiceRow | null): ServiceEdits {
  const { [id]: before, ...others } = edits
  return !row && before && !before.given ? others : { ...edits, [id]: row }
}

/** Google numbers no services: each is known by what it is called. */
function rowsOf(location: BusinessLocation): ServiceRow[] {
  const seen = new Map<string, number>()
  return (location.serviceItems ?? []).map((item) => {
    const { freeFormServiceItem: own, structuredServiceItem: known } = item
    const name = known?.serviceTypeId ?? `${own?.categoryId} ${own?.label?.displayName}`
    const before = seen.get(name) ?? 0
    seen.set(name, before + 1)
    return rowOf(item, `${name} ${before}`, categoriesOf(location))
  })
}

/** The services as they will be. */
export function servicesWith(location: BusinessLocation, edits: ServiceEdits): ServiceRow[] {
  const rows = rowsOf(location)
  const known = new Set(rows.map(({ id }) => id))
  const others = Object.values(edits).filter((row) => row !== null && !known.has(row.id)) as ServiceRow[]
  return [...rows.flatMap((row) => (edits[row.id] === null ? [] : [edits[row.id] ?? row])), ...others]
}

/** What was not touched goes back as it came, with all that the form does not show. */
function itemOf(row: ServiceRow, before: ServiceRow | undefined): ServiceItem[] {
  const { given } = row
  if (given && JSON.stringify(row) === JSON.stringify(before)) return [given]
  const amount = textToMoney(row.priceAmount, row.priceCurrency)
  const price = amount && (amount.units !== '0' || amount.nanos) ? { price: amount } : {}
  const { price: _, ...rest } = given ?? {}
  const description = row.description.trim() || undefined
  if (rest.structuredServiceItem)
    return [{ ...rest, structuredServiceItem: { ...rest.structuredServiceItem, description }, ...price }]
  const displayName = row.displayName.trim()
  if (!displayName) return []
  const own = rest.freeFormServiceItem
  const label = { languageCode: 'pl', ...own?.label, displayName, description }
  return [{ ...rest, freeFormServiceItem: { ...own, categoryId: row.categoryId, label }, ...price }]
}

/** The services as Google takes them, all or none; those that nobody touched here stand in them as they are now. */
export function changedServices(location: BusinessLocation, edits: ServiceEdits): ServiceItem[] | undefined {
  const before = new Map(rowsOf(location).map((row) => [row.id, row]))
  const items = servicesWith(location, edits).flatMap((row) => itemOf(row, before.get(row.id)))
  return JSON.stringify(items) === JSON.stringify(location.serviceItems ?? []) ? undefined : items
}
