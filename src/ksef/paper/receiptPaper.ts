/*
 * Lays out the sheet that both kinds of receipt share, and fills it for the receipt signed by
 * KSeF. Values are read from the XML by element name into entries, and entriesOf drops the empty
 * ones, so an element that is absent costs only its row. writeReceipt adds title, foot and heading
 * around whatever content its caller builds from the parts. generateUpoPdf uses the same helpers
 * for the plain receipt.
 */
import { formatMoment } from '@/core/dates'
import { mm, type PaperParts, type PdfContent, writePaper } from '@/core/documents'
import { readXmlBlock, readXmlText } from '../reader/xml'

/**
 * Null, undefined and empty text all mean that there is nothing to print. A caller that wants the
 * row to stay must put in a dash itself.
 */
export type Entry = readonly [name: string, value: string | null | undefined]

/** The first of the elements that says something. */
export const firstText = (xml: string, names: readonly string[]): string =>
  names.map((name) => readXmlText(xml, name)).find(Boolean) ?? ''

/** An instant as clocks in Poland show it; what cannot be read as one stands as it is. */
export const moment = (instant: string): string =>
  Number.isNaN(Date.parse(instant)) ? instant : formatMoment(instant, { seconds: true })

/**
 * The filter has already removed missing values, which the compiler does not see, hence the
 * assertion. Order is kept, so the entries are printed as they were listed.
 */
export const entriesOf = ({ notes }: PaperParts, entries: readonly Entry[]): PdfContent =>
  notes(
    entries.filter(([, value]) => value).map(([name, value]) => [name, { text: value!, bold: true }]),
    62,
  )

/**
 * Serves as heading, as foot and as the start of the document's title.
 */
const TITLE = 'Urzędowe Poświadczenie Odbioru'

/**
 * `write` gets the parts only once the paper is being made, so content that needs them is built
 * inside this callback. What it returns goes below the heading.
 */
export const writeReceipt = (invoiceNumber: string, write: (parts: PaperParts) => PdfContent[]): Promise<Uint8Array> =>
  writePaper(
    { title: `${TITLE} ${invoiceNumber}`, author: 'Krajowy System e-Faktur', foot: TITLE, numbered: true },
    (parts) => [parts.head(TITLE, invoiceNumber, 'Krajowy System e-Faktur (KSeF)'), ...write(parts)],
  )

/** What the receipt says of one invoice. */
const documentEntries = (document: string): Entry[] => [
  ['Numer KSeF dokumentu', readXmlText(document, 'NumerKSeFDokumentu')],
  ['Numer faktury', readXmlText(document, 'NumerFaktury')],
  ['NIP sprzedawcy', readXmlText(document, 'NipSprzedawcy')],
  ['Data wystawienia faktury', readXmlText(document, 'DataWystawieniaFaktury')],
  ['Data przesłania dokumentu', moment(readXmlText(document, 'DataPrzeslaniaDokumentu'))],
  ['Data nadania numeru KSeF', moment(readXmlText(document, 'DataNadaniaNumeruKSeF'))],
  ['Skrót dokumentu', readXmlText(document, 'SkrotDokumentu')],
  ['Tryb wysyłki', readXmlText(document, 'TrybWysylki')],
]

/** Who has received it, from whom, and in which form. */
const receiverEntries = (xml: string): Entry[] => {
  // The identifier of the context and the token are sought in this block alone, so that an element
  // of the same name elsewhere in the receipt is not taken for them.
  const proof = readXmlBlock(xml, 'Uwierzytelnienie')
  return [
    ['Podmiot przyjmujący', readXmlText(xml, 'NazwaPodmiotuPrzyjmujacego')],
    ['Numer referencyjny sesji', readXmlText(xml, 'NumerReferencyjnySesji')],
    ['Identyfikator kontekstu', firstText(proof, ['Nip', 'IdWewnetrzny', 'IdZlozonyVatUE', 'IdDostawcyUslugPeppol'])],
    ['Numer referencyjny tokena', readXmlText(proof, 'NumerReferencyjnyTokenaKSeF')],
    ['Skrót dokumentu uwierzytelniającego', readXmlText(proof, 'SkrotDokumentuUwierzytelniajacego')],
    ['Struktura logiczna', readXmlText(xml, 'NazwaStrukturyLogicznej')],
    ['Kod formularza', readXmlText(xml, 'KodFormularza')],
  ]
}

/** The receipt as KSeF has signed it: who has received, then each invoice. */
export const writeOfficialReceipt = (xml: string, documents: readonly string[]): Promise<Uint8Array> =>
  writeReceipt(documents.length === 1 ? readXmlText(documents[0]!, 'NumerFaktury') : '', (parts) => [
    parts.framed(entriesOf(parts, receiverEntries(xml))),
    ...documents.map((document): PdfContent => ({
      stack: [parts.caption('DOKUMENT'), entriesOf(parts, documentEntries(document))],
      unbreakable: true,
      margin: [0, 0, 0, mm(4)],
    })),
  ])
