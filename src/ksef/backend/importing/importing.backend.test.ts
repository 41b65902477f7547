/*
 * Tries out the import of invoices that the company issued outside this program. Each document is
 * put into the archive of the sample system, brought over through the API as a user would do it,
 * and judged by SQL on the stored rows. One restaurant serves the whole file and nothing is
 * cleared between tests, so each test uses invoice numbers of its own.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { makePerson } from '#backend/testing/people'
import { connectedRestaurant, NIP, type Restaurant, supplierXml } from '../restaurant.fixture'

const OTHER = '1234563218'

let place: Restaurant
let credential: string
beforeAll(async () => {
  place = await connectedRestaurant()
  credential = await place.connect()
  await place.run('update branches set ksef_credential_id = $2 where id = $1', [place.house.branch, credential])
})
afterAll(() => place?.close())

/**
 * The restaurant is the seller here, the reverse of what supplierXml writes by default, because
 * the import takes only documents whose seller has the credential's tax number.
 */
const seller = { seller_nip: NIP, seller_name: 'Piec', buyer_nip: OTHER, buyer_name: 'Dąb SA' }
const issuedElsewhere = (xml: string) => place.system.archive.store(xml, 'another program', xml.length.toString())
const bring = (ksef_number: string) => place.call('import_own_invoice', { ksef_credential_id: credential, ksef_number })

it('asks for what is still to pay: with deposits, after parts paid, and after corrections that came first', async () => {
  const deposits = { deposit_items: [{ description: 'Skrzynki', amount: 10 }, { amount: -2 }], deposit_amount: 8 }
  // The part payment is spliced in behind the opening Platnosc tag. String.replace leaves the text
  // alone when it finds no match, so if the writer wrote that tag otherwise, the 31 would simply
  // be missing from what is paid.
  const original = issuedElsewhere(
    supplierXml('FV/1', 100, { ...seller, ...deposits }).replace(
      '<Platnosc>',
      '<Platnosc><ZnacznikZaplatyCzesciowej>1</ZnacznikZaplatyCzesciowej><ZaplataCzesciowa><KwotaZaplatyCzesciowej>31.00</KwotaZaplatyCzesciowej><DataZaplatyCzesciowej>2026-06-03</DataZaplatyCzesciowej></ZaplataCzesciowa>',
    ),
  ).ksefNumber
  // A net of -10 at 23% is -12.30 gross, so the two corrections together take back 24.60.
  const correction = (number: string, day: string) =>
    issuedElsewhere(
      supplierXml(number, -10, {
        ...seller,
        invoice_type: 'KOR',
        invoice_date: day,
        correction_reason: 'Zwrot',
        corrected_invoice_number: 'FV/1',
        corrected_invoice_date: '2026-06-01',
        corrected_ksef_number: original,
      }),
    ).ksefNumber
  const [first, second] = [correction('KOR/1', '2026-06-05'), correction('KOR/2', '2026-06-06')]
  // The newest comes first and the original last, so both corrections are stored before the
  // invoice that they name. The sums and the newest correction have to come out right all the
  // same.
  for (const number of [second, first, original]) expect(await bring(number)).toMatchObject({ success: true })
  const [row] = await place.run<object>(
    `select amount_gross::float as gross, amount_paid::float as paid, amount_remaining::float as rest,
       (select invoice_number from invoices where id = access.invoice_as_corrected(known.id)) as newest
     from invoices known where ksef_invoice_reference = $1`,
    [original],
  )
  // 123 and 8 of deposits, less 31 paid and 24.60 taken back
  expect(row).toEqual({ gross: 123, paid: 31, rest: 75.4, newest: 'KOR/2' })
})

