/*
 * Turns the XML of a KSeF invoice into one plain record, finding elements by name and checking no
 * schema. parseKsefInvoiceXml guards the entry; readDocument cuts out the header, the subjects and
 * the Fa block, and hands that block's markup to one reader for each group of fields. The readers
 * share no mutable state: they take a string and return new values. An absent block is an empty
 * string, in which further reads find nothing, so gaps end as empty texts, zeros or defaults
 * instead of errors. The invoice must be read before its lines, because its type decides how a
 * zero quantity is taken.
 */
import { vatPercent } from '@/core/money'
import type { KsefLineItem, KsefSubject, ParsedKsefInvoice, RateSum } from './parsedInvoice'
import { readXmlBlock, readXmlBlocks, readXmlText, readXmlTextWithAttributes } from './xml'

/** The sums by rate: the end of their elements' names, and what they are for. Those without VAT have a net sum only. */
const RATES: readonly (readonly [element: string, label: string])[] = [
  ['1', '23%'],
  ['2', '8%'],
  ['3', '5%'],
  ['4', 'ryczałt dla taksówek'],
  ['5', 'procedura OSS'],
  ['6', '0%'],
  ['7', 'zw'],
  ['6_1', '0% krajowa'],
  ['6_2', '0% WDT'],
  ['6_3', '0% eksport'],
  ['8', 'np I'],
  ['9', 'np II'],
  ['10', 'odwrotne obciążenie'],
  ['11', 'procedura marży'],
]

/**
 * parseFloat reads up to the first character that cannot belong to a number, and the NaN that it
 * gives for an empty or unreadable text becomes 0.
 */
const numberIn = (text: string): number => parseFloat(text) || 0
/**
 * Absent, unreadable and zero all come out as 0 here. Where the difference matters, as in
 * amountDue and sumsByRate, the text itself is tested first.
 */
const readNumber = (markup: string, name: string): number => numberIn(readXmlText(markup, name))

/** Each text of a record by the element that holds it. */
const readTexts = <Key extends string>(markup: string, elements: Record<Key, string>): Record<Key, string> =>
  Object.fromEntries(
    Object.entries<string>(elements).map(([key, element]) => [key, readXmlText(markup, element)]),
  ) as Record<Key, string>

/**
 * Serves seller, buyer and third parties alike. The joined vatId wins when either of its halves
 * has text, as "DE" + "123456789" gives "DE123456789", because + binds tighter than ||; NrID
 * counts only when both are empty. A subject without a country is taken as Polish, even one whose
 * whole block is absent.
 */
export function parseKsefSubject(block: string): KsefSubject {
  const identity = readXmlBlock(block, 'DaneIdentyfikacyjne')
  const address = readXmlBlock(block, 'Adres')
  return {
    ...readTexts(identity, { nip: 'NIP', brakId: 'BrakID', name: 'Nazwa' }),
    vatId: readXmlText(identity, 'KodUE') + readXmlText(identity, 'NrVatUE') || readXmlText(identity, 'NrID'),
    country: readXmlText(address, 'KodKraju') || 'PL',
    ...readTexts(address, { addressLine1: 'AdresL1', addressLine2: 'AdresL2' }),
    ...readTexts(block, { clientNumber: 'NrKlienta', jst: 'JST', gv: 'GV', rola: 'Rola' }),
  }
}

/**
 * The result follows the order of RATES, not that of the document, and leaves out rates that the
 * document does not mention.
 */
const sumsByRate = (fa: string, prefix: string): RateSum[] =>
  RATES.flatMap(([element, rate]) => {
    // The text is tested, not the number: "0.00" is a non-empty string, so a stated zero keeps its
    // entry, while an absent element gives none.
    const text = readXmlText(fa, prefix + element)
    return text ? [{ rate, amount: numberIn(text) }] : []
  })

