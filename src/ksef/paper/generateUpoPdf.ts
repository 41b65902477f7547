/*
 * Draws a plain receipt for one sales invoice. What KSeF's own XML may say is looked up there
 * first and only then in the stored invoice, while the invoice number and both parties come from
 * the stored invoice alone. The entries pass through entriesOf, which leaves out the empty ones,
 * and land on the sheet that writeReceipt lays out and asPdf wraps in a Blob.
 */
import { formatMoment } from '@/core/dates'
import { mm, type PdfContent, qrCode } from '@/core/documents'
import { asPdf } from './asPdf'
import { type Entry, entriesOf, firstText, moment, writeReceipt } from './receiptPaper'

/** What a receipt takes from a sales invoice where KSeF's own receipt says nothing. */
export interface ReceivedInvoice {
  invoice_number: string | null
  ksef_invoice_reference: string | null
  ksef_reference_number: string | null
  ksef_session_id: string | null
  ksef_acquisition_timestamp: string | null
  /**
   * Printed as the date of acceptance only when neither the XML nor ksef_acquisition_timestamp
   * gives one.
   */
  ksef_confirmed_at: string | null
  ksef_xml_hash: string | null
  ksef_verification_url: string | null
  seller_name: string | null
  seller_nip: string | null
  buyer_name: string | null
  buyer_nip: string | null
}

/**
 * A missing name gives way to `nobody`, and a missing NIP goes together with its comma: (null,
 * '123', '—') gives '—, NIP 123', and (null, null, '—') gives '—' alone.
 */
const sideOf = (name: string | null, nip: string | null, nobody: string) =>
  [name || nobody, nip && `NIP ${nip}`].filter(Boolean).join(', ')

function receivedEntries(invoice: ReceivedInvoice, xml: string): Entry[] {
  // Ends in a dash, so this row is printed even when nobody knows the number.
  const reference =
    firstText(xml, ['NumerReferencyjnyElementu', 'ElementReferenceNumber']) || invoice.ksef_reference_number || '—'
  // firstText goes by the order of these names, not by their place in the XML, so the name that
  // speaks of the session wins over the two general ones.
  const session =
    firstText(xml, ['NumerReferencyjnySesji', 'NumerReferencyjny', 'referenceNumber']) || invoice.ksef_session_id
  // The moment at which the number was given comes first, other moments of the receipt stand in
  // for it, and the stored timestamps come last.
  const accepted =
    firstText(xml, [
      'DataNadaniaNumeruKSeF',
      'DataOtrzymania',
      'acquisitionTimestamp',
      'DataPrzeslaniaUPO',
      'receiptDate',
    ]) ||
    invoice.ksef_acquisition_timestamp ||
    invoice.ksef_confirmed_at
  // An entry with a dash keeps its row, one with null loses it. So a session number equal to the
  // reference is not printed twice, and an unknown hash leaves no empty row.
  return [
    ['Numer faktury', invoice.invoice_number || '—'],
    [
      'Numer KSeF',
      firstText(xml, ['NumerKSeFDokumentu', 'NumerKSeF', 'ksefReferenceNumber']) ||
        invoice.ksef_invoice_reference ||
        '—',
    ],
    ['Data przyjęcia (UPO)', accepted ? moment(accepted) : '—'],
    ['Numer referencyjny', reference],
    ['Numer referencyjny sesji', session === reference ? null : session],
    ['Skrót dokumentu (hash)', firstText(xml, ['SkrotDokumentu', 'Skrot', 'hash']) || invoice.ksef_xml_hash],
    ['Sprzedawca', sideOf(invoice.seller_name, invoice.seller_nip, '—')],
    ['Nabywca', sideOf(invoice.buyer_name, invoice.buyer_nip, 'Klient indywidualny')],
  ]
}

const SIGNED =
  'Niniejszy dokument jest wizualizacją Urzędowego Poświadczenia Odbioru (UPO). Dokumentem wiążącym, podpisanym przez Ministerstwo Finansów, jest plik XML UPO (przycisk „UPO (XML)”).'
const UNSIGNED =
  'Niniejszy dokument jest wizualizacją potwierdzenia przyjęcia faktury w KSeF, wygenerowaną na podstawie danych rejestracji. Oryginalne UPO (XML) pobierzesz przyciskiem „UPO (XML)” lub z portalu KSeF.'

const verification = (image: string, url: string): PdfContent => ({
  columns: [
    { image, width: mm(30) },
    {
      stack: [
        { text: 'Weryfikacja faktury', bold: true, fontSize: 9 },
        'Zeskanuj kod QR lub odwiedź adres weryfikacyjny, aby potwierdzić autentyczność faktury w KSeF.',
        url,
      ],
      margin: [0, mm(5), 0, 0],
    },
  ],
  columnGap: mm(5),
  margin: [0, mm(2), 0, mm(6)],
})

/** A plain receipt, where KSeF's own one cannot be drawn; nothing without an invoice. */
export async function generateUpoPdf(invoice: ReceivedInvoice | null, xml = ''): Promise<Blob | null> {
  if (!invoice) return null
  const url = invoice.ksef_verification_url
  // A code that cannot be drawn must not cost the receipt: the failure becomes null, and the block
  // with the code and the address is left out.
  const code = url ? await qrCode(url).catch(() => null) : null
  return asPdf(
    await writeReceipt(invoice.invoice_number ?? '', (parts) => [
      parts.framed({ text: 'Faktura przyjęta i zarejestrowana w KSeF', bold: true, fontSize: 10 }),
      entriesOf(parts, receivedEntries(invoice, xml)),
      ...(code && url ? [verification(code, url)] : []),
      { text: `${xml ? SIGNED : UNSIGNED}\nWygenerowano: ${formatMoment(new Date())}`, fontSize: 7 },
    ]),
  )
}
