/*
 * Sets up a franchise network on the first day: the café's owner founds it and invites, the
 * bakery's owner accepts and shares. The membership id from the invitation ties the two sides
 * together, and the ids end up in the books.
 */
import type { Agenda } from '../agenda'
import { given } from '../person'
import type { World } from '../world'

/** The café founds a network, which the bakery joins with one of its shops and shows what that sells. */
async function joinNetwork({ company, cafe, books, tills }: World): Promise<void> {
  const founder = (await cafe.owner.comesIn()).client
  const member = (await company.owner.comesIn()).client
  const network = await given(
    founder.call('create_franchise_network', { p_org_id: cafe.organization, p_name: 'Dobre śniadania' }),
  )
  const invited = { p_network_id: network, p_target_org_id: company.organization }
  const p_membership_id = await given(founder.call('invite_to_franchise_network', invited))
  // The three calls run in this order while the array is built, since sharing needs an accepted
  // membership. Errors are looked at only afterwards, and the first one stops the function before
  // the books are touched.
  for (const { error } of [
    await member.call('respond_to_franchise_invitation', { p_membership_id, p_accept: true }),
    await member.call('set_franchise_shared_branches', { p_membership_id, p_branch_ids: [tills.market.branch.id] }),
    await member.call('toggle_franchise_data_share', {
      p_membership_id,
      p_data_type: 'pos_sales_summary',
      p_grant: true,
    }),
  ])
    if (error) throw new Error(error.message)
  books.network = { id: network, membership: p_membership_id }
}

export function planFranchise(world: World, agenda: Agenda): void {
  if (agenda.number === 1) agenda.at('05:18', () => joinNetwork(world))
}
