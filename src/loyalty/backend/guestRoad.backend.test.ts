/*
 * Follows one guest through the whole loyalty programme, with the real application answering in
 * the same process. `signUpGuest` returns a data client that carries the guest's token, and the
 * till has a client of its own for the cashier. The two meet only through codes: the one on the
 * card links sales to the membership, and the one for the reward takes its value off a sale. The
 * steps build on each other, so their order cannot change.
 */
import { randomUUID } from 'node:crypto'
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { createApplication } from '#backend/application'
import { createData } from '@/core/client/data'
import { openRestaurant, type Restaurant } from '@/pos/sale/backend/restaurant.fixture'

let restaurant: Restaurant
beforeAll(async () => {
  restaurant = await openRestaurant()
})
afterAll(() => restaurant?.close())

/** What a guest's phone does: an account, the link from the e-mail, and back to the loyalty application with the tokens. */
async function signUpGuest(email: string) {
  const { backend } = restaurant
  const application = createApplication(backend)
  const handOver = `${backend.settings.publicUrl}/loyalty/auth-callback`
  const signedUp = await application.request('/auth/v1/signup', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({
      email,
      password: 'Zupa-z-dyni-2027',
      metadata: { full_name: 'Anna Wrona' },
      redirect_to: handOver,
    }),
  })
  expect(signedUp.status).toBe(200)
  const mail = join(backend.settings.dataFolder, 'mail')
  // Reads the first file in the mail folder, so the guest's letter has to be the only one there.
  const letter = readFileSync(join(mail, readdirSync(mail)[0]!), 'utf8')
  // The key is cut out of the link in the letter and posted as a form; `URLSearchParams` as the
  // body sets the matching content type.
  const opened = await application.request('/auth/v1/token/link', {
    method: 'POST',
    body: new URLSearchParams({ key: /token\/link\?key=([\w-]+)/.exec(letter)![1]! }),
  })
  // The tokens come back behind the `#` of the redirect address, so the part before it must equal
  // the address that was asked for at sign-up.
  const [address, fragment] = opened.headers.get('location')!.split('#')
  expect(address).toBe(handOver)
  const token = new URLSearchParams(fragment).get('access_token')!
  return createData({
    url: 'http://backend',
    key: 'guest',
    // Requests go straight into the application, so the host in `url` is never looked up.
    fetch: async (at, init) => application.request(at as string, init),
    accessToken: () => Promise.resolve(token),
  })
}

interface Card {
  code: string
  cards: { status: string; stamps_collected: number }[]
  rewards: { id: string; is_in_reach: boolean }[]
  deals: { title: string }[]
}

it('leads a guest from his first sign-in to the reward that he uses at the till', async () => {
  const { add, ask, house, line, payment, cashier, connect } = restaurant
  // Two stamps fill a card and the reward below costs 1, so two sales are enough to bring it
  // within reach.
  const [program] = await add('loyalty_programs', [
    { organization_id: house.organization, name: 'Klub', slug: 'klub', stamps_required: 2 },
  ])
  await ask('insert into loyalty_program_branches values ($1, $2, $3)', [program!, house.branch, house.organization])
  await add('loyalty_rewards', [
    { program_id: program, name: 'Pizza', reward_type: 'free_item', value: 34, stamps_cost: 1 },
  ])
  // Kept out of the rotation pool and meant for all, so a guest sees it from the moment he joins.
  await add('loyalty_deals', [
    {
      organization_id: house.organization,
      program_id: program,
      title: 'Lunch',
      deal_type: 'discount_percent',
      value: 10,
      valid_from: '2026-01-01',
      is_rotation_pool: false,
      target: 'all',
      is_active: true,
    },
  ])
  const guest = await signUpGuest('anna@poczta.example')
  const till = await connect(cashier)

  const joined = (await guest.call('loyalty_join_program', { p_slug: 'klub' })).data as unknown as Card
  expect(joined).toMatchObject({ cards: [], deals: [{ title: 'Lunch' }], rewards: [{ is_in_reach: false }] })
  const found = await till.call('loyalty_find_customer', {
    p_query: joined.code,
    p_organization_id: house.organization,
  })
  const { membership_id } = found.data as unknown as { membership_id: string }
  // One sale gives one stamp, and the second completes the card with 2 of 2.
  for (const _ of [1, 2])
    await till.call('create_pos_order', { ...payment([line('pizza')]), p_loyalty_membership_id: membership_id })

  const card = (await guest.call('loyalty_get_my_card', { p_slug: 'klub' })).data as unknown as Card
  expect(card).toMatchObject({
    cards: [{ status: 'completed', stamps_collected: 2 }],
    rewards: [{ is_in_reach: true }],
  })
  // The request id marks this one tap, so that a repeated request can be told from a second wish.
  const taken = await guest.call('loyalty_take_reward', {
    p_slug: 'klub',
    p_reward_id: card.rewards[0]!.id,
    p_request_id: randomUUID(),
  })
  const { code } = taken.data as { code: string }
  // Checking the code does not use it up; it yields the redemption id that the sale has to name.
  const valid = (await till.call('loyalty_validate_code', { p_code: code })).data as { redemption_id: string }
  expect(valid).toMatchObject({ valid: true, kind: 'reward', value: 34 })
  const sale = payment([line('pizza'), line('water')])
  // The till sends the total already lowered by the 34 of the reward. Rounding to two places
  // removes what binary fractions leave behind: 39.9 - 34 gives 5.899999999999999, which becomes
  // 5.9.
  const sold = await till.call('create_pos_order', {
    ...sale,
    p_total_amount: Number((sale.p_total_amount - 34).toFixed(2)),
    p_loyalty_redemption_id: valid.redemption_id,
  })
  expect(sold.error).toBeNull()
  // The sale has spent the code, so it is no longer valid for another one.
  expect((await till.call('loyalty_validate_code', { p_code: code })).data).not.toMatchObject({ valid: true })
})
