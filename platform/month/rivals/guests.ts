/*
 * Plays two contests around guests: one reward spent twice, and a shop that closes while an order
 * comes in. Each function first brings about the state it needs, then lets two calls meet through
 * the contest, and afterwards follows up on whichever call had its way. The result goes into the
 * till's books or into a comparison, so a later step must not run before the contest has ended.
 */
import { randomUUID } from 'node:crypto'
import { dishOf } from '../company/menu'
import { given, type Person } from '../person'
import { type Card, join, slug, startProgram } from '../rooms/loyalty'
import { openGuestMenu, orderByPhone } from '../rooms/tables'
import { settle } from '../till/tables'
import { atCounter } from './bills'
import type { Contest } from './Contest'

const bread = dishOf('bread').price
const reward = 5_00
/** in points; a loaf gives nine */
const cost = 60

/** A guest has points for one reward: she takes it with two phones, and shows its code at two tills. */
async function useRewardTwice(contest: Contest): Promise<void> {
  const { world, books, till, second } = contest
  // Later rounds find the member in the books and skip this, so one membership and its points
  // carry over from round to round.
  if (!books.member) {
    await startProgram(world)
    await join(world)
  }
  const { code, guest } = books.member!
  const { client } = till.branch.till
  const { membership_id, points_balance } = await given(
    client.call('loyalty_find_customer', { p_query: code, p_organization_id: world.company.organization }),
  )
  // so that her points are enough for one
  const missing = Math.ceil((cost - points_balance!) / 9)
  if (missing > 0) await till.sells({ dishes: [['bread', missing]], methods: ['cash'], member: { id: membership_id! } })
  const card = (await given(guest.client.call('loyalty_get_my_card', { p_slug: slug }))) as unknown as Card
  const [one, other] = [randomUUID(), randomUUID()]
  // Each phone has a request id of its own, so the second call cannot pass for a repeat of the
  // first. The winner's id is needed again below as the redemption.
  const take = (p_request_id: string) => () =>
    guest.client.call('loyalty_take_reward', { p_slug: slug, p_reward_id: card.rewards[0]!.id, p_request_id })
  const isFirst = await contest.win('a guest spends her points on two phones', take(one), take(other))
  const sale = atCounter(till, [['bread', 1]], bread - reward)
  // Both tills present the same redemption under different idempotency keys, so that the reward
  // itself has to decide and not the key.
  const pay =
    ({ client: at }: Person) =>
    () =>
      at.call('create_pos_order', {
        ...sale,
        p_idempotency_key: randomUUID(),
        p_loyalty_membership_id: membership_id!,
        p_loyalty_redemption_id: isFirst ? one : other,
      })
  await contest.win('a reward is shown at two tills', pay(till.branch.till), pay(second))
  const amount = bread - reward
  // The amount contains 5% tax, so the net is 100/105 of it: 5_25 would give 5_00. The full price
  // stays beside it, without the reward taken off.
  const owed = { full: bread, amount, net: (amount * 100) / 105, packaging: 0, deposits: 0 }
  till.enters({ ...owed, paid: [['cash', amount]], order: '', dishes: [['bread', 1]] })
}

let isMenuOpen = false
/** The shop closes while a guest orders at his table: the order is there and can be paid, or the guest is told. */
async function closeWhileGuestOrders(contest: Contest): Promise<void> {
  const { world, books, till } = contest
  if (!isMenuOpen) await openGuestMenu(world)
  isMenuOpen = true
  const { client } = await world.company.owner.comesIn()
  const become = (status: 'active' | 'inactive') =>
    client.from('branches').update({ status }).eq('id', till.branch.id).select(['id'])
  const table = till.branch.tables[3]!
  const what = 'a shop closes while a guest orders'
  // A refused order becomes null instead of an exception, so the contest can end normally and the
  // lines below can tell the two outcomes apart.
  const [ordered, closed] = await contest.meet(
    what,
    async () => ({ data: await orderByPhone(world, table).catch(() => null), error: null }),
    () => become('inactive'),
  )
  // The shop has to be open again before the order is settled, and for the contests that follow.
  await given(become('active'))
  books.compare(what, 1, closed.data?.length)
  if (ordered.data) await settle(till, ordered.data, [{ lines: [0, 1], method: 'cash' }])
}

export const guests = [useRewardTwice, closeWhileGuestOrders]
