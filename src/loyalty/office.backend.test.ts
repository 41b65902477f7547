/*
 * Runs the office's own saving functions for programmes, rewards, coupons and deals against a
 * backend with two organisations, north and south. The functions use one shared client, which
 * signIn refills to act as another person. One programme of the north is made before the tests,
 * and they all work on it, so what one test leaves behind is there for the next. Refusals are
 * checked by the code or the words of the error.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { addCoupon } from './coupons/useLoyaltyCoupons'
import { columnsOf, type DealEntries } from './deals/form/dealForm'
import { addDeal, changeDeal } from './deals/form/useDeal'
import type { ProgramEntries } from './program/program'
import { changeProgram, createProgram, readSetup } from './program/useProgramSetup'
import { addReward, deleteReward } from './rewards/saveReward'

/**
 * vi.mock is lifted above the imports, so the object it hands out must be hoisted as well; a plain
 * constant would not exist yet. It starts empty and is filled by signIn.
 */
const client = vi.hoisted(() => ({}) as ReturnType<typeof createData>)
vi.mock('@/core/client/backendClient', () => ({ backendClient: client }))

let house: Awaited<ReturnType<typeof twoOrganisations>>
let manager: Person
const program = crypto.randomUUID()
// The order matters: the manager belongs to the house, and createProgram already speaks through
// the client that signIn fills.
beforeAll(async () => {
  house = await twoOrganisations()
  manager = await house.north.employee({ loyalty: ['can_view'], pos: ['can_view'] })
  await signIn(manager)
  await createProgram(house.north.organization, program, setup())
})
// The house is undefined if the setup failed before making it, and the question mark keeps that
// first error from being covered by a second.
afterAll(() => house?.close())

/**
 * Copies a new client's members into the same object instead of replacing it, because the imported
 * modules hold on to that object.
 */
const signIn = async (person: Person) => void Object.assign(client, createData(await house.connection(person)))

/**
 * A function and not a constant, since the branch id is known only after beforeAll has made the
 * house.
 */
const setup = (changes: Partial<ProgramEntries> = {}): ProgramEntries => ({
  name: 'Karta Kawowa',
  slug: 'karta-kawowa',
  type: 'stamps',
  stamps_required: 10,
  points_per_zloty: 1,
  is_active: true,
  terms_text: '',
  branch_ids: [house.north.branch],
  ...changes,
})

const reward = {
  name: 'Kawa',
  description: '',
  reward_type: 'free_item' as const,
  value: 12,
  stamps_cost: 1,
  points_cost: null,
  is_active: true,
}
const coupon = {
  name: 'Witaj',
  code: 'WITAJ10',
  discount_type: 'percent' as const,
  discount_value: 10,
  max_uses: 1,
  valid_until: null,
}
/**
 * Amounts here are in zloty, as typed in the form; the test of grosze below follows the 15.5.
 */
const deal: DealEntries = {
  title: 'Lunch',
  description: null,
  deal_type: 'discount_fixed',
  value: 15.5,
  min_order_value: null,
  max_redemptions_per_customer: 1,
  target: 'all',
  is_app_exclusive: true,
  is_active: true,
  from_day: '2027-01-01',
  from_time: '12:00',
  until_day: null,
  until_time: null,
  display_order: 0,
  product_id: null,
  variant_id: null,
  promo_price: null,
  is_rotation_pool: false,
}

// The same id is sent twice, as after a lost answer: the second call must not make another
// programme, yet its new name must be kept.
it('makes one programme of a creation that is tried again, and changes what was changed', async () => {
  const { organization, branch } = house.north
  await createProgram(organization, program, setup())
  await createProgram(organization, program, setup({ name: 'Karta' }))
  expect(await readSetup(organization)).toMatchObject({ id: program, name: 'Karta', branch_ids: [branch] })
  // Only the branches are sent, so the name "Karta" has to survive.
  await changeProgram(program, { branch_ids: [] })
  expect(await readSetup(organization)).toMatchObject({ name: 'Karta', branch_ids: [] })
  // 42501 is PostgreSQL's code for insufficient privilege: a branch of the other organisation
  // cannot be put into this programme.
  await expect(changeProgram(program, { branch_ids: [house.south.branch] })).rejects.toMatchObject({ code: '42501' })
  // Puts the branch back for the tests that follow.
  await changeProgram(program, { branch_ids: [branch] })
})

