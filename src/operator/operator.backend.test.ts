/*
 * Checks the operator's commands and what follows from them, namely rights, the forgetting of
 * guests, and payments with their invoices and commissions, on a test backend with two
 * organisations, North and South. Commands go as signed notes through type, and their effect is
 * read from the answer and, through run, from the tables. One house serves all the tests, so
 * accounts and roles carry over from one to the next, while the tables of payments and partners
 * are emptied before each.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { asService } from '#backend/auth/accounts'
import { signNote } from '#backend/auth/tokens'
import type { Backend } from '#backend/backend'
import { twoOrganisations } from '#backend/testing/twoOrganisations'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let run: ReturnType<typeof asService>
// The slug is what the payment commands name a company by, such as north. Eve's address is left
// unconfirmed, which the first test relies on.
beforeAll(async () => {
  house = await twoOrganisations()
  run = asService(house.backend)
  await house.seed(`update organizations set slug = lower(name), country = 'PL';
    insert into auth.users (id, email, email_confirmed_at) values
      ('${house.north.admin.uid}', 'ada@north.example', now()), ('${house.south.admin.uid}', 'eve@south.example', null)`)
})
// The question mark spares a second error when the setup failed before house was set.
afterAll(() => house?.close())

/** What somebody types on the server's command line, who knows its secret. */
async function type(line: string, secretOf: Backend = house.backend): Promise<string> {
  // The line is split at every space and knows no quotes: forget 600 700 801 becomes the command
  // forget with three words, which the server has to join again.
  const [name, ...words] = line.split(' ')
  // Signed with the secret of secretOf but sent to house.backend, so a note made with another
  // secret reaches the server and has to be refused there.
  const authorization = await signNote(secretOf, 'command', { name: name!, words: JSON.stringify(words) })
  const answer = await createApplication(house.backend).request(`/commands/v1/${name}`, {
    method: 'POST',
    headers: { authorization },
  })
  const { done, message } = (await answer.json()) as { done?: string; message?: string }
  // A refusal comes as message instead of done; both are returned as plain text, so a test can
  // match either.
  return done ?? message!
}

it('makes a super administrator on the server alone, and takes the right back', async () => {
  const roleOf = async () => (await run('select role from user_roles where user_id = $1', [house.north.admin.uid]))[0]
  // Only the secret is filled in, which is enough as long as signNote reads nothing else of a
  // backend.
  const stranger = { settings: { secret: 'another' } } as Backend
  expect(await type('operator give ada@north.example', stranger)).toMatch(/^Only the server/)
  expect(await type('operator give nobody@north.example')).toMatch(/^Nobody has/)
  expect(await type('operator give eve@south.example')).toMatch(/has not confirmed/)
  // After three refusals Ada is still what she was, the admin of her company.
  expect(await roleOf()).toEqual({ role: 'admin' })

  expect(await type('operator give ada@north.example')).toMatch(/is a super administrator now\. North/)
  expect(await roleOf()).toEqual({ role: 'super_admin' })
  // The grant has to leave a line in the log too, not only an answer to whoever typed it.
  expect(house.logged.at(-1)).toMatch(/ada@north\.example is a super administrator now/)
  // his own company keeps somebody who administers it
  expect(await type('operator take ada@north.example')).toMatch(/no super administrator any more/)
  expect(await roleOf()).toEqual({ role: 'admin' })
})

