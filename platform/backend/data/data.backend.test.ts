/*
 * Runs the typed client, the data routes and a database together, over the bills and lines of a
 * café that are laid anew before each test. The admin, a waiter and a stranger ask through the
 * same client, so that what differs between their answers comes from their rights. Failures arrive
 * as an error in the result and not as an exception, which is why the tests look at codes and
 * statuses. Some tests go round the client and post raw bodies, and a few replace the database's
 * run method and must put it back for those that follow.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest'
import { DatabaseError } from '../database/database'
import { twoCafes } from './cafe.fixture'

let house: Awaited<ReturnType<typeof twoCafes>>
beforeAll(async () => {
  house = await twoCafes()
})
afterAll(() => house?.close())

/** Bills 1 to 3 of North; the first has three lines and is corrected by the third. */
beforeEach(() =>
  house.seed(`
    truncate test_bills, test_lines;
    insert into test_bills (id, organization_id, waiter_id, cook_id, corrects_id, status, total, day, opened_at, opens, tags, extra)
    select id, '${house.north.organization}', waiter, cook, corrects, status, total, day::date, '2026-03-01T10:00:00Z', '09:30', tags, extra
    from (values
      (1, 1, 2, null, 'open', 12.50, '2026-03-01', array['a,"b\\', null], '{"guests": 2}'::jsonb),
      (2, 2, null, null, 'paid', 8, null, null, null),
      (3, null, null, 1, 'paid', 0.1, '2026-03-03', null, null)
    ) b (id, waiter, cook, corrects, status, total, day, tags, extra);
    insert into test_lines (id, bill_id, organization_id, name, quantity, note) values
      (1, 1, '${house.north.organization}', 'tea', 2, null), (2, 1, '${house.north.organization}', 'cake', 1, 'warm'),
      (3, 1, '${house.north.organization}', 'soup', 5, null)`),
)

/**
 * Passes null or undefined on, so that a failed query shows up as a wrong list and not as a crash.
 */
const idsOf = (rows: { id: number }[] | null) => rows?.map(({ id }) => id)

