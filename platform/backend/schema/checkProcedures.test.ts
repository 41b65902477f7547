/*
 * Creates procedures in an in-memory database with two small tables and hands the same text to
 * `checkProcedures` as if it were a file, then compares the lines of the error it throws. Most
 * cases start from `found`, a correct body that uses many kinds of statement, and spoil one spot
 * of it.
 */
import { PGlite } from '@electric-sql/pglite'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { checkProcedures } from './checkProcedures'

const db = new PGlite()
// With check_function_bodies off, PostgreSQL accepts a body with a syntax error when it is
// created, so the case with a bare `end;` fails inside `checkProcedures` and not already in
// `slips`.
beforeAll(() =>
  db.exec(`
    create table bills (id int primary key, total numeric, tip numeric, closed boolean);
    create table tills (id int primary key, float_left numeric);
    set check_function_bodies = off`),
)
afterAll(() => db.close())

/** What is said of a procedure, with the line of its body. */
async function slips(body: string, declared = 'close_bill(bill int) returns int', more = ''): Promise<string[]> {
  const text = `create function ${declared} language plpgsql set search_path = public as $$${body}$$`
  await db.exec(`begin; ${text}; ${more}`)
  try {
    // The procedure has to be in the database and in the files, as `checkProcedures` skips sources
    // that it does not find between `$$` in the files.
    await checkProcedures(db, { '/bills.sql': text })
    return []
  } catch (error) {
    return (error as Error).message.split('\n')
  } finally {
    // `checkProcedures` ends with a rollback of its own, which already drops the procedure; this
    // one ends the transaction if it threw before that.
    await db.exec('rollback')
  }
}

/**
 * The `case` inside the first condition brings a `then` and an `end` that do not belong to the
 * `if`, so the reader has to count depth.
 */
const found = `
declare
  known bills;
  sum_of numeric := 0;
  each record;
begin
  select * into strict known from bills where id = bill;
  if known.total > 0 and (case when known.closed then true else false end) then
    for each in select id, tip from bills where total > known.total loop
      continue when each.tip is null;
      sum_of := sum_of + each.tip;
    end loop;
  elsif known.tip is null then
    raise exception 'Bill % has no tip', known.id using errcode = 'P0002';
  else
    case known.total when 1, 2 then delete from bills where id = known.id; else null; end case;
  end if;
  for number in 1..3 loop
    while sum_of < number loop sum_of := sum_of + 1; end loop;
  end loop;
  execute format('update %I set total = $1', 'bills') using known.total;
  begin
    insert into bills (id, total) values (bill, sum_of) returning id into known.id;
  exception when unique_violation then
    return known.tip;
  end;
  return close_bill(known.id);
end`

it('finds nothing in a procedure that is right, and leaves the database as it was', async () => {
  expect(await slips(found)).toEqual([])
  expect((await db.query('select from bills')).rows).toEqual([])
})

it.each([
  ['id = bill;', 'ident = bill;', 7, 'column "ident" does not exist'],
  ['known.closed', 'known.is_closed', 8, 'record "known" has no field "is_closed"'],
  ['total > known.total', 'totl > known.total', 9, 'column "totl" does not exist'],
  ['when each.tip', 'when each.total', 10, 'record "each" has no field "total"'],
  ['elsif known.tip', 'elsif known.tips', 13, 'record "known" has no field "tips"'],
  ["no tip', known.id", "no tip', known.ident", 14, 'record "known" has no field "ident"'],
  ['delete from bills', 'delete from bill', 16, 'relation "bill" does not exist'],
  ['sum_of < number', 'sum_of < numbr', 19, 'column "numbr" does not exist'],
  ['using known.total', 'using known.totl', 21, 'record "known" has no field "totl"'],
  ['(id, total) values', '(id, sum) values', 23, 'column "sum" of relation "bills" does not exist'],
  ['return known.tip', 'return known.tipp', 25, 'record "known" has no field "tipp"'],
  ['return close_bill(known.id)', 'return close_bil(known.id)', 27, 'function close_bil(integer) does not exist'],
  ['end loop;\n  elsif', 'end;\n  elsif', 12, 'syntax error at or near ";"'],
])('names the line of a slip: "%s" as "%s"', async (right, wrong, line, reason) => {
  // `replace` changes nothing when the text is absent, and the case would then fail without
  // showing why.
  expect(found).toContain(right)
  expect(await slips(found.replace(right, wrong))).toEqual([expect.stringContaining(`bills.sql:${line}: ${reason}`)])
})

// `paid` and `tip` are both numeric, so PostgreSQL would accept them swapped. `id` is the only
// int, which is why `bills.id + 1` passes without bearing that name.
it('has a query name the columns that could be taken for one another', async () => {
  const table = 'sums(bill int) returns table (id int, paid numeric, tip numeric)'
  const sums = (columns: string) =>
    slips(`\n#variable_conflict use_column\nbegin\n  return query select ${columns} from bills; end`, table)
  expect(await sums('bills.id, total as paid, tip')).toEqual([])
  expect(await sums('bills.id + 1, total as paid, tip')).toEqual([])
  for (const columns of ['bills.id, tip, total as paid', 'bills.id, total, tip', 'bills.id, coalesce(total, 0), tip'])
    expect(await sums(columns)).toEqual([expect.stringMatching(/^bills.sql:4: "\w+" is returned as paid/)])
})

// Both branches are read for each table: bills stumbles over `float_left`, tills over `total`. A
// slip counts only if every table has it at the same place, as with `float_lft`.
it('allows a trigger of two tables what only one of them has', async () => {
  const shared = (column: string) =>
    slips(
      `begin if tg_table_name = 'bills' then new.total := 0; else new.${column} := 0; end if; return new; end`,
      'begin_anew() returns trigger',
      `create trigger begin_anew before insert on bills for each row execute function begin_anew();
       create trigger begin_anew before insert on tills for each row execute function begin_anew()`,
    )
  expect(await shared('float_left')).toEqual([])
  expect(await shared('float_lft')).toContainEqual('bills.sql:1: record "new" has no field "float_lft"')
})
