/*
 * Draws a static screen of sales invoices: four figures for the month, a filter row and a table,
 * inside the shell shared by the mockup screens. Numbers and rows come ready from the world
 * modules, so this code only formats them and picks badge tones and icons. Nothing here keeps
 * state, and the buttons have no handlers.
 */
import { Check, Download, Plus, TrendingUp } from 'lucide-react'
import { Button } from '@/core/ui/buttons/Button'
import { counted } from '@/core/ui/counted'
import { Figures, Stat } from '@/core/ui/layout/Section'
import { Badge } from '@/core/ui/messages/Messages'
import { formatMoney, formatWhole, written } from '@/core/ui/numbers'
import { Table } from '@/core/ui/tables/Table'
import { MockupShell } from '../MockupShell'
import { ChoiceBox, ScreenHead, SearchBox } from '../parts'
import { type SalesInvoice, salesInvoices } from '../world/invoices'
import { month, purchases } from '../world/money'
import { MONTH, MONTH_AND_YEAR, writtenDay } from '../world/time'
import { workMonth } from '../world/workHours'

/**
 * Built once, when the module loads. The result is revenue less purchases less wages, so the first
 * three tiles explain the fourth: 412 600 − 231 460 leaves 181 140 before wages. The margin is
 * already a percentage. Labels double as React keys below, so they must stay distinct.
 */
const figures = [
  {
    label: `Przychód — ${MONTH}`,
    value: month.revenue,
    hint: counted(month.invoices, 'faktura sprzedaży|faktury sprzedaży|faktur sprzedaży'),
  },
  {
    label: `Koszty — ${MONTH}`,
    value: purchases.gross,
    hint: counted(purchases.count, 'faktura zakupowa|faktury zakupowe|faktur zakupowych'),
  },
  { label: 'Wynagrodzenia', value: workMonth.wages, hint: counted(workMonth.employees, 'osoba|osoby|osób') },
  { label: 'Wynik miesiąca', value: month.result, hint: `marża ${written(month.margin, 1, 1)}%` },
]

/**
 * Paid gets a tick and unpaid the 'wrong' tone. The one status left, 'Częściowa', falls through to
 * 'wait', as would a status newly added to the type.
 */
const Payment = ({ status }: Pick<SalesInvoice, 'status'>) => {
  if (status === 'Zapłacona') return <Badge icon={Check}>{status}</Badge>
  return <Badge tone={status === 'Niezapłacona' ? 'wrong' : 'wait'}>{status}</Badge>
}

/**
 * 'Nie dotyczy' matches neither test, so its badge carries no tone and no icon.
 */
const Ksef = ({ ksef }: Pick<SalesInvoice, 'ksef'>) => (
  <Badge tone={ksef === 'W kolejce' ? 'wait' : undefined} icon={ksef === 'Wysłana' ? Check : undefined}>
    {ksef}
  </Badge>
)

/**
 * Rows are keyed by invoice number, which is distinct because it is derived from the position in
 * the list. The two badge cells spread the whole invoice, though each badge reads a single field.
 */
export const InvoicesMockup = () => (
  <MockupShell active="Faktury sprzedażowe">
    <ScreenHead title="Faktury sprzedażowe" note={`${MONTH_AND_YEAR} · wszystkie lokale`}>
      <Button variant="plain" icon={Download}>
        Eksport
      </Button>
      <Button variant="primary" icon={Plus}>
        Nowa faktura
      </Button>
    </ScreenHead>
    <Figures>
      {figures.map(({ label, value, hint }) => (
        <Stat
          key={label}
          label={label}
          value={formatWhole(value)}
          unit="zł"
          note={<Badge icon={TrendingUp}>{hint}</Badge>}
        />
      ))}
    </Figures>
    <div className="s-mockup__filters">
      <SearchBox>Szukaj po numerze lub kontrahencie…</SearchBox>
      <ChoiceBox>Status: wszystkie</ChoiceBox>
      <ChoiceBox>Lokal: wszystkie</ChoiceBox>
    </div>
    <Table
      rows={salesInvoices}
      rowKey={({ number }) => number}
      columns={[
        { key: 'branch', head: 'Lokal / Dane', cell: ({ branch }) => branch },
        { key: 'number', head: 'Numer', cell: ({ number }) => number, phone: 'meta' },
        { key: 'contractor', head: 'Kontrahent', cell: ({ contractor }) => <b>{contractor}</b>, phone: 'title' },
        { key: 'date', head: 'Data wystawienia', cell: ({ date }) => writtenDay(date), phone: 'meta' },
        { key: 'amount', head: 'Kwota brutto', cell: ({ amount }) => formatMoney(amount), money: true, phone: 'sum' },
        { key: 'status', head: 'Status', cell: (invoice) => <Payment {...invoice} />, phone: 'state' },
        { key: 'ksef', head: 'KSeF', cell: (invoice) => <Ksef {...invoice} /> },
      ]}
    />
  </MockupShell>
)