describe('reading', () => {
  it('brings values as screens need them, without hidden columns', async () => {
    const { data } = await house.admin.from('test_bills').select().eq('id', 1).single()
    // The whole row is compared, so a hidden column such as pin would fail here. The instant is
    // matched loosely because its offset depends on the time zone of the session; numbers lose
    // their trailing zero, and times gain seconds.
    expect(data).toEqual({
      id: 1,
      organization_id: house.north.organization,
      waiter_id: 1,
      cook_id: 2,
      corrects_id: null,
      status: 'open',
      total: 12.5,
      day: '2026-03-01',
      opened_at: expect.stringMatching(/^2026-03-01T1\d:00:00[+-]\d\d:00$/),
      opens: '09:30:00',
      tags: ['a,"b\\', null],
      extra: { guests: 2 },
    })
  })

  // One query uses each way to name a relation: by column (waiter_id), by constraint (cook) and by
  // table. As bills refer to themselves, the table's name leads to the children, so bill 1 gets
  // bill 3, which corrects it.
  it('nests related rows by table, column or constraint, under names of their own, narrowed and ordered', async () => {
    const { data, count, error } = await house.admin
      .from('test_bills')
      .select([
        'id',
        { waiter_id: ['name'], 'cook:test_bills_cook_id_fkey': ['name'], 'corrections:test_bills': ['id'] },
        { test_lines: ['name', { test_bills: ['total'] }], 'lines:test_lines': 'count' },
      ])
      .nested('test_lines', (line) => line.gt('quantity', 1).order('quantity', 'desc').limit(1))
      .order('id')
      .range(0, 1)
      .count()
    expect(error).toBeNull()
    // Counts all bills, although the range lets only two through.
    expect(count).toBe(3)
    // Of tea (2), cake (1) and soup (5), two have more than 1, and the limit keeps the soup. The
    // count under another name ignores that narrowing and stays at 3.
    expect(data).toEqual([
      {
        id: 1,
        waiter_id: { name: 'Ada' },
        cook: { name: 'Bob' },
        corrections: [{ id: 3 }],
        test_lines: [{ name: 'soup', test_bills: { total: 12.5 } }],
        lines: 3,
      },
      { id: 2, waiter_id: { name: 'Bob' }, cook: null, corrections: [], test_lines: [], lines: 0 },
    ])
  })

  // Bills 1 and 2 have a waiter, so in falling order the list is 2, 1 with 0 and 3 lines. The
  // range skips the first, and bill 1 must bring the same count and corrections as before.
  it('nests in a later page what it nests in the whole list', async () => {
    const bills = house.admin
      .from('test_bills')
      .select([{ 'lines:test_lines': 'count', 'corrections:test_bills': ['id'] }])
      .having('waiter_id')
      .order('id', 'desc')
    const { data } = await bills
    expect(data!.map(({ lines }) => lines)).toEqual([0, 3])
    expect((await bills.range(1, 2)).data).toEqual(data!.slice(1))
  })

  it('finds the rows that meet the conditions', async () => {
    const bills = () => house.admin.from('test_bills').select(['id']).order('id')
    // Each case pairs a query with the ids it must find. Nulls match no comparison: bill 2 has no
    // day, so "a day before" finds bill 1 alone. 11:00 at +01:00 is the same instant as 10:00 UTC,
    // at which all three were opened, so "lte" keeps them. An empty "in" finds nothing instead of
    // being dropped, which would find everything.
    const cases = {
      'either-or': [bills().or((bill) => bill.is('day', null).eq('id', 1)), [1, 2]],
      'all inside either-or': [
        bills().or((bill) => bill.all((both) => both.eq('status', 'paid').gt('total', 1)).eq('id', 3)),
        [2, 3],
      ],
      'in and not in': [
        bills()
          .in('id', [1, 2])
          .not((bill) => bill.in('id', [2])),
        [1],
      ],
      'in many': [
        bills().in(
          'id',
          Array.from({ length: 5000 }, (_, place) => place + 2),
        ),
        [2, 3],
      ],
      'in nothing': [bills().in('id', []), []],
      'not null': [bills().notNull('day').neq('id', 1), [3]],
      'a day before': [bills().lt('day', '2026-03-02'), [1]],
      'an instant with another zone': [bills().lte('opened_at', '2026-03-01T11:00:00+01:00'), [1, 2, 3]],
      'with such a related row': [bills().having('test_lines', (line) => line.ilike('name', 'SO%')), [1]],
      'with any related row': [bills().having('corrects_id'), [3]],
      'a pattern on a number': [bills().like('total', '%.5%'), [1]],
      'nulls last, then a range': [bills().range(0, 9), [1, 2, 3]],
    } as const
    for (const [name, [query, ids]] of Object.entries(cases)) expect(idsOf((await query).data), name).toEqual(ids)
    const byDay = house.admin.from('test_bills').select(['id'])
    expect(idsOf((await byDay.order('day', 'desc', 'last')).data)).toEqual([3, 1, 2])
    // Starts from the same query as the line before. Had that one kept its first order, falling
    // days would still decide and give 3, 1, 2.
    expect(idsOf((await byDay.order('day', 'asc', 'first')).data)).toEqual([2, 1, 3])
    // A count asked for on its own comes as the data, without rows beside it.
    expect(await house.admin.from('test_bills').count().eq('status', 'paid')).toEqual({ data: 2, error: null })
  })

  // The 201 added lines and the 3 of the fixture all belong to bill 1. One trip to the bill and
  // back gives 204 × 204 = 41,616 lines, which is allowed; a second trip would give 204 times as
  // many, about 8.5 million, and is refused with 54000, PostgreSQL's code for an exceeded limit.
  it('refuses nested rows that multiply beyond measure', async () => {
    await house.seed(`insert into test_lines (id, bill_id, organization_id, name)
      select number, 1, '${house.north.organization}', 'line ' || number from generate_series(100, 300) number`)
    const lines = house.admin.from('test_lines')
    const once = await lines.select([{ test_bills: [{ test_lines: ['id'] }] }])
    expect(once.error).toBeNull()
    expect(once.data).toHaveLength(204)
    const again = await lines.select([{ test_bills: [{ test_lines: [{ test_bills: [{ test_lines: ['*'] }] }] }] }])
    expect(again.error).toMatchObject({ code: '54000', status: 400 })
  })

  // Bill 2 has no lines of its own in the fixture, so exactly 1100 match. Without a range the list
  // is cut at 1000 with no error to say so; whoever needs more has to ask.
  it('gives 1000 rows unless a range asks for more', async () => {
    await house.seed(`insert into test_lines (bill_id, organization_id, name)
      select 2, '${house.north.organization}', n from generate_series(1, 1100) n`)
    const lines = () => house.admin.from('test_lines').select(['id']).eq('bill_id', 2)
    expect((await lines()).data).toHaveLength(1000)
    expect((await lines().range(0, 1499)).data).toHaveLength(1100)
  })

  // Bills 2 and 3 are paid. Here single refuses both none and several, while maybeSingle forgives
  // only none and answers null. A limit of 1 is therefore needed when several may match and any
  // one will do.
  it('tells one row from none and from several', async () => {
    const paid = house.admin.from('test_bills').select(['id']).eq('status', 'paid')
    expect((await paid.single()).error).toMatchObject({ code: 'PGRST116', status: 406 })
    expect((await paid.maybeSingle()).error?.code).toBe('PGRST116')
    expect((await paid.order('id', 'desc').limit(1).maybeSingle()).data).toEqual({ id: 3 })
    expect((await paid.eq('id', 9).single()).error?.code).toBe('PGRST116')
    expect(await paid.eq('id', 9).maybeSingle()).toEqual({ data: null, error: null })
    expect((await paid.eq('id', 2).maybeSingle()).data).toEqual({ id: 2 })
  })
})