/** Lines of goods and, on an advance invoice, of the order that it is paid for. */
function readLines(fa: string, isCorrection: boolean): KsefLineItem[] {
  // Order lines are a fallback: a single FaWiersz is enough for the order to be ignored.
  const lines = readXmlBlocks(fa, 'FaWiersz')
  // Used only as the label of lines that state no rate; the net amounts are worked out from the
  // stated rate alone.
  const usualRate = readXmlText(fa, 'P_PMarzy') === '1' ? 'marża' : '23'
  if (lines.length > 0) return lines.map((line) => readLine(line, '', isCorrection, usualRate))
  return readXmlBlocks(readXmlBlock(fa, 'Zamowienie'), 'ZamowienieWiersz').map((line) =>
    readLine(line, 'Z', isCorrection, usualRate),
  )
}

/**
 * Reads both kinds of line. With the ending "Z" a name such as P_7 becomes P_7Z, and the few
 * elements that do not follow that pattern are named in full.
 */
function readLine(line: string, ending: '' | 'Z', isCorrection: boolean, usualRate: string): KsefLineItem {
  const text = (name: string) => readXmlText(line, name + ending)
  // The ending stands in the middle of the second name (P_12Z_XII), so text(), which appends it,
  // cannot build it.
  const statedRate = text('P_12') || readXmlText(line, `P_12${ending}_XII`)
  /** the net amount, or what is left of the gross one */
  const net = (name: string, gross: string) => {
    // A stated net amount wins, even a stated zero, since "0" is a non-empty text. With neither
    // net nor gross the result is 0.
    if (text(name) || !text(gross)) return numberIn(text(name))
    // For the line's total the stated VAT is subtracted before any rate is tried, which keeps the
    // document's own rounding. It does not apply to unit prices, as P_11Vat belongs to the whole
    // line.
    if (name === 'P_11' && text('P_11Vat')) return numberIn(text(gross)) - numberIn(text('P_11Vat'))
    // A gross 16.20 at the rate "8" gives 16.20 / 1.08 = 15.00. The result is not rounded here.
    return numberIn(text(gross)) / (1 + vatPercent(statedRate) / 100)
  }
  // Kept as text because the number alone cannot tell "0" from nothing. On a correction "0" stays
  // 0 and a missing quantity becomes 1; on other invoices both become 1.
  const quantity = text('P_8B')
  return {
    lineNumber: parseInt(readXmlText(line, ending ? 'NrWierszaZam' : 'NrWierszaFa'), 10) || 0,
    description: text('P_7') || 'Pozycja',
    unit: text('P_8A') || 'szt',
    // a correction may leave nothing of a line
    quantity: numberIn(quantity) || (isCorrection && /^[+-]?[.\d]/.test(quantity) ? 0 : 1),
    unitPriceNet: net('P_9A', 'P_9B'),
    // with VAT where the unit's price has it
    discount: numberIn(text('P_10')) / (text('P_9A') || !text('P_9B') ? 1 : 1 + vatPercent(statedRate) / 100),
    lineNetAmount: ending ? readNumber(line, 'P_11NettoZ') : net('P_11', 'P_11A'),
    lineGrossAmount: ending || !text('P_11A') ? null : readNumber(line, 'P_11A'),
    vatRate: statedRate || usualRate,
    isBefore: readXmlText(line, `StanPrzed${ending}`) === '1',
  }
}

/**
 * Undefined for an absent or wholly empty block, and readDocument then leaves the key out. A block
 * that holds just a space still counts and yields empty lists and zeros.
 */
function readSettlement(fa: string): ParsedKsefInvoice['settlement'] {
  const block = readXmlBlock(fa, 'Rozliczenie')
  if (!block) return undefined
  const parts = (name: string) =>
    readXmlBlocks(block, name).map((part) => ({
      amount: readNumber(part, 'Kwota'),
      reason: readXmlText(part, 'Powod'),
    }))
  return {
    charges: parts('Obciazenia'),
    deductions: parts('Odliczenia'),
    totalCharges: readNumber(block, 'SumaObciazen'),
    totalDeductions: readNumber(block, 'SumaOdliczen'),
    amountToPay: readNumber(block, 'DoZaplaty'),
    amountToSettle: readNumber(block, 'DoRozliczenia'),
  }
}