it('forgets a guest who asks for it, and leaves to a company whom it has on file', async () => {
  const guest = '00000000-0000-4000-8000-00000000000a'
  await house.seed(`
    insert into auth.users (id, email, email_confirmed_at) values ('${guest}', 'gosc@example.com', now());
    insert into staff.people (id, email) values ('${guest}', 'gosc@example.com');
    insert into loyalty_customers (user_id, email) values ('${guest}', 'gosc@example.com');
    insert into operator_messages (kind, told) values ('contact', '{"email": "Gosc@example.com"}')`)
  // Ada has no record as a guest yet, so there is nothing to forget and the command only says why
  // her account stays.
  expect(await type('forget ada@north.example')).toMatch(/works or worked for North/)
  await house.seed(
    `insert into loyalty_customers (email, phone) values ('ada@north.example', '+48600700800'), (null, '+48600700801')`,
  )
  // Now a loyalty record bears her address: that one goes, while her place at North stays. The
  // capital A shows that the spelling of the address doesn't matter.
  expect(await type('forget Ada@north.example')).toMatch(/forgotten as a guest, but works or worked for North/)
  // the account of whoever is found by his number goes, too
  const caller = '00000000-0000-4000-8000-00000000000b'
  // The record with this number has no address, so only its user_id leads to the caller's account.
  await house.seed(`
    insert into auth.users (id, email) values ('${caller}', 'dzwoni@example.com');
    insert into staff.people (id, email) values ('${caller}', 'dzwoni@example.com');
    update loyalty_customers set user_id = '${caller}' where phone = '+48600700801'`)
  // Stored as +48600700801 but typed in groups and without the prefix, the number must still be
  // found.
  expect(await type('forget 600 700 801')).toBe('600 700 801 is forgotten')
  expect(await run(`select from auth.users where id = '${caller}'`)).toEqual([])
  // Ada's record went by her address and the caller's by his number; the other guest's must
  // survive both.
  expect(await run('select email from loyalty_customers')).toEqual([{ email: 'gosc@example.com' }])

  // what a partner was paid for stays on record, and he as a whole with it
  await house.seed(`
    insert into partners (id, user_id, email, contact_name, referral_code)
      values ('${guest}', '${guest}', 'gosc@example.com', 'Gość', 'PGOSC');
    insert into partner_commissions (partner_id, period_start, subscription_amount, commission_percent, commission_amount)
      values ('${guest}', '2027-01-01', 100, 10, 10)`)
  expect(await type('forget gosc@example.com')).toMatch(/commissions have to stay/)
  // What doesn't hang on the commission is gone after the first attempt already, although the
  // answer says that something stays.
  expect(await run('select email from loyalty_customers')).toEqual([])
  // With the commission gone nothing holds the partner back any more, and the same command can
  // finish.
  await house.seed('delete from partner_commissions')

  expect(await type('forget gosc@example.com')).toBe('gosc@example.com is forgotten')
  expect(
    await run(`select email from auth.users where email like 'gosc%' union all select email from loyalty_customers
      union all select told ->> 'email' from operator_messages`),
  ).toEqual([])
  expect(await type('forget gosc@example.com')).toMatch(/^Nobody has/)
})

const january = '2027-01-01 2027-01-31'
/**
 * The table's name goes into the SQL as it stands, so pass only names written out in the tests.
 */
const rowsOf = (table: string) => run(`select * from ${table} order by created_at`)

// Runs before the tests above as well, wherever it stands. The counter at 7 fixes the numbers
// FV/7, FV/8 and FV/9 that the tests expect, and with company_name empty an invoice has to fall
// back to the organisation's own name.
beforeEach(async () => {
  await house.seed(`truncate operator_payments, saas_invoices, partner_commissions, partner_referrals, partners cascade;
    update saas_invoice_settings set next_invoice_number = 7, company_name = 'Kelmora sp. z o.o.', company_nip = '5260250274';
    update organizations set country = 'PL', company_name = null, nip = null`)
})

/** Eve earns a tenth of what North pays for two months. */
const makePartner = () =>
  house.seed(`
    insert into partners (id, user_id, email, contact_name, referral_code, status, commission_percent, commission_months)
      values ('${house.south.branch}', '${house.south.admin.uid}', 'eve@south.example', 'Eve', 'PEVE', 'active', 10, 2);
    insert into partner_referrals (partner_id, organization_id, customer_email, status)
      values ('${house.south.branch}', '${house.north.organization}', 'ada@north.example', 'registered')`)

it('a payment brings one invoice and one commission, however often and by how many it is told', async () => {
  await makePartner()
  // Told three times at once, the payment may be entered only once: exactly one answer lacks the
  // words about its being known.
  const told = await Promise.all([1, 2, 3].map(() => type(`payment north 246.00 ${january}`)))
  expect(told.filter((line) => !line.includes('as was known already'))).toHaveLength(1)
  // Another amount for the same period is no repetition but a contradiction, so it is refused and
  // the recorded amount named.
  expect(await type(`payment north 99.00 ${january}`)).toMatch(/paid 246.00 PLN for this period already/)
  const [invoice, ...others] = await rowsOf('saas_invoices')
  expect(others).toEqual([])
  // The amount told is gross, with 23 % of Polish VAT in it: 246 / 1.23 = 200 net, which leaves 46
  // of VAT.
  expect(invoice).toMatchObject({
    invoice_number: expect.stringMatching(/^FV\/7\/\d\d\/20\d\d$/) as string,
    status: 'paid',
    vat_rate: 23,
    amount_net: 200,
    amount_vat: 46,
    amount_gross: 246,
    buyer_company_name: 'North',
    seller_company_name: 'Kelmora sp. z o.o.',
    seller_nip: '5260250274',
  })
  const commissions = () =>
    run('select subscription_amount, commission_amount, status from partner_commissions order by period_start')
  // A tenth of the gross 246, not of the net 200.
  expect(await commissions()).toEqual([{ subscription_amount: 246, commission_amount: 24.6, status: 'approved' }])

  // two months were agreed: of the next two, one counts, and of what comes later nothing
  await type('payment north 590.00 2027-02-01 2027-03-31')
  await type('payment north 246.00 2027-04-01 2027-04-30')
  // The 590.00 is spread over 59 days, 28 in February and 31 in March, so 10 a day. Only February
  // still falls within the two months: 280 counts and brings 28. April brings no row at all.
  expect(await commissions()).toEqual([
    { subscription_amount: 246, commission_amount: 24.6, status: 'approved' },
    { subscription_amount: 280, commission_amount: 28, status: 'approved' },
  ])
  // 24.60 and 28 make 52.60, and none of it has been paid out yet.
  expect(await run('select total_earnings, pending_payout from partners')).toEqual([
    { total_earnings: 52.6, pending_payout: 52.6 },
  ])
  expect(await run('select status from partner_referrals')).toEqual([{ status: 'subscribed' }])
})

