/*
 * Builds the monthly statement of one terminal as a PDF. Attempts are read page by page, turned
 * into partial figures, and added up per day and then for the month; the paper is laid out from
 * those sums. Days and the month follow the Polish calendar although the timestamps are asked for
 * in UTC. The same add function makes both day and month totals, so they are rounded alike.
 */
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { toPolishDay, writeMonth } from '@/core/dates'
import { fitted, type PaperColumn, writePaper } from '@/core/documents'
import { round2 } from '@/core/money'
import { fetchAllPages } from '@/core/queries'

export interface StatementRequest {
  branchId: string
  terminal: Pick<Row<'payment_terminals'>, 'id' | 'name' | 'provider'>
  /** "2025-03" */
  month: string
}

/** The calls of one terminal in a month of Poland's calendar, oldest first. */
async function readAttempts({ branchId, terminal, month }: StatementRequest) {
  // The range is wide enough for summer and winter time. 2026-07 asks from June 30, 22:00 UTC, up
  // to July 31, 23:00 UTC, which is already 01:00 on August 1 in Warsaw. Month 12 rolls over into
  // January of the next year.
  const [year, number] = month.split('-').map(Number) as [number, number]
  // midnight in Warsaw is one or two hours earlier
  const [from, to] = [
    [number - 1, -2],
    [number, -1],
  ].map(([place, hour]) => new Date(Date.UTC(year, place!, 1, hour)).toISOString()) as [string, string]
  // The id breaks ties between equal timestamps; without it, rows could be repeated or skipped
  // between pages.
  const rows = await fetchAllPages((first, last) =>
    backendClient
      .from('payment_transactions')
      .select(['id', 'created_at', 'amount', 'status', 'transaction_type', 'tip_amount', 'cashback_amount'])
      .eq('branch_id', branchId)
      .eq('payment_terminal_id', terminal.id)
      .gte('created_at', from)
      .lt('created_at', to)
      .order('created_at')
      .order('id')
      .range(first, last),
  )
  // Removes the surplus hour that the wide range lets in at one end or the other.
  return rows.filter(({ created_at }) => toPolishDay(created_at).startsWith(month))
}

type Attempt = Awaited<ReturnType<typeof readAttempts>>[number]

/**
 * Serves as the zero to start from and as the list of keys that add goes through. Sums may return
 * this very object, so it must not be changed.
 */
const nothing = { saleCount: 0, saleSum: 0, refundCount: 0, refundSum: 0, declined: 0, tipSum: 0, cashbackSum: 0 }

/** What a terminal took and gave back in a day or a month; money in zloty. */
export type Takings = typeof nothing

/**
 * Missing figures count as 0, and keys that are not in the list, such as day, are dropped.
 * Rounding after every step keeps fractions of a grosz from piling up.
 */
function add(one: Takings, other: Partial<Takings>): Takings {
  const keys = Object.keys(nothing) as (keyof Takings)[]
  return Object.fromEntries(keys.map((key) => [key, round2(one[key] + (other[key] ?? 0))])) as Takings
}

const isRefund = (type: string) => type === 'REFUND' || type === 'REVERSAL'

/**
 * Whatever is not confirmed counts only as declined and brings no money. Refund amounts stay
 * positive here and are subtracted later: a sale of 80 and a refund of 30.35 give a net of 49.65.
 */
function takingsOf({ status, transaction_type, amount, tip_amount, cashback_amount }: Attempt): Partial<Takings> {
  if (status !== 'confirmed') return { declined: 1 }
  if (isRefund(transaction_type)) return { refundCount: 1, refundSum: amount }
  return { saleCount: 1, saleSum: amount, tipSum: tip_amount ?? 0, cashbackSum: cashback_amount ?? 0 }
}

export async function readMonth(asked: StatementRequest) {
  // A map keeps the order of insertion, so days come out oldest first, like the attempts. A day
  // without attempts gets no entry.
  const byDay = new Map<string, Takings>()
  for (const attempt of await readAttempts(asked)) {
    const day = toPolishDay(attempt.created_at)
    byDay.set(day, add(byDay.get(day) ?? nothing, takingsOf(attempt)))
  }
  const days = [...byDay].map(([day, takings]) => ({ day, ...takings }))
  return { days, total: days.reduce<Takings>(add, nothing) }
}

const money = (amount: number) => `${round2(amount).toFixed(2)} zł`
const netOf = ({ saleSum, refundSum }: Takings) => saleSum - refundSum

/** The statement on paper, and its name as a file. */
export async function terminalStatement(asked: StatementRequest) {
  const { terminal, month } = asked
  const { days, total } = await readMonth(asked)
  // Decided by the month's total, not by the day, so that all lines have the same number of cells
  // as there are columns.
  const hasExtras = total.tipSum > 0 || total.cashbackSum > 0
  const figures = (title: string): PaperColumn => ({ title, money: true })
  const columns = [
    { title: 'Dzień' },
    ...['Sprzedaż (szt.)', 'Sprzedaż (kwota)', ...(hasExtras ? ['Napiwki', 'Cashback'] : [])].map(figures),
    ...['Zwroty (szt.)', 'Zwroty (kwota)', 'Nieudane', 'Netto'].map(figures),
  ]
  // The order of cells must follow that of the columns above, with the two extra ones in the same
  // place.
  const line = (name: string, takings: Takings) => [
    name,
    String(takings.saleCount),
    money(takings.saleSum),
    ...(hasExtras ? [money(takings.tipSum), money(takings.cashbackSum)] : []),
    String(takings.refundCount),
    (takings.refundSum > 0 ? '-' : '') + money(takings.refundSum),
    String(takings.declined),
    money(netOf(takings)),
  ]
  const lines = days.map((takings) => line(takings.day, takings))
  const inSum = line('RAZEM', total)
  const explanation = [
    'Netto = sprzedaż zaakceptowana pomniejszona o zwroty i cofnięcia.',
    hasExtras &&
      'Napiwki i cashback są wykazane osobno — kwota sprzedaży ich nie zawiera (napiwek nie jest sprzedażą, cashback to wypłata gotówki z szuflady).',
    'Zestawienie z danych systemu POS; rozliczenie środków na konto następuje po zamknięciu dnia na terminalu.',
  ]
  const title = 'Zestawienie miesięczne płatności terminalowych'
  // The sum line takes part in fitting the columns, since its amounts can be wider than those of a
  // day. In a month without attempts, a short notice replaces the explanation.
  const bytes = await writePaper(
    { title: `${title}, ${terminal.name}`, author: terminal.name, foot: 'Zestawienie wygenerowane elektronicznie' },
    ({ head, facts, sum, rows }, font) => [
      head(title, `Terminal: ${terminal.name} (${terminal.provider})`),
      facts([
        ['Okres:', writeMonth(month, 'pl', { within: true })],
        ['Wygenerowano:', new Date().toLocaleString('pl', { timeZone: 'Europe/Warsaw' })],
      ]),
      sum('Netto:', round2(netOf(total)).toFixed(2), 'zł'),
      rows(fitted(font, columns, [...lines, inSum]), lines, inSum),
      days.length === 0 ? 'Brak płatności terminalowych w tym miesiącu.' : explanation.filter(Boolean).join(' '),
    ],
  )
  // Runs of other characters become one hyphen: "Bar 2" gives bar-2. Polish letters are replaced
  // as well.
  const slug = terminal.name.replace(/[^A-Za-z0-9]+/g, '-').toLowerCase()
  return { bytes, name: `zestawienie-terminal-${slug}-${month}.pdf` }
}