/**
 * The stated amount to pay comes first, then an amount to settle, which means that nothing is due,
 * and last the invoice's total. With P_15 at 100, DoZaplaty "0.00" gives 0, while a settlement
 * that states neither amount gives 100.
 */
function amountDue(fa: string): number {
  const settlement = readXmlBlock(fa, 'Rozliczenie')
  // Presence is checked on the text, since a stated 0.00 must not fall through to the full total.
  if (readXmlText(settlement, 'DoZaplaty')) return readNumber(settlement, 'DoZaplaty')
  return readXmlText(settlement, 'DoRozliczenia') ? 0 : readNumber(fa, 'P_15')
}

/** As the document says it, else as its VAT in złoty tells it. */
function exchangeRate(fa: string, currency: string): number | null {
  // An invoice without a currency arrives here as PLN too, through the default in readInvoice.
  if (currency === 'PLN') return 1
  // The search covers the whole block, so a rate written inside a line is found as well; the first
  // one stands for the invoice.
  const stated = readNumber(fa, 'KursWalutyZ') || readNumber(fa, 'KursWaluty')
  if (stated) return stated
  // Each pair holds the VAT in the invoice's currency and the same VAT in złoty, from the W
  // element.
  const sums = ['1', '2', '3', '4'].map((rate) => [readNumber(fa, `P_14_${rate}`), readNumber(fa, `P_14_${rate}W`)])
  const [foreign, polish] = sums.find(([vat, inZloty]) => vat && inZloty) ?? []
  // VAT of 23.00 that equals 98.90 zł gives 4.3, rounded to four decimals. Without a pair of two
  // non-zero sums the rate stays null, not 0 or 1.
  return foreign && polish ? Math.round((polish / foreign) * 10_000) / 10_000 : null
}

function readInvoice(fa: string): ParsedKsefInvoice['invoice'] {
  const period = readXmlBlock(fa, 'OkresFa')
  const currency = readXmlText(fa, 'KodWaluty') || 'PLN'
  return {
    currency,
    exchangeRate: exchangeRate(fa, currency),
    ...readTexts(fa, { invoiceDate: 'P_1', placeOfIssue: 'P_1M', invoiceNumber: 'P_2', saleDate: 'P_6' }),
    ...readTexts(period, { periodFrom: 'P_6_Od', periodTo: 'P_6_Do' }),
    invoiceType: readXmlText(fa, 'RodzajFaktury') || 'VAT',
    netAmounts: sumsByRate(fa, 'P_13_'),
    vatAmounts: sumsByRate(fa, 'P_14_'),
    grossTotal: readNumber(fa, 'P_15'),
    amountDue: amountDue(fa),
    corrected: readXmlBlocks(fa, 'DaneFaKorygowanej').map((block) =>
      readTexts(block, { number: 'NrFaKorygowanej', ksefNumber: 'NrKSeFFaKorygowanej', date: 'DataWystFaKorygowanej' }),
    ),
    correctionReason: readXmlText(fa, 'PrzyczynaKorekty'),
    advances: readXmlBlocks(fa, 'FakturaZaliczkowa').map(
      (block) => readXmlText(block, 'NrKSeFFaZaliczkowej') || readXmlText(block, 'NrFaZaliczkowej'),
    ),
  }
}

/**
 * Without a payment block the record is still there, with empty texts and no parts.
 */
function readPayment(fa: string): ParsedKsefInvoice['payment'] {
  const payment = readXmlBlock(fa, 'Platnosc')
  return {
    ...readTexts(payment, { zaplacono: 'Zaplacono', dataZaplaty: 'DataZaplaty' }),
    parts: readXmlBlocks(payment, 'ZaplataCzesciowa').map((part) => ({
      amount: readNumber(part, 'KwotaZaplatyCzesciowej'),
      date: readXmlText(part, 'DataZaplatyCzesciowej'),
    })),
    deadline: readXmlText(readXmlBlock(payment, 'TerminPlatnosci'), 'Termin'),
    form: readXmlText(payment, 'FormaPlatnosci'),
    ...readTexts(readXmlBlock(payment, 'RachunekBankowy'), {
      bankAccount: 'NrRB',
      bankName: 'NazwaBanku',
      swift: 'SWIFT',
      rachunekWlasnyBanku: 'RachunekWlasnyBanku',
    }),
    description: readXmlText(payment, 'OpisPlatnosci'),
  }
}

