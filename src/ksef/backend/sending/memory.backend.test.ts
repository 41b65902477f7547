/*
 * Checks what the sending remembers when things change around it: switched systems, deleted
 * credentials, lost records, ended sign-ins, another company in the branch, corrected buyers. All
 * tests share one restaurant and run in order. The moods, by which the sample system is told to
 * misbehave, are reset before each test, but the branch is not, so a test that moves it to another
 * credential must bring it back.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { connectedRestaurant, NIP, type Restaurant } from '../restaurant.fixture'

const OTHER = '1234563218'

let place: Restaurant
let credential: string
let older: string

beforeAll(async () => {
  place = await connectedRestaurant()
  // Issued before the branch has any credential; a later test corrects it as an invoice from
  // outside KSeF.
  older = await place.issue()
  credential = await place.connect()
  await goTo(credential)
})
afterAll(() => place?.close())
beforeEach(() => {
  Object.assign(place.system.moods, {
    isDown: false,
    losesAnswersTo: null,
    asksAgain: 0,
    refusesTokens: false,
    forbids: null,
  })
})

/**
 * Links the branch to a credential, or to none with null. beforeAll can use it although it is
 * defined further down, because the hook runs after the whole module has been evaluated.
 */
const goTo = (integration: string | null) =>
  place.run('update branches set ksef_credential_id = $2 where id = $1', [place.house.branch, integration])
/**
 * Returns the whole row as JSON, so a test can look at any column.
 */
const state = async (id: string) => {
  const [row] = await place.run<{ state: Record<string, string> }>(
    'select to_jsonb(invoices) as state from invoices where id = $1',
    [id],
  )
  return row!.state
}
/** The documents that KSeF has under an invoice's number. */
const there = async (id: string) => {
  const { invoice_number } = await state(id)
  // The closing tag is part of the search, so FV/1 does not also find FV/10. Documents stored for
  // other programs are searched too.
  return place.system.archive.kept.filter(({ xml }) => xml.includes(`<P_2>${invoice_number}</P_2>`))
}
const send = (id: string) => place.call('send_invoice', { invoice_id: id })
/**
 * The net is what the line is worth after the correction, not the difference: 60 lowers the usual
 * 100, and 0 takes all of it back.
 */
const correct = (id: string, data: object = {}, net = 60) =>
  place.issue({ invoice_type: 'KOR', corrected_invoice_id: id, correction_reason: 'Zwrot', ...data }, net)
/**
 * Runs as the administrator, so that the database's own refusals are met, which the service might
 * pass by.
 */
const asOffice = (statement: string, values: string[]) => place.backend.database.run(place.office, statement, values)

it('forgets what it has tried, and nothing that is issued for real, however the integration is switched', async () => {
  const switchTo = (system: string) =>
    place.run('update ksef_credentials set ksef_environment = $2 where id = $1', [credential, system])
  const [real, onItsWay] = [await place.issue(), await place.issue()]
  await send(real)
  // Keeps the invoice unconfirmed while its state is looked at.
  place.system.moods.asksAgain = 9
  // Not awaited, because the call is still busy asking for the result when the test needs to go
  // on. The poll below waits until the document has been handed over.
  void send(onItsWay)
  await expect.poll(async () => (await state(onItsWay)).ksef_status).toBe('sent')
  place.system.moods.asksAgain = 0
  await switchTo('test')
  const trial = await place.issue()
  expect(await send(trial)).toMatchObject({ auto_status: 'confirmed' })
  // its number is no matter of the test system
  await place.later()
  expect(await state(onItsWay)).toMatchObject({ ksef_status: 'sent' })
  // Back in the real system the waiting invoice is confirmed, while the trial loses its status and
  // its verification link.
  await switchTo('prod')
  await place.later()
  expect(await state(onItsWay)).toMatchObject({ ksef_status: 'confirmed' })
  expect(await state(trial)).toMatchObject({ ksef_status: 'not_sent', ksef_verification_url: null })
  await switchTo('test')
  await goTo(null)
  await place.run('delete from ksef_credentials where id = $1', [credential])
  expect(await state(real)).toMatchObject({ ksef_status: 'confirmed' })
  // Even with the credential gone, an invoice that KSeF has cannot be deleted.
  await expect(asOffice('delete from invoices where id = $1', [real])).rejects.toThrow('jest w KSeF')
  // The tests that follow use this variable, so it must hold a credential that exists.
  credential = await place.connect()
  await goTo(credential)
})

it('finds an invoice again that it has forgotten once', async () => {
  const id = await place.issue()
  await send(id)
  const { ksef_invoice_reference } = await state(id)
  // Both the sending record and the marks on the invoice are wiped, while the archive still holds
  // the document.
  await place.run('delete from ksef_outgoing_invoices where invoice_id = $1', [id])
  await place.run(`update invoices set ksef_status = 'not_sent', ksef_invoice_reference = null where id = $1`, [id])
  expect(await send(id)).toMatchObject({ auto_status: 'confirmed' })
  // The same reference as before: the document was recognized, and the invoice did not get a
  // second number.
  expect(await state(id)).toMatchObject({ ksef_invoice_reference })
  expect(await place.call('get_invoice_xml', { invoice_id: id })).toMatchObject({
    invoice_xml: (await there(id))[0]!.xml,
  })
})

