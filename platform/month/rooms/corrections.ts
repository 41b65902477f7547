import type { Agenda } from '../agenda'
import { today } from '../clock'
import { given } from '../person'
import type { Till } from '../till/Till'
import type { World } from '../world'
import { spend } from '../spending'

/** The cashier types cash for what the platform pays; in the evening the owner puts it right. */
async function sellMistyped({ tills }: World): Promise<void> {
  await tills.market.sells({ dishes: [['sandwich', 1]], methods: ['delivery'], platform: 'wolt', typed: 'cash' })
}

/** A bill is taken back, and the guest wants it after all. */
async function voidAndRestore({ tills, company }: World): Promise<void> {
  const receipt = await tills.market.sells({ dishes: [['bread', 2]], methods: ['cash'] })
  await tills.market.voids(receipt, 'Rezygnacja')
  const { client } = await company.owner.comesIn()
  const restored = { is_voided: false, voided_at: null, voided_by: null, void_reason: null, void_photo_url: null }
  await given(client.from('pos_orders').update(restored).eq('id', receipt.order).select(['id']))
  tills.market.takesBack(receipt)
}

/**
 * Money leaves the drawer: for a taxi, for the deposits of bottles that somebody brings back, and for napkins from next door.
 */
async function takeFromDrawer(world: World, till: Till): Promise<void> {
  const { books } = world
  const { branch } = till
  const { client, id: cashier } = await till.cashier.comesIn()
  const operation = {
    shift_id: till.shiftId,
    organization_id: branch.organization,
    operation_type: 'cash_out' as const,
  }
  for (const [reason, amount] of [
    ['Taksówka', 18_50],
    ['Zwrot kaucji: 7 butelek', 3_50],
  ] as const) {
    const taken = { ...operation, amount: amount / 100, reason, created_by: cashier }
    await given(client.from('pos_shift_cash_operations').insert(taken).select(['id']))
    books.moveCash(branch.drawer, -amount)
  }

  const napkins = { number: `PAR ${today()}`, net: 10_00, vat: 2_30, rate: 23 }
  await spend(world, branch, { ...napkins, register: branch.drawer })
}

/** Lemons and ice from next door: of the ice the cashier has made a note, of the lemons nobody says a word until the evening. */
async function enterLate(world: World, till: Till): Promise<void> {
  const { books } = world
  const { branch } = till
  for (const [number, net, vat] of [
    [`Cytryny ${today()}`, 8_00, 40],
    [`Lód ${today()}`, 6_00, 30],
  ] as const) {
    await spend(world, branch, { number, net, vat, rate: 5, register: branch.drawer })
    // it had left the drawer before
    books.moveCash(branch.drawer, net + vat)
  }
}

async function buyNextDoor(till: Till): Promise<void> {
  const { client, id: cashier } = await till.cashier.comesIn()
  const ice = { shift_id: till.shiftId, organization_id: till.branch.organization, amount: 6.3, created_by: cashier }
  await given(
    client
      .from('pos_shift_cash_operations')
      .insert({ ...ice, operation_type: 'cash_out', reason: 'Lód' })
      .select(['id']),
  )
  till.losesCash(6_30 + 8_40)
}

export function planCorrections(world: World, agenda: Agenda): void {
  const { market } = world.tills
  // whatever was wrong in the evening's shift
  if ([1, 2, 4].includes(agenda.number % 6))
    agenda.at('20:40', async () => market.corrects(await world.company.owner.comesIn()))
  if (agenda.number % 6 === 1) agenda.at('17:10', () => sellMistyped(world))
  if (agenda.number % 4 === 1) agenda.at('10:40', () => voidAndRestore(world))
  if (agenda.number % 6 === 4) {
    agenda.at('17:15', () => buyNextDoor(market))
    agenda.at('20:30', () => enterLate(world, market))
  }
  if (agenda.number % 4 === 2) agenda.at('13:30', () => market.refundsPart())
  if (agenda.number % 5 === 2) agenda.at('16:45', () => takeFromDrawer(world, market))
}
