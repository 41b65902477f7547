/*
 * Turns a company that has signed up into a trade customer of the bakery. The café enters goods
 * and connects to KSeF, the bakery finds it and asks for a partnership, the café accepts, and the
 * bakery gives it a price list. Two clients take turns here, client for the café and seller for
 * the bakery. The prices refer to products of the bakery, while the stock that is returned holds
 * the café's own.
 */
import { randomUUID } from 'node:crypto'
import { given } from '../person'
import type { Branch } from './branches'
import { connectToKsef } from './ksefAccess'
import { addGoods, type Good, goods } from './menu'
import type { Company } from './signUp'

export interface Cafe extends Company {
  branch: string
  stock: Map<Good, string>
}

/** What the café buys at the bakery, net in groszy. */
export const tradePrices = { 'Chleb żytni': 6_50, Bułka: 85, Drożdżówka: 4_15 } satisfies Partial<Record<Good, number>>
export type Traded = keyof typeof tradePrices

/** A café that has signed up by itself is found by the bakery, and gets a price list. */
export async function openCafe(company: Company, bakery: Company, source: Branch): Promise<Cafe> {
  const { owner, organization } = company
  const { client } = owner
  const branch = company.firstBranch
  const stock = await addGoods(company, branch)
  await connectToKsef(company, [branch], { auto_sync_enabled: true })

  const seller = bakery.owner.client
  const asked = { p_search_text: 'Pod Lip', p_requesting_org_id: bakery.organization }
  // Takes the first hit, so the text has to single out the café.
  const [found] = await given(seller.call('search_organizations_for_partnership', asked))
  const pair = { requester_org_id: bakery.organization, target_org_id: found!.org_id, status: 'pending' as const }
  await given(seller.from('organization_partnerships').insert(pair).select(['id']))
  // The café answers with its own client; until then the partnership is pending.
  const invitation = client.from('organization_partnerships').update({ status: 'accepted' })
  await given(invitation.eq('requester_org_id', bakery.organization).select(['id']))

  // The id is made here, as both the assignment and the prices below refer to it.
  const list = { id: randomUUID(), name: 'Kawiarnie', partner_org_id: organization }
  await given(
    seller
      .from('b2b_price_list_groups')
      .insert({ ...list, organization_id: bakery.organization })
      .select(['id']),
  )
  const served = { price_list_group_id: list.id, branch_id: branch }
  await given(seller.from('b2b_price_list_branch_assignments').insert(served).select(['id']))
  // Ids come from the bakery's branch, and prices go out in złoty: 6_50 for Chleb żytni becomes
  // 6.5.
  await given(
    seller.call('add_partner_prices', {
      p_organization_id: bakery.organization,
      p_partner_org_id: organization,
      p_price_list_group_id: list.id,
      p_items: Object.entries(tradePrices).map(([good, price]) => ({
        product_id: source.stock.get(good as Good)!,
        price: price / 100,
        package_size: null,
      })),
    }),
  )
  return { ...company, branch, stock }
}

/**
 * In percent, as goods has it: 5 for Bułka.
 */
export const rateOf = (good: Traded): number => goods[good].vat