it('refuses offers that take more than the bill, that nobody can use, or that end before they begin', async () => {
  const { organization } = house.north
  // The first product costs 20, the second 0 with a variant at 30, so promotional prices can be
  // tried against both a product and a variant.
  const products = [1, 2].map(() => crypto.randomUUID())
  const variant = crypto.randomUUID()
  await house.seed(`
    insert into pos_products (id, organization_id, name, sell_price_gross)
      values ('${products[0]}', '${organization}', 'Sernik', 20), ('${products[1]}', '${organization}', 'Pizza', 0);
    insert into pos_product_variants (id, organization_id, pos_product_id, name, sell_price_gross)
      values ('${variant}', '${organization}', '${products[1]}', '32 cm', 30)`)
  // Takes the code WITAJ10, so that "witaj10" below is refused as taken whatever its case.
  await addCoupon(program, crypto.randomUUID(), coupon)

  // Each try gets an id of its own, so that none is taken for a repeat of an earlier one.
  const id = () => crypto.randomUUID()
  const ofReward = (changes: Partial<typeof reward>) => addReward(program, id(), { ...reward, ...changes })
  const ofCoupon = (changes: object) => addCoupon(program, id(), { ...coupon, code: 'INNY2027', ...changes })
  const ofDeal = (changes: Partial<DealEntries>) =>
    addDeal({ id: program, organization_id: organization } as never, id(), { ...deal, ...changes })
  // Each case pairs a piece of the expected Polish message with one offer that breaks a single
  // rule. The limits are tried closely: 101 percent, or 20.01 for a product that costs 20. A code
  // fails both for being too short, like "KAWA", and for Polish letters.
  const refused: [why: string, tried: () => Promise<unknown>][] = [
    ['odejmuje', () => ofReward({ value: 0 })],
    ['rachunek', () => ofReward({ reward_type: 'discount_percent' as never, value: 150 })],
    ['od 6 do 8', () => ofCoupon({ code: 'KAWA' })],
    ['od 6 do 8', () => ofCoupon({ code: 'ŻÓŁTY12' })],
    ['zajęty', () => ofCoupon({ code: 'witaj10' })],
    ['rachunek', () => ofCoupon({ discount_value: 101 })],
    ['odejmuje', () => ofCoupon({ discount_type: 'fixed', discount_value: -20 })],
    ['przed początkiem', () => ofCoupon({ valid_until: '2020-01-01' })],
    ['rachunek', () => ofDeal({ deal_type: 'discount_percent', value: 120 })],
    ['ujemna', () => ofDeal({ value: -5 })],
    ['przed początkiem', () => ofDeal({ until_day: '2026-12-31' })],
    ['wyższa niż regularna', () => ofDeal({ product_id: products[0]!, promo_price: 20.01 })],
    ['wyższa niż regularna', () => ofDeal({ product_id: products[1]!, promo_price: 31 })],
    ['wyższa niż regularna', () => ofDeal({ product_id: products[1]!, variant_id: variant, promo_price: 31 })],
    ['wariant tego produktu', () => ofDeal({ product_id: products[0]!, variant_id: variant })],
  ]
  // One after another, so a failure points to one case, and the message shows that the intended
  // rule refused it.
  for (const [why, tried] of refused)
    await expect(tried()).rejects.toMatchObject({ message: expect.stringContaining(why) as string })
  // The counterparts that must pass: a custom reward may be worth 0, and a promotional price may
  // equal the variant's 30.
  await ofReward({ reward_type: 'custom' as never, value: 0 })
  await ofDeal({ product_id: products[1]!, variant_id: variant, promo_price: 30 })
})

