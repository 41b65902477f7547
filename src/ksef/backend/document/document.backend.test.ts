/*
 * Issues invoices in a test database, writes their KSeF documents and checks these against the
 * schema, the project's own reader and the amounts of the invoice. issue creates an invoice as an
 * office user, and documentOf reads it back and makes the checks that hold for every document; the
 * tests add what is special to each case. They share one database, house and buyer and don't clean
 * up, so what an earlier case issued is still there for a later one.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Claims, type Database, service } from '#backend/database/database'
import { testDatabase } from '#backend/testing/database'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { round2 } from '@/core/money'
import { parseKsefInvoiceXml } from '../../reader/parseKsefInvoiceXml'
import { schemaErrors } from '../standIn/schema'
import { writeInvoiceXml } from './invoiceXml'
import { readSource } from './source'

let database: Database
let house: House
/**
 * Creates the invoices in issue; the uid is also passed to the database function by itself.
 */
let office: Claims & { uid: string }
let company: string
/**
 * Prepares and changes data as service, apart from the office user's rights.
 */
const run = <Row>(sql: string, values: string[] = []) => database.run<Row>(service, sql, values)

beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  office = await makePerson(database, house, 'admin')
  // Fills in the seller's details that the documents need. The ampersand in the name shows that
  // text is escaped, since a bare one would make the XML malformed.
  await run(
    `update branches set company_legal_name = 'Piec & Żar sp. z o.o.', company_nip = '5213214325', company_address = 'Lipowa 1',
       company_postal_code = '00-001', company_city = 'Warszawa', company_bank_account = '61 1090 1014 0000 0712 1981 2874',
       company_krs = '0000123456' where id = $1`,
    [house.branch],
  )
  const [made] = await run<{ id: string }>(
    `insert into contractors (organization_id, company_name, nip, address, postal_code, city)
     values ($1, 'Dąb SA', '7010001453', 'Leśna 5', '90-001', 'Łódź') returning id`,
    [house.organization],
  )
  // The buyer on whatever issue creates, unless a case overrides contractor_id.
  company = made!.id
})
afterAll(() => database.close())

/**
 * By default a line is 100 net, 23 VAT and 123 gross. A rate without a leading number, such as
 * "zw", parses to NaN and so bears no VAT. The fields in rest come last and replace the computed
 * ones without any recalculation. The angle brackets in the name test the escaping.
 */
const line = (rate = '23', net = 100, rest = {}) => {
  const vat = round2((net * (parseFloat(rate) || 0)) / 100)
  return {
    name: 'Bankiet <z winem>',
    quantity: 3,
    unit: 'szt.',
    price_net: net / 3,
    vat_rate: rate,
    amount_net: net,
    amount_vat: vat,
    amount_gross: round2(net + vat),
    ...rest,
  }
}
/**
 * Three pieces at 33.3333 come to 99.9999, so the line's stated gross of 100 has to be used and
 * not a product of the price.
 */
const fromGross = line('8', 92.59, { price_gross: 33.3333, amount_vat: 7.41, amount_gross: 100 })

async function issue(data: Record<string, unknown>, items: unknown[]): Promise<string> {
  // The case's data is spread after the defaults, so a case can replace any of them, for example
  // with a null contractor_id.
  const [made] = await database.run<{ invoice_id: string }>(
    office,
    `select create_invoice_atomic(null, $1::jsonb, $2::jsonb, $3) ->> 'invoice_id' as invoice_id`,
    [
      JSON.stringify({
        organization_id: house.organization,
        branch_id: house.branch,
        contractor_id: company,
        invoice_date: '2026-06-12',
        payment_method: 'przelew',
        due_date: '2026-06-26',
        ...data,
      }),
      JSON.stringify(items),
      office.uid,
    ],
  )
  return made!.invoice_id
}

