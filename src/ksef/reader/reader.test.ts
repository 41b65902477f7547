/*
 * Pins down how the reader treats incomplete, odd and hostile markup, and how the labels write
 * codes and accounts. Most invoice cases pass a fragment of the Fa block through read and compare
 * a few fields of the record. The expected values double as worked examples of the defaults and
 * the arithmetic.
 */
import { describe, expect, it } from 'vitest'
import { formatBankAccount, getKsefPaymentFormLabel, getKsefSubjectRoleLabel } from './labels'
import { parseKsefInvoiceXml } from './parseKsefInvoiceXml'
import { decodeXmlEntities, readXmlBlocks, readXmlText } from './xml'

/**
 * Wraps the fragment so that it is found as the Fa block; what a case leaves out shows the
 * defaults.
 */
const read = (fa: string) => parseKsefInvoiceXml(`<Faktura><Fa>${fa}</Fa></Faktura>`)!

describe('finding elements', () => {
  // In the third case the elements holding a tag or CDATA are passed over, as are the empty ones,
  // until "c" is plain text. In the last, "&amp;lt;" must end as "&lt;": a second pass would turn
  // it into "<".
  it.each([
    ['whole names only', '<P_1M>a</P_1M><P_1 x="1"> b </P_1>', 'P_1', 'b'],
    ['prefixes and capitals', '<tns:p_1>a</TNS:P_1>', 'P_1', 'a'],
    ['text without markup', '<A><B/></A><A><![CDATA[x]]></A><A/><A /><A>c</A>', 'A', 'c'],
    ['one pass of references', '<A>&amp;lt;&#65;&#x17C;</A>', 'A', '&lt;Aż'],
  ])('%s', (_, markup, name, text) => expect(readXmlText(markup, name)).toBe(text))

  // Neither input ever closes an element, so a search that started again from each opening tag
  // would take quadratic time. 0x110000 is one past the last Unicode code point, for which
  // String.fromCodePoint throws; the reference must stay as written.
  it('is quick with what was made to be slow, and leaves impossible characters', () => {
    const started = performance.now()
    readXmlBlocks('<Fa '.repeat(250_000), 'Fa')
    readXmlBlocks('<Fa>'.repeat(250_000), 'Fa')
    expect(performance.now() - started).toBeLessThan(1000)
    expect(decodeXmlEntities('&#x110000;')).toBe('&#x110000;')
  })
})

