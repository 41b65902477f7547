import type { Row } from '@/core/client/tables'

/** An invoice of the operator with what KSeF has said of it. */
export type SaasInvoice = Row<'saas_invoices'> & {
  invoice_id: string | null
  ksef_verification_url: string | null
  /** the invoice that this one corrects to zero */
  corrected: Pick<Row<'saas_invoices'>, 'invoice_number' | 'invoice_date' | 'ksef_number'> | null
}

/** The form that all other invoices have: its paper, its document for KSeF and the operator's own books are written from it. */
export interface AsSalesInvoice {
  invoice: Row<'invoices'>
  items: Row<'invoice_items'>[]
}

const EUROPEAN_UNION = 'AT BE BG CY CZ DE DK EE ES FI FR GR HR HU IE IT LT LU LV MT NL PL PT RO SE SI SK'.split(' ')

/** A VAT number names its country first; Greece has a sign of its own there. */
function vatIdOf({ buyer_nip, buyer_country }: SaasInvoice): string | null {
  const number = buyer_nip?.replace(/[\s.-]/g, '').toUpperCase()
  if (!number || /^[A-Z]{2}/.test(number)) return number || null
  return (buyer_country === 'GR' ? 'EL' : buyer_country) + number
}

export function asSalesInvoice(saas: SaasInvoice): AsSalesInvoice {
  const rate = saas.vat_rate ?? 23
  const isPolish = saas.buyer_country === 'PL'
  // who has no VAT number of his country pays the tax like a buyer from here
  const isDomestic = isPolish || rate > 0
  const isUnion = !isDomestic && EUROPEAN_UNION.includes(saas.buyer_country)
  const { amount_net, amount_vat, amount_gross, corrected } = saas
  const isPaid = saas.status === 'paid'
  const invoice = {
    invoice_number: saas.invoice_number,
    invoice_type: corrected ? 'KOR' : 'VAT',
    corrected_invoice_number: corrected?.invoice_number,
    corrected_invoice_date: corrected?.invoice_date,
    corrected_ksef_number: corrected?.ksef_number,
    correction_reason: corrected && 'Wycofana płatność',
    transaction_type: isDomestic ? 'domestic' : isUnion ? 'eu' : 'non_eu',
    invoice_date: saas.invoice_date,
    sale_date: saas.sale_date ?? saas.invoice_date,
    due_date: saas.due_date,
    okres_od: saas.period_start,
    okres_do: saas.period_end,
    seller_name: saas.seller_company_name,
    seller_nip: saas.seller_nip,
    // KSeF wants an address of the seller
    seller_address: saas.seller_address || saas.seller_city,
    seller_postal_code: saas.seller_postal_code,
    seller_city: saas.seller_city,
    buyer_name: saas.buyer_company_name,
    buyer_nip: isPolish ? saas.buyer_nip : null,
    buyer_vat_id: isDomestic ? null : vatIdOf(saas),
    buyer_address: saas.buyer_address,
    buyer_postal_code: saas.buyer_postal_code,
    buyer_city: saas.buyer_city,
    buyer_country: saas.buyer_country,
    currency_code: saas.currency,
    exchange_rate: saas.exchange_rate,
    amount_net,
    amount_vat,
    amount_gross,
    deposit_amount: 0,
    amount_credited: 0,
    amount_paid: isPaid ? amount_gross : 0,
    amount_remaining: isPaid ? 0 : amount_gross,
    payment_method: 'przelew',
    payment_status: isPaid ? 'paid' : 'unpaid',
    payment_date: isPaid ? (saas.sale_date ?? saas.invoice_date) : null,
    bank_account_number: saas.seller_bank_account,
    bank_name: saas.seller_bank_name,
    // who buys from abroad reckons the tax himself
    reverse_charge: isUnion,
    ksef_invoice_reference: saas.ksef_number,
    ksef_verification_url: saas.ksef_verification_url,
  } as Partial<Row<'invoices'>> as Row<'invoices'>
  const item = {
    name: saas.description || 'Subskrypcja Kelmora',
    unit: 'us.',
    quantity: 1,
    price_net: Math.abs(amount_net),
    price_gross: null,
    vat_rate: rate > 0 ? String(rate) : 'np',
    before_correction: false,
    amount_net,
    amount_vat,
    amount_gross,
  } as Partial<Row<'invoice_items'>> as Row<'invoice_items'>
  if (!corrected) return { invoice, items: [item] }
  const before = {
    ...item,
    before_correction: true,
    amount_net: -amount_net,
    amount_vat: -amount_vat,
    amount_gross: -amount_gross,
  }
  return { invoice, items: [before, { ...item, quantity: 0, amount_net: 0, amount_vat: 0, amount_gross: 0 }] }
}
