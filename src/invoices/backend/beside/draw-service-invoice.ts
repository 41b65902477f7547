/*
 * Draws the PDF of a service invoice as one list of parts, laid out in the order of the array.
 * What has to be awaited or decided is settled first, and the callback then only puts the parts
 * together. Two separate questions steer it: whether the invoice asks for money, and which status
 * it has.
 */
import { readFont } from '#backend/web/fonts'
import { ensureRoom, type PdfContent, readFontsBy, writePaper } from '@/core/documents'
import { amountToPay } from '../../document/amountToPay'
import { accountNumber, day, money } from '../../document/formats'
import { correctedInvoice, heading, partiesOf } from '../../document/head'
import { currencyOf, type InvoiceDocument } from '../../document/invoiceDocument'
import { asksForMoney } from '../../document/labels'
import { items, ratesOfVat } from '../../document/lines'
import { verification, verificationCode } from '../../document/verification'

readFontsBy(readFont)

/**
 * The words printed for each status; the keys also form the type of the status that a caller may
 * pass.
 */
const STATUSES = { paid: 'Zapłacono', cancelled: 'Anulowana', open: 'Niezapłacono' }

/** The A4 document of an invoice that nobody signs, and that is paid as a rule before it is issued. */
export default async function drawServiceInvoice({
  invoice,
  status,
  regon,
}: {
  invoice: InvoiceDocument
  status: keyof typeof STATUSES
  /**
   * Null drops the REGON from the foot together with its separator, since empty pieces are
   * filtered out before the join.
   */
  regon: string | null
}): Promise<Uint8Array> {
  // Awaited up here because the callback that lists the parts is not async and needs the code
  // ready.
  const code = await verificationCode(invoice)
  // The billing period is printed only when both of its ends are known, whereas the bank block
  // needs just one of account and bank name.
  const { seller_name, seller_nip, okres_od: from, okres_do: until, bank_account_number: account, bank_name } = invoice
  const said = STATUSES[status]
  // Governs the due date, the form of payment, the status row and the bank block. The closing sum
  // does not look at it: that follows the status alone, so a paid invoice shows ZAPŁACONO with the
  // gross amount and an open one gets amountToPay.
  const isOwed = asksForMoney(invoice)
  return writePaper(
    {
      title: `Faktura ${invoice.invoice_number}`,
      author: seller_name ?? '',
      foot: `Dokument wygenerowany elektronicznie - nie wymaga podpisu. ${[
        seller_name,
        `NIP: ${seller_nip}`,
        regon && `REGON: ${regon}`,
      ]
        .filter(Boolean)
        .join(' | ')}`,
      numbered: true,
    },
    (parts, font): PdfContent[] => [
      heading(invoice, parts, null),
      partiesOf(invoice, parts),
      ...correctedInvoice(invoice, parts),
      parts.caption('SZCZEGÓŁY FAKTURY'),
      parts.framed(
        parts.facts(
          [
            ['Data wystawienia:', day(invoice.invoice_date)],
            ['Data sprzedaży:', day(invoice.sale_date)],
            ...(isOwed ? [['Termin płatności:', day(invoice.due_date)] as const] : []),
            ['Waluta:', currencyOf(invoice)],
            ...(isOwed
              ? ([
                  ['Forma płatności:', 'Przelew'],
                  ['Status:', said],
                ] as const)
              : []),
            ...(from && until ? [['Okres rozliczeniowy:', `${day(from)} - ${day(until)}`] as const] : []),
          ],
          0,
        ),
      ),
      items(invoice, parts, font),
      ratesOfVat(invoice, parts, font),
      // nobody pays a second time, nor what was called off
      status === 'open'
        ? amountToPay(invoice, parts)
        : parts.sum(status === 'paid' ? 'ZAPŁACONO:' : 'ANULOWANO:', money(invoice.amount_gross), currencyOf(invoice)),
      ensureRoom(25),
      ...(isOwed && (account || bank_name)
        ? [
            parts.caption('PŁATNOŚĆ'),
            parts.notes([
              ['Forma:', `Przelew   |   Status: ${said}`],
              ['Rachunek bankowy:', account && accountNumber(account)],
              ['Bank:', bank_name],
            ]),
          ]
        : []),
      parts.notes([['Uwagi:', invoice.reverse_charge ? 'Odwrotne obciążenie (reverse charge)' : null]]),
      verification(invoice, code),
    ],
  )
}
