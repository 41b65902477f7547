/*
 * Turns a table of made-up pieces into rows for equipment, repairs and assignments, with a seller
 * and an invoice for the first piece. Times in the table are counted in days from today, so the
 * sample looks equally fresh whenever it is filled. The pieces are inserted before their repairs
 * and assignments, which find their piece by its position in the table. State and serial number
 * are written as the table gives them, so an entry has to agree with its own repairs.
 */
import type { Sample } from '#backend/sample/sample'
import { dayAfter, getPolishToday } from '@/core/dates'
import { noteWriter, type SampleNote } from './notes'
import { addPaid } from './paid'

interface Repair {
  /** days ago */
  reported: number
  /**
   * Days ago, like reported and back, so along one repair the numbers fall: reported 410, sent
   * 409, back 402.
   */
  sent?: number
  back?: number
  /**
   * Left out, it becomes w_naprawie, a repair still under way.
   */
  status?: 'naprawiony' | 'nienaprawiony' | 'w_trakcie_diagnozy'
  sent_to?: string
  description: string
  cost?: number
  /**
   * The number after the latest exchange must also be the number of the piece, as with TB10-51907
   * below.
   */
  exchanged?: [before: string, after: string]
  notes?: SampleNote[]
}

interface Thing {
  code: string
  kind: string
  brand: string
  model: string
  number?: string
  status?: string
  /**
   * A position in branches. Left out, it means the first branch; null means that the piece belongs
   * to no branch.
   */
  branch?: 0 | 1 | null
  /** days ago */
  bought: number
  /**
   * Days from today onwards, the opposite direction to bought: 70 still has ten weeks to run, -25
   * ended 25 days ago.
   */
  warranty?: number
  location?: string
  notes?: string
  repairs?: Repair[]
  /** who had it, since how many days ago; the last one still has it unless it came back */
  held?: [person: string, since: number, back?: number][]
}

/**
 * Two orders matter here. The first piece is the one that gets the invoice, and the repairs of a
 * piece stand newest first, because the first of them dates its present status.
 */
const things: Thing[] = [
  {
    code: 'PIEC-01',
    kind: 'Piec do pizzy',
    brand: 'Vulcano',
    model: 'F9',
    number: 'VF9-0233',
    bought: 1120,
    warranty: -25,
    location: 'Targi Gastronomii',
    notes: 'Kamień wymieniamy raz w roku, przed świętami.',
    repairs: [
      {
        reported: 410,
        sent: 409,
        back: 402,
        status: 'naprawiony',
        sent_to: 'Serwis Vulcano Warszawa',
        description: 'Lewy palnik gaśnie po kwadransie',
        cost: 820,
      },
    ],
  },
  {
    code: 'ZMYW-02',
    kind: 'Zmywarka',
    brand: 'Parnik',
    model: '10',
    number: 'PK10-7741',
    status: 'zepsuty',
    bought: 1690,
    repairs: [{ reported: 1, description: 'Nie grzeje wody, talerze wychodzą tłuste' }],
  },
  {
    code: 'TAB-04',
    kind: 'Tablet',
    brand: 'Tabli',
    model: '10',
    number: 'TB10-51907',
    status: 'w_serwisie',
    bought: 660,
    warranty: 70,
    held: [
      ['waiter', 655, 480],
      ['cashier', 480],
    ],
    repairs: [
      {
        reported: 10,
        sent: 9,
        sent_to: 'Serwis Tabli Kraków',
        description: 'Nie ładuje się, gniazdo się rusza',
        notes: [[3, 'manager', 'Część przyjdzie we wtorek, naprawa z gwarancji.']],
      },
      {
        reported: 420,
        sent: 418,
        back: 400,
        status: 'naprawiony',
        sent_to: 'Serwis Tabli Kraków',
        description: 'Ekran miga po kwadransie pracy',
        exchanged: ['TB10-44812', 'TB10-51907'],
      },
    ],
  },
  {
    code: 'KRAJ-01',
    kind: 'Krajalnica',
    brand: 'Ostra',
    model: '250',
    number: 'OS-20388',
    status: 'w_serwisie',
    branch: 1,
    bought: 1580,
    repairs: [
      {
        reported: 5,
        sent: 4,
        status: 'w_trakcie_diagnozy',
        sent_to: 'Ostrzarnia Wola',
        description: 'Nóż bije na boki przy szynce',
      },
    ],
  },
  { code: 'EKSP-01', kind: 'Ekspres', brand: 'Torino', model: 'M2', number: 'TM2-1187', bought: 205, warranty: 525 },
  { code: 'MIES-01', kind: 'Mieszałka do ciasta', brand: 'Wirka', model: '50', number: 'W50-3006', bought: 430 },
  {
    code: 'TEL-03',
    kind: 'Telefon',
    brand: 'Fonik',
    model: '8',
    number: 'F8-77120',
    branch: null,
    bought: 320,
    held: [['manager', 315]],
  },
  {
    code: 'TERM-02',
    kind: 'Terminal płatniczy',
    brand: 'Karto',
    model: '3',
    number: 'K3-009182',
    branch: 1,
    bought: 45,
    warranty: 685,
    held: [['waiter', 40]],
  },
  { code: 'CHL-05', kind: 'Chłodnia', brand: 'Nordik', model: '700', number: 'N700-1650', bought: 635 },
  { code: 'BON-01', kind: 'Drukarka bonów', brand: 'Bonik', model: '80', number: 'BN80-4410', branch: 1, bought: 152 },
  { code: 'TAB-01', kind: 'Tablet', brand: 'Tabli', model: '8', status: 'sprzedany', branch: 1, bought: 2180 },
]