describe('writing', () => {
  // The two rows name different columns. What a row leaves out takes the column's default, 'open'
  // and 0, and not null. The hidden pin may be written although it can't be read.
  it('adds rows, fills what one of them leaves out, and gives them back in their order', async () => {
    const { data, error } = await house.admin
      .from('test_bills')
      .insert([
        { total: 5, waiter_id: 1 },
        { status: 'paid', tags: ['x'], pin: '1234' },
      ])
      .select(['status', 'total', 'tags', { waiter_id: ['name'] }])
    expect(error).toBeNull()
    expect(data).toEqual([
      { status: 'open', total: 5, tags: null, waiter_id: { name: 'Ada' } },
      { status: 'paid', total: 0, tags: ['x'], waiter_id: null },
    ])
  })

  // Rows asked back give an empty list, and a write without select gives null, just as when there
  // is something to write.
  it('has nothing to do without rows', async () => {
    expect(await house.admin.from('test_bills').insert([]).select(['id'])).toEqual({ data: [], error: null })
    expect(await house.admin.from('test_bills').upsert([])).toEqual({ data: null, error: null })
  })

  it('upserts: changes only what a row names, skips duplicates when told to', async () => {
    const lines = house.admin.from('test_lines')
    const key = { onConflict: ['bill_id', 'name'] } as const
    const written = await lines
      .upsert(
        [
          { bill_id: 1, name: 'tea', quantity: 7 },
          { bill_id: 1, name: 'cake', note: 'cold' },
          { bill_id: 2, name: 'tea' },
        ],
        key,
      )
      .select(['bill_id', 'name', 'quantity', 'note'])
    // Tea and cake exist already: each keeps what its row didn't name, so the cake's quantity
    // stays 1 and the tea's note stays null. The tea of bill 2 is new and gets the defaults.
    expect(written.data).toEqual([
      { bill_id: 1, name: 'tea', quantity: 7, note: null },
      { bill_id: 1, name: 'cake', quantity: 1, note: 'cold' },
      { bill_id: 2, name: 'tea', quantity: 1, note: null },
    ])
    // a whole row as it was read names its organisation too, which may stay but not change
    const bill = { id: 2, organization_id: house.north.organization, total: 7 }
    expect((await house.admin.from('test_bills').upsert(bill).select(['total']).single()).data).toEqual({ total: 7 })
    // This column may not change in an existing row, and the message has to name it, since the
    // rest of the row would have passed.
    const later = await house.admin.from('test_bills').upsert({ ...bill, opened_at: '2026-03-02T10:00:00Z' })
    expect(later.error).toMatchObject({ code: '42501', message: expect.stringContaining('opened_at') })
    const again = [
      { bill_id: 1, name: 'tea', quantity: 1 },
      { bill_id: 2, name: 'milk', quantity: 1 },
    ]
    const added = await lines.upsert(again, { ...key, ignoreDuplicates: true }).select(['name'])
    // Only rows really added come back. The tea of bill 1 is a duplicate, so it is missing here
    // and keeps its 7 instead of going back to 1.
    expect(added.data).toEqual([{ name: 'milk' }])
    expect((await lines.select(['quantity']).eq('id', 1).single()).data?.quantity).toBe(7)
  })

  it('changes and deletes, and counts what it reached', async () => {
    const changed = await house.admin
      .from('test_bills')
      .update({ total: 1, extra: null, tags: [] })
      .eq('id', 1)
      .select(['total', 'extra', 'tags', { test_lines: 'count' }])
      .single()
    // Related rows can be asked for after a write as after a read, and an empty list stays a list
    // and doesn't become null.
    expect(changed.data).toEqual({ total: 1, extra: null, tags: [], test_lines: 3 })
    // Tea with 2 and soup with 5 go; the cake has exactly 1 and stays.
    expect(await house.admin.from('test_lines').delete().gt('quantity', 1).count()).toEqual({
      data: null,
      count: 2,
      error: null,
    })
    expect(await house.admin.from('test_lines').delete().eq('id', 1)).toEqual({ data: null, error: null })
  })

  // The number of rows is known only once the update has run, so the refusal has to undo it: no
  // bill may be left at 99.
  it('writes nothing where one row is expected and several are found', async () => {
    const both = house.admin.from('test_bills').update({ total: 99 }).in('id', [1, 2]).select(['id'])
    expect((await both.single()).error?.code).toBe('PGRST116')
    expect((await both.maybeSingle()).error?.code).toBe('PGRST116')
    expect(await house.admin.from('test_bills').count().eq('total', 99)).toEqual({ data: 0, error: null })
  })

  it('names the own key of a row that was sent twice, whichever key the database finds first', async () => {
    // Dropping and adding the primary key makes its index younger than the one on bill and name.
    // PostgreSQL reports the first index that is violated, which may now be the other one.
    await house.seed('alter table test_lines drop constraint test_lines_pkey, add primary key (id)')
    const add = (id: number) => house.admin.from('test_lines').insert({ id, bill_id: 1, name: 'plum' })
    expect((await add(90)).error).toBeNull()
    // Breaks both keys at once. The answer must name the primary key, by which a row sent twice
    // can be told from another row with a name already taken, as with 91.
    expect((await add(90)).error).toMatchObject({ code: '23505', message: expect.stringContaining('_pkey') })
    expect((await add(91)).error).toMatchObject({ code: '23505', message: expect.not.stringContaining('_pkey') })
  })

  // The codes are PostgreSQL's own: 23505 for a duplicate, 23503 for a row that others still refer
  // to, 23514 for a failed check. The cast gets a status past the types that only the database can
  // refuse.
  it('answers a broken rule with its code', async () => {
    const lines = house.admin.from('test_lines')
    expect((await lines.insert({ bill_id: 1, name: 'tea' })).error).toMatchObject({ code: '23505', status: 409 })
    expect((await house.admin.from('test_bills').delete().eq('id', 1)).error?.code).toBe('23503')
    expect(
      (
        await house.admin
          .from('test_bills')
          .update({ status: 'lost' as 'paid' })
          .eq('id', 1)
      ).error?.code,
    ).toBe('23514')
  })
})

