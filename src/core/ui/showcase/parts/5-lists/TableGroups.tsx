import { Badge, counted, Table, type Column } from '../../..'

export const about =
  'A Table with a second line in its cells, with groups, and with what is right folded into one quiet line, so that the eye finds what is not.'

type Shift = { id: string; day: string; cashier: string; hours: string; sales: number; orders: number; missing: number }

const shifts: Shift[] = [
  {
    id: 's1',
    day: 'Dzisiaj, 16 stycznia',
    cashier: 'Iga Sowińska',
    hours: '16:04–23:31',
    sales: 4081.5,
    orders: 54,
    missing: 0,
  },
  {
    id: 's2',
    day: 'Dzisiaj, 16 stycznia',
    cashier: 'Ola Dębska',
    hours: '15:58–23:46',
    sales: 6532.6,
    orders: 61,
    missing: -20,
  },
  {
    id: 's3',
    day: 'Wczoraj, 15 stycznia',
    cashier: 'Kuba Rogala',
    hours: '17:58–23:40',
    sales: 3997.5,
    orders: 49,
    missing: -54,
  },
  {
    id: 's4',
    day: 'Wczoraj, 15 stycznia',
    cashier: 'Lena Mazur',
    hours: '16:00–22:15',
    sales: 2300.8,
    orders: 33,
    missing: 0,
  },
  {
    id: 's5',
    day: 'Wczoraj, 15 stycznia',
    cashier: 'Hania Wilk',
    hours: '10:57–16:05',
    sales: 2580.7,
    orders: 35,
    missing: 0,
  },
]

const columns: Column<Shift>[] = [
  { key: 'cashier', head: 'Kasjer', phone: 'title', cell: (row) => row.cashier, second: (row) => row.hours },
  {
    key: 'state',
    head: 'Gotówka',
    phone: 'state',
    cell: (row) => (row.missing ? <Badge tone="wrong">{row.missing} zł</Badge> : <Badge>Zgadza się</Badge>),
  },
  {
    key: 'sales',
    head: 'Sprzedaż',
    phone: 'sum',
    money: true,
    cell: (row) => row.sales,
    second: (row) => `${row.orders} zam.`,
  },
]

const inDay = (day: string) => shifts.filter((shift) => shift.day === day).length

export const Shifts = () => (
  <Table
    aria-label="Rozliczenia zmian"
    rows={shifts}
    columns={columns}
    to={(row) => `/shifts/${row.id}`}
    groupBy={({ day }) => ({ key: day, title: day, count: counted(inDay(day), 'zmiana|zmiany|zmian') })}
    fold={{ is: (row) => !row.missing, label: (count) => counted(count, 'zgodna|zgodne|zgodnych') }}
  />
)
