import type { Backend } from '../backend'
import type { Run } from '../database/database'
import { asService, namedAddresses } from './accounts'

/** What somebody tells who wants to bring customers. */
export interface PartnerWish {
  contact_name: string
  company_name: string | null
  phone: string | null
}

export function cleanWish(told: unknown): PartnerWish | null {
  if (typeof told !== 'object' || told === null) return null
  const text = (value: unknown) => (typeof value === 'string' ? value.trim().slice(0, 300) : '')
  const { contact_name, company_name, phone } = told as Record<string, unknown>
  return {
    contact_name: text(contact_name),
    company_name: text(company_name) || null,
    phone: text(phone) || null,
  }
}

/** "P", the time and three random characters: short enough to be read out. */
const newReferralCode = () => `P${Date.now().toString(36)}${Math.random().toString(36).slice(2, 5)}`.toUpperCase()

/** Makes the account a partner who waits for the operator's approval; one that is a partner stays as it is. */
export async function becomePartner(run: Run, account: string, wish: PartnerWish): Promise<void> {
  await run(
    `insert into public.partners (user_id, email, contact_name, company_name, phone, referral_code)
     select id, email, $2, $3, $4, $5 from auth.users where id = $1 on conflict (user_id) do nothing`,
    [account, wish.contact_name, wish.company_name, wish.phone, newReferralCode()],
  )
}

export async function isPartner(run: Run, account: string): Promise<boolean> {
  return (await run('select from public.partners where user_id = $1', [account])).length > 0
}

/** The database asks by these rows who manages the partners; whom the setting names no more, does so no more. */
export async function keepPartnerAdmins(backend: Backend): Promise<void> {
  await asService(backend)(
    `with gone as (delete from partner_admins where email <> all ($1::text[]))
     insert into partner_admins (email) select distinct unnest($1::text[]) on conflict do nothing`,
    [namedAddresses(backend, 'PARTNER_ADMIN_ALLOWED_EMAILS')],
  )
}
