/*
 * Checks what happens to registers, counts and the following shift when a closed shift is
 * corrected, given cash operations or deleted. One pair of organisations and one manager serve the
 * whole run, while each test registers its own drawer and safe, so balances do not mix. The usual
 * path is to play a finished shift with evening(), send a correction as the manager, and read the
 * outcome through sums() or a direct query. Calls go through a client bound to one person, so
 * permissions apply to them; ask() runs its SQL as the service instead.
 */
import { afterAll, beforeAll, expect, it } from 'vitest'
import { service } from '#backend/database/database'
import { type Person, twoOrganisations } from '#backend/testing/twoOrganisations'
import { createData } from '@/core/client/data'
import { dayAfter, getBusinessDate } from '@/core/dates'

let house: Awaited<ReturnType<typeof twoOrganisations>>
let manager: Awaited<ReturnType<typeof as>>
beforeAll(async () => {
  house = await twoOrganisations()
  manager = await as(await house.north.employee({ pos: [] }))
  // This must follow the creation of the manager, because it changes only the permission rows that
  // exist by then. Sellers are created later, inside the tests, and keep the scope they are given.
  await ask(`update user_permissions set pos_cash_scope = 'all' where module_name = 'pos'`)
})
// If the setup failed before house was assigned, there is nothing to close, hence the optional
// call.
afterAll(() => house?.close())

/**
 * No parameters are passed, so values are written into the SQL text itself. That suits the
 * generated ids and fixed names used here, not text with quotes in it.
 */
const ask = <Row = Record<string, unknown>>(sql: string) => house.backend.database.run<Row>(service, sql, [])

async function as(person: Person) {
  return createData(await house.connection(person))
}

/**
 * The register starts at a balance of 0, which the expectations after a deletion rely on. Only the
 * exact name 'Sejf' makes it a safe; any other name gives a drawer.
 */
async function register(name: string): Promise<string> {
  const id = crypto.randomUUID()
  const { organization, branch } = house.north
  await ask(`
    insert into cash_registers (id, organization_id, branch_id, name, is_safe, initial_balance)
    values ('${id}', '${organization}', '${branch}', '${name}', ${name === 'Sejf'}, 0)`)
  return id
}

/**
 * Makes a new employee on every call, so the shift that follows on a register belongs to somebody
 * else than the one before.
 */
const seller = () => house.north.employee({ pos: ['pos_can_access_sales'] })

/** A shift that began with 100 zł and ended with what was counted, and perhaps the next one on the same register. */
async function evening({ counted, next }: { counted: number; next?: number }) {
  const [drawer, safe] = [await register('Kasa'), await register('Sejf')]
  // Used for both shifts, so the second one opens on the same drawer, with its own cashier and its
  // own opening count.
  const open = async (cash: number) => {
    const cashier = await as(await seller())
    const { data, error } = await cashier.call('open_cashier_shift', {
      p_branch_id: house.north.branch,
      p_cash_register_id: drawer,
      p_terminal_id: null,
      p_opening_cash: cash,
    })
    expect(error).toBeNull()
    return { cashier, id: data! }
  }
  // Opening with 100 and selling nothing makes 100 the expected cash, so the difference at closing
  // is counted - 100: a count of 20 gives -80.
  const { cashier, id } = await open(100)
  const closed = await cashier.call('close_cashier_shift', {
    p_shift_id: id,
    p_closing_cash: counted,
    p_terminal_card_amount: 0,
    p_declared_delivery_amount: 0,
    p_declared_transfer_amount: 0,
    p_delivery_sales: [],
  })
  expect(closed.error).toBeNull()
  // Opened only after the first shift is closed. The comparison with undefined lets a next count
  // of 0 still open a shift.
  const following = next === undefined ? null : await open(next)
  return {
    id,
    drawer,
    safe,
    cashier,
    /** What is in the drawer and the safe, what was counted and missed, and what the next cashier must find. */
    async sums() {
      // The left join from a one-row select returns a row even when the shift has been deleted;
      // counted and difference are then null while both balances can still be read. The casts to
      // float8 let the figures be compared with plain numbers.
      const [row] = await ask<Record<string, string | null>>(`
        select (select current_balance from cash_registers where id = '${drawer}')::float8 as drawer,
          (select current_balance from cash_registers where id = '${safe}')::float8 as safe,
          closing_cash::float8 as counted, cash_difference::float8 as difference
        from (select 1) one left join pos_cashier_shifts on id = '${id}'`)
      // Without a following shift the result has no expected key at all, which is why the
      // expectations for such cases leave it out.
      if (!following) return row
      const { data } = await following.cashier.call('get_shift_live_stats', {
        p_shift_id: following.id,
        p_organization_id: house.north.organization,
      })
      const { cash_out = 0, direct_register_in = 0, direct_register_out = 0 } = data!
      // The following shift sells nothing, so its expected cash is the opening count corrected by
      // what moved. Opened with 100 and 80 taken out later, it must find 20.
      return { ...row, expected: next! - cash_out + direct_register_in - direct_register_out }
    },
  }
}
type Evening = Awaited<ReturnType<typeof evening>>

