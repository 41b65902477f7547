/** One line of a fiscal receipt; amounts are whole grosze. */
export interface ReceiptLine {
  name: string
  /** gross, of one unit */
  price: number
  /** decimal, with a point */
  quantity: string
  /** the printer's letter for the VAT rate */
  vat: string
  unit?: string
  discount?: number
  /** Posnet only */
  description?: string
}

export interface ReceiptPayment {
  method: 'cash' | 'card' | 'transfer' | 'voucher' | 'other' | 'cheque' | 'credit'
  /** of cash, what was handed over: it may exceed the total */
  amount: number
  name?: string
}

export interface ReceiptPrintOptions {
  items: readonly ReceiptLine[]
  payments: readonly ReceiptPayment[]
  cashier: string
  /** the order's number, in large digits below the receipt */
  systemNo?: string
  customerNip?: string
  headerLines?: readonly string[]
  /** below the fiscal part, such as deposits */
  footerLines?: readonly string[]
}

export interface PrintResult {
  success: boolean
  /** -1 when the printer confirmed the receipt without a number; none from a plain receipt printer */
  receiptNumber?: number
  fiscalNumber?: string
  error?: string
  /** 99 another receipt is printing, 1 not connected, 2 disconnected or in a browser, 999 every try failed */
  errorCode?: number
  diagLog?: string | null
  /** else the order's number is still to be printed */
  orderNumberPrinted?: boolean
}

/** None from a printer that does not tell it. */
export const receiptNumberOf = ({ receiptNumber }: PrintResult): string | null =>
  receiptNumber === undefined || receiptNumber < 0 ? null : String(receiptNumber)

export function receiptName(result: PrintResult): string {
  const number = receiptNumberOf(result)
  return number ? `Paragon nr ${number}` : 'Paragon'
}

/** Stands in place of a number that the printer did not give. */
export const WITHOUT_NUMBER = 'bez numeru'

/** Printers reckon with thousandths of a unit and no finer. */
export const quantityOf = ({ quantity }: Pick<ReceiptLine, 'quantity'>): number =>
  Math.round((Number(quantity) || 1) * 1000) / 1000

/** What a printer makes of a line, in grosze, before its discount. */
export const lineValue = (line: Pick<ReceiptLine, 'price' | 'quantity'>): number =>
  Math.round((line.price * Math.round(quantityOf(line) * 1000)) / 1000)

export const discountOf = ({ discount = 0 }: Pick<ReceiptLine, 'discount'>): number => Math.max(discount, 0)

export const receiptTotal = (items: readonly ReceiptLine[]): number =>
  items.reduce((sum, item) => sum + lineValue(item) - discountOf(item), 0)

/**
 * For printers that know no discounts: it goes into the price. Where no price comes to the sum with the whole quantity, one
 * unit has a price of its own.
 */
export function foldDiscount(line: ReceiptLine): ReceiptLine[] {
  const { discount: _, ...item } = line
  if (discountOf(line) === 0) return [item]
  const [quantity, total] = [quantityOf(item), lineValue(item) - discountOf(line)]
  const price = Math.round(total / quantity)
  if (total === lineValue({ ...item, price })) return total > 0 ? [{ ...item, price }] : []
  let others = { ...item, price, quantity: String(Number((quantity - 1).toFixed(3))) }
  // of many cheap units, rounding up makes the others dearer than the whole line
  if (lineValue(others) >= total) others = { ...others, price: Math.floor(total / quantity) }
  return [others, { ...item, price: total - lineValue(others), quantity: '1' }].filter((part) => part.price > 0)
}