/** Holds the invoice's document against the official schema and its sums against the invoice. */
async function documentOf(id: string) {
  const source = (await readSource((sql, values) => database.run(service, sql, values), id))!
  // A fixed time of writing keeps the document independent of the day on which the tests run.
  const xml = writeInvoiceXml(source, new Date('2026-06-12T10:00:00Z'))
  expect(await schemaErrors(xml), xml).toEqual([])
  // Shows that the validator does find mistakes: one value spoiled on purpose has to give exactly
  // one error. Otherwise the empty list above would prove little.
  expect(await schemaErrors(xml.replace(/<JST>2/, '<JST>0'))).toHaveLength(1)
  const read = parseKsefInvoiceXml(xml)!
  const sum = (parts: { amount: number }[]) => round2(parts.reduce((total, { amount }) => total + amount, 0))
  const { invoice } = source
  // Under the margin procedure the document states the gross amount where the net would stand, and
  // no VAT. A line of 100 net and 23 VAT appears as 123.00.
  const isMargin = invoice.annotations?.includes('margin')
  expect(sum(read.invoice.netAmounts)).toBe(isMargin ? invoice.amount_gross : invoice.amount_net)
  expect(sum(read.invoice.vatAmounts)).toBe(isMargin ? 0 : invoice.amount_vat)
  expect(read.invoice.grossTotal).toBe(invoice.amount_gross)
  // Deposits are due on top of the invoice's total. In the euro case 123 and 100 make 223,
  // deposits of 10 and -2.50 add 7.50, and 230.50 is due; the 10 already paid doesn't lower it.
  expect(read.invoice.amountDue).toBe(round2(invoice.amount_gross + invoice.deposit_amount))
  return { xml, read }
}

// A row holds a name, the data laid over the defaults of issue, the lines, and fragments that the
// XML must contain. The order of rows matters: the same lone "zw" line expects art. 113 at the
// start and art. 43 later, after rows in between have issued invoices with VAT. In the discount
// row, 10 net off at 23% is 12.30 gross, so 123 becomes 110.70.
it.each<[string, Record<string, unknown>, unknown[], string[]]>([
  ['an exempt company', {}, [line('zw')], ['art. 113']],
  [
    'every rate',
    {},
    ['23', '8', '5', '0', '0 KR', '0 WDT', '0 EX', 'zw', 'np', 'np I', 'oo', '22', '4'].map((rate) => line(rate)),
    ['<P_13_6_1>200.00', '<P_12>np I<', '<P_18>1<', '<P_19A>art. 43'],
  ],
  [
    'gross prices of a till',
    { fp: true, payment_status: 'paid', payment_method: 'gotowka' },
    [fromGross],
    ['<P_11A>100.00', '<FP>1<', '<Zaplacono>1'],
  ],
  ['a private buyer', { contractor_id: null, buyer_name: 'Jan Kot' }, [line()], ['<BrakID>1</BrakID><Nazwa>Jan Kot']],
  ['nobody named', { contractor_id: null }, [line()], ['<BrakID>1<']],
  ['exempt lines alone, of whom else charges VAT', {}, [line('zw')], ['art. 43']],
  [
    'euros, with deposits and a part paid',
    {
      currency_code: 'EUR',
      exchange_rate: 4.2512,
      payment_status: 'partial',
      amount_paid: 10,
      deposit_items: [{ description: 'Skrzynki', amount: 10 }, { amount: -2.5 }],
    },
    [line(), line('zw')],
    ['<P_14_1W>97.78<', '<KursWaluty>4.2512<', '<DoZaplaty>230.50<', '<ZnacznikZaplatyCzesciowej>'],
  ],
  [
    'every annotation',
    {
      annotations: [
        'tax_exempt',
        'cash_method',
        'self_billing',
        'reverse_charge',
        'triangular',
        'wdt_transport',
        'split_payment',
      ],
      tax_exempt_type: 'dyrektywa',
      tax_exempt_basis: 'art. 135',
      wdt_transport_date: '2026-01-02',
      wdt_transport_boat_hours: '70',
      transaction_type: 'eu',
      tp: true,
    },
    [line('0'), line('np')],
    ['<P_19B>art. 135<', '<P_22C>70<', '<P_23>1<', '<P_18A>1<', '<P_12>0 WDT<', '<P_12>np II<'],
  ],
  [
    'a margin',
    { annotations: ['margin'], margin_procedure_type: 'P_PMarzy_2' },
    [line()],
    ['<P_13_11>123.00<', '<P_PMarzy_2>1<'],
  ],
  ['the one-stop shop', { annotations: ['oss'] }, [line('25.5'), line('23')], ['<P_12_XII>25.5<', '<P_13_5>200.00<']],
  [
    'all that can be added in words',
    {
      okres_od: '2026-06-01',
      okres_do: '2026-06-30',
      place_of_issue: ' \u0007 ',
      payment_method: 'inna',
      payment_method_other: 'Barter',
      order_reference: 'Z/1',
      dokumenty_wz: ['WZ 1', 'WZ 2'],
      delivery: { address_l1: 'Polna 1', address_l2: null, country: 'PL' },
      ksef_notes: [
        { key: 'NumerParagonu', value: 'W0001' },
        { key: '', value: '😀 długi '.repeat(60) },
        { key: 'puste' },
      ],
      seller_phone: '+48 600 100 200',
      seller_email: 'biuro@piec.example',
      nr_klienta: 'K-7',
      bank_accounts: [{ account_number: 'PL61109010140000071219812874', swift: 'WBKPPLPP' }, { account_number: '1' }],
    },
    [
      line('23', 100, {
        name: `Wino\u0085\u009f ${'x'.repeat(600)}`,
        pkwiu: '56.10',
        cn: '2204',
        gtu: 'GTU_01',
        rabat_kwota: 5,
      }),
    ],
    ['<P_6_Od>2026-06-01<', '<OpisPlatnosci>Barter<', '<WZ>WZ 2<', '<Wartosc>Polna 1<', '<GTU>GTU_01<'],
  ],
  [
    'what a discount takes off prices with VAT',
    {},
    [line('23', 90, { quantity: 10, price_net: 10, price_gross: 12.3, rabat_kwota: 10 })],
    ['<P_9B>12.3<', '<P_10>12.3<', '<P_11A>110.70<'],
  ],
  [
    'an advance in euros',
    { invoice_type: 'ZAL', currency_code: 'EUR', exchange_rate: 4 },
    [line()],
    ['<KursWalutyZ>4<', '<P_12Z>23<'],
  ],
])('writes %s', async (_, data, items, parts) => {
  // documentOf has already checked the schema and the sums by the time the fragments are looked
  // for.
  const { xml } = await documentOf(await issue(data, items))
  for (const part of parts) expect(xml).toContain(part)
})

