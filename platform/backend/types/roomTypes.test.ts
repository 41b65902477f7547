/*
 * Checks the text written for procedures, above all that the "or null" remarks in their SQL end up
 * in the types. The helpers build catalogue entries by hand, so no database is needed.
 */
import { expect, it } from 'vitest'
import type { Procedure } from '../data/catalogue'
import { procedureText } from './roomTypes'

const column = {
  required: true,
  default: null,
  checks: [],
  hidden: false,
  guard: null,
  secret: false,
  addable: false,
  changeable: false,
}
const columns = (types: Record<string, string>) =>
  new Map(Object.entries(types).map(([name, type]) => [name, { ...column, name, type }]))
/**
 * Starts from a procedure without parameters that gives one uuid; a test names only what differs.
 */
const procedure = (change: Partial<Procedure>): Procedure => ({
  name: 'f',
  parameters: [],
  gives: 'value',
  type: 'uuid',
  table: null,
  open: true,
  changesData: false,
  guess: null,
  pace: null,
  source: { name: 'f', columns: new Map(), relations: new Map() },
  ...change,
})

it('knows from the SQL what a procedure may leave empty', () => {
  const rows = procedure({
    parameters: [{ name: 'p_ids', type: 'uuid[]', optional: true }],
    gives: 'rows',
    source: {
      name: 'f',
      columns: columns({ id: 'uuid', total: 'numeric', note: 'text', notes: 'jsonb', day: 'date' }),
      relations: new Map(),
    },
  })
  // The remark stands in three places here: before the comma, after it, and with more words behind
  // it. The comma inside numeric(10, 2) must not end the search, and id and notes, which have no
  // remark, must stay without null.
  const sql = `create function f(p_ids uuid[] default null)
    returns table (id uuid, total numeric(10, 2) /* or null */, note text, -- or null
      notes jsonb, day date -- or null before the first sale
    )`
  expect(procedureText(rows, sql)).toBe(
    `{ args: { p_ids?: string[] | null }; rows: Rows<{ id: string; total: number | null; note: string | null; ` +
      `notes: Shaped<'f.notes'>; day: string | null }> }`,
  )
  // For a single value the remark is looked for behind the word returns.
  expect(procedureText(procedure({}), 'create function f() returns uuid -- or null')).toContain(
    'result: string | null }',
  )
  expect(procedureText(procedure({}), 'create function f() returns uuid')).toContain('result: string }')
})
