/*
 * Fills the shelves of each open branch in the morning and follows the supplier's invoice until it
 * is paid. receive works out what has been sold from the stock in world.books, then enters one
 * expense and one delivery, and books both. On some days it also types one price wrong and hands
 * back what correctPrice needs in the afternoon. Unpaid invoices wait in books.expenses until
 * payDebts settles them once a week. Money is counted in grosze in the books and sent to the
 * database in złoty.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import type { Expense } from '../books'
import { today } from '../clock'
import type { Branch } from '../company/branches'
import { contractorOf } from '../company/contractors'
import { type Good, goods } from '../company/menu'
import { given } from '../person'
import { openTills } from '../rota'
import type { World } from '../world'

/** So much stands on the shelf when a branch opens. */
const level: Record<Good, number> = {
  'Chleb żytni': 60,
  Bułka: 80,
  Drożdżówka: 60,
  'Kawa ziarnista': 3,
  Mleko: 12,
  'Woda 0,5 l': 60,
  Ser: 6,
}

const suppliers = [
  { company_name: 'Młyn Nadwiślański', nip: '6762448481' },
  { company_name: 'Hurtownia Świt', nip: '6793108059' },
]

/** A line of a delivery whose price was typed ten times too high, by what it has to be. */
interface Mispriced {
  id: string
  quantity: number
  /**
   * For one piece, in złoty, and already the right one: the wrong price is only in the database.
   */
  price: number
  supplier: string
  notes: string
}

/** The supplier's invoice with the goods that came with it, entered in one form: an expense, and a delivery to the stock. */
async function receive(
  { people, books, company, throws }: World,
  branch: Branch,
  number: string,
  isMistyped: boolean,
): Promise<Mispriced | null> {
  const manager = await people.manager!.comesIn()
  const { client } = manager
  const supplier = await contractorOf(manager, company.organization, suppliers[throws(suppliers.length)]!)
  const [category] = await given(
    client.from('expense_categories').select(['id']).eq('branch_id', branch.id).eq('name', 'Spożywcze'),
  )

  const lines = (Object.keys(goods) as Good[]).flatMap((good) => {
    // Rounded up, since stock can be a fraction: with a level of 3 and 1.4 left, 2 are ordered. A
    // shelf that is full or more than full gives 0 or less, and the good is left out.
    const quantity = Math.ceil(level[good] - books.inStock(branch.id, good))
    const { price, vat } = goods[good]
    // Rounding to whole grosze here keeps the sums exact: 12 pieces at 3,20 zł are 3840 net, and
    // at a rate of 5 the VAT is 192.
    const net = Math.round(quantity * price * 100)
    return quantity > 0
      ? [{ id: randomUUID(), good, quantity, rate: vat, net, vat: Math.round((net * vat) / 100) }]
      : []
  })
  // With every shelf full there is no invoice at all, and no price to correct either.
  if (lines.length === 0) return null
  // Adds up lines that are rounded already, so the expense in the books equals the sum of the
  // items sent.
  const sum = (amount: 'net' | 'vat') => lines.reduce((total, line) => total + line[amount], 0)
  // The way of paying decides the rest: cash names the register and is taken from it in the books,
  // a transfer is dated today, and an unpaid invoice waits for payDebts.
  const paid = (['tak_przelew', 'nie_oplacone', 'tak_gotowka'] as const)[throws(3)]!
  const expense: Expense = {
    id: randomUUID(),
    branch: branch.id,
    day: today(),
    category: category!.id,
    net: sum('net'),
    vat: sum('vat'),
    paid,
  }
  await given(
    client.call('save_expense', {
      p_id: expense.id,
      p_organization_id: company.organization,
      p_changes: {
        contractor_id: supplier,
        invoice_number: number,
        expense_date: today(),
        payment_due_date: null,
        expense_type: 'faktura',
        payment_status: paid,
        cash_register_id: paid === 'tak_gotowka' ? branch.safe : null,
        payment_date: paid === 'tak_przelew' ? today() : null,
        notes: null,
        branch_id: branch.id,
        category_id: category!.id,
        items: lines.map(({ good, rate, net, vat }) => ({
          description: good,
          vat_rate: rate,
          amount_net: net / 100,
          amount_vat: vat / 100,
          amount_gross: (net + vat) / 100,
        })),
        splits: [],
      },
    }),
  )
  // The delivery carries the expense's id as its batch, which ties the goods to their invoice.
  await given(
    client.call('receive_stock', {
      p_organization_id: company.organization,
      p_batch_id: expense.id,
      p_lines: lines.map(({ id, good, quantity, net }, index) => {
        // Only the first line is mistyped, and only in the stock; the expense has the right
        // amount. A net of 3840 grosze is 38.4 złoty, but 3840 / 10 gives 384, and the unit price
        // below grows with it.
        const price = isMistyped && index === 0 ? net / 10 : net / 100
        const product_id = branch.stock.get(good)!
        return { id, product_id, quantity, unit_price: price / quantity, price, notes: good }
      }),
      p_movement_date: today(),
      p_contractor_id: supplier,
      p_invoice_number: number,
    }),
  )
  // The books change only after both calls have succeeded, so a failed delivery leaves no trace in
  // them.
  books.expenses.push(expense)
  if (paid === 'tak_gotowka') books.moveCash(branch.safe, -(expense.net + expense.vat))
  for (const { good, quantity } of lines) books.moveStock(branch.id, good, quantity)
  const { id, quantity, net, good } = lines[0]!
  return isMistyped ? { id, quantity, price: net / 100 / quantity, supplier, notes: good } : null
}

