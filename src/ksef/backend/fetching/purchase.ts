import type { Backend } from '#backend/backend'
import { round2 } from '@/core/money'
import { readExchangeRate } from '@/invoices/backend/exchangeRate'
import type { ParsedKsefInvoice } from '../../reader/parsedInvoice'
import { parseKsefInvoiceXml } from '../../reader/parseKsefInvoiceXml'

const total = (parts: { amount: number }[]) => round2(parts.reduce((sum, { amount }) => sum + amount, 0))

/** A sum of a trillion is somebody's joke. Its invoice comes without it, and keeps no other from coming. */
const fits = (value: number | null, below = 1e12): number | null =>
  value !== null && Math.abs(value) < below ? value : null

const dayOr = (text: string): string | null => (/^\d{4}-\d\d-\d\d$/.test(text) ? text : null)

/** Złoty for one unit of the invoice's currency: as it says itself, else by the national bank; null when neither is known. */
export async function rateOf(backend: Backend, { invoice }: ParsedKsefInvoice): Promise<number | null> {
  const { currency, exchangeRate, invoiceDate: issued, saleDate: sold } = invoice
  if (exchangeRate !== null || !dayOr(issued)) return exchangeRate
  return (await readExchangeRate(backend, currency, dayOr(sold) ?? issued, issued))?.rate ?? null
}

/** A purchase invoice as its row says it: sums in złoty, where it is known what its currency is worth. */
export async function purchaseRow(backend: Backend, ksefNumber: string, xml: string) {
  const read = parseKsefInvoiceXml(xml) as ParsedKsefInvoice
  const { seller, buyer, invoice } = read
  const rate = await rateOf(backend, read)
  const inZloty = (sum: number) => (rate === null ? null : fits(round2(sum * rate)))
  const vat = total(invoice.vatAmounts)
  return {
    ksef_reference_number: ksefNumber,
    invoice_number: invoice.invoiceNumber || null,
    invoice_type: invoice.invoiceType,
    issue_date: dayOr(invoice.invoiceDate),
    seller_nip: seller.nip || null,
    seller_name: seller.name || null,
    buyer_nip: buyer.nip || null,
    net_amount: inZloty(round2(invoice.grossTotal - vat)),
    vat_amount: inZloty(vat),
    gross_amount: inZloty(invoice.grossTotal),
    currency_code: invoice.currency,
    exchange_rate: invoice.currency === 'PLN' ? null : fits(rate, 1e6),
    gross_in_currency: fits(invoice.grossTotal),
    raw_xml: xml,
  }
}
