import { receiptLineName } from './link/bytes'
import type { Printout } from './printer'
import type { ReceiptLine } from './receipt'
import { rateOfLetter } from './vatLetters'

export const LONGEST_NAME = 40

/**
 * A name with its VAT rate. Fiscal printers remember each name with its rate, and one that was lowered never rises again: what is
 * sold at several rates needs a name for each.
 */
export function ratedName(name: string, vatRate: number): string {
  const rate = vatRate < 0 ? 'zw.' : `${vatRate}%`
  if (name.endsWith(` ${rate}`)) return name
  return `${receiptLineName(name, LONGEST_NAME - rate.length - 1).trimEnd()} ${rate}`
}

/** Prints a document; where the printer refuses the rate of a name, once more with the rate in every name. */
export async function printWithRates(
  items: readonly ReceiptLine[],
  print: (items: readonly ReceiptLine[]) => Promise<Printout>,
): Promise<Printout> {
  const printout = await print(items)
  if (printout.outcome !== 'refused' || !printout.isRateRefused) return printout
  return print(items.map((item) => ({ ...item, name: ratedName(item.name, rateOfLetter(item.vat)) })))
}