/**
 * The keys are the element names that readAnnotations looks up, and their order decides which wins
 * if several are marked "1".
 */
const MARGINS = {
  P_PMarzy_2: 'biura podróży',
  P_PMarzy_3_1: 'towary używane',
  P_PMarzy_3_2: 'dzieła sztuki',
  P_PMarzy_3_3: 'przedmioty kolekcjonerskie i antyki',
}

/**
 * Flags stay as the document writes them. Only the exemption's basis and the margin's kind are
 * chosen from several elements: the first basis with text, and the first margin marked "1".
 */
function readAnnotations(fa: string): ParsedKsefInvoice['adnotacje'] {
  const block = readXmlBlock(fa, 'Adnotacje')
  return {
    ...readTexts(block, { p16: 'P_16', p17: 'P_17', p18: 'P_18', p18a: 'P_18A', p23: 'P_23' }),
    ...readTexts(readXmlBlock(block, 'Zwolnienie'), { p19: 'P_19', p19n: 'P_19N' }),
    exemptionBasis: ['P_19A', 'P_19B', 'P_19C'].map((element) => readXmlText(block, element)).find(Boolean) ?? '',
    ...readTexts(readXmlBlock(block, 'NoweSrodkiTransportu'), { p22: 'P_22', p22n: 'P_22N' }),
    ...readTexts(readXmlBlock(block, 'PMarzy'), { pMarzy: 'P_PMarzy', pMarzyN: 'P_PMarzyN' }),
    marginKind: Object.entries(MARGINS).find(([element]) => readXmlText(block, element) === '1')?.[1] ?? '',
  }
}

/** Reads as much as there is; nothing only when there is no text at all. */
export function parseKsefInvoiceXml(xml: string | null | undefined): ParsedKsefInvoice | null {
  // Null and empty text stop here. Any other text gets a record, even an error message without
  // markup, so a result is no proof that an invoice was read.
  if (!xml) return null
  try {
    // Whatever is thrown while reading becomes null, so callers have one case to handle and no
    // exception.
    return readDocument(xml)
  } catch {
    return null
  }
}

/**
 * Fa is cut out once and shared by the readers of everything between the subjects and the footer.
 * A type that starts with KOR marks a correction, and this flag is what readLines needs from the
 * finished invoice.
 */
function readDocument(xml: string): ParsedKsefInvoice {
  const header = readXmlBlock(xml, 'Naglowek')
  const { attributes } = readXmlTextWithAttributes(header, 'KodFormularza')
  const fa = readXmlBlock(xml, 'Fa')
  const invoice = readInvoice(fa)
  const settlement = readSettlement(fa)
  return {
    header: {
      kodSystemowy: attributes.kodSystemowy ?? '',
      wersjaSchemy: attributes.wersjaSchemy ?? '',
      ...readTexts(header, {
        variant: 'WariantFormularza',
        creationDate: 'DataWytworzeniaFa',
        systemInfo: 'SystemInfo',
      }),
    },
    seller: parseKsefSubject(readXmlBlock(xml, 'Podmiot1')),
    buyer: parseKsefSubject(readXmlBlock(xml, 'Podmiot2')),
    thirdParties: readXmlBlocks(xml, 'Podmiot3').map(parseKsefSubject),
    invoice,
    lineItems: readLines(fa, invoice.invoiceType.startsWith('KOR')),
    ...(settlement && { settlement }),
    additionalDescriptions: readXmlBlocks(fa, 'DodatkowyOpis').map((block) =>
      readTexts(block, { key: 'Klucz', value: 'Wartosc' }),
    ),
    payment: readPayment(fa),
    adnotacje: readAnnotations(fa),
    footer: readTexts(readXmlBlock(readXmlBlock(xml, 'Stopka'), 'Rejestry'), {
      pelnaNazwa: 'PelnaNazwa',
      krs: 'KRS',
      regon: 'REGON',
      bdo: 'BDO',
    }),
  }
}
