import { normalizeForMatch } from '@/pos/catalog'
import {
  type BillLine,
  type MenuProduct,
  type MenuVariant,
  soldAs,
  soldUnmapped,
  type UnmappedLine,
} from '../bill/billLine'

/** What somebody said an unknown dish is. */
export interface MappingChoice {
  mode: 'vat' | 'map'
  vatRate: number
  product: MenuProduct | null
  variant: MenuVariant | null
  saveMapping: boolean
}

const firstChoice: MappingChoice = {
  mode: 'vat',
  vatRate: 8,
  product: null,
  variant: null,
  saveMapping: false,
}

/** What was linked to the wrong product is linked to the right one, also for the next orders. */
export const corrected: Partial<MappingChoice> = { mode: 'map', saveMapping: true }

export const isNamesake = ({ name }: MenuProduct, line: UnmappedLine): boolean =>
  normalizeForMatch(name) === normalizeForMatch(line.name)

/** Most food is at 8 %, but a beer that the till sells, too, has the till's rate. */
export function choiceOf(
  line: UnmappedLine,
  products: readonly MenuProduct[] = [],
  made: Partial<MappingChoice> = {},
): MappingChoice {
  const rate = products.find((product) => isNamesake(product, line))?.vat_rate
  return { ...firstChoice, vatRate: rate ?? firstChoice.vatRate, ...made }
}

export const isAnswered = ({ mode, product }: MappingChoice): boolean => mode === 'vat' || product !== null

export function answeredLine(line: UnmappedLine, { mode, vatRate, product, variant }: MappingChoice): BillLine {
  if (mode === 'map' && product) return soldAs(line, product, variant)
  const addons = line.addons.map((addon) => ({ ...addon, vat_rate: vatRate }))
  return soldUnmapped({ ...line, addons }, { vat_rate: vatRate, product_name: `[DELIVERY] ${line.name}` })
}