it('takes advances off, and corrects each kind by its difference', async () => {
  const number = '5213214325-20260612-0200A0D6723E-C2'
  const advance = await issue({ invoice_type: 'ZAL' }, [line('23', 100), line('8', 50)])
  // Gives the advance a KSeF number by hand, as nothing is sent here. The final invoice has to
  // name its advance by this number.
  await run('update invoices set ksef_invoice_reference = $2 where id = $1', [advance, number])
  // The lines come to 123, 54 and 73.50 gross. The advance covered the first two, 177 together, so
  // 73.50 remains as the final total.
  const final = await issue({ invoice_type: 'ROZ', advances: [advance] }, [
    line('23', 100),
    line('8', 50),
    line('5', 70),
  ])
  const settled = await documentOf(final)
  expect(settled.read.invoice).toMatchObject({ advances: [number], grossTotal: 73.5 })

  // The lines passed in are the state after the correction, not the difference.
  const correct = (type: string, of: string, items: unknown[]) =>
    issue({ invoice_type: type, corrected_invoice_id: of, correction_reason: 'Zwrot' }, items)
  const ordinary = await issue({}, [line('23', 100), line('8', 10)])
  // The document lists both lines as they were and then both as they are now. The line returned in
  // full stays in the second half with a quantity of 0.
  const less = await documentOf(await correct('KOR', ordinary, [line('23', 40), line('8', 10, { quantity: 0 })]))
  expect(less.read.lineItems.map(({ isBefore, quantity }) => [isBefore, quantity])).toEqual([
    [true, 3],
    [true, 3],
    [false, 3],
    [false, 0],
  ])
  // The ordinary invoice was given no KSeF number, and the correction has to say so.
  expect(less.xml).toContain('<NrKSeFN>1<')
  // The amount before this correction is the final invoice's 73.50.
  const ofFinal = await documentOf(await correct('KOR_ROZ', final, [line('23', 100), line('8', 50), line('5', 60)]))
  expect(ofFinal.xml).toContain('<P_15ZK>73.50<')
  await run(`update invoices set ksef_status = 'confirmed' where id = $1`, [final])
  // Lowers the advance from 100 to 60 net at 23%, after the final invoice has been confirmed.
  await correct('KOR_ZAL', advance, [line('23', 60), line('8', 50)])
  // Starts from the previous correction, which cut the 5% line by 10 net: 73.50 less 10.50 is the
  // 63.00 expected as the amount before. The lines are the same as then, so the whole difference
  // comes from the smaller advance: 40.00 net, 9.20 VAT and 49.20 gross more to pay.
  const followed = await documentOf(await correct('KOR_ROZ', final, [line('23', 100), line('8', 50), line('5', 60)]))
  for (const sum of ['<P_13_1>40.00<', '<P_14_1>9.20<', '<P_15>49.20<', '<P_15ZK>63.00<'])
    expect(followed.xml).toContain(sum)
  const another = await issue({ invoice_type: 'ZAL' }, [line('23', 100)])
  // For a corrected advance, the amount before is what the advance itself came to, 123.00.
  const ofAdvance = await documentOf(await correct('KOR_ZAL', another, [line('23', 80)]))
  expect(ofAdvance.xml).toContain('<P_15ZK>123.00<')
})

