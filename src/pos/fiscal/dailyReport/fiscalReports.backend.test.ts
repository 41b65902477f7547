/*
 * Runs the real backend calls behind the daily fiscal confirmation against a seeded organisation.
 * One test goes through the whole story in order: orders are sold yesterday and today, some are
 * voided or invoiced, the waiting list is read, and then several people try to confirm. The steps
 * build on the rows left by the earlier ones, so moving one changes the expected sums and lists
 * after it.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { dayAfter, getBusinessDate } from '@/core/dates'

let house: Awaited<ReturnType<typeof twoOrganisations>>
beforeAll(async () => void (house = await twoOrganisations()))
// If the setup failed there is no house to close, hence the optional call.
afterAll(() => house?.close())

/**
 * Gives a data client over that person's own connection, so that one test can act as several
 * people with different rights.
 */
async function as(person: Person) {
  return createData(await house.connection(person))
}

it("a register's report of yesterday is asked for until somebody confirms it", async () => {
  const { organization, branch, employee } = house.north
  const [cashier, other, cook] = [
    await employee({ pos: ['pos_can_access_sales'] }),
    await employee({ pos: ['pos_can_access_sales'] }),
    await employee({ pos: ['pos_can_access_kitchen'] }),
  ]
  const id = () => crypto.randomUUID()
  const [bar, idle, shift, soup, bottle] = [id(), id(), id(), id(), id()]
  const today = getBusinessDate()
  const yesterday = dayAfter(today, -1)
  // One register has a shift and gets sales, one gets neither, and the third is a safe, which no
  // expected list below contains.
  await house.seed(`
    update branches set created_at = '2020-01-01';
    insert into cash_registers (id, organization_id, branch_id, name, is_safe) values
      ('${bar}', '${organization}', '${branch}', 'Bar', false), ('${idle}', '${organization}', '${branch}', 'Ogród', false),
      (gen_random_uuid(), '${organization}', '${branch}', 'Sejf', true);
    insert into pos_cashier_shifts (id, organization_id, branch_id, user_id, cash_register_id, opened_at) values
      ('${shift}', '${organization}', '${branch}', '${cashier.uid}', '${bar}', '${yesterday}T10:00Z');
    insert into pos_products (id, organization_id, branch_id, name, sell_price_gross, product_type) values
      ('${soup}', '${organization}', '${branch}', 'Zupa', 12, 'normal'),
      ('${bottle}', '${organization}', '${branch}', 'Butelka', 1, 'deposit')`)
  const till = await as(cashier)
  // A soup costs 12, so an order adds 12 times its soups to the day's sum. The deposit bottle and
  // the voucher are in every order to prove that they do not count: sell(2) adds 24, not 37.
  const sell = async (soups: number, soldAt?: string) => {
    const { data, error } = await till.call('create_pos_order', {
      p_branch_id: branch,
      p_items: [
        { product_id: soup, quantity: soups },
        { product_id: bottle, quantity: 1, exclude_from_fiscal: true },
        // no receipt shows a voucher
        { product_id: soup, product_name: 'Bon', quantity: 1, vat_rate: -2 },
      ] as never,
      p_payment_method: 'cash',
      p_shift_id: shift,
      p_sold_at: soldAt ?? null,
    })
    expect(error).toBeNull()
    return data!.order_id
  }
  await sell(2, `${yesterday}T12:00:00Z`)
  await sell(5)
  // one was taken back before its receipt came out, one after it, and one has an invoice instead
  const [unprinted, printed, invoiced] = [
    await sell(1, `${yesterday}T13:00:00Z`),
    await sell(3, `${yesterday}T14:00:00Z`),
    await sell(7, `${yesterday}T15:00:00Z`),
  ]
  // The order with 3 soups gets its receipt number before it is voided and still counts, because
  // the printer has it in its sum. The voided one without a number drops out, and so does the
  // invoiced one.
  await house.seed(`
    update pos_order_receipts set receipt_number = '17' where order_id = '${printed}';
    update pos_orders set is_voided = true where id in ('${unprinted}', '${printed}');
    insert into invoices (organization_id, branch_id, pos_order_id, invoice_number, invoice_date)
      values ('${organization}', '${branch}', '${invoiced}', 'FV/1', '${yesterday}')`)

  const waiting = async (p_report_date?: string) =>
    (await till.call('get_registers_needing_fiscal_confirmation', { p_branch_id: branch, p_report_date })).data
  // 24 from the first order and 36 from the one voided after printing make 60; the 12 and the 84
  // are left out.
  const report = { cash_register_id: bar, cash_register_name: 'Bar', pos_total: 60, report_date: yesterday }
  expect(await waiting()).toEqual([report])
  // Today's 5 soups happen to make 60 as well. When the day is named, a register without sales is
  // listed too, with 0; the call without a day above leaves it out.
  expect(await waiting(today)).toEqual([
    { ...report, report_date: today },
    { cash_register_id: idle, cash_register_name: 'Ogród', pos_total: 0, report_date: today },
  ])

  // Gives the error code of the attempt, or undefined when it was accepted.
  const confirm = async (person: Person, p_fiscal_amount: number, p_report_date = yesterday) =>
    (
      await (
        await as(person)
      ).call('submit_fiscal_report_confirmation', {
        p_cash_register_id: bar,
        p_report_date,
        p_fiscal_amount,
        p_discrepancy_reason: 'Zwrot',
      })
    ).error?.code
  // One has only the kitchen right, the other is an admin of a different organisation. 42501 is
  // PostgreSQL's code for a missing privilege, expected for reading as well as for confirming.
  for (const stranger of [cook, house.south.admin]) {
    expect(await confirm(stranger, 24)).toBe('42501')
    const list = await (await as(stranger)).call('get_registers_needing_fiscal_confirmation', { p_branch_id: branch })
    expect(list.error?.code).toBe('42501')
  }
  expect(await confirm(cashier, -1)).toBeTruthy()
  expect(await confirm(cashier, 24, '2999-01-01')).toBeTruthy()
  // The refused attempts must leave nothing behind, so the register still waits.
  expect(await waiting()).toEqual([report])

  // An amount that differs from the till's 60 is accepted too and ends the waiting.
  expect(await confirm(cashier, 23)).toBeUndefined()
  expect(await waiting()).toEqual([])
  // an answer may get lost, so the same person may send again; nobody else
  expect(await confirm(cashier, 58.5)).toBeUndefined()
  // PostgreSQL's code for a broken unique constraint, which the confirmation hook takes as already
  // done.
  expect(await confirm(other, 24)).toBe('23505')
  const { data } = await till
    .from('pos_fiscal_report_confirmations')
    .select(['fiscal_amount', 'pos_calculated_amount', 'discrepancy', 'has_discrepancy', 'confirmed_by'])
  // A single row proves that the second sending replaced the first: 58.5 - 60 = -1.5.
  expect(data).toEqual([
    {
      fiscal_amount: 58.5,
      pos_calculated_amount: 60,
      discrepancy: -1.5,
      has_discrepancy: true,
      confirmed_by: cashier.uid,
    },
  ])
})
