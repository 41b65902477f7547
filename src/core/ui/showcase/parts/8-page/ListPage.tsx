/*
 * A whole list page over two fixed rows. The head keeps three choices in state: supplier text,
 * branch and days. They filter the rows on each render, and the result feeds both the table and
 * the total given to the pager, so the two cannot disagree.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { shortDay } from '@/core/dates'
import { Badge, Button, type Column, type Days, EmptyState, PageHeader, Pages, SearchInput, Table } from '../../..'

export const about =
  'How a list is put together: PageHeader with what narrows it, the Table, Pages. In a room, a hook beside the screen reads the rows for exactly what is chosen in the head; `src/staff/employees/list` and `src/cash/registers` are such pages. A cell without a value is null, and the table writes the dash. Days in figures come from `shortDay` of core/dates, words from `writeDay`, spans from `writeDays` and `writeHours`.'

type Delivery = { id: string; supplier: string; branch: string; day: string; note: string | null; net: number }

/**
 * The name doubles as the id, which is why the `branch` of a delivery can be compared directly
 * with the chosen id.
 */
const branches = ['Piec na Lipowej', 'Piec na Wodnej'].map((name) => ({ id: name, name }))
const deliveries: Delivery[] = [
  { id: '1', supplier: 'Młyn Stary', branch: 'Piec na Lipowej', day: '2026-06-12', note: 'Brakuje worka', net: 633.8 },
  { id: '2', supplier: 'Sery z Podhala', branch: 'Piec na Wodnej', day: '2026-06-11', note: null, net: 1143.06 },
]

/**
 * `phone` names the role a column takes in the phone form of the table. In the notes column a null
 * passes through `&&` unchanged, so the cell returns null and no badge without words is drawn.
 */
const columns: Column<Delivery>[] = [
  { key: 'supplier', head: 'Dostawca', phone: 'title', cell: ({ supplier }) => supplier },
  { key: 'day', head: 'Dostarczono', phone: 'meta', cell: ({ day }) => shortDay(day, { year: false }) },
  { key: 'branch', head: 'Lokal', wide: true, cell: ({ branch }) => branch },
  { key: 'note', head: 'Uwagi', phone: 'state', cell: ({ note }) => note && <Badge tone="wrong">{note}</Badge> },
  { key: 'net', head: 'Netto', money: true, phone: 'sum', cell: ({ net }) => net },
]

export function Deliveries() {
  const [search, setSearch] = useState('')
  // Null means no choice, here as for the days below, and the matching test is then skipped.
  const [branch, setBranch] = useState<string | null>(null)
  const [days, setDays] = useState<Days | null>(null)
  // A row must pass all three tests. Case is ignored in the supplier, so 'SERY' finds 'Sery z
  // Podhala'. Days are compared as text, which gives the right order for YYYY-MM-DD, and both ends
  // are included: from 2026-06-12 to 2026-06-12 keeps the first delivery and drops the second.
  const found = deliveries.filter(
    (one) =>
      one.supplier.toLowerCase().includes(search.toLowerCase()) &&
      (!branch || one.branch === branch) &&
      (!days || (one.day >= days.from && one.day <= days.to)),
  )
  return (
    <>
      <PageHeader
        title="Dostawy"
        search={<SearchInput value={search} onValueChange={setSearch} placeholder="Dostawca" />}
        branch={{ branches, value: branch, any: true, onValueChange: setBranch }}
        period={{ value: days, clearable: true, onValueChange: setDays }}
        action={
          <Button variant="primary" icon={Plus}>
            Przyjmij dostawę
          </Button>
        }
      />
      <Table
        aria-label="Dostawy"
        rows={found}
        columns={columns}
        onOpen={() => {}}
        empty={<EmptyState title="Nic nie pasuje">Zmień okres albo lokal.</EmptyState>}
      />
      <Pages page={1} pageSize={20} total={found.length} onPageChange={() => {}} />
    </>
  )
}
