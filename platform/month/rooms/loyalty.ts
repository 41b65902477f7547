/*
 * Plays the guests' side of a loyalty programme: it is set up on the first day, a coupon is
 * printed, one guest joins, and she and other guests then come to the till on fixed days. What the
 * database answers is compared with what world.books has counted by itself. startProgram leaves
 * the kind of programme in books.collects and join leaves the member in books.member, and buy
 * depends on both. So the programme has to exist before the coupon and the account, and the
 * account before the first purchase with a card.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import { given, password, Person } from '../person'
import type { World } from '../world'

export const slug = 'zakwas'
/** What a reward costs: so many points, or one full card of so many stamps. */
const price = { points: 60, stamps: 4 }
/**
 * 'points' or 'stamps': the same word is the programme's type in the database, the key into price,
 * and the value of books.collects.
 */
type Kind = keyof typeof price
/**
 * The value is in grosze, as the books count; the database gets złoty, so 500 is sent as 5.
 */
const reward = { name: 'Na kawę', value: 5_00 }
const coupon = { code: 'GAZETA', percent: 15, uses: 3 }

/** What the guest's phone is answered. */
export interface Card {
  /**
   * One shape for three answers: code comes from joining and from taking a reward, rewards from
   * loyalty_get_my_card. The casts go through unknown, so the compiler checks none of them.
   */
  code: string
  rewards: { id: string }[]
}

/** In both shops guests collect a point for each złoty, or a stamp with each visit. */
export async function startProgram({ company, tills, books }: World, type: Kind = 'points'): Promise<void> {
  books.collects = type
  const { client } = await company.owner.comesIn()
  // The id is made here, so that the branches and the reward can name the programme without
  // reading it back.
  const id = randomUUID()
  const program = { id, organization_id: company.organization, name: 'Klub Zakwas', slug, type }
  await given(
    client
      .from('loyalty_programs')
      .insert({ ...program, points_per_zloty: 1, stamps_required: price.stamps })
      .select(['id']),
  )
  const branches = Object.values(tills).map(({ branch }) => branch.id)
  // it answers nothing
  await client.call('loyalty_set_program_branches', { p_program_id: id, p_branch_ids: branches })
  const gift = { program_id: id, name: reward.name, reward_type: 'discount_fixed' as const, value: reward.value / 100 }
  // stamps_cost counts full cards, not stamps: 1 here is one card of 4 stamps, which is why buy
  // takes 4 off the member's count.
  await given(
    client
      .from('loyalty_rewards')
      .insert({ ...gift, points_cost: price.points, stamps_cost: 1 })
      .select(['id']),
  )
}

/** In the newspaper stands a coupon, for the first guests who come with it. */
async function printCoupon({ company }: World): Promise<void> {
  const { client } = await company.owner.comesIn()
  const [program] = await given(
    client.from('loyalty_programs').select(['id']).eq('organization_id', company.organization),
  )
  const worth = { discount_type: 'percent' as const, discount_value: coupon.percent, max_uses: coupon.uses }
  await given(
    client
      .from('loyalty_coupons')
      .insert({ program_id: program!.id, name: 'Gazeta', code: coupon.code, ...worth })
      .select(['id']),
  )
}

/** Somebody without a card brings the coupon; once it is used up, the till says so. */
async function bringCoupon({ tills, books }: World): Promise<void> {
  const { client } = tills.market.branch.till
  const found = await given(client.call('loyalty_validate_code', { p_code: coupon.code }))
  // The books foretell the answer: with 3 uses the visits on days 1, 4 and 7 find the coupon
  // valid, and from day 10 on the till has to say no.
  const isLeft = books.coupons < coupon.uses
  books.compare('the coupon is valid', isLeft, found.valid === true)
  // The sale takes place either way. Spreading false adds no field, so a used-up coupon leaves a
  // plain bill at the full price.
  await tills.market.sells({
    dishes: [
      ['cheese', 2],
      ['frothyCoffee', 1],
    ],
    methods: ['cash', 'card', 'blik'],
    ...(isLeft && { coupon: { id: found.coupon_id!, percent: coupon.percent } }),
  })
  // Counted only once the sale has gone through, so a sale that fails does not use the coupon up
  // in the books.
  if (isLeft) books.coupons += 1
}