it('names the whole order of an event on its advance, whatever part was paid', async () => {
  // Creates the event and its only item in one statement: 100 portions at 200 are 20000 net, with
  // 8% VAT 21600 gross.
  const [event] = await run<{ id: string }>(
    `with event as (
       insert into events (organization_id, branch_id, event_name, event_date, contractor_id)
         values ($1, $2, 'Wesele', '2026-08-01', $3) returning *)
     insert into event_items (event_id, name, quantity, unit, price_net, vat_rate, amount_net, amount_vat, amount_gross)
       select id, 'Menu', 100, 'os.', 200, 8, 20000, 1600, 21600 from event returning event_id as id`,
    [house.organization, house.branch, company],
  )
  // Pays just 1000 net, 1080 gross, of that order, so the two amounts can't be mistaken for each
  // other in the document.
  const advance = await issue({ invoice_type: 'ZAL', event_id: event!.id }, [line('8', 1000)])
  const { xml } = await documentOf(advance)
  expect(xml).toContain('<P_15>1080.00<')
  expect(xml).toMatch(/<WartoscZamowienia>21600.00<.*<P_7Z>Menu<.*<P_8BZ>100</)
  // Names no event, so the order has to be found by way of the corrected invoice.
  const correction = { invoice_type: 'KOR_ZAL', corrected_invoice_id: advance, correction_reason: 'Mniej' }
  const { xml: corrected } = await documentOf(await issue(correction, [line('8', 500)]))
  expect(corrected).toContain('<WartoscZamowienia>21600.00<')
  // The order's item appears twice, once for the state before the correction and once for the
  // state after it.
  expect(corrected.match(/<P_7Z>Menu</g)).toHaveLength(2)
})

it('names foreign buyers by the numbers that the register knows, and refuses a wrong Polish one', async () => {
  // Makes a new foreign contractor for each number and documents an invoice to it, so both the
  // written form and a refusal can be tested.
  const boughtBy = async (vatId: string) => {
    const [made] = await run<{ id: string }>(
      `insert into contractors (organization_id, company_name, nip, country_type) values ($1, 'Elia', $2, 'zagraniczny')
       returning id`,
      [house.organization, vatId],
    )
    return documentOf(await issue({ contractor_id: made!.id }, [line()]))
  }
  // Greece has the code GR as a country but EL in EU VAT numbers, so the prefix has to change on
  // the way.
  expect((await boughtBy('GR 123456789')).xml).toContain('<KodUE>EL</KodUE><NrVatUE>123456789<')
  // A Polish prefix leads to a plain NIP, even though the contractor is marked as foreign.
  expect((await boughtBy('PL5252248481')).xml).toContain('<NIP>5252248481<')
  // Differs from the number above only in its check digit. The weighted sum of the first nine
  // digits is 221, which leaves 1 when divided by 11, so a final 2 can't be right.
  await expect(boughtBy('PL5252248482')).rejects.toThrow('NIP nabywcy jest błędny')
})

it('says what is missing', async () => {
  // issue is awaited before the expectation begins, so these invoices must be possible to create;
  // the refusal has to come from reading or writing the document.
  for (const [data, message] of [
    [{ currency_code: 'EUR' }, 'Podaj na fakturze kurs waluty EUR'],
    [{ annotations: ['margin'] }, 'rodzaj procedury marży'],
  ] as const)
    await expect(documentOf(await issue(data, [line()]))).rejects.toThrow(message)
})
