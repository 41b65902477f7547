/*
 * Decides whether an invoice would be accepted into the simulated KSeF, and keeps the accepted
 * ones with the numbers they receive. What passes the checks in take goes to store, which numbers
 * it, adds it to the list and the duplicate index, and writes the list to the file when there is
 * one. metadataOf and receiptOf read amounts and parties afresh from the kept document. store
 * checks nothing itself, so whoever calls it directly must bring a document that can be parsed.
 */
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { isValidNip } from '@/core/nip'
import { parseKsefInvoiceXml } from '../../reader/parseKsefInvoiceXml'
import { schemaErrors } from './schema'

/**
 * Base64 and not hex, because verdict.ts hashes the same way and compares the results. A string is
 * hashed as its UTF-8 bytes.
 */
export const sha256 = (content: string | Uint8Array): string => createHash('sha256').update(content).digest('base64')

export interface Kept {
  ksefNumber: string
  xml: string
  hash: string
  session: string
  reference: string
  acceptedAt: string
  /** it was handed out before it came here */
  isOffline?: boolean
}

export interface Verdict {
  code: number
  description: string
  details?: string[]
  extensions?: Record<string, string>
}

/** What stands before the last hyphen of a number, checked by CRC-8 (polynomial 0x07). */
function checkSum(text: string): string {
  // The single byte 0x41 gives C0: it is shifted eight times, with 0x07 mixed in when the top bit
  // falls out. The 0xff mask is needed because shifts in JavaScript work on 32 bits.
  let crc = 0
  for (const byte of Buffer.from(text)) {
    crc ^= byte
    for (let bit = 0; bit < 8; bit++) crc = ((crc << 1) ^ (crc & 0x80 ? 0x07 : 0)) & 0xff
  }
  return crc.toString(16).toUpperCase().padStart(2, '0')
}

/**
 * The Swedish locale writes year, month and day with hyphens, so two days compare correctly as
 * strings. Warsaw time decides: 23:30 UTC on 31 December is already 1 January.
 */
const day = (at: number) => new Date(at).toLocaleDateString('sv', { timeZone: 'Europe/Warsaw' })

/** Every invoice that the system has taken, kept in a file when it is told one. */
export function createArchive(now: () => number, file: string | null) {
  const kept: Kept[] = file && existsSync(file) ? (JSON.parse(readFileSync(file, 'utf8')) as Kept[]) : []
  // Seller, type and number make it the same invoice; one with another amount or date is still a
  // duplicate.
  const identity = (xml: string) => {
    const { seller, invoice } = parseKsefInvoiceXml(xml)!
    return [seller.nip, invoice.invoiceType, invoice.invoiceNumber].join('|')
  }
  const known = new Map(kept.map((each) => [identity(each.xml), each]))

  function store(xml: string, session: string, reference: string, isOffline = false): Kept {
    const { seller } = parseKsefInvoiceXml(xml)!
    // The last six characters are the place in the list in hex, so the 26th invoice has 00001A
    // there. That keeps numbers apart when seller, day and the six digits from the hash agree.
    // standIn.ts relies on the seller's NIP standing first.
    const head = `${seller.nip}-${day(now()).replaceAll('-', '')}-${sha256(reference + xml)
      .replace(/[^\d]/g, '')
      .padEnd(6, '0')
      .slice(0, 6)}${(kept.length + 1).toString(16).toUpperCase().padStart(6, '0')}`
    const added: Kept = {
      ksefNumber: `${head}-${checkSum(head)}`,
      xml,
      hash: sha256(xml),
      session,
      reference,
      acceptedAt: new Date(now()).toISOString(),
      isOffline,
    }
    kept.push(added)
    known.set(identity(xml), added)
    if (file) writeFileSync(file, JSON.stringify(kept))
    return added
  }

  return {
    kept,
    store,
    /** Takes an invoice of a company, or says why not. */
    async take(
      xml: string,
      company: string,
      session: string,
      reference: string,
      { fitsSchema = false, isOffline = false } = {},
    ): Promise<[Verdict, Kept?]> {
      const refused = (code: number, description: string, ...details: string[]): [Verdict] => [
        { code, description, details },
      ]
      // Refuses processing instructions other than the XML declaration, and the control characters
      // U+007F to U+009F except U+0085, which is a line break.
      if (/<\?(?!xml )|[\u007f-\u0084\u0086-\u009f]/.test(xml)) return refused(430, 'Błąd weryfikacji pliku faktury')
      // Has to come before the parsing, whose result is taken for granted below. A package that
      // fitted the schema as a whole skips it.
      const errors = fitsSchema ? [] : await schemaErrors(xml)
      if (errors.length > 0) return refused(450, 'Błąd weryfikacji semantyki dokumentu faktury', ...errors)
      const { seller, buyer, invoice } = parseKsefInvoiceXml(xml)!
      if (seller.nip !== company) return refused(410, 'Nieprawidłowy zakres uprawnień')
      if ([seller.nip, buyer.nip].some((nip) => nip && !isValidNip(nip)))
        return refused(450, 'Błąd weryfikacji semantyki dokumentu faktury', 'Nieprawidłowy NIP')
      if (invoice.invoiceDate > day(now()))
        return refused(450, 'Błąd weryfikacji semantyki dokumentu faktury', 'Data wystawienia (P_1) jest z przyszłości')
      // Nothing is awaited from here until store is done, so two simultaneous calls with the same
      // invoice cannot both find its place free.
      const original = known.get(identity(xml))
      if (original)
        return [
          {
            code: 440,
            description: 'Duplikat faktury',
            details: [`Duplikat faktury. Faktura o numerze KSeF: ${original.ksefNumber} została już przesłana`],
            extensions: {
              originalKsefNumber: original.ksefNumber,
              originalSessionReferenceNumber: original.session,
            },
          },
        ]
      return [{ code: 200, description: 'Sukces' }, store(xml, session, reference, isOffline)]
    },
  }
}
export type Archive = ReturnType<typeof createArchive>

