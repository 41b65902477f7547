import { useState } from 'react'
import { ActionBar, Button, Ledger, MoneyInput, TextInput, type LedgerColumn } from '../../..'

export const about =
  'The lines of a document that one writes: invoices, expenses, orders. The cells are the fields; Tab goes on, Enter goes to the next line and after the last one adds a line. On narrow screens a line reads as on paper, and a press opens its fields.'

type Line = { id: string; name: string; net: number | null }

export function OfExpense() {
  const [lines, setLines] = useState<Line[]>([
    { id: '1', name: 'Ruszt żeliwny, 2 szt.', net: 640 },
    { id: '2', name: 'Dojazd', net: null },
  ])
  const change = (line: Line, entry: Partial<Line>) =>
    setLines(lines.map((one) => (one.id === line.id ? { ...one, ...entry } : one)))
  const gross = (line: Line) => (line.net ?? 0) * 1.23
  const columns: LedgerColumn<Line>[] = [
    {
      key: 'name',
      head: 'Opis',
      cell: (line) => (
        <TextInput aria-label="Opis" value={line.name} onValueChange={(name) => change(line, { name })} />
      ),
    },
    {
      key: 'net',
      head: 'Netto',
      money: true,
      width: '7rem',
      cell: (line) => <MoneyInput aria-label="Netto" value={line.net} onValueChange={(net) => change(line, { net })} />,
      error: (line) => (line.net === null ? 'Wpisz kwotę netto.' : undefined),
    },
    { key: 'gross', head: 'Brutto', money: true, width: '7rem', computed: true, cell: gross },
  ]
  return (
    <div className="max-w-176">
      <Ledger
        aria-label="Pozycje"
        lines={lines}
        columns={columns}
        paper={(line) => ({ title: line.name, sum: gross(line), note: `netto ${line.net ?? '—'}` })}
        addLabel="Dodaj pozycję"
        onAdd={() => setLines([...lines, { id: crypto.randomUUID(), name: '', net: null }])}
        onRemove={(line) => setLines(lines.filter((one) => one !== line))}
      />
      <ActionBar label="Brutto" sum={lines.reduce((sum, line) => sum + gross(line), 0)}>
        <Button>Anuluj</Button>
        <Button variant="primary">Dodaj wydatek</Button>
      </ActionBar>
    </div>
  )
}