describe('rights', () => {
  // The waiter sees these bills, so an empty result would be misleading: he must learn that the
  // write was refused. Naming the organisation is refused too, even with the value it already has.
  it('refuse what a colleague sees but may not write, and change nothing', async () => {
    const bills = house.waiter.from('test_bills')
    expect((await bills.select(['id'])).data).toHaveLength(3)
    for (const query of [
      bills.update({ total: 0 }).eq('id', 2),
      bills.delete().in('id', [2, 3]),
      bills.upsert({ id: 2, total: 0 }),
      bills.update({ organization_id: house.north.organization } as object).eq('id', 2),
    ])
      expect((await query).error).toMatchObject({ code: '42501', status: 403 })
    expect((await bills.select(['total']).order('id')).data).toEqual([{ total: 12.5 }, { total: 8 }, { total: 0.1 }])
  })

  // To a stranger the rows don't exist, so reading and updating find nothing and report no error.
  // Adding is refused openly, also where an upsert hits a row he can't see. Without any sign-in,
  // even reading is refused.
  it('keep a stranger out of everything', async () => {
    const { from } = house.stranger
    expect(await from('test_bills').select([{ test_lines: ['*'] }])).toEqual({ data: [], error: null })
    expect(await from('test_bills').update({ total: 0 }).eq('id', 1).select()).toEqual({ data: [], error: null })
    for (const query of [
      from('test_bills').upsert({ id: 1, total: 0 }),
      from('test_lines').upsert({ bill_id: 1, name: 'tea', quantity: 0 }, { onConflict: ['bill_id', 'name'] }),
      from('test_lines').insert({ bill_id: 1, name: 'fly' }),
      (await house.dataOf(null)).from('test_bills').select(),
    ])
      expect((await query).error?.code).toBe('42501')
    expect((await house.admin.from('test_lines').select(['quantity']).eq('bill_id', 1).order('id')).data).toEqual([
      { quantity: 2 },
      { quantity: 1 },
      { quantity: 5 },
    ])
  })

  // Lets the first delete fail as if for lack of rights, which is how a row that vanishes
  // meanwhile can look. A second try then finds no row and must succeed, so the caller gets no
  // refusal.
  it('do not blame whoever deletes a row that somebody else deletes at the same moment', async () => {
    const { database } = house.backend
    const run = database.run.bind(database)
    let tries = 0
    // Counts only statements that delete, since the counter stands behind the first condition;
    // everything else goes straight to the real method.
    database.run = (claims, sql, values) =>
      sql.includes('delete from') && ++tries === 1
        ? Promise.reject(new DatabaseError('permission denied', '42501'))
        : run(claims, sql, values)
    expect(await house.admin.from('test_lines').delete().eq('id', 99)).toEqual({ data: null, error: null })
    // The fixture is shared, so later tests need the real method back.
    database.run = run
    expect(tries).toBe(2)
  })
})

