/*
 * Turns receipts, invoices, plain printouts, reports and single queries into framed Posnet
 * commands, ready to be encoded and sent. A document of several commands comes back as an array in
 * sending order with its closing frame last, and posnet.ts relies on that to split it off.
 * Optional values are passed as undefined or as empty text, and posnetCommand then leaves the
 * parameter out whole. Nothing here talks to a printer or keeps state between calls.
 */
import { getPolishToday } from '@/core/dates'
import type { InvoicePrintOptions, NonFiscalLine } from '../printer'
import { discountOf, lineValue, quantityOf, type ReceiptLine, type ReceiptPayment, receiptTotal } from '../receipt'
import { inLines, receiptLineName } from '../link/bytes'
import { buildPosnetFrame, posnetCommand } from './frame'

const frameOf = (...command: Parameters<typeof posnetCommand>) => buildPosnetFrame(posnetCommand(...command))

/**
 * Amounts are in grosze before they get here, so this drops fractions and converts nothing: 99
 * stays 99.
 */
const grosze = (amount: number) => Math.round(amount)
/**
 * "PL 526-104-08-28" becomes 5261040828. Invoices do not use this, as their buyer's number keeps
 * its hyphens.
 */
const digits = (nip: string) => nip.replace(/\D/g, '')

/**
 * Looked up by the method's name in lower case; a name that is not listed goes out as 0, the same
 * as cash.
 */
const PAYMENT_TYPES: Partial<Record<string, number>> = {
  cash: 0,
  card: 2,
  cheque: 3,
  voucher: 4,
  credit: 5,
  other: 6,
  transfer: 8,
}

/**
 * Keeps letters alone, and four of them at most: "szt." becomes "szt". A unit such as "1/2" comes
 * to empty text, so jm is left out of the command.
 */
const unitOf = (unit = '') => unit.replace(/[^a-ząćęłńóśźż]/gi, '').slice(0, 4)

/**
 * Gives the bare command without its frame; saleLines adds the frame for receipts and invoices
 * alike. The VAT letter goes as its place in the row, so B is 1.
 */
export function buildPosnetSaleLine(item: ReceiptLine): string {
  // The value in wa is the one before the discount: a price of 100 at 0.145 with 5 off goes as
  // wa15, rd1 and rw5. Without a discount both rd and rw are left out.
  const discount = discountOf(item)
  return posnetCommand('trline', {
    na: receiptLineName(item.name, 80),
    vt: Math.max('ABCDEFG'.indexOf(item.vat), 0),
    pr: grosze(item.price),
    il: quantityOf(item).toFixed(3),
    wa: lineValue(item),
    jm: unitOf(item.unit),
    op: item.description?.slice(0, 50),
    rd: discount > 0 ? 1 : undefined,
    rw: discount > 0 ? grosze(discount) : undefined,
  })
}

const saleLines = (items: readonly ReceiptLine[]) => items.map((item) => buildPosnetFrame(buildPosnetSaleLine(item)))

interface PosnetReceiptOptions {
  customerNip?: string
  eParagonIdz?: string
  receiptDiscount?: { type: 'discount' | 'surcharge'; amount?: number; percentage?: number; name?: string }
  qrCode?: string
  qrCorrectionLevel?: number
}

/** The frames of a receipt; the last one closes it. */
export function buildPosnetReceipt(
  items: readonly ReceiptLine[],
  payments: readonly ReceiptPayment[],
  { customerNip, eParagonIdz, receiptDiscount, qrCode, qrCorrectionLevel = 1 }: PosnetReceiptOptions = {},
): string[] {
  const { type, amount, percentage, name } = receiptDiscount ?? {}
  const sum = receiptTotal(items)
  // An amount that is missing or zero gives way to the percentage: 10 percent of 2000 is 200, so a
  // discount closes the receipt at 1800 and a surcharge at 2200. With no receipt discount this is
  // 0 and the sum stands.
  const change = amount || Math.round((sum * (percentage ?? 0)) / 100)
  // The printer adds up the lines itself and has error codes for sums that differ, so the total in
  // trend has to follow from the same line values. The paid sum adds payments after rounding each,
  // just as their own frames do: 100 and 10 give fp110.
  return [
    ...(eParagonIdz ? [frameOf('eparagonidznext', { id: eParagonIdz.slice(0, 256) })] : []),
    frameOf('trinit', { bm: 0 }),
    ...saleLines(items),
    ...(receiptDiscount
      ? [
          frameOf('trdiscntbill', {
            rd: type === 'discount' ? 1 : 0,
            rp: percentage?.toFixed(2).replace('.', ','),
            rw: percentage === undefined && amount !== undefined ? grosze(amount) : undefined,
            na: name?.slice(0, 40),
          }),
        ]
      : []),
    ...payments.map((payment) =>
      frameOf('trpayment', {
        ty: PAYMENT_TYPES[payment.method.toLowerCase()] ?? 0,
        wa: grosze(payment.amount),
        na: payment.name?.slice(0, 25),
      }),
    ),
    ...(customerNip ? [frameOf('trnipset', { ni: digits(customerNip), dw: 0 })] : []),
    ...(qrCode ? [frameOf('qrcode', { cx: qrCorrectionLevel, s1: qrCode })] : []),
    frameOf('trend', {
      to: type === 'discount' ? sum - change : sum + change,
      fp: payments.reduce((paid, payment) => paid + grosze(payment.amount), 0),
    }),
  ]
}