/** A guest makes an account on her phone, and gets the card of the bakery. */
export async function join({ server, books }: World): Promise<void> {
  const email = 'anna.wrona@example.com'
  const told = { email, password, redirectTo: `${server.url}/loyalty/auth-callback` }
  const guest = new Person(server, 'Anna Wrona', email)
  // The order matters: the account is made first, then the link in the letter is opened, and only
  // then does she sign in and join under her own name.
  await given(guest.client.auth.signUp({ ...told, metadata: { full_name: guest.name } }))
  await server.opensLink(email)
  await guest.signsIn()
  const { code } = (await given(guest.client.call('loyalty_join_program', { p_slug: slug }))) as unknown as Card
  books.member = { guest, code, collected: 0, visits: 0 }
}

/** She shows her card at the till, and takes something off once she has collected enough. */
async function buy({ tills, books, company }: World): Promise<void> {
  const member = books.member!
  const { client } = tills.market.branch.till
  const found = await given(
    client.call('loyalty_find_customer', {
      p_query: member.code,
      p_organization_id: company.organization,
      p_branch_id: tills.market.branch.id,
    }),
  )
  // Full cards are turned back into stamps, to compare with the plain count in the books: 1 full
  // card and 2 stamps on the next are 1 * 4 + 2 = 6. No card at all counts as 0.
  const stamps = (found.completed_cards ?? 0) * price.stamps + (found.active_card?.stamps_collected ?? 0)
  const shown = { points: found.points_balance, stamps }[books.collects]
  books.compare(`${books.collects} of the member at the till`, member.collected, shown)
  let taken: { redemption: string; value: number } | undefined
  // The reward is taken on the phone, which gives a code, and the till exchanges that code for the
  // redemption that goes on the bill. With 75 points she pays 60 and keeps 15, to which this
  // purchase then adds.
  if (member.collected >= price[books.collects]) {
    const { client: phone } = member.guest
    const card = (await given(phone.call('loyalty_get_my_card', { p_slug: slug }))) as unknown as Card
    const wish = { p_slug: slug, p_reward_id: card.rewards[0]!.id, p_request_id: randomUUID() }
    const { code } = (await given(phone.call('loyalty_take_reward', wish))) as unknown as Card
    member.collected -= price[books.collects]
    const { redemption_id } = await given(client.call('loyalty_validate_code', { p_code: code }))
    taken = { redemption: redemption_id!, value: reward.value }
  }
  const { amount } = await tills.market.sells({
    dishes: [
      ['bread', 1],
      ['bun', 2],
    ],
    methods: ['card'],
    member: { id: found.membership_id!, reward: taken },
  })
  // The amount is in grosze and each receipt is rounded down by itself: 17,85 zł gives 17 points.
  // With stamps, four visits fill the card, the fifth spends it, and the count is then 0 + 1.
  member.collected += books.collects === 'points' ? Math.floor(amount / 100) : 1
  member.visits += 1
}

/**
 * The hours keep the order the steps need: the programme a minute before its coupon, and the
 * member on day 1, while buy first runs on day 2. The draw between points and stamps is made when
 * 05:20 comes, not while the day is planned.
 */
export function planLoyalty(world: World, agenda: Agenda): void {
  if (agenda.number === 1) {
    agenda.at('05:20', () => startProgram(world, world.throws(2) === 0 ? 'points' : 'stamps'))
    agenda.at('05:21', () => printCoupon(world))
    agenda.at('09:10', () => join(world))
  }
  if (agenda.number % 2 === 0) agenda.at('16:20', () => buy(world))
  if (agenda.number % 3 === 1) agenda.at('16:50', () => bringCoupon(world))
}
