/*
 * Fills the sample organisation with five vehicles, the people who drove them and the running
 * costs of the first. All dates are kept as distances in days and become real dates when the
 * function runs, so the sample looks equally fresh on any day. The vehicles go in first, because
 * the drivers and the costs refer to the ids that come back, matched by place in the list.
 */
import type { Sample } from '#backend/sample/sample'
import { dayAfter, getPolishToday } from '@/core/dates'
import { addPaid } from './paid'

/**
 * Days count in two directions here: insured and inspected look ahead, so -3 means it ended three
 * days ago, while bought and the numbers in driven look back, so 1400 means 1400 days ago.
 */
interface Car {
  brand: string
  model: string
  plate: string
  kind: string
  year: number
  /**
   * Left out, it means the first branch; null means that the vehicle belongs to no branch.
   */
  branch?: 0 | 1 | null
  /** in how many days they end */
  insured: number
  inspected?: number
  bought: number
  mileage?: number
  notes?: string
  /**
   * Columns named as in the table. They are spread last into the row and so win over the ones set
   * before.
   */
  more?: Record<string, unknown>
  /** who drove it, since how many days ago; the last one still does */
  driven?: [person: string, since: number, back?: number][]
}

const cars: Car[] = [
  {
    brand: 'Dowozik',
    model: '30',
    plate: 'WW 7M231',
    kind: 'Samochód dostawczy',
    year: 2021,
    insured: -3,
    inspected: 232,
    bought: 1400,
    mileage: 84_210,
    notes: 'Zapasowy klucz wisi w biurze. Opony zimowe stoją w garażu.',
    more: { leasing_company: 'Leasing Drogowy', leasing_amount: 96_400, leasing_installment: 1190 },
    driven: [
      ['manager', 1390, 610],
      ['waiter', 610],
    ],
  },
  {
    brand: 'Miejski',
    model: 'E',
    plate: 'WA 4X118',
    kind: 'Samochód osobowy',
    year: 2024,
    insured: 166,
    inspected: 9,
    bought: 700,
    mileage: 21_480,
    driven: [['manager', 610]],
  },
  {
    brand: 'Skuter',
    model: 'Bzyk',
    plate: 'WA 31ZB',
    kind: 'Motocykl',
    year: 2023,
    branch: 1,
    insured: 46,
    inspected: 216,
    bought: 880,
    mileage: 9120,
  },
  {
    brand: 'Przyczepa',
    model: 'z piecem',
    plate: 'WW 55P1',
    kind: 'Food truck',
    year: 2020,
    branch: null,
    insured: 181,
    bought: 1820,
  },
  {
    brand: 'Dowozik',
    model: '20',
    plate: 'WW 9A602',
    kind: 'Samochód dostawczy',
    year: 2015,
    insured: -420,
    inspected: -300,
    bought: 3100,
    mileage: 241_900,
    more: { sale_price: 14_500, is_active: false },
  },
]

/** What the first of them has cost: how many days ago, for what, net. */
const costs: [daysAgo: number, kind: string, what: string, net: number][] = [
  [4, 'paliwo', 'Olej napędowy, 52 l', 271.4],
  [12, 'rata', 'Rata leasingu', 1190],
  [19, 'paliwo', 'Olej napędowy, 48 l', 250.5],
  [33, 'paliwo', 'Olej napędowy, 55 l', 287.1],
  [43, 'rata', 'Rata leasingu', 1190],
  [58, 'opony', 'Cztery opony zimowe z wymianą', 1496],
  [73, 'rata', 'Rata leasingu', 1190],
  [96, 'naprawa', 'Wymiana klocków i tarcz hamulcowych', 935],
]

/** The delivery van and its neighbours: one insurance has just ended, one inspection ends soon, one van was sold. */
export async function addVehicles({ insert, organization, branches, people, run }: Sample): Promise<void> {
  // Read once, so that all dates count from the same day even if midnight passes meanwhile.
  const today = getPolishToday()
  const away = (days: number | undefined) => (days === undefined ? null : dayAfter(today, days))
  const ids = await insert(
    'vehicles',
    cars.map((car) => ({
      organization_id: organization,
      branch_id: car.branch === null ? null : branches[car.branch ?? 0],
      brand: car.brand,
      model: car.model,
      license_plate: car.plate,
      vehicle_type: car.kind,
      year: car.year,
      insurance_expiry_date: away(car.insured),
      technical_inspection_date: away(car.inspected),
      purchase_date: away(-car.bought),
      current_mileage: car.mileage ?? null,
      notes: car.notes ?? null,
      sale_date: car.more?.sale_price ? away(-380) : null,
      created_by: people.owner,
      ...car.more,
    })),
  )
  // The first van shows a change of drivers: the manager has it from 1390 to 610 days ago, the
  // waiter from 610 days ago with no return date. Whoever has no return date gets it as his
  // primary vehicle.
  await insert(
    'employee_vehicles',
    cars.flatMap(({ driven = [] }, place) =>
      driven.map(([person, since, back]) => ({
        vehicle_id: ids[place],
        user_id: people[person],
        assigned_date: away(-since),
        return_date: away(back && -back),
        is_primary: back === undefined,
      })),
    ),
  )
  // The category may be missing, and the costs then go in without one.
  const [category] = await run<{ id: string }>(
    `select id from expense_categories where branch_id = $1 and name = 'Samochód'`,
    [branches[0]],
  )
  // The costs are listed from the newest, so the invoice numbers count down: SAM/418 is four days
  // old, SAM/411 is 96 days old.
  await addPaid(
    insert,
    costs.map(([daysAgo, expense_vehicle_type, what, net], place) => ({
      what,
      net,
      expense: {
        organization_id: organization,
        branch_id: branches[0],
        category_id: category?.id ?? null,
        vehicle_id: ids[0],
        expense_vehicle_type,
        invoice_number: `SAM/${418 - place}`,
        expense_date: away(-daysAgo)!,
      },
    })),
  )
}