it('sends each invoice as the company that sold, though the branch is another one’s by now', async () => {
  // Both are issued while the branch still belongs to the first company, but only one is sent
  // before the change.
  const [sold, unsent] = [await place.issue(), await place.issue()]
  await send(sold)
  const another = await place.connect(OTHER)
  await goTo(another)
  await place.run(`update branches set company_nip = $2, company_legal_name = 'Nowa' where id = $1`, [
    place.house.branch,
    OTHER,
  ])
  const [correction, own] = [await correct(sold), await place.issue()]
  for (const id of [unsent, correction, own]) expect(await send(id)).toMatchObject({ auto_status: 'confirmed' })
  // The first NIP after Podmiot1 is the seller's. Only the invoice issued after the change carries
  // the new company's number; the correction follows its original.
  const sellers = await Promise.all(
    [unsent, correction, own].map(async (id) => /<Podmiot1>.*?<NIP>(\d+)/.exec((await there(id))[0]!.xml)![1]),
  )
  expect(sellers).toEqual([NIP, NIP, OTHER])
  await place.run(`update branches set company_nip = $2 where id = $1`, [place.house.branch, NIP])
  await goTo(credential)
})

it.each(['nothing', 'InvoiceRead'] as const)(
  'gives a number back that another program has used, when the token may do all but %s',
  async (forbids) => {
    const id = await place.issue({ invoice_number: `FV/${forbids}` })
    await send(id)
    const { xml } = (await there(id))[0]!
    const taken = `FV/2027/${forbids}`
    // The same seller's document with only its number exchanged, so that number is already used
    // when our own invoice comes with it.
    place.system.archive.store(xml.replace(`>FV/${forbids}<`, `>${taken}<`), 'another program', '1')
    place.system.moods.forbids = forbids === 'nothing' ? null : forbids
    // A net of 70 makes this another invoice than the stored one, so it must not be taken for the
    // same document.
    const ours = await place.issue({ invoice_number: taken }, 70)
    const { answer } = place.system
    const asked: string[] = []
    // Records each address that is called and passes the request on; the original function is put
    // back as soon as the sending is over.
    place.system.answer = (url, init) => {
      asked.push(url)
      return answer(url, init)
    }
    expect(await send(ours)).toMatchObject({ auto_status: 'rejected' })
    place.system.answer = answer
    // that session is another program's, and ours goes on
    expect(asked.filter((url) => url.endsWith('/auth/challenge'))).toEqual([])
    // A rejected invoice can still be changed, so it gets a free number and goes out again.
    await asOffice(`select replace_invoice_items($1, null, $2::jsonb)`, [ours, `{"invoice_number": "${taken}/2"}`])
    expect(await send(ours)).toMatchObject({ auto_status: 'confirmed' })
  },
)

it('signs in anew when KSeF has ended that, and tries at once what had failed meanwhile', async () => {
  const test = () => place.call('test_connection', { ksef_credential_id: credential })
  place.system.endSignIns()
  expect(await send(await place.issue())).toMatchObject({ auto_status: 'confirmed' })

  place.system.endSignIns()
  place.system.moods.refusesTokens = true
  const id = await place.issue()
  expect(await send(id)).toMatchObject({ success: false, error: expect.stringContaining('tokena') as string })
  // nobody was given its code, so it can still be changed
  expect(await state(id)).toMatchObject({ ksef_status: 'error', ksef_verification_url: null })
  // Leaves behind a fetch that could not run, which the successful test of the connection is to
  // revive.
  expect(await place.call('fetch_invoices', { ksef_credential_id: credential })).toMatchObject({ success: false })
  place.system.moods.refusesTokens = false
  place.system.moods.forbids = 'InvoiceWrite'
  // A token that signs in but may not send still counts as a failed test.
  expect(await test()).toMatchObject({ success: false, error: expect.stringContaining('nie może wysyłać') as string })
  place.system.moods.forbids = null
  expect(await test()).toMatchObject({ success: true })
  expect(await place.run('select from ksef_fetches where not is_done and next_attempt_at <= now()')).toHaveLength(1)
  // tick is used and not later, since later would make everything due by itself. The invoice can
  // go out here only if the successful test had already brought its next attempt forward.
  await place.tick()
  await place.tick()
  expect(await state(id)).toMatchObject({ ksef_status: 'confirmed' })
})