const done = async (call: PromiseLike<{ error: unknown }>) => expect((await call).error).toBeNull()
/**
 * Sends no p_id, so two calls with the same amount are two separate deposits. The case that puts
 * 40 away twice needs this.
 */
const deposit = ({ id, safe }: Evening, amount = 80) =>
  done(manager.call('safe_deposit_from_closed_shift', { p_shift_id: id, p_safe_register_id: safe, p_amount: amount }))
const operation = ({ id }: Evening, type: string, amount: number) =>
  done(manager.call('add_shift_cash_operation', { p_shift_id: id, p_operation_type: type, p_amount: amount }))
const count = ({ id }: Evening, cash: number) =>
  done(manager.call('update_shift_report', { p_shift_id: id, p_closing_cash: cash }))

// Each row gives the counts, the correction and the sums after it. Where the cash was still there
// at the count, a deposit lowers the count: 100 - 80 = 20. Where it was already missing, the count
// of 20 stays and the deposit explains it: expected 100 - 80 = 20, difference 0. In both cases the
// drawer ends at 20 and the safe at 80.
it.each<[string, Parameters<typeof evening>[0], (evening: Evening) => Promise<void>, object]>([
  ['put away after the count', { counted: 100 }, deposit, { drawer: 20, safe: 80, counted: 20, difference: 0 }],
  ['missing at the count', { counted: 20 }, deposit, { drawer: 20, safe: 80, counted: 20, difference: 0 }],
  [
    'gone before the next cashier came',
    { counted: 100, next: 20 },
    deposit,
    { drawer: 20, safe: 80, counted: 20, difference: 0, expected: 20 },
  ],
  [
    'taken out of the next drawer',
    { counted: 100, next: 100 },
    deposit,
    { drawer: 20, safe: 80, counted: 20, difference: 0, expected: 20 },
  ],
  [
    'put away twice, first before the next cashier came',
    { counted: 100, next: 60 },
    async (shift) => {
      // The next cashier found 60 of the 100 counted, so the first 40 had left before that shift
      // began. The second 40 can only come out of the new drawer: 60 - 40 = 20 expected.
      await deposit(shift, 40)
      await deposit(shift, 40)
    },
    { drawer: 20, safe: 80, counted: 20, difference: 0, expected: 20 },
  ],
  [
    'paid out and never noted',
    { counted: 95 },
    (shift) => operation(shift, 'cash_out', 5),
    { drawer: 95, safe: 0, counted: 95, difference: 0 },
  ],
  [
    'brought and never noted',
    { counted: 150, next: 150 },
    (shift) => operation(shift, 'cash_in', 50),
    { drawer: 150, safe: 0, counted: 150, difference: 0, expected: 150 },
  ],
  ['counted wrongly', { counted: 10 }, (shift) => count(shift, 100), { drawer: 100, counted: 100, difference: 0 }],
  [
    'counted wrongly, but rightly by the next cashier',
    { counted: 10, next: 100 },
    (shift) => count(shift, 100),
    { drawer: 100, counted: 100, difference: 0, expected: 100 },
  ],
])(
  'cash %s: registers, count and the next shift agree, and nothing is left of what is taken back',
  async (_, day, correct, after) => {
    const shift = await evening(day)
    const before = await shift.sums()
    await correct(shift)
    expect(await shift.sums()).toMatchObject(after)
    const { data: operations } = await manager.call('get_shift_cash_operations', { p_shift_id: shift.id })
    // Undoing the operations must restore the earlier sums exactly, hence toEqual instead of
    // toMatchObject. Corrections of the count book no operation, so the length check below skips
    // the comparison for them.
    for (const { id } of operations!) await done(manager.call('delete_shift_cash_operation', { p_operation_id: id }))
    if (operations!.length) expect(await shift.sums()).toEqual(before)

    // a deleted shift leaves the register as it was before it, or as the next cashier counted it; what lies in the safe stays
    await correct(shift)
    // Applied a second time so that the shift is deleted with its correction in place. The sums
    // are read before the deletion because drawer and expected must survive it when a next cashier
    // has counted.
    const { safe, drawer, expected } = (await shift.sums()) as Record<string, number>
    await done(manager.call('delete_shift_report', { p_shift_id: shift.id }))
    // Without a next shift the drawer returns to its initial 0 less what went to the safe: after a
    // deposit of 80 it stands at -80. Writing 0 - safe gives 0 for an empty safe, where a bare
    // minus would give -0, which the matchers tell apart from 0.
    const left = day.next === undefined ? { drawer: 0 - safe! } : { drawer, expected }
    expect(await shift.sums()).toMatchObject({ ...left, safe, counted: null })
  },
)

