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

export const firstChoice: MappingChoice = {
  mode: 'vat',
  vatRate: 8,
  product: null,
  variant: null,
  saveMapping: false,
}

/** The same dish, ordered twice with other add-ons, is asked about once. */
export const keyOf = ({ platformItemId, name }: UnmappedLine): string => platformItemId ?? name

export const isAnswered = ({ mode, product }: MappingChoice): boolean => mode === 'vat' || product !== null

export function answeredLine(line: UnmappedLine, { mode, vatRate, product, variant }: MappingChoice): BillLine {
  if (mode === 'map' && product) return soldAs(line, product, variant)
  const addons = line.addons.map((addon) => ({ ...addon, vat_rate: vatRate }))
  return soldUnmapped({ ...line, addons }, { vat_rate: vatRate, product_name: `[DELIVERY] ${line.name}` })
}