export function metadataOf({ xml, hash, ksefNumber, acceptedAt, isOffline }: Kept) {
  const { seller, buyer, invoice } = parseKsefInvoiceXml(xml)!
  const sum = (parts: { amount: number }[]) => parts.reduce((total, { amount }) => total + amount, 0)
  // The VAT alone is multiplied by the exchange rate: 23 at a rate of 4.5 becomes 103.5, while net
  // and gross stay as the invoice has them. A type such as KOR_ZAL is written KorZal.
  return {
    ksefNumber,
    invoiceNumber: invoice.invoiceNumber,
    issueDate: invoice.invoiceDate,
    invoicingDate: acceptedAt,
    acquisitionDate: acceptedAt,
    permanentStorageDate: acceptedAt,
    seller: { nip: seller.nip, name: seller.name },
    buyer: { identifier: buyer.nip ? { type: 'Nip', value: buyer.nip } : { type: 'None' }, name: buyer.name },
    netAmount: sum(invoice.netAmounts),
    grossAmount: invoice.grossTotal,
    vatAmount: sum(invoice.vatAmounts) * (invoice.exchangeRate ?? 1),
    currency: invoice.currency,
    invoicingMode: isOffline ? 'Offline' : 'Online',
    invoiceType: invoice.invoiceType
      .toLowerCase()
      .replace(/(^|_)(\w)/g, (_, __, letter: string) => letter.toUpperCase()),
    formCode: { systemCode: 'FA (3)', schemaVersion: '1-0E', value: 'FA' },
    isSelfInvoicing: false,
    hasAttachment: false,
    invoiceHash: hash,
  }
}

export function receiptOf({ xml, hash, ksefNumber, session, acceptedAt, isOffline }: Kept): string {
  const { seller, invoice } = parseKsefInvoiceXml(xml)!
  // The ampersand has to go first, or the one that the second replacement brings in would be
  // escaped again.
  const written = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')
  return `<?xml version="1.0" encoding="utf-8"?>
<Potwierdzenie xmlns="http://upo.schematy.mf.gov.pl/KSeF/v4-3">
  <NazwaPodmiotuPrzyjmujacego>Ministerstwo Finansów</NazwaPodmiotuPrzyjmujacego>
  <NumerReferencyjnySesji>${session}</NumerReferencyjnySesji>
  <Uwierzytelnienie>
    <IdKontekstu><Nip>${seller.nip}</Nip></IdKontekstu>
    <SkrotDokumentuUwierzytelniajacego>${sha256(session)}</SkrotDokumentuUwierzytelniajacego>
  </Uwierzytelnienie>
  <NazwaStrukturyLogicznej>Schemat_FA(3)_v1-0E.xsd</NazwaStrukturyLogicznej>
  <KodFormularza>FA (3)</KodFormularza>
  <Dokument>
    <NipSprzedawcy>${seller.nip}</NipSprzedawcy>
    <NumerKSeFDokumentu>${ksefNumber}</NumerKSeFDokumentu>
    <NumerFaktury>${written(invoice.invoiceNumber)}</NumerFaktury>
    <DataWystawieniaFaktury>${invoice.invoiceDate}</DataWystawieniaFaktury>
    <DataPrzeslaniaDokumentu>${acceptedAt}</DataPrzeslaniaDokumentu>
    <DataNadaniaNumeruKSeF>${acceptedAt}</DataNadaniaNumeruKSeF>
    <SkrotDokumentu>${hash}</SkrotDokumentu>
    <TrybWysylki>${isOffline ? 'Offline' : 'Online'}</TrybWysylki>
  </Dokument>
</Potwierdzenie>
`
}