describe('reading an invoice', () => {
  it('gives a record for any text, and nothing for none', () => {
    expect(parseKsefInvoiceXml('')).toBeNull()
    // Text without any markup still gives a record, with the defaults in place.
    expect(parseKsefInvoiceXml('Błąd pobierania')).toMatchObject({
      invoice: { invoiceType: 'VAT', currency: 'PLN', grossTotal: 0 },
      seller: { name: '', country: 'PL' },
      lineItems: [],
    })
    expect(parseKsefInvoiceXml('x')!.settlement).toBeUndefined()
    expect(read('<Rozliczenie> </Rozliczenie>').settlement).toMatchObject({ charges: [], amountToPay: 0 })
  })

  it('names the sum of every rate', () => {
    // The sums come in the order of the rates' table, so "zw" precedes "0% WDT" though the
    // document has them the other way round, and a stated 0.00 is kept.
    const sums = read(
      '<P_13_1>100.00</P_13_1><P_14_1>23.00</P_14_1><P_13_5>10</P_13_5><P_14_5>1.9</P_14_5><P_13_6_2>7</P_13_6_2><P_13_7>50</P_13_7>' +
        '<P_13_10>0.00</P_13_10>',
    ).invoice
    expect(sums.netAmounts.map(({ rate, amount }) => [rate, amount])).toEqual([
      ['23%', 100],
      ['procedura OSS', 10],
      ['zw', 50],
      ['0% WDT', 7],
      ['odwrotne obciążenie', 0],
    ])
    expect(sums.vatAmounts.map(({ amount }) => amount)).toEqual([23, 1.9])
  })

  it('takes the tax out of gross prices, and fills in what a line leaves out', () => {
    // At 8% the gross 10.80, 5.40 and 16.20 become 10.00, 5.00 and 15.00. The second line's zero
    // quantity becomes 1, because this is no correction.
    const { lineItems } = read(
      '<FaWiersz><P_8B>2</P_8B><P_9B>10.80</P_9B><P_10>5.40</P_10><P_11A>16.20</P_11A><P_12>8</P_12></FaWiersz><FaWiersz><P_8B>0</P_8B></FaWiersz>',
    )
    expect(lineItems[0]).toMatchObject({ quantity: 2, vatRate: '8' })
    const { unitPriceNet, discount, lineNetAmount } = lineItems[0]!
    // The divisions are not rounded by the reader, so they are compared at two decimals.
    expect([unitPriceNet, discount, lineNetAmount].map((sum) => sum.toFixed(2))).toEqual(['10.00', '5.00', '15.00'])
    expect(lineItems[1]).toMatchObject({ description: 'Pozycja', unit: 'szt', quantity: 1, vatRate: '23' })
  })

  it('keeps apart how a corrected line stood and stands', () => {
    // Here the same zero quantity stays 0, because the type is KOR.
    const { lineItems, invoice } = read(
      '<RodzajFaktury>KOR</RodzajFaktury><DaneFaKorygowanej><NrFaKorygowanej>FV/1</NrFaKorygowanej></DaneFaKorygowanej>' +
        '<FaWiersz><P_8B>3</P_8B><StanPrzed>1</StanPrzed></FaWiersz><FaWiersz><P_8B>0</P_8B></FaWiersz>',
    )
    expect(lineItems.map(({ quantity, isBefore }) => [quantity, isBefore])).toEqual([
      [3, true],
      [0, false],
    ])
    expect(invoice.corrected).toEqual([{ number: 'FV/1', ksefNumber: '', date: '' }])
  })

  // Only a stated amount to pay or to settle replaces the total; a sum of charges alone does not.
  it.each([
    ['<P_15>100</P_15>', 100],
    ['<P_15>100</P_15><Rozliczenie><DoZaplaty>0.00</DoZaplaty></Rozliczenie>', 0],
    ['<P_15>100</P_15><Rozliczenie><DoRozliczenia>5</DoRozliczenia></Rozliczenie>', 0],
    ['<P_15>100</P_15><Rozliczenie><SumaObciazen>5</SumaObciazen></Rozliczenie>', 100],
  ])('of %s, %d is due', (fa, due) => expect(read(fa).invoice.amountDue).toBe(due))

  // The last case has no stated rate: 98.90 / 23.00 = 4.3.
  it.each([
    ['', 1],
    ['<KodWaluty>EUR</KodWaluty>', null],
    ['<KodWaluty>EUR</KodWaluty><FaWiersz><KursWaluty>4.2512</KursWaluty></FaWiersz>', 4.2512],
    ['<KodWaluty>EUR</KodWaluty><P_14_1>23.00</P_14_1><P_14_1W>98.90</P_14_1W>', 4.3],
  ])('%s is worth %s zł', (fa, rate) => expect(read(fa).invoice.exchangeRate).toBe(rate))
})

it('writes codes and accounts', () => {
  const number = '61109010140000071219812874'
  // Spaces are dropped before grouping, so a misplaced one does no harm. Polish numbers are
  // grouped with or without their PL, the German one is only joined up, and an empty one shows as
  // a dash.
  expect(
    [` ${number.slice(0, 3)} ${number.slice(3)}`, `PL${number}`, 'DE89 3704 0044', ''].map(formatBankAccount),
  ).toEqual(['61 1090 1014 0000 0712 1981 2874', 'PL 61 1090 1014 0000 0712 1981 2874', 'DE8937040044', '-'])
  // A code without a label must stay visible: the payment form as it is, the role with a word
  // before it.
  expect([getKsefPaymentFormLabel('6'), getKsefPaymentFormLabel('9'), getKsefSubjectRoleLabel('9')]).toEqual([
    'Przelew',
    '9',
    'Rola 9',
  ])
})
