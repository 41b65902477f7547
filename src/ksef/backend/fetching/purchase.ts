import { round2 } from '@/core/money'
import type { ParsedKsefInvoice } from '../../reader/parsedInvoice'
import { parseKsefInvoiceXml } from '../../reader/parseKsefInvoiceXml'

const total = (parts: { amount: number }[]) => round2(parts.reduce((sum, { amount }) => sum + amount, 0))

const dayOr = (text: string): string | null => (/^\d{4}-\d\d-\d\d$/.test(text) ? text : null)

/** A purchase invoice as its row says it: sums in złoty, where the document tells what its currency is worth. */
export function purchaseRow(ksefNumber: string, xml: string) {
  const { seller, buyer, invoice } = parseKsefInvoiceXml(xml) as ParsedKsefInvoice
  const inZloty = (sum: number) => (invoice.exchangeRate === null ? null : round2(sum * invoice.exchangeRate))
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
    exchange_rate: invoice.currency === 'PLN' ? null : invoice.exchangeRate,
    gross_in_currency: invoice.grossTotal,
    raw_xml: xml,
  }
}
