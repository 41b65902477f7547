/*
 * Supplies the sample equipment and contracts with their derived parts: item codes, counts by
 * status and how close each contract is to its end. Everything is worked out once, at load, from
 * the two lists, so later code reads finished records.
 */
import { lipowa, type Person, rynek, wodna } from './company'
import { daysUntil } from './time'

export interface Device {
  type: string
  model: string
  serial: string
  status: 'Sprawny' | 'W naprawie' | 'Uszkodzony'
  branch: string
  /**
   * Null means nobody is assigned, as with the slicer under repair.
   */
  person: Person | null
  bought: string
}

/**
 * Order matters, because the codes are given out by position; a new device belongs at the end if
 * the existing codes are to stay.
 */
const list: readonly Device[] = [
  {
    type: 'Piec do pizzy',
    model: 'Vulcano V6',
    serial: 'VU-20614',
    status: 'Sprawny',
    branch: lipowa.name,
    person: 'Adam Gajda',
    bought: '2022-04-11',
  },
  {
    type: 'Zmywarka',
    model: 'Parnik 10',
    serial: 'PK-77410',
    status: 'Uszkodzony',
    branch: wodna.name,
    person: 'Ewa Dudek',
    bought: '2021-05-18',
  },
  {
    type: 'Krajalnica',
    model: 'Ostra 250',
    serial: 'OS-20388',
    status: 'W naprawie',
    branch: lipowa.name,
    person: null,
    bought: '2022-09-05',
  },
  {
    type: 'Ekspres do kawy',
    model: 'Torino M2',
    serial: 'TM-11872',
    status: 'Sprawny',
    branch: rynek.name,
    person: 'Aleksandra Zawada',
    bought: '2025-06-11',
  },
  {
    type: 'Mieszałka do ciasta',
    model: 'Wirka 50',
    serial: 'WI-30065',
    status: 'Sprawny',
    branch: wodna.name,
    person: 'Tomasz Wilk',
    bought: '2024-10-29',
  },
]
/**
 * Positions start at 0 and codes at 1, padded to three digits: the first device is SPR-001 and the
 * fifth SPR-005.
 */
export const equipment = list.map((device, index) => ({ ...device, code: `SPR-${String(index + 1).padStart(3, '0')}` }))

/**
 * Counts only the devices listed, which gives one damaged and one in repair. The total of 34 is
 * set by hand and stands for more than the five listed.
 */
const withStatus = (status: Device['status']) => list.filter((device) => device.status === status).length
export const equipmentCounts = {
  devices: 34,
  damaged: withStatus('Uszkodzony'),
  inRepair: withStatus('W naprawie'),
  inspections: 3,
}

/**
 * End dates feed the status below, and a null reminder means that none is set.
 */
const agreements = [
  {
    type: 'Najem lokalu',
    provider: 'Kamienica Lipowa',
    number: 'N/2022/014',
    branch: lipowa.name,
    start: '2022-10-15',
    end: '2027-10-14',
    cost: 14_500,
    reminder: 90,
  },
  {
    type: 'Serwis pieców',
    provider: 'Serwis Iskra',
    number: 'S/2024/088',
    branch: 'Wszystkie',
    start: '2024-09-01',
    end: '2026-08-31',
    cost: 640,
    reminder: 30,
  },
  {
    type: 'Odbiór odpadów',
    provider: 'EkoOlej',
    number: 'O/2025/031',
    branch: 'Wszystkie',
    start: '2025-01-01',
    end: '2026-12-31',
    cost: 380,
    reminder: 60,
  },
  {
    type: 'Monitoring',
    provider: 'Ochrona Sowa',
    number: 'M/2023/207',
    branch: rynek.name,
    start: '2023-07-01',
    end: '2026-06-30',
    cost: 290,
    reminder: null,
  },
  {
    type: 'Internet, telefony',
    provider: 'Łącze Mazowsze',
    number: 'I/2025/112',
    branch: 'Wszystkie',
    start: '2025-11-28',
    end: '2027-11-27',
    cost: 246,
    reminder: 30,
  },
]

/**
 * Day 0 still counts as running out, so a contract is expired only from the day after its end.
 * With 60 days left it is 'Wygasa wkrótce', with 61 'Aktywna'. The contract's own reminder period
 * plays no part.
 */
function statusOf(end: string): 'Aktywna' | 'Wygasa wkrótce' | 'Wygasła' {
  const days = daysUntil(end)
  if (days < 0) return 'Wygasła'
  return days <= 60 ? 'Wygasa wkrótce' : 'Aktywna'
}
export const contracts = agreements.map((contract) => ({ ...contract, status: statusOf(contract.end) }))
