import { afterAll, beforeAll, expect, it } from 'vitest'
import { DatabaseError } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import type { ModuleName } from '@/core/permissions'
import type { Rights } from './record/rights'

let world: Awaited<ReturnType<typeof twoOrganisations>>
let me: Person

beforeAll(async () => {
  world = await twoOrganisations()
  const { organization, branch, employee } = world.north
  const [theirs, register] = [(await employee({})).uid, crypto.randomUUID()]
  me = await employee({})
  const elsewhere = crypto.randomUUID()
  const here = `'${organization}', '${branch}'`
  await world.seed(`
    insert into cash_registers (id, organization_id, branch_id, current_balance) values ('${register}', ${here}, 100);
    insert into cash_transactions (cash_register_id, organization_id, branch_id, created_by)
      values ('${register}', ${here}, '${theirs}'), ('${register}', ${here}, '${me.uid}');
    insert into pos_cashier_shifts (organization_id, branch_id, cash_register_id, user_id)
      values (${here}, '${register}', '${me.uid}');
    insert into branches (id, organization_id, name) values ('${elsewhere}', '${organization}', 'Elsewhere');
    insert into product_mappings (target_org_id, target_branch_id) select organization_id, id from branches
      where organization_id = '${organization}';
    insert into pos_products (organization_id, branch_id, name) values (${here}, 'Zupa');
    insert into daily_reports (organization_id, branch_id) values (${here});
    insert into daily_report_attachments (organization_id, daily_report_id) select organization_id, id from daily_reports;
    insert into expenses (organization_id, branch_id) values (${here});
    insert into expense_items (organization_id, expense_id) select organization_id, id from expenses;
    insert into contracts (organization_id, branch_id) values (${here});
    insert into contract_reminders (organization_id, contract_id) select organization_id, id from contracts`)
})
afterAll(() => world?.close())

/** How many rows the statement reaches for somebody who has these rights and no others, or the code that refuses it. */
async function reach(rights: { [Module in ModuleName]?: Rights }, sql: string): Promise<number | string> {
  const records = Object.entries(rights).map(([module_name, granted]) => ({
    has_access: true,
    organization_id: world.north.organization,
    user_id: me.uid,
    module_name,
    ...granted,
  }))
  await world.seed(`delete from user_permissions where user_id = '${me.uid}'`)
  for (const record of records)
    await world.seed(`
      insert into user_permissions (${Object.keys(record).join()})
      select ${Object.keys(record).join()} from json_populate_record(null::user_permissions, '${JSON.stringify(record)}')`)
  let reached = 0
  const undone = new Error()
  return world.backend.database
    .transaction({ role: 'authenticated', ...me }, async (run) => {
      reached = (await run(sql)).length
      throw undone
    })
    .catch((error: unknown) => {
      if (error === undone) return reached
      if (error instanceof DatabaseError) return error.code
      throw error
    })
}

const cashOut = `insert into pos_shift_cash_operations (organization_id, shift_id, operation_type, amount)
  select organization_id, id, 'cash_out', 5 from pos_cashier_shifts returning 1`

it.each<[{ [Module in ModuleName]?: Rights }, string, number | string]>([
  [{}, cashOut, '42501'],
  [{ pos: { pos_can_access_kitchen: true } }, cashOut, '42501'],
  [{ pos: { pos_can_access_sales: true } }, cashOut, 1],

  [{ cash_registers: { scope_own_records: true } }, 'select from cash_transactions', 1],
  [{ cash_registers: { scope_own_records: true } }, 'update cash_transactions set is_verified = true returning 1', 1],
  [{ cash_registers: {} }, 'update cash_transactions set is_verified = true returning 1', 2],
  [{ pos: { pos_can_access_sales: true } }, 'select from cash_transactions', 1],
  [{ pos: { pos_can_access_sales: true } }, 'select from cash_registers where current_balance = 100', 1],

  [{ branches: { can_delete: true } }, 'delete from branches returning 1', '42501'],
  [{ branches: { can_edit: true } }, 'delete from product_mappings returning 1', 1],

  [{ pos: { pos_can_access_kitchen: true } }, 'update pos_products set is_active = false returning 1', 0],
  [{ pos: { pos_can_access_sales: true } }, 'update pos_products set is_active = false returning 1', 1],
])('%j: %s → %s', async (rights, sql, reached) => expect(await reach(rights, sql)).toBe(reached))

it.each<[ModuleName, string, string]>([
  ['daily_reports', 'daily_report_attachments', 'daily_report_id'],
  ['expenses', 'expense_items', 'expense_id'],
  ['contracts', 'contract_reminders', 'contract_id'],
])('in %s the right to delete removes %s and neither adds nor changes any', async (module, table, parent) => {
  const deletes = { [module]: { can_delete: true } }
  expect(await reach(deletes, `delete from ${table} returning 1`)).toBe(1)
  expect(await reach(deletes, `update ${table} set ${parent} = ${parent} returning 1`)).toBe(0)
  expect(await reach(deletes, `insert into ${table} (${parent}) select ${parent} from ${table}`)).toBe('42501')
})