it('what was mistyped in a count and taken over by the next cashier is corrected in both shifts', async () => {
  const shift = await evening({ counted: 10, next: 10 })
  // The newest shift on this drawer is the second one, since evening() opens it last.
  const [next] = await ask<{ id: string }>(`
    select id from pos_cashier_shifts where cash_register_id = '${shift.drawer}' order by opened_at desc limit 1`)
  // With p_next_opening the corrected count is also written as the opening cash of the following
  // shift, so 10 becomes 100 in both. The query further down checks that second write.
  await done(manager.call('update_shift_report', { p_shift_id: shift.id, p_closing_cash: 100, p_next_opening: true }))
  expect(await shift.sums()).toMatchObject({ drawer: 100, counted: 100, difference: 0 })
  expect(await ask(`select opening_cash::float8 as cash from pos_cashier_shifts where id = '${next!.id}'`)).toEqual([
    { cash: 100 },
  ])
  // and what the first one had typed when he came
  await done(manager.call('update_shift_report', { p_shift_id: shift.id, p_opening_cash: 90 }))
  // Expected cash now starts from 90, and the count of 100 stands, so the difference is 100 - 90 =
  // 10. The drawer follows the count and does not move.
  expect(await shift.sums()).toMatchObject({ drawer: 100, counted: 100, difference: 10 })
})