describe('procedures', () => {
  it('take named arguments and give what they give', async () => {
    const { call } = house.admin
    const found = call('test_find', { p_status: 'paid' }).select(['id', { test_lines: 'count' }])
    // Rows of a procedure are narrowed, ordered and nested like those of a table: bills 2 and 3
    // are paid, the higher id comes first, and bill 3 has no lines.
    expect((await found.order('id', 'desc').limit(1).count()).data).toEqual([{ id: 3, test_lines: 0 }])
    expect((await call('test_find').eq('id', 1).single()).data).toMatchObject({ id: 1, total: 12.5 })
    expect((await call('test_find').eq('id', 1)).data![0]).not.toHaveProperty('pin')
    expect((await call('test_totals', { p_ids: [2, 3] })).data).toEqual([{ status: 'paid', total: 8.1 }])
    expect((await call('test_echo', { p_any: [{ a: 'ż' }] })).data).toEqual([{ a: 'ż' }])
    expect((await call('test_greet', { p_name: 'Ada' })).data).toBe('Hi Ada')
    // Arguments go by name, so their order doesn't matter, and p_city may be left out as in the
    // call before.
    expect((await call('test_greet', { p_city: 'Łódź', p_name: 'Ada' })).data).toBe('Hi Ada of Łódź')
    expect((await call('test_first', { p_id: 2 })).data).toMatchObject({ id: 2 })
    // A procedure that gives one row answers null when there is none, while one that gives many
    // answers an empty list.
    expect(await call('test_first', { p_id: 9 })).toEqual({ data: null, error: null })
    expect((await house.stranger.call('test_find')).data).toEqual([])
  })

  // A wrong word ends in an error, which would normally roll back everything the call wrote, its
  // count included. The count has to outlive that, or guessing would cost nothing.
  it('count a guess although it fails, and give nobody a condition that undoes it', async () => {
    const guess = async (p_word: string) => {
      const { data, error } = await house.admin.call('test_guess', { p_word })
      return data?.[0]?.opened ?? error!.message
    }
    // The calls run one after the other, because each await in the list ends before the next
    // begins. Three of the four words are wrong, and after them even the right word is refused.
    expect([await guess('x'), await guess('sezam'), await guess('x'), await guess('x')]).toEqual([
      'Wrong word',
      'open',
      'Wrong word',
      'Wrong word',
    ])
    expect(await guess('sezam')).toBe('too often')
    // Conditions on the result are refused for such a procedure, even when they name a column it
    // really gives.
    expect((await house.waiter.call('test_guess', { p_word: 'x' }).eq('opened', 'open')).error?.code).toBe('22023')
  })

  it('say why they do not answer', async () => {
    const call = house.admin.call as unknown as (name: string, args?: object) => ReturnType<typeof house.admin.call>
    expect((await call('test_raise')).error).toMatchObject({
      code: 'P0001',
      message: 'Kasa jest zamknięta',
      status: 400,
    })
    // An unknown name, a missing argument and one too many get the same code, as no procedure fits
    // the call.
    for (const [name, args] of [['test_nothing'], ['test_greet'], ['test_greet', { p_name: 'Ada', p_age: 5 }]] as const)
      expect((await call(name, args)).error, name).toMatchObject({
        code: 'PGRST202',
        message: expect.stringContaining('function'),
      })
  })
})

