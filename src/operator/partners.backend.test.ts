/*
 * Checks the partner programme on a test backend: payouts, what a partner may see and change, how
 * an account becomes a partner, and when a customer counts as lost. Clients act with the rights of
 * one person, while run and seed prepare and inspect the tables as the service. Piotr, the admin
 * of South, is the partner, and Ola, an employee of North, manages partners because her address
 * stands in partner_admins. Before each test the partner tables are filled anew with him, a note
 * and three commissions.
 */
import { afterAll, beforeAll, beforeEach, expect, it } from 'vitest'
import { asService } from '#backend/auth/accounts'
import { functionRoutes } from '#backend/functions/routes'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createInvoke } from '@/core/client/functions'
import { createData } from '@/core/client/data'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let run: ReturnType<typeof asService>
let partner: Person
let manager: Person
const id = '00000000-0000-4000-8000-000000000001'

const clientOf = async (person: Person | null) => createData(await house.connection(person))

beforeAll(async () => {
  house = await twoOrganisations()
  run = asService(house.backend)
  partner = house.south.admin
  manager = await house.north.employee({})
  // Ola's account is spelt with capitals and her entry in partner_admins without, so whatever she
  // may do here also shows that case doesn't matter.
  await house.seed(`
    insert into auth.users (id, email, email_confirmed_at) values ('${partner.uid}', 'piotr@polecam.example', now()),
      ('${manager.uid}', 'Ola@Polecam.example', now()), ('${house.north.admin.uid}', 'ada@north.example', now());
    insert into partner_admins values ('ola@polecam.example')`)
})
afterAll(() => house?.close())

beforeEach(async () => {
  await house.seed(`truncate partners, partner_payouts, partner_commissions, partner_referrals, partner_notes cascade;
    insert into partners (id, user_id, email, contact_name, referral_code, status)
      values ('${id}', '${partner.uid}', 'piotr@polecam.example', 'Piotr', 'PPIOTR', 'active');
    insert into partner_notes values ('${id}', 'Płaci późno')`)
  // Entered with the latest day first, so that settling the oldest can't come about merely by the
  // order of insertion. The amounts 10, 20 and 30 tell the three apart and make 60 in all.
  for (const [day, amount] of Object.entries({ '2027-01-03': 30, '2027-01-01': 10, '2027-01-02': 20 }))
    await run(
      `insert into partner_commissions (partner_id, period_start, subscription_amount, commission_percent, commission_amount,
         status, created_at) values ($1, $2::date, $3, 10, $4, 'approved', $2::date)`,
      [id, day, amount * 10, amount],
    )
})

const pay = async (person: Person, p_amount: number, p_paid_before: number) => {
  // With p_paid_before the caller says how much he believes has been paid so far; if that is out
  // of date, the payment is refused.
  const payout = { p_partner_id: id, p_amount, p_method: 'Przelew bankowy', p_notes: '', p_paid_before }
  // Gives the database's error code, or the word paid when there was no error.
  return (await (await clientOf(person)).call('pay_partner', payout)).error?.code ?? 'paid'
}
const settled = async () =>
  (await run(`select commission_amount as amount from partner_commissions where status = 'paid' order by 1`)).map(
    ({ amount }) => amount,
  )

it('pays a partner once, whoever else does so at the same moment, and settles his oldest commissions', async () => {
  // Both say that nothing was paid yet. Whichever comes second finds 25 and gets 40001,
  // PostgreSQL's serialization failure. Sorting makes the result independent of who was first.
  expect((await Promise.all([pay(manager, 25, 0), pay(manager, 25, 0)])).sort()).toEqual(['40001', 'paid'])
  // 25 covers the oldest commission of 10, but the 15 left over is too little for the next one of
  // 20, which stays open.
  expect(await settled()).toEqual([10])
  // Of 60 earned 25 is paid, so 35 is the most that can follow; one hundredth more breaks a check.
  expect(await pay(manager, 35.01, 25)).toBe('23514')
  // The partner can't record a payout to himself: 42501 is a lack of privilege.
  expect(await pay(partner, 5, 25)).toBe('42501')
  expect(await pay(manager, 5, 25)).toBe('paid')
  // The 15 left over from before and these 5 make up the 20 of the second commission.
  expect(await settled()).toEqual([10, 20])
  expect(await run('select pending_payout, total_paid_out from partners')).toEqual([
    { pending_payout: 30, total_paid_out: 30 },
  ])
  // A payout lists only the commissions that it settled itself, so the latest has one, not two.
  const [payout] = await run('select cardinality(commission_ids) as settled from partner_payouts order by paid_at desc')
  expect(payout).toEqual({ settled: 1 })
})

it('tells a partner no longer whom he brought once the account is gone', async () => {
  const gone = await house.north.employee({})
  await house.seed(`insert into partner_referrals (partner_id, user_id, customer_email, customer_name, status)
    values ('${id}', '${gone.uid}', 'ewa@north.example', 'Ewa', 'registered')`)
  // The referral outlives the account with its status, but address and name are emptied.
  await run('delete from staff.people where id = $1', [gone.uid])
  expect((await (await clientOf(partner)).from('partner_referrals').select()).data).toMatchObject([
    { customer_email: '', customer_name: null, status: 'registered' },
  ])
})

