import type { Answer } from '@/core/client/connection'
import type { Checked } from '@/core/client/selection'
import type { Tables } from '@/core/client/schema'
import type { twoCafes } from './cafe.fixture'

/** What must and what must not compile. Nothing here runs: the type check is the test. */
type Data = Awaited<ReturnType<typeof twoCafes>>['admin']
type Equal<One, Other> =
  (<T>() => T extends One ? 1 : 2) extends <T>() => T extends Other ? 1 : 2 ? true : { is: One; not: Other }
const same = <One, Other>(equal: Equal<One, Other>) => equal
type Of<Query> = Query extends PromiseLike<Answer<infer Found>> ? Found : never

export function right({ from, call }: Data) {
  const bills = from('test_bills').select([
    'id',
    'status',
    { 'cook:cook_id': ['name'], test_lines: ['name', { test_bills: ['total'] }], 'n:test_bills': 'count' },
  ])
  type Bill = {
    id: number
    status: 'open' | 'paid'
    cook: { name: string } | null
    test_lines: { name: string; test_bills: { total: number } | null }[]
    n: number
  }
  same<Of<typeof bills>, Bill[]>(true)
  const one = bills.eq('id', 1).maybeSingle()
  same<Of<typeof one>, Bill | null>(true)
  // a relation takes the place of the column whose name it bears
  const named = from('test_bills')
    .select(['*', { waiter_id: ['name'] }])
    .single()
  same<Of<typeof named>['waiter_id'], { name: string } | null>(true)
  const counted = from('test_bills').count()
  same<Of<typeof counted>, number>(true)
  const found = call('test_find')
  same<Of<typeof found>, Tables['test_bills']['row'][]>(true)
  const list: readonly number[] = [1]
  return [
    call('test_totals', { p_ids: list }),
    from('test_bills').insert({}),
    from('test_bills').insert([{ pin: '1' }]),
  ]
}

export function wrong({ from, call }: Data) {
  const bills = from('test_bills')
  // @ts-expect-error no such table
  from('test_bils')
  // @ts-expect-error no such column
  bills.select(['id', 'totl'])
  // @ts-expect-error no such column in a nested row
  bills.select(['id', { test_lines: ['naem'] }])
  // @ts-expect-error no such relation beside a right one
  bills.select(['id', { test_lines: ['*'], test_lins: ['*'] }])
  // @ts-expect-error no such column to filter by
  bills.select().eq('totl', 1)
  // @ts-expect-error no such status
  bills.select().eq('status', 'opened')
  // @ts-expect-error a number is no text
  bills.select().in('total', ['5'])
  // @ts-expect-error nothing equals null
  bills.select().eq('waiter_id', null)
  // @ts-expect-error these rows are not selected
  bills.select().nested('test_lines', (line) => line)
  // @ts-expect-error no such column in the related row
  bills.select().having('test_lines', (line) => line.eq('nam', 'tea'))
  // @ts-expect-error a column without a default is missing
  from('test_lines').insert({ name: 'tea' })
  // @ts-expect-error only the backend changes the organisation
  bills.update({ organization_id: 'x' }).eq('id', 1)
  // @ts-expect-error only the backend adds staff
  from('test_staff').insert({ id: 1, organization_id: 'x', name: 'Eve' })
  // @ts-expect-error hidden columns are written, never read
  bills.select(['pin'])
  // @ts-expect-error no such procedure
  call('test_fnd')
  // @ts-expect-error the argument is missing
  call('test_greet')
  // @ts-expect-error no such argument
  call('test_find', { p_state: 'paid' })
}

/** The compiler's words for a misspelt relation, wherever it stands. */
export const told: Checked<Tables['test_bills'], [{ test_lines: [{ test_bils: ['*'] }] }]> =
  'There is no relation "test_bils" here, or more than one: name its column'