describe('the way', () => {
  it('says that the backend was not reached, or that the caller gave up', async () => {
    const offline = await house.dataOf(null, () => Promise.reject(new TypeError('Failed to fetch')))
    expect((await offline.from('test_bills').select()).error).toMatchObject({
      status: 0,
      message: expect.stringContaining('Failed to fetch'),
    })
    // Stands in for a fetch that gets no answer: it settles only when the signal aborts, and then
    // with the signal's reason, here a TimeoutError after 5 milliseconds.
    const waiting = await house.dataOf(
      null,
      (_, init) =>
        new Promise((_resolve, reject) =>
          init?.signal?.addEventListener('abort', () => reject(init.signal!.reason as Error)),
        ),
    )
    const { error } = await waiting.from('test_bills').select().signal(AbortSignal.timeout(5))
    expect(error).toMatchObject({ status: 0, message: expect.stringContaining('TimeoutError') })
  })

  const all = { action: 'read', select: ['*'] }
  // Wraps a condition in groups: deep(2, x) gives { all: [{ all: [x] }] }.
  const deep = (levels: number, inside: unknown) => {
    let value = inside
    for (let level = 0; level < levels; level++) value = { all: [value] }
    return value
  }
  // Each level goes from a line to its bill and back to the lines, so relations(20) nests 40
  // relations.
  const relations = (levels: number): unknown[] =>
    levels ? [{ test_bills: [{ test_lines: relations(levels - 1) }] }] : ['*']
  // These are bodies that the typed client wouldn't let a caller write. Names must be looked up
  // among those the catalogue knows: "constructor" and "toString" exist on every JavaScript object
  // and must still be unknown. The staff are linked to bills twice, as waiter and as cook, so the
  // table's name alone is refused as ambiguous.
  it.each([
    ['an unknown table', 'tables/pg_authid', all],
    ['a name with a quote', 'tables/test_bills"; drop table test_bills; --', all],
    ['a name of every object', 'tables/constructor', all],
    ['an unknown column', 'tables/test_bills', { ...all, select: ['id', 'password'] }],
    ['SQL for a column', 'tables/test_bills', { ...all, select: ['id" from pg_authid --'] }],
    ['SQL for a name', 'tables/test_bills', { ...all, select: [{ 'x" from pg_authid --:test_lines': ['*'] }] }],
    ['an unknown relation', 'tables/test_bills', { ...all, select: [{ pg_class: ['*'] }] }],
    ['an ambiguous relation', 'tables/test_bills', { ...all, select: [{ test_staff: ['*'] }] }],
    ['a hidden column', 'tables/test_bills', { ...all, select: ['pin'] }],
    ['a condition on a hidden column', 'tables/test_bills', { ...all, where: [['pin', 'like', '1%']] }],
    ['an operator from outside', 'tables/test_bills', { ...all, where: [['id', '= 1 or 1 =', 1]] }],
    ['an operator of every object', 'tables/test_bills', { ...all, where: [['id', 'toString', 1]] }],
    ['a condition without a value', 'tables/test_bills', { ...all, where: [['id', 'eq', null]] }],
    ['a value of another type', 'tables/test_bills', { ...all, where: [['id', 'eq', 'x']] }],
    ['a record for a value', 'tables/test_bills', { ...all, where: [['id', 'eq', { a: 1 }]] }],
    ['a text where a list belongs', 'tables/test_bills', { ...all, where: 'true' }],
    ['an order from outside', 'tables/test_bills', { ...all, order: [['id', 'asc; drop table test_bills']] }],
    ['a huge range', 'tables/test_bills', { ...all, limit: 1e9 }],
    ['a negative range', 'tables/test_bills', { ...all, offset: -1 }],
    ['a range beyond numbers', 'tables/test_bills', { ...all, offset: 1e300 }],
    ['deep conditions', 'tables/test_bills', { ...all, where: [deep(20, ['id', 'eq', 1])] }],
    ['deep relations', 'tables/test_lines', { ...all, select: relations(20) }],
    [
      'many relations',
      'tables/test_bills',
      { ...all, select: Array.from({ length: 99 }, (_, n) => ({ [`n${n}:test_lines`]: 'count' })) },
    ],
    ['an update of everything', 'tables/test_bills', { action: 'update', values: { total: 0 } }],
    ['a deletion behind an empty group', 'tables/test_lines', { action: 'delete', where: [{ all: [] }] }],
    ['an action from outside', 'tables/test_bills', { action: 'truncate' }],
    ['no action', 'tables/test_bills', {}],
    ['a row that is none', 'tables/test_bills', { action: 'insert', rows: [1] }],
    ['an unknown column to write', 'tables/test_bills', { action: 'insert', rows: [{ __proto_: 1 }] }],
    ['a character that no text holds', 'tables/test_lines', { action: 'insert', rows: [{ bill_id: 1, name: '\0' }] }],
    [
      'a conflict without a key',
      'tables/test_lines',
      { action: 'upsert', rows: [{ bill_id: 1, name: 'x' }], onConflict: ['name'] },
    ],
    ['a hidden column of a procedure', 'procedures/test_find', { args: {}, where: [['pin', 'like', '1%']] }],
    ['a function of the system', 'procedures/pg_sleep', { args: {} }],
    ['SQL for an argument', 'procedures/test_find', { args: { 'p_status => null); drop table test_bills; --': 1 } }],
    ['an argument of another type', 'procedures/test_totals', { args: { p_ids: 'x' } }],
    ['a list', 'tables/test_bills', []],
    ['nothing', 'tables/test_bills', null],
  ])('refuses %s', async (_, path, body) => {
    // North's admin asks, so a refusal comes from the request and not from lacking rights.
    const [token, url] = [(await house.connection(house.north.admin, '')).accessToken(), `/data/v1/${path}`]
    const headers = { authorization: `Bearer ${await token}`, 'content-type': 'application/json' }
    const answer = await house.application.request(url, { method: 'POST', headers, body: JSON.stringify(body) })
    const text = await answer.text()
    expect(answer.status, text).toBeGreaterThanOrEqual(400)
    // A status of 500 would mean that the request got as far as an unforeseen failure.
    expect(answer.status, text).toBeLessThan(500)
    expect(JSON.parse(text)).toMatchObject({ code: expect.any(String), message: expect.any(String) })
  })

  it('refuses bodies that are broken, bottomless or too large, and tokens that are not genuine', async () => {
    const send = (body: string, headers = {}) =>
      house.application.request('/data/v1/tables/test_bills', { method: 'POST', body, headers })
    expect((await send('{"action":')).status).toBe(400)
    // Without a token, 70,000 characters are already too many, whereas a signed-in caller may send
    // several megabytes.
    expect((await send(' '.repeat(70_000))).status).toBe(413)
    const signedIn = { authorization: `Bearer ${await (await house.connection(house.north.admin, '')).accessToken()}` }
    // to read these takes seconds in which nobody else is answered
    for (const [body, message] of [
      ['['.repeat(9e6), 'The request is nested too deeply'],
      [`{"a":${'['.repeat(1e5)}${']'.repeat(1e5)}}`, 'The request is nested too deeply'],
      [`[${'[],'.repeat(3e6)}[]]`, 'The request has too many parts'],
    ] as const)
      expect(await (await send(body, signedIn)).json()).toMatchObject({ message })
    // Signing in raises the limit but doesn't remove it: 50 million characters are refused.
    expect((await send(' '.repeat(5e7), signedIn)).status).toBe(413)
    for (const path of ['auth/v1/token', 'storage/v1/object/sign/avatars', 'storage/v1/object/list/avatars'])
      expect((await house.application.request(path, { method: 'POST', body: ' '.repeat(5e7) })).status, path).toBe(413)
    const stale = await send('{}', { authorization: 'Bearer a.b.c' })
    expect(stale.status).toBe(401)
    expect(await stale.json()).toMatchObject({ code: 'PGRST301' })
    // After all this the three bills are still there.
    expect((await house.admin.from('test_bills').count()).data).toBe(3)
  })
})

