import { NOT_SUBJECT, toGrosze } from '@/core/money'
import { LONGEST_NAME, ratedName } from './ratedNames'
import { lineValue, type ReceiptLine } from './receipt'
import { toFiscalVatLetter, validateReceiptVatRates } from './vatLetters'

/** A line of a receipt before it has the printer's form. */
export interface ReceiptPosition {
  name: string
  vatRate: number
  /** of one unit, in grosze */
  price: number
  quantity: number
  /** such as for the delivery: it takes the rate of what it is charged for */
  isFee?: boolean
}

/** What the printer makes of a line. */
export const grossOf = ({ price, quantity }: ReceiptPosition): number =>
  lineValue({ price, quantity: String(quantity) })

/** A pinch of something cheap comes to nothing, and printers refuse a line without a value. */
const isCharged = (position: ReceiptPosition) => grossOf(position) > 0

interface Addon {
  name: string
  unit_price: number
  /** for one unit of the line */
  total_price: number
  vat_rate: number | null
}

/** Without what is charged for nothing: free units, and add-ons that cost nothing. */
export function addonPosition(addon: Addon, lineQuantity: number, vatRate: number): ReceiptPosition {
  const [unit, total] = [toGrosze(addon.unit_price), toGrosze(addon.total_price)]
  const isCounted = unit > 0 && total % unit === 0
  return {
    name: `+ ${addon.name}`,
    // what comes with a dish is sold with it, and printers have no letter for "np."
    vatRate: addon.vat_rate === NOT_SUBJECT ? vatRate : (addon.vat_rate ?? vatRate),
    price: isCounted ? unit : total,
    quantity: lineQuantity * (isCounted ? total / unit : 1),
  }
}

/**
 * A line that comes to this sum, in grosze. One whose sum its quantity does not divide becomes two; units left without a price
 * are none, as printers refuse them.
 */
export function withSum(position: Omit<ReceiptPosition, 'price'>, sum: number): ReceiptPosition[] {
  const { quantity } = position
  const whole = { ...position, price: Math.round(sum / quantity) }
  if (grossOf(whole) === sum) return [whole]
  if (!Number.isInteger(quantity)) return [{ ...position, price: sum, quantity: 1 }]
  const price = Math.floor(sum / quantity)
  return [
    { ...position, price, quantity: quantity - 1 },
    { ...position, price: sum - price * (quantity - 1), quantity: 1 },
  ].filter((part) => part.price > 0)
}

/**
 * Takes a discount off the lines in proportion to what they cost, to the grosz: what rounding leaves over goes to the dearest
 * lines, and no line falls below one grosz.
 */
export function spreadReceiptDiscount(all: readonly ReceiptPosition[], discount: number): ReceiptPosition[] {
  const positions = all.filter(isCharged)
  const before = positions.map(grossOf)
  const subtotal = before.reduce((sum, gross) => sum + gross, 0)
  const after = before.map((gross) => gross - Math.min(Math.floor((discount * gross) / subtotal), gross - 1))

  let rest = discount - before.reduce((sum, gross, index) => sum + gross - after[index]!, 0)
  for (const index of [...before.keys()].toSorted((a, b) => before[b]! - before[a]!)) {
    const share = Math.min(rest, after[index]! - 1)
    after[index]! -= share
    rest -= share
  }

  return positions.flatMap((position, index) => withSum(position, after[index]!))
}

export interface ReceiptContent {
  items: ReceiptLine[]
  /** in grosze */
  total: number
  /** why a receipt cannot be printed, in words for the cashier */
  errors: string[]
}

/** The lines as the printer takes them; none of them when a VAT rate is wrong. */
export function contentOf(positions: readonly ReceiptPosition[]): ReceiptContent {
  const { errors } = validateReceiptVatRates(positions)
  if (errors.length > 0) return { items: [], total: 0, errors }
  return {
    items: positions.filter(isCharged).map(({ name, vatRate, price, quantity, isFee }) => ({
      name: isFee ? ratedName(name, vatRate) : name.slice(0, LONGEST_NAME),
      price,
      quantity: String(quantity),
      vat: toFiscalVatLetter(vatRate),
      unit: 'szt.',
    })),
    total: positions.reduce((sum, position) => sum + grossOf(position), 0),
    errors,
  }
}