it('learns the number though another person’s token does not see what was sent', async () => {
  const id = await place.issue()
  place.system.moods.asksAgain = 9
  void send(id)
  await expect.poll(async () => (await state(id)).ksef_status).toBe('sent')
  // From here on the session in which the invoice was sent cannot be seen, so its result has to be
  // learned some other way.
  place.system.hideSessions()
  place.system.moods.asksAgain = 0
  for (let times = 0; times < 4; times++) await place.later()
  // Exactly one document shows that the invoice was not sent a second time to get its number.
  expect(await there(id)).toHaveLength(1)
  expect(await state(id)).toMatchObject({ ksef_status: 'confirmed' })
})

it('sends the original first, unless it is older than the way into KSeF', async () => {
  const original = await place.issue()
  // Its original is not in KSeF yet, so sending it by hand is refused with the number of the
  // invoice to send first.
  const correction = await correct(original)
  expect(await send(correction)).toMatchObject({
    error: `Wyślij najpierw do KSeF fakturę ${(await state(original)).invoice_number}. Ta pójdzie potem sama.`,
  })
  await send(original)
  // Nobody sends the correction again; one run of the job is enough once the original is
  // confirmed.
  await place.tick()
  expect((await there(correction))[0]!.xml).toContain('<NrKSeF>1<')
  // The original never was in KSeF and nothing waits for it. The document says so with NrKSeFN,
  // where the other correction has NrKSeF.
  const ofOlder = await correct(older)
  expect(await send(ofOlder)).toMatchObject({ auto_status: 'confirmed' })
  expect((await there(ofOlder))[0]!.xml).toContain('<NrKSeFN>1<')
})

it('corrects a buyer’s name, but neither who he is nor the currency', async () => {
  const buyer = async (company_name: string, nip: string) =>
    (
      await place.run<{ id: string }>(
        `insert into contractors (organization_id, company_name, nip, address, city) values ($1, $2, $3, 'Leśna 5', 'Łódź')
         returning id`,
        [place.house.organization, company_name, nip],
      )
    )[0]!.id
  const [oak, other] = [await buyer('Dab SA', '7010001453'), await buyer('Kot', OTHER)]
  const id = await place.issue({ contractor_id: oak })
  await send(id)
  await expect(correct(id, { contractor_id: other })).rejects.toThrow('Skoryguj fakturę do zera')
  // the number was wrong, and is put right among the contractors first
  await place.run(`update contractors set nip = '5213214325' where id = $1`, [oak])
  // The contractor is the same record, but its tax number has changed since the invoice was
  // issued, so this too counts as another buyer.
  await expect(correct(id, { contractor_id: oak }, 100)).rejects.toThrow('Skoryguj fakturę do zera')
  const mistaken = await place.issue({ contractor_id: oak })
  await send(mistaken)
  await place.run(`update contractors set nip = '7010001453' where id = $1`, [oak])
  // A correction to zero is the way out. It keeps the wrong number 5213214325 of its original,
  // although the contractor has the right one again, and takes back 100 net and 8 tax, hence
  // -108.00.
  const toZero = await correct(mistaken, { contractor_id: oak }, 0)
  expect(await send(toZero)).toMatchObject({ auto_status: 'confirmed' })
  expect((await there(toZero))[0]!.xml).toMatch(/<Podmiot2>.*<NIP>5213214325<.*<P_15>-108.00</)
  await expect(correct(id, { contractor_id: oak, currency_code: 'EUR', exchange_rate: 4 })).rejects.toThrow('(PLN)')
  await place.run(`update contractors set company_name = 'Dąb SA' where id = $1`, [oak])
  // The new name stands in Podmiot2 and the one on the original in Podmiot2K.
  const correction = await correct(id, { contractor_id: oak })
  expect(await send(correction)).toMatchObject({ auto_status: 'confirmed' })
  expect((await there(correction))[0]!.xml).toMatch(/<Podmiot2>.*Dąb SA.*<Podmiot2K>.*Dab SA.*<\/Podmiot2K>/)
})

it('keeps to the byte what was handed out while KSeF was away, and sends it as such', async () => {
  const id = await place.issue()
  // nobody is signed in
  place.system.endSignIns()
  place.system.moods.isDown = true
  await send(id)
  // The invoice has its verification link before KSeF has seen it. The link depends on the content
  // of the document, so from now on that may not change.
  const { ksef_verification_url } = await state(id)
  expect(ksef_verification_url).toMatch(/^https/)
  // A payment is no part of the document and can still be added.
  await asOffice('select add_invoice_payment($1, 50)', [id])
  for (const change of [
    `select replace_invoice_items($1, null, '{"notes": "x"}')`,
    'delete from invoices where id = $1',
  ])
    await expect(asOffice(change, [id])).rejects.toThrow('jest w KSeF')
  place.system.moods.isDown = false
  await place.later()
  await place.later()
  // The unchanged link shows that the very document handed out earlier was sent, and not one
  // written anew.
  expect(await state(id)).toMatchObject({ ksef_status: 'confirmed', ksef_verification_url })
  expect(await there(id)).toMatchObject([{ isOffline: true }])
})
