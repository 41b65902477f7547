/*
 * Enters a paid bill as an expense with a single item, then writes the same bill into the books.
 * Whether a register is given decides everything about payment: the kind of document, the status,
 * the payment date and whether cash moves.
 */
import { randomUUID } from 'node:crypto'
import type { Insert } from '@/core/client/tables'
import { today } from './clock'
import type { Branch } from './company/branches'
import { given } from './person'
import type { World } from './world'

type Cost = Pick<Insert<'expenses'>, 'vehicle_id' | 'expense_vehicle_type'> & {
  number: string
  /** in groszy */
  net: number
  vat: number
  rate: number
  /** that pays in cash; else it is paid by transfer */
  register?: string
}

/** The manager enters a bill that is paid at once. */
export async function spend({ people, books, company }: World, branch: Branch, cost: Cost): Promise<void> {
  const { number, net, vat, rate, register = null, ...rest } = cost
  const { client } = await people.manager!.comesIn()
  // Categories belong to a branch, so the name is looked up within this one; single() wants
  // exactly one match.
  const own = client.from('expense_categories').select(['id']).eq('branch_id', branch.id)
  const category = await given(own.eq('name', 'Pozostałe').single())
  const id = randomUUID()
  const paid = register ? 'tak_gotowka' : 'tak_przelew'
  // The backend takes złoty: net 10000 and vat 2300 become 100, 23 and 123.
  const sums = { amount_net: net / 100, amount_vat: vat / 100, amount_gross: (net + vat) / 100 }
  await given(
    client.call('save_expense', {
      p_id: id,
      p_organization_id: company.organization,
      p_changes: {
        ...rest,
        invoice_number: number,
        expense_date: today(),
        expense_type: register ? 'paragon' : 'faktura',
        payment_status: paid,
        payment_date: register ? null : today(),
        cash_register_id: register,
        branch_id: branch.id,
        category_id: category.id,
        items: [{ description: number, vat_rate: rate, ...sums }],
        splits: [],
      },
    }),
  )
  books.expenses.push({ id, branch: branch.id, day: today(), category: category.id, paid, net, vat })
  // The books stay in groszy, and the register loses the gross sum; a transfer touches no drawer.
  if (register) books.moveCash(register, -(net + vat))
}