it('what a cashier has carried to the safe by mistake comes back, and a deleted shift leaves a drawer to be counted', async () => {
  const [drawer, safe] = [await register('Kasa'), await register('Sejf')]
  const cashier = await as(await seller())
  const place = { p_branch_id: house.north.branch }
  const open = { ...place, p_cash_register_id: drawer, p_terminal_id: null, p_opening_cash: 500 }
  const p_shift_id = (await cashier.call('open_cashier_shift', open)).data!
  // The transfer happens while the shift is still open, so it is part of the expected cash at
  // closing: 500 - 400 = 100.
  await done(
    cashier.call('transfer_cash_between_registers', {
      p_source_register_id: drawer,
      p_destination_register_id: safe,
      p_amount: 400,
      p_transaction_date: '2027-01-03',
      p_shift_id,
    }),
  )
  await done(
    cashier.call('close_cashier_shift', {
      p_shift_id,
      p_closing_cash: 460,
      p_terminal_card_amount: 0,
      p_declared_delivery_amount: 0,
      p_declared_transfer_amount: 0,
      p_delivery_sales: [],
    }),
  )
  // Ordering by is_safe puts the drawer before the safe, as false sorts before true. Once the
  // shift is deleted the second query returns an empty list.
  const state = async () => [
    await ask(
      `select current_balance::float8 as cash from cash_registers where id in ('${drawer}', '${safe}') order by is_safe`,
    ),
    await ask(`select cash_difference::float8 as difference from pos_cashier_shifts where id = '${p_shift_id}'`),
  ]
  // Counted 460 against 100 expected gives a difference of 360: the money was booked to the safe
  // but for the most part still lay in the drawer.
  expect(await state()).toEqual([[{ cash: 460 }, { cash: 400 }], [{ difference: 360 }]])
  const [carried] = (await manager.call('get_shift_cash_operations', { p_shift_id })).data!
  await done(manager.call('delete_shift_cash_operation', { p_operation_id: carried!.id }))
  // With the transfer gone, 500 is expected and 460 was counted, so 40 is missing. The drawer
  // keeps the counted 460, and only the safe gives up its 400.
  expect(await state()).toEqual([[{ cash: 460 }, { cash: 0 }], [{ difference: -40 }]])
  await done(manager.call('safe_deposit_from_closed_shift', { p_shift_id, p_safe_register_id: safe, p_amount: 40 }))
  // The 40 put away accounts for exactly what was missing, so the difference closes while the
  // drawer stays at 460.
  expect(await state()).toEqual([[{ cash: 460 }, { cash: 40 }], [{ difference: 0 }]])

  const mustCount = async () =>
    (await cashier.call('get_uncounted_registers', place)).data!.map((one) => one.cash_register_id)
  expect(await mustCount()).not.toContain(drawer)
  // Asked before the deletion, since it takes the shift's id. The announced balance must be the
  // one that the drawer really has afterwards.
  const { data: left } = await manager.call('get_balance_without_shift', { p_shift_id })
  await done(manager.call('delete_shift_report', { p_shift_id }))
  expect(await state()).toEqual([[{ cash: left }, { cash: 40 }], []])
  expect(await mustCount()).toContain(drawer)
  // An opening count settles the register, so it leaves the list of those to be counted.
  await done(cashier.call('open_cashier_shift', { ...open, p_opening_cash: 460 }))
  expect(await mustCount()).not.toContain(drawer)
})

it('what the office enters the next day explains shift and report of the day before, and leaves today’s drawer alone', async () => {
  const shift = await evening({ counted: 50 })
  const admin = await as(house.north.admin)
  const p_id = crypto.randomUUID()
  // Files a report for the same drawer with one 50 counted, which agrees with the shift's own
  // closing count. Report and shift therefore both start with a difference of 50 - 100 = -50.
  await done(
    admin.call('save_daily_report', {
      p_id,
      p_changes: {
        branch_id: house.north.branch,
        report_date: getBusinessDate(),
        cash_register_id: shift.drawer,
        counts: { 50: 1 },
      },
      p_file: true,
    }),
  )
  // a night passes
  await house.seed(`
    update pos_cashier_shifts set opened_at = opened_at - interval '1 day', closed_at = closed_at - interval '1 day'
      where id = '${shift.id}';
    update cash_transactions set created_at = created_at - interval '1 day', transaction_date = transaction_date - 1
      where cash_register_id = '${shift.drawer}';
    update cash_register_days set day = day - 1 where cash_register_id = '${shift.drawer}';
    update daily_reports set report_date = report_date - 1, filed_at = filed_at - interval '1 day' where id = '${p_id}'`)
  const cashier = await as(await seller())
  const { data: today } = await cashier.call('open_cashier_shift', {
    p_branch_id: house.north.branch,
    p_cash_register_id: shift.drawer,
    p_terminal_id: null,
    p_opening_cash: 50,
  })
  const state = async () => [
    await shift.sums(),
    (await admin.from('daily_reports').select(['cash_difference']).eq('id', p_id).single()).data,
    (await cashier.call('get_shift_live_stats', { p_shift_id: today!, p_organization_id: house.north.organization }))
      .data,
  ]
  // Only the difference varies. The drawer and the count stay at 50, and today's shift shows no
  // cash in or out, whatever is entered for yesterday.
  const told = (difference: number) => [
    { drawer: 50, counted: 50, difference },
    { cash_difference: difference },
    { direct_register_in: 0, direct_register_out: 0 },
  ]
  expect(await state()).toMatchObject(told(-50))
  // A payment of 50 dated yesterday lowers what that day should have held from 100 to 50, so the
  // difference becomes 0. Deleting it again must bring back -50 in shift and report alike.
  const { data: lemons } = await admin
    .from('cash_transactions')
    .insert({
      cash_register_id: shift.drawer,
      transaction_type: 'payment',
      amount: 50,
      transaction_date: dayAfter(getBusinessDate(), -1),
    })
    .select(['id'])
    .single()
  expect(await state()).toMatchObject(told(0))
  await done(admin.from('cash_transactions').delete().eq('id', lemons!.id))
  expect(await state()).toMatchObject(told(-50))
})