it('shows a partner his customers and nothing of their companies, nor what is noted about him', async () => {
  await house.seed(`insert into partner_referrals (partner_id, user_id, organization_id, customer_email, status)
    values ('${id}', '${house.north.admin.uid}', '${house.north.organization}', 'ada@north.example', 'subscribed')`)
  const own = await clientOf(partner)
  // The row holds both ids, yet the partner gets them as null.
  expect((await own.from('partner_referrals').select()).data).toMatchObject([
    { customer_email: 'ada@north.example', status: 'subscribed', user_id: null, organization_id: null },
  ])
  // Reading what isn't his gives an empty list and no error, whereas an attempt to change it below
  // gives 42501.
  expect((await own.from('partner_notes').select()).data).toEqual([])
  expect((await own.call('get_partners', {})).data).toEqual([])
  const better = { p_partner_id: id, p_commission_percent: 50 }
  expect((await own.call('save_partner', better)).error?.code).toBe('42501')

  const managing = await clientOf(manager)
  expect((await managing.call('save_partner', better)).error).toBeNull()
  // Piotr is now a manager himself, and even so may not set his own commission.
  await house.seed(`insert into partner_admins values ('piotr@polecam.example')`)
  expect((await own.call('save_partner', { ...better, p_commission_percent: 90 })).error?.message).toMatch(
    /^Swojej prowizji/,
  )
  // Other things in his own record he may save. The note is the same as before, so the expectation
  // further down still holds.
  expect((await own.call('save_partner', { p_partner_id: id, p_notes: 'Płaci późno' })).error).toBeNull()
  await house.seed(`delete from partner_admins where email = 'piotr@polecam.example'`)
  expect((await managing.call('save_partner', { p_partner_id: id, p_commission_percent: 150 })).error?.code).toBe(
    '23514',
  )
  // 50 is what Ola saved; the refused 90 and 150 have left no trace.
  expect((await managing.call('get_partners', {})).data).toMatchObject([
    { commission_percent: 50, commission_months: 12, status: 'active', notes: 'Płaci późno' },
  ])
  // Ada's company is in a referral, but she is no partner herself, so all four tables are empty
  // for her.
  const other = await clientOf(house.north.admin)
  for (const table of ['partners', 'partner_referrals', 'partner_commissions', 'partner_payouts'] as const)
    expect((await other.from(table).select()).data).toEqual([])
})

it('makes a partner of a signed-in account, who waits for the operator', async () => {
  const routes = functionRoutes(house.backend)
  // Requests are answered by the routes within the process; the prefix is cut off because the
  // routes are registered without it.
  const invoke = createInvoke(
    await house.connection(house.north.admin, '', async (input, init) =>
      routes.request((input as string).replace('/functions/v1', ''), init),
    ),
  )
  const become = (contact_name: string) => invoke('become-partner', { body: { contact_name } })
  expect((await become(' ')).error).not.toBeNull()
  // The two calls run one after the other. The second succeeds as well, but adds no row and
  // doesn't change the name given first.
  expect([(await become('Ada')).data, (await become('Ada again')).data]).toEqual([{ success: true }, { success: true }])
  expect(await run(`select contact_name, email, status from partners where id <> $1`, [id])).toEqual([
    { contact_name: 'Ada', email: 'ada@north.example', status: 'pending' },
  ])
})

it('calls a customer lost whose company is gone or pays no more, and has him back when it pays again', async () => {
  const { default: following } = await import('./backend/jobs/follow-partner-customers')
  const { organization } = house.north
  // Makes one change, runs the job and reads the status of the only referral there is.
  const statusAfter = async (sql: string) => {
    await house.seed(sql)
    await following.work({ backend: house.backend, due: new Date(), run })
    return (await run('select status from partner_referrals'))[0]!.status
  }
  // The setup before each test leaves payments alone, and one for North would change the first
  // status expected.
  await house.seed(`truncate operator_payments cascade`)
  // The period ends the given number of days ago and begins 30 days earlier: paid(60) runs from 90
  // to 60 days ago, paid(0) up to today.
  const paid = (
    days: number,
  ) => `insert into operator_payments (organization_id, period_start, period_end, amount, paid_on, awaits_invoice)
    values ('${organization}', current_date - ${days + 30}, current_date - ${days}, 100, current_date, false)`
  // The entries are awaited in turn, so each builds on the one before. Without a payment the
  // customer stays registered, a period that ended 60 days ago makes him churned, and one that
  // reaches today subscribed. Deleting the company loses him despite that payment, and restoring
  // it brings him back without a new one.
  expect([
    await statusAfter(`insert into partner_referrals (partner_id, organization_id, customer_email, status)
      values ('${id}', '${organization}', 'ada@north.example', 'registered')`),
    await statusAfter(paid(60)),
    await statusAfter(paid(0)),
    await statusAfter(`update organizations set deleted_at = now() where id = '${organization}'`),
    await statusAfter(`update organizations set deleted_at = null`),
  ]).toEqual(['registered', 'churned', 'subscribed', 'churned', 'subscribed'])
})
