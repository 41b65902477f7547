/*
 * Stores one access to KSeF for a company and ties the given branches to it. The access is
 * inserted first, since each branch refers to its id.
 */
import { randomUUID } from 'node:crypto'
import { given } from '../person'
import type { Company } from './signUp'

/** The owner enters the company's access to KSeF, and its branches issue and receive invoices under it. */
export async function connectToKsef(
  { owner, organization, name, nip }: Company,
  branches: string[],
  options: { auto_send_enabled?: boolean; auto_sync_enabled?: boolean },
): Promise<void> {
  const { client } = await owner.comesIn()
  const company = { company_legal_name: name, company_address: 'Rynek 1', company_postal_code: '30-001' }
  const id = randomUUID()
  // The first branch is the default for expenses, so the list must not be empty. The options are
  // spread last; their type lets a caller set only the two automatic switches.
  const access = {
    id,
    organization_id: organization,
    is_active: true,
    name,
    nip,
    auth_method: 'token' as const,
    token: `20270301-EC-secret-token-of-${nip}`,
    ksef_environment: 'prod' as const,
    auto_create_expenses: true,
    auto_sync_interval_hours: 24,
    default_expense_branch_id: branches[0]!,
    seller_legal_name: name,
    seller_address: company.company_address,
    seller_postal_code: company.company_postal_code,
    seller_city: 'Kraków',
    ...options,
  }
  await given(client.from('ksef_credentials').insert(access).select(['id']))
  // Each branch carries the seller's details itself; the two of the bakery share one access.
  for (const branch of branches) {
    const seller = { ...company, company_nip: nip, company_city: 'Kraków', ksef_credential_id: id }
    await given(client.from('branches').update(seller).eq('id', branch).select(['id']))
  }
}
