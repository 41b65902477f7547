import { crc16Modbus } from '../link/checksums'
import type { InvoicePrintOptions, NonFiscalLine } from '../printer'
import { discountOf, quantityOf, type ReceiptLine, type ReceiptPayment, receiptTotal } from '../receipt'

const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&apos;' }

/** What XML cannot hold, such as the control characters of a scanned name, becomes a space. */
export const escapeXmlText = (text: string): string =>
  text.replace(/[\p{Cc}\p{Cs}\uFFFE\uFFFF]/gu, ' ').replace(/[&<>"']/g, (sign) => entities[sign]!)

/** Without attributes that have no value. */
function attributesOf(attributes: Record<string, string | number | undefined>): string {
  return Object.entries(attributes)
    .map(([name, value]) => (value === undefined || value === '' ? '' : ` ${name}="${escapeXmlText(String(value))}"`))
    .join('')
}

export const emptyElement = (name: string, attributes: Record<string, string | number | undefined>): string =>
  `<${name}${attributesOf(attributes)} />`

export function wrapNovitusPacket(body: string): string {
  const packet = `<pakiet>${body}</pakiet>`
  return `${packet}<crc>${crc16Modbus(new TextEncoder().encode(packet))}</crc>`
}

const zloty = (grosze: number) => (grosze / 100).toFixed(2)

const itemElement = (item: ReceiptLine, index: number) =>
  emptyElement('pozycja', {
    nazwa: item.name,
    ilosc: quantityOf(item).toFixed(3),
    jednostka: item.unit || 'szt.',
    cena: zloty(item.price),
    stawka: item.vat,
    nr: index + 1,
    rabat: discountOf(item) > 0 ? zloty(discountOf(item)) : undefined,
  })

const paymentTypes: Partial<Record<string, string>> = {
  cash: 'gotowka',
  card: 'karta',
  transfer: 'przelew',
  voucher: 'bon',
  other: 'inna',
}

export const toNovitusPaymentType = (method: string): string => paymentTypes[method.toLowerCase()] ?? 'gotowka'

const invoicePaymentType = (method: string) =>
  ['cash', 'card', 'transfer'].includes(method.toLowerCase()) ? toNovitusPaymentType(method) : 'inna'

const paymentElement = ({ amount }: ReceiptPayment, typ: string) =>
  emptyElement('platnosc', { typ, wartosc: zloty(amount) })

const endElement = (items: readonly ReceiptLine[], kasjer?: string) =>
  emptyElement('zakonczenie', { suma: zloty(receiptTotal(items)), kasjer })

interface NovitusReceiptOptions {
  systemNo?: string
  customerNip?: string
  cashier?: string
}

export const buildNovitusReceipt = (
  items: readonly ReceiptLine[],
  payments: readonly ReceiptPayment[],
  { systemNo, customerNip, cashier }: NovitusReceiptOptions = {},
): string =>
  [
    `<paragon${attributesOf({ tryb: 'online', nrsys: systemNo, nip: customerNip })}>`,
    ...items.map(itemElement),
    ...payments.map((payment) => paymentElement(payment, toNovitusPaymentType(payment.method))),
    endElement(items, cashier),
    '</paragon>',
  ].join('\n')

export const buildNovitusInvoice = (invoice: InvoicePrintOptions): string =>
  [
    `<paragon${attributesOf({
      tryb: 'online',
      faktura: 'tak',
      nrfaktury: invoice.invoiceNumber,
      nip: invoice.buyerNip || invoice.customerNip,
      nrsys: invoice.systemNo,
    })}>`,
    invoice.buyerName
      ? emptyElement('nabywca', { nazwa: invoice.buyerName, adres: invoice.buyerAddress, nip: invoice.buyerNip })
      : '',
    ...invoice.items.map(itemElement),
    ...invoice.payments.map((payment) => paymentElement(payment, invoicePaymentType(payment.method))),
    endElement(invoice.items, invoice.cashier),
    '</paragon>',
  ].join('')

export const buildNovitusPrintout = (lines: readonly Pick<NonFiscalLine, 'text' | 'bold'>[]): string =>
  [
    '<wydruk>',
    ...lines.map(({ text, bold }) => `<linia${bold ? ' czcionka="2"' : ''}>${escapeXmlText(text)}</linia>`),
    '</wydruk>',
  ].join('\n')

export interface NovitusReply {
  success: boolean
  error?: string
  /** digits */
  receiptNumber?: string
  fiscalNumber?: string
}

export function parseNovitusReply(reply: string): NovitusReply {
  const [, error] = /<blad[^>]*?\sopis="([^"]*)"/.exec(reply) ?? []
  if (error !== undefined) return { success: false, error }
  if (reply.trim() === '') return { success: false }
  const [, receiptNumber] = /\snrparagonu="(\d+)"/.exec(reply) ?? /<paragon(?=\s)[^>]*?\snr="(\d+)"/.exec(reply) ?? []
  const [, fiscalNumber] = /\snrfiskalny="([^"]*)"/.exec(reply) ?? []
  return { success: true, receiptNumber, fiscalNumber }
}
