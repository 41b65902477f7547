/*
 * Turns the XML of an invoice issued outside this program into what the database function
 * access.import_own_invoice stores. The text is parsed once and split into four parts: the invoice
 * row, the facts about parties and sums, the lines, and the payments. All of it is worked out in
 * memory first, so a document of another seller is refused before anything is written.
 */
import { createHash } from 'node:crypto'
import type { FunctionContext } from '#backend/functions/serverFunction'
import { service } from '#backend/database/database'
import { roundBothWays, round2, vatPercent } from '@/core/money'
import type { ParsedKsefInvoice } from '../../reader/parsedInvoice'
import { parseKsefInvoiceXml } from '../../reader/parseKsefInvoiceXml'
import { stop } from '../document/problem'
import type { Credential } from '../system/connection'
import { verificationUrl } from '../system/verificationUrl'

/**
 * A form without an entry here is stored as its bare code, and an empty one as null: '6' becomes
 * 'przelew', '4' stays '4'.
 */
const METHODS: Record<string, string> = { 1: 'gotowka', 2: 'karta', 3: 'bon', 6: 'przelew' }

/**
 * Empty text has to become null, because the ?? that supplies another day would let an empty
 * string through.
 */
const dayOr = (text: string) => text || null
/**
 * Splits '90-001 Łódź' into '90-001' and 'Łódź'. The result is shaped like a regular expression
 * match, so callers skip the first element. A line that does not begin with a Polish postal code
 * goes whole into the town, with a null code, and an empty line gives null for both.
 */
const town = (line: string) => /^(\d\d-\d{3})\s+(.+)$/.exec(line) ?? [null, null, line || null]

function itemsOf({ lineItems }: ParsedKsefInvoice) {
  return lineItems.map((line) => {
    const net = roundBothWays(line.lineNetAmount)
    // Without a gross amount the tax is reckoned from the net: 200 at 23% gives 46. With one, the
    // tax is the difference, so that net and tax add up to the document's own gross: 81.30 net and
    // 100 gross give 18.70, with no second rounding of the rate.
    const vat =
      line.lineGrossAmount === null
        ? roundBothWays((net * vatPercent(line.vatRate)) / 100)
        : round2(line.lineGrossAmount - net)
    return {
      before_correction: line.isBefore,
      name: line.description,
      quantity: line.quantity,
      unit: line.unit,
      price_net: line.unitPriceNet,
      rabat_kwota: round2(line.discount) || null,
      // invoices know a margin by a mark of their own, not by the rate
      vat_rate: line.vatRate === 'marża' ? '23' : line.vatRate,
      amount_net: net,
      amount_vat: vat,
      amount_gross: round2(net + vat),
    }
  })
}

/** What is paid beside the total: deposits, and what the buyer gets back. */
const depositsOf = ({ settlement }: ParsedKsefInvoice) =>
  settlement && [
    ...settlement.charges.map(({ amount, reason }) => ({ description: reason, amount })),
    ...settlement.deductions.map(({ amount, reason }) => ({ description: reason, amount: -amount })),
  ]

/**
 * An invoice marked as paid in full gives one payment with a null amount; otherwise each part paid
 * becomes a payment, and none gives an empty list. A payment without a day takes the invoice date.
 */
const paymentsOf = ({ invoice, payment }: ParsedKsefInvoice) =>
  payment.zaplacono === '1'
    ? [{ amount: null, date: dayOr(payment.dataZaplaty) ?? invoice.invoiceDate }]
    : payment.parts.map(({ amount, date }) => ({ amount, date: dayOr(date) ?? invoice.invoiceDate }))

/** Stores an invoice that the company has issued elsewhere, as KSeF has it: its number, parties and sums are facts. */
export async function storeOwnInvoice(
  { backend, caller }: FunctionContext,
  credential: Credential,
  branch: string,
  ksefNumber: string,
  xml: string,
): Promise<string> {
  const read = parseKsefInvoiceXml(xml)
  // If the parser returns null, the optional chaining yields undefined, which is not the
  // credential's number either, so unreadable text ends in the same refusal.
  if (read?.seller.nip !== credential.nip) return stop('Tę fakturę wystawiła inna firma.')
  const { invoice, seller, buyer, payment } = read
  // Rounded after adding up, since sums of decimal fractions leave traces such as
  // 0.30000000000000004. The net amount below is the gross less this tax, 123 - 23 = 100, so the
  // three always agree.
  const vat = round2(invoice.vatAmounts.reduce((sum, { amount }) => sum + amount, 0))
  const [, sellerPostalCode, sellerCity] = town(seller.addressLine2)
  const [, buyerPostalCode, buyerCity] = town(buyer.addressLine2)
  const row = {
    invoice_number: invoice.invoiceNumber,
    invoice_type: invoice.invoiceType === 'UPR' ? 'VAT' : invoice.invoiceType,
    invoice_date: invoice.invoiceDate,
    sale_date: dayOr(invoice.saleDate) ?? invoice.invoiceDate,
    okres_od: dayOr(invoice.periodFrom),
    okres_do: dayOr(invoice.periodTo),
    due_date: dayOr(payment.deadline),
    place_of_issue: invoice.placeOfIssue || null,
    currency_code: invoice.currency,
    exchange_rate: invoice.currency === 'PLN' ? null : invoice.exchangeRate,
    payment_method: METHODS[payment.form] ?? (payment.form || null),
    bank_account_number: payment.bankAccount || null,
    bank_name: payment.bankName || null,
    deposit_items: depositsOf(read),
    created_at: Date.parse(read.header.creationDate) ? read.header.creationDate : new Date(),
    correction_reason: invoice.correctionReason || null,
    corrected_invoice_number: invoice.corrected[0]?.number ?? null,
    corrected_invoice_date: dayOr(invoice.corrected[0]?.date ?? ''),
    corrected_ksef_number: invoice.corrected[0]?.ksefNumber || null,
    ksef_invoice_reference: ksefNumber,
    ksef_reference_number: ksefNumber,
    ksef_xml_hash: createHash('sha256').update(xml, 'utf8').digest('base64'),
    ksef_verification_url: verificationUrl(backend, credential, seller.nip, invoice.invoiceDate, xml),
  }
  const facts = {
    seller_name: seller.name,
    seller_nip: seller.nip,
    seller_address: seller.addressLine1,
    seller_postal_code: sellerPostalCode,
    seller_city: sellerCity,
    buyer_name: buyer.name || null,
    buyer_nip: buyer.nip || null,
    buyer_vat_id: buyer.vatId || null,
    buyer_address: buyer.addressLine1 || null,
    buyer_postal_code: buyerPostalCode,
    buyer_city: buyerCity,
    amount_net: round2(invoice.grossTotal - vat),
    amount_vat: vat,
    amount_gross: invoice.grossTotal,
  }
  // One statement stores the invoice with its lines and payments, so a failure leaves nothing half
  // stored.
  const [stored] = await backend.database.run<{ id: string }>(
    service,
    'select access.import_own_invoice($1, $2, $3, $4::jsonb, $5::jsonb, $6::jsonb, $7::jsonb) as id',
    [
      credential.organization_id,
      branch,
      caller.uid ?? null,
      JSON.stringify(row),
      JSON.stringify(facts),
      JSON.stringify(itemsOf(read)),
      JSON.stringify(paymentsOf(read)),
    ],
  )
  return stored!.id
}
