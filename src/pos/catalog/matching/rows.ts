import type { StockProduct } from '@/warehouse'
import { normalizeForMatch } from '../records/values'
import { type MatchRow, newRow } from './proposals'

export const changeRow = (rows: MatchRow[], id: string, changed: Partial<MatchRow>): MatchRow[] =>
  rows.map((row) => (row.id === id ? { ...row, ...changed } : row))

type Chosen = Pick<StockProduct, 'id' | 'unit'>

const withStock = ({ id, unit }: Chosen) => ({ status: 'auto', inventoryProductId: id, inventoryUnit: unit }) as const

export const pickStock = (rows: MatchRow[], id: string, product: Chosen) => changeRow(rows, id, withStock(product))

export const typeQuantity = (rows: MatchRow[], { id, status }: MatchRow, deductionQty: string) =>
  changeRow(rows, id, { deductionQty, status: status === 'linked' ? 'auto' : status })

/** Takes away what a row says: the whole row of a further component, the stock product of a main one. */
export const clearRow = (rows: MatchRow[], { id, isAdditionalLink }: MatchRow): MatchRow[] =>
  isAdditionalLink
    ? rows.filter((row) => row.id !== id)
    : changeRow(rows, id, { status: 'manual', inventoryProductId: null, inventoryUnit: null, existingLinkId: null })

/** Behind the last component that the target has. */
export function addComponent(rows: MatchRow[], main: MatchRow): MatchRow[] {
  const { targetId, linkType, displayName, matchName, productName, categoryPath } = main
  const target = { targetId, linkType, displayName, matchName, productName, categoryPath }
  return rows.toSpliced(
    rows.findLastIndex((row) => row.targetId === targetId) + 1,
    0,
    newRow(target, { isAdditionalLink: true }),
  )
}

/** What was changed while it was being stored still waits to be stored. */
export const markSaved = (rows: MatchRow[], saved: MatchRow, linkId: string, quantity: string): MatchRow[] =>
  rows.map((row) => {
    if (row.id !== saved.id) return row
    const isSame = row.inventoryProductId === saved.inventoryProductId && row.deductionQty === saved.deductionQty
    return { ...row, existingLinkId: linkId, ...(isSame && { status: 'linked', deductionQty: quantity }) }
  })

/** Gives a new stock product to the row that it was made for and to all that have none and go by the same name. */
export function giveStock(rows: MatchRow[], madeFor: MatchRow, product: StockProduct): MatchRow[] {
  const names = [product.name, madeFor.matchName].map(normalizeForMatch)
  return rows.map((row) => {
    const fits = row.id === madeFor.id || (!row.inventoryProductId && names.includes(normalizeForMatch(row.matchName)))
    return row.status !== 'linked' && fits ? { ...row, ...withStock(product) } : row
  })
}

export type MatchFilter = 'all' | 'auto' | 'unmatched' | 'linked'

export const matchFilters: Record<MatchFilter, (row: MatchRow) => boolean> = {
  all: () => true,
  auto: ({ status, inventoryProductId }) => status !== 'linked' && inventoryProductId !== null,
  unmatched: ({ status, inventoryProductId }) => status === 'manual' && inventoryProductId === null,
  linked: ({ status }) => status === 'linked',
}

/** What a search looks through, made once for all its letters. */
const words = new WeakMap<MatchRow, string>()

function wordsOf(row: MatchRow): string {
  const known = words.get(row) ?? [row.displayName, row.categoryPath].map(normalizeForMatch).join('\n')
  words.set(row, known)
  return known
}

export function findRows(rows: readonly MatchRow[], filter: MatchFilter, search: string): MatchRow[] {
  const sought = normalizeForMatch(search)
  return rows.filter((row) => matchFilters[filter](row) && (!sought || wordsOf(row).includes(sought)))
}
