import { Plus } from 'lucide-react'
import { useState } from 'react'
import { ActionMenu, Badge, Button, DropdownMenuItem, EmptyState, Table, type Column } from '../../..'

export const about =
  'Every column says what it becomes on a phone. Heads with `sortBy` sort, `pageSize` cuts into pages, long lists draw their rows as they come near.'

type Invoice = { id: string; number: string; buyer: string; issued: string; state: string; gross: number }

const buyers = [
  'Hotel Pod Lipami',
  'Kancelaria Wrona i Partnerzy',
  'Przedszkole nr 14',
  'Łódzka Drukarnia',
  'Teatr Mały Kąt',
]
const invoices: Invoice[] = Array.from({ length: 48 }, (_, index) => ({
  id: `i${index}`,
  number: `FS ${148 - index}/06`,
  buyer: buyers[index % buyers.length]!,
  issued: `2026-06-${String(12 - (index % 12)).padStart(2, '0')}`,
  state: ['Opłacona', 'Do zapłaty', 'Po terminie'][index % 3]!,
  gross: 94 + ((index * 7919) % 4800),
}))

const columns: Column<Invoice>[] = [
  { key: 'number', head: 'Numer', phone: 'meta', cell: (row) => row.number },
  { key: 'buyer', head: 'Nabywca', phone: 'title', cell: (row) => row.buyer, sortBy: (row) => row.buyer },
  {
    key: 'issued',
    head: 'Wystawiona',
    phone: 'meta',
    before: 'z',
    cell: (row) => row.issued.slice(5).split('-').toReversed().join('.'),
    sortBy: (row) => row.issued,
  },
  {
    key: 'state',
    head: 'Stan',
    phone: 'state',
    cell: ({ state }) => <Badge tone={state === 'Po terminie' ? 'wrong' : undefined}>{state}</Badge>,
  },
  { key: 'net', head: 'Netto', money: true, wide: true, cell: (row) => row.gross / 1.08 },
  {
    key: 'gross',
    head: 'Brutto',
    phone: 'sum',
    money: true,
    cell: (row) => row.gross,
    sortBy: (row) => row.gross,
    total: invoices.reduce((sum, row) => sum + row.gross, 0),
  },
  {
    key: 'actions',
    head: 'Czynności',
    tools: true,
    cell: (row) => (
      <ActionMenu label={`Czynności: ${row.number}`}>
        <DropdownMenuItem>Pobierz PDF</DropdownMenuItem>
        <DropdownMenuItem danger>Usuń</DropdownMenuItem>
      </ActionMenu>
    ),
  },
]

export function WithPages() {
  const [selected, setSelected] = useState<string[]>([])
  return (
    <Table
      aria-label="Faktury"
      rows={invoices}
      columns={columns}
      to={(row) => `/invoices/${row.id}`}
      defaultSort={{ key: 'issued', down: true }}
      pageSize={6}
      selected={selected}
      onSelectedChange={setSelected}
      totalLabel="Razem 48 faktur"
    />
  )
}

export const Loading = () => <Table aria-label="Faktury" rows={undefined} columns={columns} pageSize={3} />

export const Empty = () => (
  <Table
    rows={[]}
    columns={columns}
    empty={
      <EmptyState title="Nie ma jeszcze faktur" action={<Button icon={Plus}>Wystaw fakturę</Button>}>
        Faktury do paragonów z kasy pojawią się tu same.
      </EmptyState>
    }
  />
)

export const Failed = () => (
  <Table rows={undefined} columns={columns} from={{ data: undefined, error: new Error('down'), refetch: () => {} }} />
)