it('no invoice is issued before the operator has said who sells; then it follows, with the VAT of the buyer’s country', async () => {
  const { default: issuing } = await import('./backend/jobs/issue-operator-invoices')
  // Calls the job's work directly, so the test depends on no schedule.
  const issue = () => issuing.work({ backend: house.backend, due: new Date(), run })
  await house.seed(
    `update saas_invoice_settings set company_nip = null; update organizations set country = 'DE', nip = 'DE136695976' where name = 'South'`,
  )
  // The payment is recorded although no invoice can be issued; the job picks it up later.
  expect(await type(`payment south 200.00 ${january}`)).toMatch(/no invoice was issued/)
  // A run without the seller's NIP must issue nothing, and must not drop what is waiting either.
  await issue()
  expect(await rowsOf('saas_invoices')).toEqual([])
  await house.seed(`update saas_invoice_settings set company_nip = '5260250274'`)
  // Two runs at once compete for the one waiting payment. There must be one invoice, and the
  // counter must go from 7 to 8, not to 9.
  await Promise.all([issue(), issue()])
  // The buyer is in Germany and has a VAT number there, so the rate is 0 and net equals gross.
  expect(await rowsOf('saas_invoices')).toMatchObject([
    { vat_rate: 0, amount_net: 200, amount_vat: 0, amount_gross: 200 },
  ])
  expect(await run('select next_invoice_number from saas_invoice_settings')).toEqual([{ next_invoice_number: 8 }])
})

// The last column is what the partner has earned in the end. An unpaid commission is taken back,
// and only the 20 for the corrected 200 remains. Once it is paid out it stays: 24.60 + 20 = 44.60.
// In the third case 10 of the 24.60 are paid out and 14.60 are pending, and that is enough to keep
// the whole.
it.each([
  ['goes', '', 20],
  ['stays with the partner who has it', "update partner_commissions set status = 'paid'", 44.6],
  [
    'stays with the partner who has a part of it',
    'update partners set pending_payout = 14.6, total_paid_out = 10',
    44.6,
  ],
])(
  'a payment that was told wrongly is taken back once and told right; its commission %s',
  async (_, paidOut, earned) => {
    // Paid before there is a partner, so it earns him nothing. It takes the number FV/7 and leaves
    // December as the date to fall back to once January is taken back.
    await type('payment north 100.00 2026-12-01 2026-12-31')
    await makePartner()
    await type(`payment north 246.00 ${january}`)
    if (paidOut) await house.seed(paidOut)
    // The amount has to be the one that was paid, or nothing is taken back.
    expect(await type(`payment back north 200.00 ${january}`)).toMatch(/has not paid 200/)

    const back = await Promise.all([1, 2].map(() => type(`payment back north 246.00 ${january}`)))
    expect(back.filter((line) => line.includes('was taken back already'))).toHaveLength(1)
    // The first answer may be the one that came too late, so that one also has to name the
    // cancelled invoice and the date.
    expect(back[0]).toMatch(/invoice FV\/8\S+ is cancelled;.* paid until 2026-12-31$/)
    // The operator is told of the commission just when some of it has been paid out, and then with
    // the full 24.60, even if only 10 was.
    expect(back[0]!.includes('eve@south.example was paid the commission of 24.60 zł')).toBe(Boolean(paidOut))

    // The period is free again after the taking back, so another amount is accepted for it; the
    // cancelled FV/8 isn't used a second time.
    expect(await type(`payment north 200.00 ${january}`)).toMatch(/invoice FV\/9\S+$/)
    // the first answer was lost
    expect(await type(`payment back north 246.00 ${january}`)).toMatch(/already.* paid until 2027-01-31$/)
    // The repeated taking back has left the new payment of 200 alone. Sorting the numbers as text
    // works here because 7, 8 and 9 have one digit each.
    expect(await run('select amount_gross, status from saas_invoices order by invoice_number')).toEqual([
      { amount_gross: 100, status: 'paid' },
      { amount_gross: 246, status: 'cancelled' },
      { amount_gross: 200, status: 'paid' },
    ])
    expect(await run('select total_earnings from partners')).toEqual([{ total_earnings: earned }])
  },
)
