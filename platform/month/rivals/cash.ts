/*
 * Lets two people reach for the same cash at once: a transfer between shops, a debt to a supplier,
 * or the two registers of one shop. Each contest expects a fixed number of them to succeed, and
 * then moves in the books what must have moved in the registers. Requests carry zloty while the
 * books count grosze, so a transfer of 10 is 10_00 there. The contests change the same registers
 * and books, so they have to run one after another.
 */
import { randomUUID } from 'node:crypto'
import { today } from '../clock'
import { given } from '../person'
import type { World } from '../world'
import type { Contest } from './Contest'

/** Cash goes from the safe at the market to the shop at the station; gives the transfer that waits there. */
export async function sendCash({ company, tills }: World, zloty: number): Promise<string> {
  const { client } = await company.owner.comesIn()
  const id = randomUUID()
  await given(
    client.call('initiate_branch_transfer', {
      p_id: id,
      p_amount: zloty,
      p_transaction_date: today(),
      p_source_cash_register_id: tills.market.branch.safe,
      p_destination_branch_id: tills.station.branch.id,
    }),
  )
  // The books are left as they are. Whoever calls this moves them once it is known where the cash
  // ended up.
  return id
}

/** Cash is on its way to the other shop: there one takes it, another one sends it back. */
async function takeOrSendBack(contest: Contest): Promise<void> {
  const { world, books } = contest
  const { market, station } = world.tills
  const owner = await world.company.owner.comesIn()
  const manager = await world.people.manager!.comesIn()
  const p_transfer_id = await sendCash(world, 10)
  const isTaken = await contest.win(
    'one takes cash that has arrived, another one sends it back',
    () =>
      manager.client.call('confirm_branch_transfer', {
        p_transfer_id,
        p_destination_cash_register_id: station.branch.safe,
      }),
    () => owner.client.call('cancel_branch_transfer', { p_transfer_id, p_reason: 'Pomyłka' }),
  )
  // Cash that was sent back is in the market's safe again, where the books never stopped counting
  // it.
  if (!isTaken) return
  books.moveCash(market.branch.safe, -10_00)
  books.moveCash(station.branch.safe, 10_00)
}

async function takeTwice(contest: Contest): Promise<void> {
  const { world, books } = contest
  const { market, station } = world.tills
  const owner = await world.company.owner.comesIn()
  const manager = await world.people.manager!.comesIn()
  const p_transfer_id = await sendCash(world, 5)
  // The two name different registers, so the winner tells where the cash lies: in the safe if the
  // manager was first, in the drawer if the owner was.
  const into = (by: typeof owner, register: string) => () =>
    by.client.call('confirm_branch_transfer', {
      p_transfer_id,
      p_destination_cash_register_id: register,
    })
  const { safe, drawer } = station.branch
  const isSafe = await contest.win('two people take the same cash', into(manager, safe), into(owner, drawer))
  // The five zloty leave the market whoever wins, and arrive in one register.
  books.moveCash(market.branch.safe, -5_00)
  books.moveCash(isSafe ? safe : drawer, 5_00)
}

/** A supplier is paid once, whoever of the two opens the drawer. */
async function payOneDebt(contest: Contest): Promise<void> {
  const { world, books } = contest
  const { branch } = world.tills.market
  const manager = await world.people.manager!.comesIn()
  const owner = await world.company.owner.comesIn()
  const [category] = await given(
    manager.client.from('expense_categories').select(['id']).eq('branch_id', branch.id).eq('name', 'Pozostałe'),
  )
  const id = randomUUID()
  await given(
    manager.client.call('save_expense', {
      p_id: id,
      p_organization_id: branch.organization,
      p_changes: {
        invoice_number: `FV ${id.slice(0, 8)}`,
        expense_date: today(),
        expense_type: 'faktura',
        payment_status: 'nie_oplacone',
        branch_id: branch.id,
        category_id: category!.id,
        items: [{ description: 'Serwetki', vat_rate: 23, amount_net: 10, amount_vat: 2.3, amount_gross: 12.3 }],
        splits: [],
      },
    }),
  )
  // Both ask with the status they believe in, unpaid, although one of them will find it changed.
  // The amount is that of the expense above: 10 net and 2.30 VAT make 12.30.
  const pay = (by: typeof owner, register: string) => () =>
    by.client.call('set_expense_payment', {
      p_expenses: [{ id, amount_gross: 12.3, payment_status: 'nie_oplacone' }],
      p_payment_status: 'tak_gotowka',
      p_payment_date: today(),
      p_cash_register_id: register,
    })
  const what = 'two people pay one debt in cash'
  // Here win would not do: the one who is late gets no error, only an answer without rows, and so
  // counts as done as well.
  const paid = await contest.meet(what, pay(manager, branch.safe), pay(owner, branch.safe))
  // who is too late is shown that nothing was left to pay
  books.compare(what, 1, paid.filter(({ data }) => data?.length).length)
  // Both pay from the safe, so the books need not ask who was first.
  books.moveCash(branch.safe, -12_30)
}

/** One brings change to the drawer while another one takes its notes to the safe. */
async function moveBothWays(contest: Contest): Promise<void> {
  const { world, books } = contest
  const { drawer, safe } = world.tills.market.branch
  // Here typeof owner is only a type, so it may stand before owner is declared; move is first
  // called after that.
  const move =
    ({ client }: typeof owner, from: string, to: string, amount: number) =>
    () =>
      client.call('transfer_cash_between_registers', {
        p_id: randomUUID(),
        p_source_register_id: from,
        p_destination_register_id: to,
        p_amount: amount,
        p_transaction_date: today(),
      })
  const owner = await world.company.owner.comesIn()
  const manager = await world.people.manager!.comesIn()
  const what = 'cash goes to the safe and to the drawer'
  // With 7 one way and 4 the other, the drawer ends 3 richer and the safe 3 poorer. Equal amounts
  // would cancel out, and two lost transfers would look like two that were made.
  const moved = await contest.meet(what, move(owner, safe, drawer, 7), move(manager, drawer, safe, 4))
  books.compare(what, 2, moved.filter(({ done }) => done).length)
  books.moveCash(drawer, 3_00)
  books.moveCash(safe, -3_00)
}

export const cash = [moveBothWays, takeOrSendBack, takeTwice, payOneDebt]
