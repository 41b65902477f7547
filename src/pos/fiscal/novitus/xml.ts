/*
 * Turns receipts, invoices and plain printouts into the XML orders of a Novitus printer, and reads
 * the printer's XML answers back. The builders escape every text on its way in and return their
 * orders joined by line breaks, while `packetsOf` takes orders as a list and groups them by size.
 * `wrapNovitusPacket` adds the envelope, whose closing tag `parseNovitusReply` also looks for in
 * an answer. Amounts come in as grosze and leave as zloty with two decimals. Nothing is kept
 * between calls, and sending is left to the caller.
 */
import { cleanPrinterText, encodePrinterText, inLines, receiptLineName } from '../link/bytes'
import type { InvoicePrintOptions, NonFiscalLine } from '../printer'
import { discountOf, quantityOf, type ReceiptLine, type ReceiptPayment, receiptTotal } from '../receipt'

/**
 * All signs are replaced in one pass, so the ampersand of an inserted `&lt;` is not escaped again.
 * An apostrophe may stay, because attributes are always written in double quotes.
 */
const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

/** What XML and the printer cannot hold, such as the control characters of a scanned name, becomes a space. */
export const escapeXmlText = (text: string): string =>
  cleanPrinterText(text).replace(/[&<>"]/g, (sign) => entities[sign]!)

/** Without attributes that have no value. */
function attributesOf(attributes: Record<string, string | number | undefined>): string {
  // Only undefined and the empty string are left out; a 0 is written. `{ nip: '', checkout: 1 }`
  // gives ` checkout="1"`, with the leading space that lets it follow the element's name directly.
  return Object.entries(attributes)
    .map(([name, value]) => (value === undefined || value === '' ? '' : ` ${name}="${escapeXmlText(String(value))}"`))
    .join('')
}

export const emptyElement = (name: string, attributes: Record<string, string | number | undefined>): string =>
  `<${name}${attributesOf(attributes)}/>`

export const wrapNovitusPacket = (body: string): string => `<packet>${body}</packet>`

/** 5000 bytes at most, with what is sent around the orders. */
const ROOM = 4900

/** Orders, one in a line, in as few packets as take them. */
export function packetsOf(orders: readonly string[]): string[] {
  // Orders keep their sequence and are never split: each joins the last packet while that stays
  // within ROOM, or else begins a new one. Orders of 3000, 1900 and 100 bytes make two packets,
  // 4900 and 100. An order that is longer than ROOM by itself gets its own packet.
  const packets: string[] = []
  for (const order of orders) {
    const longer = `${packets.at(-1) ?? ''}${order}`
    // The limit counts encoded bytes, not characters of the string. The first order always begins
    // a packet, as there is none to join.
    if (packets.length > 0 && encodePrinterText(longer).length <= ROOM) packets[packets.length - 1] = longer
    else packets.push(order)
  }
  return packets
}

/**
 * 1999 becomes "19.99", with a point whatever the locale.
 */
const zloty = (grosze: number) => (grosze / 100).toFixed(2)
/**
 * "123-456-32-18" becomes "1234563218". A missing number becomes an empty string, which
 * `attributesOf` then leaves out.
 */
const digits = (nip = '') => nip.replace(/\D/g, '')

/**
 * The price is sent undiscounted, and a discount goes inside the item as an element of its own. An
 * empty unit counts as a missing one and becomes "szt.".
 */
function itemElement(item: ReceiptLine): string {
  const discount = discountOf(item)
  const start = attributesOf({
    name: receiptLineName(item.name, 60),
    quantity: quantityOf(item),
    quantityunit: (item.unit || 'szt.').slice(0, 4),
    ptu: item.vat,
    price: zloty(item.price),
    action: 'sale',
  })
  if (discount === 0) return `<item${start}/>`
  return `<item${start}>${emptyElement('discount', { value: zloty(discount), name: 'Rabat', action: 'discount' })}</item>`
}

const PAYMENT_TYPES = ['cash', 'card', 'transfer', 'voucher', 'cheque', 'credit']

/** There is no type for anything else. */
export const toNovitusPaymentType = (method: string): string =>
  PAYMENT_TYPES.find((type) => type === method.toLowerCase()) ?? 'transfer'

/**
 * A method the printer has no type for goes out as a transfer, named "Inna" unless the payment
 * brings its own name. A known method without a name gets no name attribute at all.
 */
function paymentElement({ method, amount, name }: ReceiptPayment): string {
  const type = toNovitusPaymentType(method)
  const other = type === method.toLowerCase() ? undefined : 'Inna'
  return emptyElement('payment', { type, action: 'add', value: zloty(amount), name: (name ?? other)?.slice(0, 24) })
}

interface NovitusReceiptOptions {
  systemNo?: string
  customerNip?: string
  cashier?: string
}

/** An order in each line; the last one closes the receipt. */
export const buildNovitusReceipt = (
  items: readonly ReceiptLine[],
  payments: readonly ReceiptPayment[],
  { systemNo, customerNip, cashier }: NovitusReceiptOptions = {},
): string =>
  [
    emptyElement('receipt', { action: 'begin', mode: 'online' }),
    ...items.map(itemElement),
    ...payments.map(paymentElement),
    emptyElement('receipt', {
      action: 'close',
      systemno: systemNo,
      checkout: 1,
      cashier: cashier?.slice(0, 32),
      total: zloty(receiptTotal(items)),
      nip: digits(customerNip),
    }),
  ].join('\n')

/** An order in each line; the last one closes the invoice. */
export function buildNovitusInvoice(invoice: InvoicePrintOptions): string {
  // The customer's NIP steps in when the buyer's is empty.
  const { items, payments, cashier, buyerName, buyerNip, buyerAddress, customerNip, invoiceNumber, systemNo } = invoice
  const start = attributesOf({
    action: 'begin',
    number: invoiceNumber,
    nip: digits(buyerNip || customerNip),
    copies: 255,
    customernameoptions: 'info',
    sellernameoptions: 'none',
    signarea: 'no',
  })
  // Empty parts are dropped before joining, so a buyer without an address leaves no stray comma.
  const buyer = escapeXmlText([buyerName, buyerAddress].filter(Boolean).join(', '))
  return [
    `<invoice${start}><customer>${buyer}</customer>${emptyElement('option', { id: 14 })}</invoice>`,
    ...items.map(itemElement),
    ...payments.map(paymentElement),
    emptyElement('invoice', {
      action: 'close',
      total: zloty(receiptTotal(items)),
      systemno: systemNo,
      cashier: cashier.slice(0, 32),
      buyer: buyerName.slice(0, 32),
    }),
  ].join('\n')
}

const COLUMNS = 44
/** So many lines fit into a packet. */
const LINES = 30

/**
 * Wide and bold text is wrapped at 22 columns instead of 44. Wide wins over high when both are
 * asked for. Wrapping comes before escaping, so that an ampersand takes one column and not the
 * five of `&amp;`.
 */
function lineElements(line: Partial<NonFiscalLine>): string[] {
  const { text = '', bold, center, doubleWidth, doubleHeight, enlarged } = line
  const isWide = enlarged || doubleWidth
  const look = attributesOf({
    bold: bold ? 'yes' : undefined,
    center: center ? 'yes' : undefined,
    fontattr: isWide ? 'big' : doubleHeight ? 'high' : undefined,
  })
  return inLines(text, isWide || bold ? COLUMNS / 2 : COLUMNS).map(
    (part) => `<line${look}>${escapeXmlText(part)}</line>`,
  )
}

/** An order in each line. */
export function buildNovitusPrintout(lines: readonly Partial<NonFiscalLine>[]): string {
  // Lines are counted after wrapping: 65 of them make three printouts of 30, 30 and 5. No lines
  // give an empty string.
  const all = lines.flatMap(lineElements)
  return Array.from(
    { length: Math.ceil(all.length / LINES) },
    (_, index) =>
      `<nonfiscalprintout nonfiscalheader="yes">${all.slice(index * LINES, (index + 1) * LINES).join('')}</nonfiscalprintout>`,
  ).join('\n')
}

/** What an answer says, by the names of its attributes; null when this element is not in it. */
export function readNovitusAnswer(reply: string, element: string): Partial<Record<string, string>> | null {
  // Finds the first such element, whatever the order of its attributes. An element without
  // attributes gives an empty object, so null really means that it is absent. Values stay as sent,
  // with entities not decoded.
  const [, attributes] = new RegExp(`<${element}((?:\\s+\\w+="[^"]*")*)\\s*/?>`).exec(reply) ?? []
  if (attributes === undefined) return null
  return Object.fromEntries([...attributes.matchAll(/(\w+)="([^"]*)"/g)].map(([, name, value]) => [name, value]))
}

/**
 * The first row that holds the code wins, so a code belongs in one row only. The tests look for
 * "papieru" in the refusal of a printer without paper.
 */
const errors: [text: string, ...codes: number[]][] = [
  ['Drukarka nie przyjmuje nazwy pozycji', 16],
  ['Drukarka nie przyjmuje ilości, ceny albo wartości pozycji', 17, 19, 20],
  ['Drukarka nie ma tej stawki VAT albo sprzedawała tę nazwę z niższą', 18],
  ['Zapłata się nie zgadza', 26, 30],
  ['Drukarka liczy inną sumę', 27],
  ['Sumy dnia się nie mieszczą: wydrukuj raport dobowy', 28],
  ['W drukarce nie jest otwarty żaden paragon', 21],
  ['W drukarce jest otwarty inny dokument', 1002],
  ['Drukarka nie przyjmuje rabatu', 1004, 1117],
  ['Drukarka jest zajęta', 1034],
  ['Brak papieru w drukarce', 1037],
  ['Wydruk się nie udał: sprawdź papier i pokrywę drukarki', 1086],
  ['Drukarka nie ma zasilania', 1108],
  ['Od ostatniego raportu dobowego nic nie sprzedano', 35],
  ['Najpierw wydrukuj zaległy raport dobowy', 1116],
  ['Brak danych nabywcy', 1098, 1101, 1104],
  ['Sprzedaż na drukarce jest zablokowana: wezwij serwis', 6, 1008, 1028, 1088, 1089, 1099, 1100, 1103, 9999],
]

/**
 * 1037 gives "Brak papieru w drukarce (kod 1037)"; a code in no row gets the default text, still
 * with its number.
 */
export const describeNovitusError = (code: number): string => {
  const [text = 'Drukarka nie rozumie polecenia'] = errors.find(([, ...codes]) => codes.includes(code)) ?? []
  return `${text} (kod ${code})`
}

export interface NovitusReply {
  success: boolean
  /**
   * Missing on a failure when the answer was incomplete rather than an error reported by the
   * printer.
   */
  error?: string
  /** digits */
  receiptNumber?: string
  fiscalNumber?: string
}

/** Reads the number of the last error, or of the last receipt. */
export function parseNovitusReply(reply: string): NovitusReply {
  // An answer without an error element counts as code 0, which is no error.
  const code = Number(readNovitusAnswer(reply, 'error')?.value ?? 0)
  if (code !== 0) return { success: false, error: describeNovitusError(code) }
  // Without the closing tag the answer was cut off, so nothing in it may count as success.
  if (!reply.includes('</packet>')) return { success: false }
  const { state, type, number } = readNovitusAnswer(reply, 'info') ?? {}
  // The number is passed on only when the last document is closed and is no invoice; otherwise the
  // answer is still a success, but without a number.
  return { success: true, receiptNumber: state === 'close' && type !== 'invoice' ? number : undefined }
}