it('keeps a deal’s amounts in grosze, and writes only what was changed', async () => {
  const id = crypto.randomUUID()
  await addDeal({ id: program, organization_id: house.north.organization } as never, id, deal)
  const stored = () => client.from('loyalty_deals').select().eq('id', id).single()
  // 15.5 zloty is stored as 1550 grosze.
  expect((await stored()).data).toMatchObject({ value: 1550, valid_until: null })
  // Changes the title behind the form's back. The form below still starts from "Lunch", so writing
  // all of its fields would undo "Obiad".
  await client.from('loyalty_deals').update({ title: 'Obiad' }).eq('id', id)
  await changeDeal(id, deal, { ...deal, deal_type: 'free_item' })
  // The value changes although nobody typed a new one: only a fixed discount is held in grosze, so
  // with the new type 1550 has to become 15.5 again.
  expect((await stored()).data).toMatchObject({ title: 'Obiad', deal_type: 'free_item', value: 15.5 })
  // A last day without an hour runs to 23:59 Polish time, which in July is two hours ahead of UTC,
  // hence 21:59.
  expect(columnsOf({ ...deal, until_day: '2027-07-01' }).valid_until).toBe('2027-07-01T21:59:00.000Z')
})

it('finds members by any part of what is known of them, page by page, and shows them to nobody else', async () => {
  const names = ['Łucja Sowa', 'Adam Nowak', 'Zofia Sowa']
  // The place in the list sets the rest: Łucja joined last and has 0 visits, Adam a day earlier
  // with 3, Zofia two days earlier with 6. The phones end in 800, 801 and 802.
  await house.seed(
    names
      .map((name, place) => {
        const id = crypto.randomUUID()
        return `insert into loyalty_customers (id, code, full_name, phone) values ('${id}', 'K${place}', '${name}', '+4860070080${place}');
          insert into loyalty_memberships (organization_id, program_id, customer_id, joined_at, total_visits)
            values ('${house.north.organization}', '${program}', '${id}', now() - interval '${place} days', ${place * 3})`
      })
      .join(';'),
  )
  // Pages hold two members, so three need a second page. The answer is shortened to a name with
  // the total count, or to the error code.
  const find = async (p_search: string | null, p_sort = 'joined', p_is_descending = true, p_offset = 0) => {
    const { data, error } = await client.call('loyalty_get_members', {
      p_program_id: program,
      p_search,
      p_sort,
      p_is_descending,
      p_limit: 2,
      p_offset,
    })
    return error ? error.code : data!.map(({ full_name, total_count }) => `${full_name} ${total_count}`)
  }
  // Two rows come back, but the count beside them is that of all three.
  expect(await find(null)).toEqual(['Łucja Sowa 3', 'Adam Nowak 3'])
  expect(await find(null, 'joined', true, 2)).toEqual(['Zofia Sowa 3'])
  // Case does not matter, and the order is by visits, 6 before 0.
  expect(await find('SOWA', 'visits')).toEqual(['Zofia Sowa 2', 'Łucja Sowa 2'])
  // The spaces are not in the stored number, which is found all the same.
  expect(await find('600 700 801')).toEqual(['Adam Nowak 1'])
  // Plain letters find the Polish ones.
  expect(await find('lucja', 'name', false)).toEqual(['Łucja Sowa 1'])
  // The percent sign is looked for as a character; as a wildcard it could match more than it says.
  expect(await find('100%')).toEqual([])

  // a taken reward stays for whoever holds its code
  const id = crypto.randomUUID()
  await addReward(program, id, reward)
  // A redemption of the reward by one of the members is what makes the deletion below fail.
  await house.seed(`insert into loyalty_redemptions (organization_id, membership_id, reward_id, code)
    select organization_id, id, '${id}', 'ABCD2345' from loyalty_memberships limit 1`)
  await expect(deleteReward(id)).rejects.toMatchObject({ message: expect.stringContaining('Wyłącz ją') as string })

  // The admin of the other organisation gets a refusal, not an empty list. The manager is signed
  // in again afterwards because the client is shared.
  await signIn(house.south.admin)
  expect(await find(null)).toBe('42501')
  await signIn(manager)
})