/** Somebody sees the price once half the day is sold, and what was sold has cost what it did. */
async function correctPrice({ company }: World, { id, quantity, price, supplier, notes }: Mispriced): Promise<void> {
  const { client } = await company.owner.comesIn()
  // All but the unit price goes back as it was entered, the date too: this runs on the day of the
  // delivery.
  const { error } = await client.call('update_warehouse_movement', {
    p_movement_id: id,
    p_quantity: quantity,
    p_unit_price: price,
    p_contractor_id: supplier,
    p_reason: null,
    p_notes: notes,
    p_movement_date: today(),
  })
  if (error) throw new Error(error.message)
}

/** On Fridays the office pays by transfer what is still owed. */
async function payDebts({ people, books }: World): Promise<void> {
  const { client } = await people.manager!.comesIn()
  const owed = books.expenses.filter(({ paid }) => paid === 'nie_oplacone')
  await given(
    client.call('set_expense_payment', {
      p_expenses: owed.map(({ id, net, vat }) => ({
        id,
        amount_gross: (net + vat) / 100,
        payment_status: 'nie_oplacone',
      })),
      p_payment_status: 'tak_przelew',
      p_payment_date: today(),
      p_cash_register_id: null,
    }),
  )
  const ids = owed.map(({ id }) => id)
  // Read back from the database, so that the comparison counts what was really marked as paid and
  // not what was asked for.
  const paid = await given(client.from('expenses').select(['id']).in('id', ids).eq('payment_status', 'tak_przelew'))
  books.compare(`debts paid on ${today()}`, owed.length, paid.length)
  // These are the very objects in books.expenses, so next week's filter passes over them.
  for (const expense of owed) expense.paid = 'tak_przelew'
}

export function planPurchases(world: World, agenda: Agenda): void {
  for (const { branch } of openTills(world, agenda.number)) {
    // Each branch has its own variable for the day: the morning's delivery fills it, and the
    // afternoon reads it. It stays null when nothing was mistyped or nothing was delivered.
    let mistyped: Mispriced | null
    agenda.at(
      '05:30',
      async () =>
        void (mistyped = await receive(world, branch, `FV ${agenda.number}/${branch.name}`, agenda.number % 6 === 2)),
    )
    agenda.at('15:20', async () => {
      if (mistyped) await correctPrice(world, mistyped)
    })
  }
  // Days 5, 12, 19 and so on, in the afternoon, when that morning's invoices are already among the
  // debts.
  if (agenda.number % 7 === 5) agenda.at('15:00', () => payDebts(world))
}
