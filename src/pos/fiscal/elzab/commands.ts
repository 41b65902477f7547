/*
 * Turns receipts, printouts and simple orders into the hex frames that the printer understands.
 * Amounts come in as whole grosze and are written with a decimal comma. A command is a few letters
 * followed by blocks, each opened by GS, with RS between its fields; buildElzabFrame then adds
 * number, checksum and borders. Nothing is sent from here: the callers get the frames in the order
 * in which they must go out.
 */
import { cleanPrinterText, receiptLineName } from '../link/bytes'
import type { NonFiscalLine } from '../printer'
import { foldDiscount, lineValue, quantityOf, type ReceiptLine, type ReceiptPayment, receiptTotal } from '../receipt'
import { buildElzabFrame, GS, RS } from './frame'

/** A block's letter and its fields by their letters; what has no value is left out. */
const block = (letter: string, fields: Record<string, string | undefined>) =>
  GS +
  letter +
  Object.entries(fields)
    .flatMap(([name, value]) => (value === undefined ? [] : name + cleanPrinterText(value)))
    .join(RS)

/**
 * 0.5 with three digits becomes "0,500", and 517 grosze become "5,17".
 */
const decimal = (value: number, digits: number) => value.toFixed(digits).replace('.', ',')
const money = (grosze: number) => decimal(grosze / 100, 2)

/**
 * Has no discount, because that is already folded into price and total.
 */
interface ElzabItem extends Omit<ReceiptLine, 'description' | 'discount'> {
  /** in grosze */
  total: number
  isCorrection?: boolean
}

/**
 * Half a unit at 12,34 is written as C0,500, D12,34 and E6,17. A unit is cut to six characters.
 */
export const buildElzabItem = ({ name, vat, quantity, price, total, unit, isCorrection }: ElzabItem): string =>
  buildElzabFrame(
    `LIT${block('G', {
      A: receiptLineName(name, 40),
      B: vat,
      C: decimal(quantityOf({ quantity }), 3),
      D: money(price),
      E: money(total),
      F: isCorrection ? '1' : undefined,
      G: unit?.slice(0, 6),
    })}`,
  )

/**
 * Both the fallback type and the printed name of a payment that has no number in the table below.
 */
const CASH = 'GOTOWKA'

const paymentTypes: Partial<Record<string, string>> = {
  cash: CASH,
  card: 'KARTA',
  transfer: 'PRZELEW',
  voucher: 'VOUCHER',
  cheque: 'CZEK',
  credit: 'KREDYT',
  other: 'MOBILNA INNA',
}

/**
 * An unknown method is printed as cash.
 */
export const toElzabPaymentType = (method: string): string => paymentTypes[method.toLowerCase()] ?? CASH

/** The printer's number for a type, and what it is called when the payment has no name of its own. */
const payments: Partial<Record<string, [code: string, name: string]>> = {
  KARTA: ['2', 'KARTA'],
  'WALUTA OBCA': ['1', 'WALUTA'],
  BON: ['3', 'BON'],
  CZEK: ['4', 'CZEK'],
  KREDYT: ['5', 'KREDYT'],
  PRZELEW: ['6', 'PRZELEW'],
  VOUCHER: ['7', 'VOUCHER'],
  'MOBILNA INNA': ['8', 'MOBILNA'],
}

export function buildElzabPayment(
  { type, amount, name }: { type: string; amount: number; name?: string },
  index: number,
): string {
  // Cash has no entry, so its X field is left out and its name is fixed, whatever name the payment
  // brings. Other types prefer the payment's own name.
  const [code, typeName] = payments[type] ?? []
  return buildElzabFrame(
    `LBP${block('K', { A: String(index + 1), B: typeName ? name || typeName : CASH, C: money(amount), X: code })}`,
  )
}

/**
 * Gives a function and not a finished frame, so that every call takes a new frame number; answers
 * are told apart by it.
 */
const simple = (body: string) => () => buildElzabFrame(body)

export const elzabStatus = simple('YSR')
export const elzabCancel = simple(`LCL${GS}RB`)
export const elzabDrawer = simple('LDO')
export const elzabDailyReport = simple(`RRP${GS}I1${GS}J1`)

/** Period: YYMM. */
export const elzabMonthlyReport = (period: string, isSummary: boolean) =>
  buildElzabFrame(`RPP${GS}E${isSummary ? 3 : 1}${GS}FB${period}`)

/** The frames of a receipt: the last two close it. */
export function buildElzabReceipt(
  items: readonly ReceiptLine[],
  paid: readonly ReceiptPayment[],
  { customerNip }: { customerNip?: string } = {},
): string[] {
  // Folding may split a line in two: 3 at 10,00 less 1,00 become 2 at 9,67 and 1 at 9,66. Line
  // totals and the closing sum are both taken from the folded lines, so they agree.
  const sold = items.flatMap(foldDiscount).map((item) => ({ ...item, total: lineValue(item) }))
  return [
    buildElzabFrame('LPC'),
    buildElzabFrame('LOR'),
    ...sold.map((item) => buildElzabItem(item)),
    ...paid.map(({ method, amount, name }, index) =>
      buildElzabPayment({ type: toElzabPaymentType(method), amount, name }, index),
    ),
    ...(customerNip ? [buildElzabFrame(`LNP${block('O', { A: customerNip.replace(/[^\d-]/g, '') })}`)] : []),
    buildElzabFrame(`LCL${block('R', { A: money(receiptTotal(sold)) })}`),
    buildElzabFrame('SER'),
  ]
}

/**
 * A is plain, B wide, C high and D both.
 */
function styleOf({ doubleWidth, doubleHeight }: NonFiscalLine): string {
  if (doubleWidth && doubleHeight) return 'D'
  if (doubleWidth) return 'B'
  return doubleHeight ? 'C' : 'A'
}

/** Blank lines are left out. */
export const buildElzabPrintout = (lines: readonly NonFiscalLine[]): string[] => [
  buildElzabFrame(`RNP${GS}K`),
  ...lines
    .filter(({ text }) => text.trim() !== '')
    .map((line) =>
      buildElzabFrame(
        `RNP${GS}NA${styleOf(line)}${cleanPrinterText(line.text).slice(0, 40)}${line.center ? `${RS}C2` : ''}`,
      ),
    ),
  buildElzabFrame(`RNP${GS}M`),
]
