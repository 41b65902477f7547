import { addAccount } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import type { SampleRoom } from '#backend/sample/sample'

const partners = [
  {
    email: 'wojtek@polecam.example',
    contact_name: 'Wojciech Bielak',
    company_name: 'Polecam Gastro',
    status: 'active',
  },
  { email: 'dorota@bilans.example', contact_name: 'Dorota Sowa', company_name: 'Biuro Bilans', status: 'pending' },
  { email: 'filip@kasy.example', contact_name: 'Filip Tarnas', company_name: null, status: 'inactive' },
]

/** Who brought the restaurant, and what he has earned by what it paid in the last months. */
export default {
  after: ['organisation', 'staff/employees'],
  async fill({ run, organization, people, insert, password }) {
    const passwordHash = await hashPassword(password)
    const accounts: string[] = []
    for (const { email, contact_name: fullName } of partners)
      accounts.push((await addAccount(run, { email, passwordHash, confirmed: true, fullName }))!)
    people.partner = accounts[0]!
    const [partner] = await insert(
      'partners',
      partners.map((each, place) => ({ ...each, user_id: accounts[place], referral_code: `PSAMPLE${place + 1}` })),
    )
    await run(
      `insert into partner_referrals (partner_id, organization_id, customer_email, customer_name, status, referred_at)
       select $1, $2, email, full_name, 'registered', now() - interval '4 months' from staff.people where id = $3`,
      [partner!, organization, people.owner!],
    )
    await run(
      `select take_payment(slug, 246, 'PLN', null, first::date, (first + interval '1 month - 1 day')::date, null)
       from organizations, generate_series(date_trunc('month', now()) - interval '2 months', now(), interval '1 month') first
       where id = $1`,
      [organization],
    )
    await run('update partner_commissions set created_at = period_start + 2 where partner_id = $1', [partner!])
    await run(
      `with settled as (
         update partner_commissions set status = 'paid'
         where id = (select id from partner_commissions where partner_id = $1 order by created_at limit 1)
         returning id, partner_id, commission_amount, created_at
       )
       insert into partner_payouts (partner_id, amount, payout_method, notes, commission_ids, paid_at)
       select partner_id, commission_amount, 'Przelew bankowy', 'Przelew 14/2026', array[id], created_at + interval '12 days'
       from settled`,
      [partner!],
    )
  },
} satisfies SampleRoom
