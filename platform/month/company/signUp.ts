/*
 * Signs up a company and returns its owner, signed in, with the ids that later steps build on. The
 * order is fixed: the link in the e-mail is opened before the owner comes in, and only then are
 * organisation and branch read with the owner's client. Neither is inserted here; both have to
 * exist after the sign-up.
 */
import { given, password, Person } from '../person'
import type { Site } from '../letters'

export interface Company {
  owner: Person
  organization: string
  name: string
  nip: string
  /** with which a company begins */
  firstBranch: string
}

/** A company signs up by the form, opens the link of the e-mail and comes in. */
export async function signUp(
  server: Site,
  { name, nip, city }: { name: string; nip: string; city: string },
  ownersName: string,
): Promise<Company> {
  const email = `wlasciciel.${nip}@example.com`
  const owner = new Person(server, ownersName, email)
  const told = { full_name: ownersName, phone: '600 700 800', nip, organization_name: name, regon: '' }
  const place = { address: 'Rynek 1', city, postal_code: '30-001', referral_code: null }
  const redirectTo = `${server.url}/auth`
  await given(owner.client.auth.signUp({ email, password, redirectTo, metadata: { ...told, ...place } }))
  await server.opensLink(email)
  await owner.comesIn()
  // No filter is set and the first row is taken, which fits an owner with a single organisation.
  const [membership] = await given(owner.client.from('organization_members').select(['organization_id']))
  if (!membership) throw new Error(`${name} has no organisation after its sign-up`)
  const [branch] = await given(owner.client.from('branches').select(['id']))
  return { owner, organization: membership.organization_id, name, nip, firstBranch: branch!.id }
}