it('lets who sells pass a crowd of readers', async () => {
  const done: string[] = []
  // All 200 reads are started before the sale is sent, and none is awaited until later. In the
  // order of arrival the sale would be last.
  const reads = Array.from({ length: 200 }, async () => {
    await house.admin.from('test_bills').select(['*', { test_lines: ['*'] }])
    done.push('read')
  })
  await house.admin.from('test_bills').update({ status: 'paid' }).eq('id', 1)
  done.push('sale')
  await Promise.all(reads)
  // A few reads may end first, as they had begun already, but the sale must not wait for the whole
  // queue.
  expect(done.indexOf('sale')).toBeLessThan(50)
})

it('lets tills sell on by themselves while the server cannot write, and says so', async () => {
  const health = async () => (await house.application.request('/health')).status
  expect(await health()).toBe(200)
  const sell = () => house.admin.call('test_echo', { p_any: {} })
  await sell()
  const run = vi.spyOn(house.backend.database, 'run')
  // PostgreSQL's codes for a full disk, a failed read or write, a read-only transaction and a
  // server that takes no connections yet, then the system's own error for a full disk. Each must
  // become 503, which says that the server and not the sale is at fault.
  for (const code of ['53100', '58030', '25006', '57P03', 'ENOSPC']) {
    run.mockRejectedValue(code === 'ENOSPC' ? Object.assign(new Error(), { code }) : new DatabaseError('', code))
    expect((await sell()).error, code).toMatchObject({ status: 503 })
  }
  await expect.poll(health).toBe(503)
  run.mockRestore()
  // Health has to recover by itself once the database answers again, without a restart.
  await expect.poll(health).toBe(200)
})