interface PosnetInvoice extends Pick<
  InvoicePrintOptions,
  'items' | 'buyerName' | 'buyerNip' | 'buyerAddress' | 'invoiceNumber'
> {
  invoiceName?: string
  copies?: number
}

/** The frames of an invoice; the last one closes it. */
export const buildPosnetInvoice = ({
  items,
  buyerName,
  buyerNip,
  buyerAddress,
  invoiceNumber,
  invoiceName,
  copies = 0,
}: PosnetInvoice): string[] => [
  frameOf('trfvinit', { nm: invoiceName?.slice(0, 23), cc: copies }),
  frameOf('trfvbuyer', {
    na: buyerName.slice(0, 256),
    ni: buyerNip.replace(/[^\d-]/g, ''),
    sc: 0,
    ad: buyerAddress?.slice(0, 256),
  }),
  ...(invoiceNumber ? [frameOf('trfvnumber', { nb: invoiceNumber.slice(0, 40), sc: 0 })] : []),
  ...saleLines(items),
  frameOf('trend', { to: receiptTotal(items) }),
]

/**
 * The opening, the lines and the end of a form all carry this same parameter.
 */
const FORM = { fn: 200 }

/** What the narrowest of them prints in a line. */
const COLUMNS = 40

/**
 * Wide letters take two columns, so such text breaks at 20 characters instead of 40. Each part is
 * a frame of its own and repeats the marks.
 */
function formLines({ text, center, bold, doubleWidth, doubleHeight, enlarged }: NonFiscalLine): string[] {
  const isWide = enlarged || doubleWidth
  // Marks begin with an ampersand, so one in the text itself is doubled: "R&B" goes out as "R&&B".
  // That is done after the text is broken into lines, so the doubling does not use up columns.
  const marks = [center && '&c', bold && '&s', isWide && '&w', (enlarged || doubleHeight) && '&h'].filter(Boolean)
  return inLines(text, isWide ? COLUMNS / 2 : COLUMNS).map((part) =>
    frameOf('formformattedline', { ...FORM, s1: marks.join('') + part.replaceAll('&', '&&') }),
  )
}

export const buildPosnetPrintout = (lines: readonly NonFiscalLine[]): string[] => [
  frameOf('formstart', FORM),
  ...lines.flatMap(formLines),
  frameOf('formend', FORM),
]

/**
 * Gives a function and not a frame, so these can be handed on as builders, as the dialect does
 * with posnetCancel.
 */
const simple = (name: string) => () => frameOf(name)

export const posnetStatus = simple('scnt')
export const posnetTransaction = simple('strns')
export const posnetMechanism = simple('!sprn')
export const posnetHeartbeat = simple('scomm')
export const posnetCancel = simple('prncancel')
export const posnetFiscalMemory = simple('sfsk')
export const posnetCashState = simple('cashstaterep')
export const posnetDrawer = simple('opendrwr')
export const posnetLogout = simple('logout')
export const posnetClock = simple('rtcget')
export const posnetVatRates = simple('vatget')
export const posnetHeader = simple('hdrget')
export const posnetPaperFeed = simple('papfeed')
export const posnetBeep = simple('beep')
export const posnetInvoiceCopy = simple('fvprncopy')

/**
 * False becomes undefined and not 0, which leaves the parameter out of the command.
 */
const summary = (isSummary: boolean) => (isSummary ? 1 : undefined)

/**
 * The day is read at each call, so a till left running past midnight sends the new one.
 */
export const posnetDailyReport = () => frameOf('dailyrep', { da: getPolishToday() })

/**
 * Months count from 1 and are padded to two digits: 2024 and 3 give 2024-03-01.
 */
export const posnetMonthlyReport = (year: number, month: number, isSummary: boolean) =>
  frameOf('monthlyrep', { da: `${year}-${String(month).padStart(2, '0')}-01`, su: summary(isSummary) })

/** Days as YYYY-MM-DD. */
export const posnetPeriodicReport = (from: string, to: string, isSummary: boolean) =>
  frameOf('periodicrepbydates', { fd: from, td: to, su: summary(isSummary) })

export const posnetShiftReport = (isZeroing: boolean) => frameOf('shiftrep', { ze: isZeroing ? 1 : undefined })

/**
 * The amount is in grosze. Any type other than "deposit" goes out as 1.
 */
export const posnetCash = (type: string, amount: number, name?: string) =>
  frameOf('cash', { ty: type === 'deposit' ? 0 : 1, wa: grosze(amount), na: name?.slice(0, 40) })

/**
 * The number is text, so zeros at its start are kept.
 */
export const posnetLogin = (cashier: string, number: string) =>
  frameOf('login', { na: cashier.slice(0, 32), nr: number })