it.each([true, false])(
  'corrects what was brought over for the same company, a contractor: %s',
  async (isContractor) => {
    const { ksefNumber } = issuedElsewhere(supplierXml(`FV/KOR/${isContractor}`, 100, seller))
    await bring(ksefNumber)
    // earlier, and for the operator's customers, nobody was added
    if (!isContractor) {
      await place.run('update invoices set contractor_id = null where ksef_invoice_reference = $1', [ksefNumber])
      // The row ends without a contractor but with the buyer's number on it, which is then the one
      // place where the correction can find that number.
      await place.run('update invoices set buyer_nip = $2 where ksef_invoice_reference = $1', [ksefNumber, OTHER])
    }
    const [original] = await place.run<{ id: string; contractor_id: string | null }>(
      'select id, contractor_id from invoices where ksef_invoice_reference = $1',
      [ksefNumber],
    )
    // Guards the set-up: if the import had linked nobody, or the link were still there, both cases
    // would test the same thing.
    expect(original!.contractor_id !== null).toBe(isContractor)
    const { id, contractor_id } = original!
    const correction = await place.issue(
      {
        invoice_type: 'KOR',
        corrected_invoice_id: id,
        correction_reason: 'Zwrot',
        contractor_id,
        buyer_name: 'Dąb SA',
      },
      50,
    )
    expect(await place.call('send_invoice', { invoice_id: correction })).toMatchObject({ auto_status: 'confirmed' })
    // The number was not among the data of the correction, only the buyer's name was, so it must
    // have been taken over.
    expect(await place.run('select buyer_nip from invoices where id = $1', [correction])).toEqual([
      { buyer_nip: OTHER },
    ])
  },
)

it('keeps a line’s discount, which a correction reckons with', async () => {
  // The line is worth 90 after a discount of 10. P_10 carries the discount and stands before P_11,
  // the net value.
  const { ksefNumber } = issuedElsewhere(supplierXml('FV/R', 90, seller).replace('<P_11>', '<P_10>10</P_10><P_11>'))
  expect(await bring(ksefNumber)).toMatchObject({ success: true })
  expect(
    await place.run(
      `select rabat_kwota::float as discount from invoice_items join invoices on invoices.id = invoice_id
       where ksef_invoice_reference = $1`,
      [ksefNumber],
    ),
  ).toEqual([{ discount: 10 }])
})

it('shows a company’s invoices to whoever issues them in one of its branches, and brings them there', async () => {
  const { house, run, callAs } = place
  const another = await place.connect(OTHER)
  const theirs = issuedElsewhere(supplierXml('INNA/1', 10, { ...seller, seller_nip: OTHER, buyer_nip: NIP })).ksefNumber
  // Someone who may see and issue invoices in the first house, but is no administrator.
  const manager = await callAs(
    await makePerson(place.backend.database, house, { invoices: ['can_view', 'can_create'] }),
  )
  const asked = { ksef_credential_id: another, date_from: '2026-05-01', date_to: '2026-12-31', ksef_number: theirs }
  const refuseBoth = async () => {
    for (const action of ['fetch_own_invoices', 'import_own_invoice'])
      await expect(manager(action, asked)).rejects.toThrow()
  }
  // it has no branches yet
  await refuseBoth()
  expect(await place.call('fetch_own_invoices', asked)).toMatchObject({ totalInKsef: 1 })
  const [branch] = await run<{ id: string }>(
    `insert into branches (organization_id, name, ksef_credential_id) values ($1, 'Drugi', $2) returning id`,
    [house.organization, another],
  )
  // A branch now uses the credential, but the manager was given no rights there, so both actions
  // still refuse.
  await refuseBoth()
  // The same person and the same action succeed with the credential of the manager's own branch,
  // so the refusals above depend on the credential.
  expect(await manager('fetch_own_invoices', { ...asked, ksef_credential_id: credential })).toMatchObject({
    success: true,
  })
  // No branch is named in the request; the invoice lands in the one that uses the credential.
  await place.call('import_own_invoice', asked)
  expect(await run('select branch_id from invoices where ksef_invoice_reference = $1', [theirs])).toEqual([
    { branch_id: branch!.id },
  ])
})