/** What stands in both branches: some of it broken, some in people's hands. */
export async function addEquipment({ run, insert, organization, branches, people }: Sample): Promise<void> {
  const today = getPolishToday()
  // Turns days ago into a date, and a missing number into null, so optional dates need no check
  // where they are used.
  const ago = (days: number | undefined) => (days === undefined ? null : dayAfter(today, -days))
  // Awaited once here; the function it gives is then called directly for each repair while the
  // rows are built.
  const written = await noteWriter({ run, people })
  // The invoice below refers to this contractor, so it must be inserted first.
  const [seller] = await insert('contractors', [
    {
      organization_id: organization,
      company_name: 'Gastro Zaplecze Sp. z o.o.',
      nip: '5252841167',
      city: 'Warszawa',
      category: 'dostawca',
    },
  ])
  // with which the oven came
  const [invoice] = await addPaid(insert, [
    {
      what: 'Piec do pizzy Vulcano F9',
      net: 38_600,
      expense: {
        organization_id: organization,
        branch_id: branches[0],
        contractor_id: seller,
        invoice_number: 'GZ/1184',
        expense_date: ago(things[0]!.bought)!,
      },
    },
  ])
  // The ids are matched to things by position, so no entry may be filtered out or moved here. The
  // date of status_since is the return of the first listed repair, else its report, else the
  // purchase: PIEC-01 gets 402 days ago, TAB-04 gets 10, and EKSP-01, never repaired, 205.
  const ids = await insert(
    'equipment',
    things.map((thing, place) => ({
      organization_id: organization,
      expense_id: place === 0 ? invoice : null,
      branch_id: thing.branch === null ? null : branches[thing.branch ?? 0],
      unique_code: thing.code,
      equipment_type: thing.kind,
      brand: thing.brand,
      model: thing.model,
      serial_number: thing.number ?? null,
      status: thing.status ?? 'dobry',
      status_since: ago(thing.repairs?.[0]?.back ?? thing.repairs?.[0]?.reported ?? thing.bought),
      purchase_date: ago(thing.bought),
      warranty_date: thing.warranty === undefined ? null : dayAfter(today, thing.warranty),
      purchase_location: thing.location ?? null,
      notes: thing.notes ?? null,
      created_by: people.owner,
    })),
  )
  // The outer place is the position of the piece, also after pieces without repairs, which add no
  // row. A repair that was sent somewhere is entered by the manager, any other by the cook.
  await insert(
    'equipment_repairs',
    things.flatMap(({ repairs = [] }, place) =>
      repairs.map((repair) => ({
        equipment_id: ids[place],
        status: repair.status ?? 'w_naprawie',
        repair_date: ago(repair.reported),
        sent_to: repair.sent_to ?? null,
        sent_date: ago(repair.sent),
        return_date: ago(repair.back),
        cost: repair.cost ?? null,
        description: repair.description,
        previous_serial_number: repair.exchanged?.[0] ?? null,
        replacement_serial_number: repair.exchanged?.[1] ?? null,
        notes_history: written(repair.notes),
        created_by: repair.sent_to ? people.manager : people.cook,
      })),
    ),
  )
  // One holder's return falls on the day the next one starts: the waiter has TAB-04 from 655 to
  // 480 days ago, the cashier since 480. Without a third number the return date is null and the
  // piece is still held.
  await insert(
    'equipment_assignments',
    things.flatMap(({ held = [] }, place) =>
      held.map(([person, since, back]) => ({
        equipment_id: ids[place],
        user_id: people[person],
        assigned_date: ago(since),
        return_date: ago(back),
        created_by: people.owner,
      })),
    ),
  )
}
