/*
 * Reads the company's loyalty program as the owner, then compares its members and coupons with the
 * single member and the coupon count in the books.
 */
import { given } from '../person'
import type { World } from '../world'

/** The list of members says what the member has collected. */
export async function checkMembers({ company, books }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const [program] = await given(
    client.from('loyalty_programs').select(['id']).eq('organization_id', company.organization),
  )
  const listed = await given(
    client.call('loyalty_get_members', {
      p_program_id: program!.id,
      p_search: null,
      p_sort: 'joined_at',
      p_is_descending: true,
      p_limit: 20,
      p_offset: 0,
    }),
  )
  // A member must have joined before this runs, since null cannot be taken apart here.
  const { collected, visits } = books.member!
  // When the card counts stamps, the points must stay at zero: 8 stamps in 3 visits expect [0, 3].
  books.compare(
    'members of the loyalty card: points and visits',
    [[books.collects === 'points' ? collected : 0, visits]],
    listed.map(({ points_balance, total_visits }) => [points_balance, total_visits]),
  )

  const coupons = await given(client.from('loyalty_coupons').select(['times_used']).eq('program_id', program!.id))
  books.compare(
    'uses of the coupon',
    [books.coupons],
    coupons.map(({ times_used }) => times_used),
  )
}