it('a correction is logged by name, and takes back what somebody verified', async () => {
  const shift = await evening({ counted: 100 })
  // Set directly in the table, so that the correction below meets a shift that is already
  // verified.
  await ask(`update pos_cashier_shifts set status = 'verified', verified_at = now() where id = '${shift.id}'`)
  await done(
    manager.call('update_shift_report', {
      p_shift_id: shift.id,
      p_closing_cash: 100,
      p_terminal_card_amount: 12.5,
      p_notes_close: ' terminal rozliczony rano ',
    }),
  )
  const { data: logs } = await manager.from('pos_shift_edit_logs').select(['*']).eq('shift_id', shift.id)
  // Amounts are logged as text with two decimals, and the note without its outer spaces.
  // arrayContaining leaves room for further entries and for another order.
  expect(logs!.map(({ field_name, old_value, new_value }) => [field_name, old_value, new_value])).toEqual(
    expect.arrayContaining([
      ['terminal_card_amount', '0.00', '12.50'],
      ['notes_close', null, 'terminal rozliczony rano'],
      ['verified_at', expect.any(String), null],
    ]),
  )
  expect(new Set(logs!.map(({ edited_by }) => edited_by)).size).toBe(1)
  const { data: rows } = await manager.call('get_closed_shifts_for_branch', {
    p_branch_id: house.north.branch,
    p_date_from: '2000-01-01',
    p_date_to: '2100-01-01',
  })
  // The status has fallen back from verified to closed. The card difference is the 12.50 from the
  // terminal against no card sales.
  expect(rows!.find(({ shift_id }) => shift_id === shift.id)).toMatchObject({
    shift_status: 'closed',
    card_difference: 12.5,
  })
})

it('a shift that nobody counted leaves the register at what a manager counts later', async () => {
  const [drawer, safe] = [await register('Kasa'), await register('Sejf')]
  const { data: id } = await (
    await as(await seller())
  ).call('open_cashier_shift', {
    p_branch_id: house.north.branch,
    p_cash_register_id: drawer,
    p_terminal_id: null,
    p_opening_cash: 100,
  })
  const p_shift_id = id!
  await done(manager.call('admin_close_shift_empty', { p_shift_id }))
  // The deposit comes before any count, so the counts that follow must not have it subtracted
  // again: a count of 150 leaves 150 in the register, not 70.
  await done(manager.call('safe_deposit_from_closed_shift', { p_shift_id, p_safe_register_id: safe, p_amount: 80 }))
  // One count above the opening cash and one below it, so the register has to follow a later count
  // in both directions.
  for (const p_closing_cash of [150, 20]) {
    await done(manager.call('update_shift_report', { p_shift_id, p_closing_cash }))
    const [held] = await ask(`select current_balance::float8 as cash from cash_registers where id = '${drawer}'`)
    expect(held).toEqual({ cash: p_closing_cash })
  }
})

