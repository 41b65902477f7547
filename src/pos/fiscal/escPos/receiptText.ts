/*
 * Lays a receipt out as lines of text with marks for bold, centred and enlarged, without any
 * printer commands. Amounts come in grosze and are turned into text only here, while line values,
 * discounts and the total come from the shared receipt functions. Column lines are padded to the
 * paper's width; centred ones are left unpadded for whoever shows or prints them.
 */
import { formatMoment } from '@/core/dates'
import { printable } from './printable'
import { discountOf, lineValue, quantityOf, type ReceiptLine, type ReceiptPayment, receiptTotal } from '../receipt'

/** Of a receipt on a plain printer; what is not given is taken from headerLines, in this order. */
export interface ReceiptHeader {
  companyName?: string
  companyAddress?: string
  /**
   * When given, it takes the place of all headerLines from the third on.
   */
  companyNip?: string
  headerLines?: readonly string[]
  cashier?: string
  footerLines?: readonly string[]
  orderNumber?: string
}

export interface ReceiptLayout {
  /** characters in a line */
  paperWidth: number
  currency: string
}

export const ESC_POS_DEFAULTS: ReceiptLayout = { paperWidth: 48, currency: 'PLN' }

export interface EscPosPreviewLine {
  text: string
  bold?: boolean
  centered?: boolean
  enlarged?: boolean
}

const paymentNames: Partial<Record<string, string>> = {
  cash: 'Gotówka',
  card: 'Karta',
  transfer: 'Przelew',
  voucher: 'Voucher',
  other: 'Inna',
}

const money = (grosze: number) => (grosze / 100).toFixed(2)

const atRight = (text: string, width: number) => text.slice(0, width).padStart(width)

/**
 * The right text is kept whole and the left one is cut to leave a blank between them. At width 48,
 * "102.00 PLN" takes 10, so the left gets at most 37 characters and is padded to 38.
 */
function formatTwoColumns(left: string, right: string, width: number): string {
  const space = width - right.length
  return left.slice(0, Math.max(space - 1, 0)).padEnd(space) + right
}

function formatItemLine(item: ReceiptLine, width: number): string {
  const { price } = item
  // letters that become several would push the sum out of its column
  const name = printable(item.name)
  const quantity = quantityOf(item)
  const count = Number.isInteger(quantity) ? String(quantity) : quantity.toFixed(3)
  const right = `${count} x ${money(price).padStart(7)}  ${money(lineValue(item)).padStart(8)}`
  // The quantity's length decides what is left for the name: "1.500 x" leaves 22 characters at
  // width 48 where "2 x" leaves 26. One character is taken off for the blank before the numbers.
  const space = width - right.length - 1
  return `${name.length > space ? `${name.slice(0, space - 1)}.` : name.padEnd(space)} ${right}`
}

function dateLine(now: Date, cashier: string | undefined, width: number): string {
  const moment = formatMoment(now)
  return cashier ? formatTwoColumns(moment, `Kasjer: ${cashier}`, width) : moment
}

/** A receipt as a plain receipt printer has it, line by line. */
export function buildReceiptPreviewLines(
  items: readonly ReceiptLine[],
  payments: readonly ReceiptPayment[],
  header: ReceiptHeader,
  layout: Partial<ReceiptLayout> = {},
): EscPosPreviewLine[] {
  const { paperWidth: width, currency } = { ...ESC_POS_DEFAULTS, ...layout }
  const { headerLines = [], footerLines = [], companyNip, orderNumber } = header
  const name = header.companyName || headerLines[0]
  const address = header.companyAddress || headerLines[1]
  const [thin, thick] = [{ text: '-'.repeat(width) }, { text: '='.repeat(width) }]
  const centered = (texts: readonly string[]) => texts.filter(Boolean).map((text) => ({ text, centered: true }))

  const total = receiptTotal(items)
  // Below zero when too little was paid; the change line is then left out, as it is at zero.
  const change = payments.reduce((sum, { amount }) => sum + amount, 0) - total

  // buildEscPosReceipt drops the first entry before printing, so the thick rule has to stay first.
  return [
    { ...thick, centered: true },
    ...(name ? [{ text: name, bold: true, centered: true, enlarged: true }] : []),
    ...(address ? [{ text: address, centered: true }] : []),
    ...centered(companyNip ? [`NIP: ${companyNip}`] : headerLines.slice(2)),
    thick,
    { text: dateLine(new Date(), header.cashier, width) },
    thin,
    ...items.flatMap((item) => [
      { text: formatItemLine(item, width) },
      ...(discountOf(item) > 0 ? [{ text: atRight(`  Rabat: -${money(discountOf(item))}`, width) }] : []),
    ]),
    thin,
    { text: formatTwoColumns('SUMA:', `${money(total)} ${currency}`, width), bold: true, enlarged: true },
    thin,
    ...payments.map((payment) => ({
      text: formatTwoColumns(
        `${payment.name || (paymentNames[payment.method] ?? payment.method)}:`,
        money(payment.amount),
        width,
      ),
    })),
    ...(change > 0 ? [{ text: formatTwoColumns('Reszta:', money(change), width) }] : []),
    thick,
    ...centered(footerLines.length > 0 ? footerLines : ['Dziękujemy za wizytę!']),
    ...(orderNumber ? [{ text: `Zamówienie #${orderNumber}`, bold: true, centered: true }] : []),
  ]
}
