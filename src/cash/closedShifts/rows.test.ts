import { expect, it } from 'vitest'
import { type ActiveShiftRow, type ClosedShiftRow, inOrder, openRows } from './rows'

const closed = (id: string, shift_date: string, branch_name?: string) =>
  ({ id, shift_date, branch_name, opened_at: `${shift_date}T1${id.length}:00:00Z` }) as ClosedShiftRow
const open = (id: string, opened_at: string) =>
  ({ id, opened_at, stats: { total_sales: 1 } }) as unknown as ActiveShiftRow

it('lists open shifts first, under today, then the closed ones by day, branch and time, each once', () => {
  const rows = inOrder(
    [
      closed('a', '2026-12-18'),
      closed('b', '2026-12-19', 'Ławica'),
      closed('cc', '2026-12-19', 'Centrum'),
      closed('d', '2026-12-19', 'Centrum'),
    ],
    [open('left open', '2026-12-17T18:00:00Z'), open('d', '2026-12-19T18:00:00Z')],
    '2026-12-19',
  )
  expect(rows.map(({ id }) => id)).toEqual(['left open', 'cc', 'd', 'b', 'a'])
})

it("shows the own shift with the till's figures, also to whoever sees no others", () => {
  const own = { id: 'own', opened_at: '', user_id: 'me', user_name: 'Moja zmiana' }
  const stats = { ordersCount: 2, totalSales: 30, cashSales: 30, cardSales: 0, deliverySales: 0 }
  expect(openRows([], own, stats)).toMatchObject([{ id: 'own', stats: { total_sales: 30 } }])
  expect(openRows([open('own', ''), open('other', '')], own, stats)).toMatchObject([
    { stats: { total_sales: 30 } },
    { stats: { total_sales: 1 } },
  ])
})