it('no more goes to the safe than the shift had left', async () => {
  const shift = await evening({ counted: 100 })
  const before = await shift.sums()
  // One grosz more than the 100 left, a negative amount and one that is no number must each be
  // refused without touching the sums.
  const deposits = [100.01, -5, Number.NaN].map((p_amount) =>
    manager.call('safe_deposit_from_closed_shift', { p_shift_id: shift.id, p_safe_register_id: shift.safe, p_amount }),
  )
  for (const { error } of await Promise.all(deposits)) expect(error).not.toBeNull()
  expect(await shift.sums()).toEqual(before)

  // asked again, for the answer was lost
  for (const _try of [1, 2])
    await done(
      manager.call('safe_deposit_from_closed_shift', {
        p_shift_id: shift.id,
        p_safe_register_id: shift.safe,
        p_amount: 30,
        p_id: shift.id,
      }),
    )
  expect(await shift.sums()).toMatchObject({ drawer: 70, safe: 30, counted: 70 })
  await done(manager.call('delete_shift_cash_operation', { p_operation_id: shift.id }))

  // two managers at once empty the drawer once
  const both = await Promise.all(
    [100, 100].map((p_amount) =>
      manager.call('safe_deposit_from_closed_shift', {
        p_shift_id: shift.id,
        p_safe_register_id: shift.safe,
        p_amount,
      }),
    ),
  )
  expect(both.filter(({ error }) => !error)).toHaveLength(1)
  expect(await shift.sums()).toMatchObject({ drawer: 0, safe: 100, counted: 0 })
})

it('what a shift booked is not changed in the register behind its back', async () => {
  const shift = await evening({ counted: 120 })
  await deposit(shift)
  const before = await shift.sums()
  const admin = await as(house.north.admin)
  const { data: movements } = await admin.from('cash_transactions').select(['id', 'cash_register_id'])
  // The query is not limited to a register, so movements from the other tests' registers have to
  // be filtered out.
  const own = movements!.filter(
    (movement) => movement.cash_register_id === shift.safe || movement.cash_register_id === shift.drawer,
  )
  expect(own).toHaveLength(4)
  // Every single movement is tried, in the drawer and in the safe, because changing one side alone
  // would make the registers disagree with the shift.
  for (const { id } of own) {
    expect((await admin.from('cash_transactions').delete().eq('id', id)).error?.message).toContain('rozliczeniu zmiany')
    const changed = await admin.from('cash_transactions').update({ amount: 1 }).eq('id', id)
    expect(changed.error?.message).toContain('rozliczeniu zmiany')
  }
  // Marking a movement as verified changes no figure and therefore stays allowed.
  expect((await admin.from('cash_transactions').update({ is_verified: true }).eq('id', own[0]!.id)).error).toBeNull()
  expect(await shift.sums()).toEqual(before)
})

it('only managers of the branch correct, close or delete shifts', async () => {
  const shift = await evening({ counted: 100, next: 100 })
  // Gives the deletion attempt below a real operation to aim at, so that its refusal is about
  // rights and not about a missing row. It also precedes the reading of the sums to compare with.
  await operation(shift, 'cash_out', 5)
  const { data: operations } = await manager.call('get_shift_cash_operations', { p_shift_id: shift.id })
  const before = await shift.sums()
  const p_shift_id = shift.id
  // The shift's own cashier is in the right branch but no manager, and the other is an admin, but
  // of a different organisation. Neither may pass.
  for (const other of [shift.cashier, await as(house.south.admin)]) {
    const answers = await Promise.all([
      other.call('update_shift_report', { p_shift_id, p_closing_cash: 1 }),
      other.call('recalculate_shift_report', { p_shift_id }),
      other.call('add_shift_cash_operation', { p_shift_id, p_operation_type: 'cash_out', p_amount: 1 }),
      other.call('delete_shift_cash_operation', { p_operation_id: operations![0]!.id }),
      other.call('safe_deposit_from_closed_shift', { p_shift_id, p_safe_register_id: shift.safe, p_amount: 1 }),
      other.call('update_shift_photos', { p_shift_id, p_attachments: {} }),
      other.call('delete_shift_report', { p_shift_id }),
      other.call('admin_close_shift_empty', { p_shift_id }),
      other.call('get_closed_shifts_for_branch', {
        p_branch_id: house.north.branch,
        p_date_from: '2000-01-01',
        p_date_to: '2100-01-01',
      }),
    ])
    // 42501 is PostgreSQL's code for insufficient privilege. Comparing the whole list shows at
    // once which call answered differently.
    expect(answers.map(({ error }) => error?.code)).toEqual(answers.map(() => '42501'))
  }
  expect(await shift.sums()).toEqual(before)
})
