/*
 * Enters the pest control of the first branch: two visits by a company, the stations it set up,
 * and two rounds of checks on them. The stations go in before the checks, since each check needs
 * the id its station was given. Days are counted from today, and the first visit's next date is
 * the day of the second, so the visits form one chain.
 */
import type { Sample } from '#backend/sample/sample'
import { dayAfter, getPolishToday } from '@/core/dates'

/**
 * The order matters: fillPests pairs each station with its new id by position. The numbers are
 * strings and are compared as strings.
 */
const stations = [
  { station_number: '1', location: 'Zaplecze, przy drzwiach dostaw', station_type: 'bait_station' },
  { station_number: '2', location: 'Magazyn suchy', station_type: 'bait_station' },
  { station_number: '3', location: 'Kuchnia, nad zmywalnią', station_type: 'uv_lamp' },
  { station_number: '4', location: 'Magazyn mąki', station_type: 'pheromone_trap' },
]

export async function fillPests({ insert, run, organization, branches, people }: Sample): Promise<void> {
  const today = getPolishToday()
  // The first match is taken. Without one, `company` is undefined, and the visits are entered
  // under a fixed name with no contractor_id.
  const [company] = await run<{ id: string; company_name: string }>(
    `select id, company_name from contractors where organization_id = $1 and company_name like 'Bezszkodnik%'`,
    [organization],
  )
  // What both visits share. It is spread first in each, so a visit may replace a field by naming
  // it again.
  const visit = {
    organization_id: organization,
    branch_id: branches[0],
    service_provider: company?.company_name ?? 'Bezszkodnik DDD',
    contractor_id: company?.id,
    technician_name: 'Paweł Maj',
    service_provider_license: 'DDD/214/2019',
    areas_covered: ['Kuchnia', 'Magazyn suchy', 'Zaplecze', 'Śmietnik'],
    methods_used: ['Karmniki deratyzacyjne', 'Pułapki lepowe'],
    recorded_by: people.manager,
    cost: 320,
  }
  // Only the later visit has nothing after it, so papers-due.ts looks at its date, 14 days ahead,
  // and passes over the one that was due 16 days ago.
  await insert('haccp_ddd_protocols', [
    {
      ...visit,
      protocol_date: dayAfter(today, -74),
      protocol_type: 'combined',
      chemicals_used: [{ name: 'Brodifakum, kostka', concentration: '0,005%' }],
      pests_found: [{ type: 'Mrówki faraona', location: 'Zmywalnia', quantity: 'kilkanaście' }],
      findings: 'Mrówki wchodzą szczeliną przy odpływie.',
      recommendations: 'Uszczelnić odpływ w zmywalni.',
      next_service_date: dayAfter(today, -16),
      certificate_number: 'DDD 1187/26',
    },
    {
      ...visit,
      protocol_date: dayAfter(today, -16),
      protocol_type: 'deratization',
      chemicals_used: [],
      pests_found: [],
      findings: 'Odpływ uszczelniony, bez śladów szkodników.',
      next_service_date: dayAfter(today, 14),
      certificate_number: 'DDD 1302/26',
    },
  ])
  // The ids are relied on to come back in the order of the rows.
  const ids = await insert(
    'haccp_ddd_stations',
    stations.map((station) => ({
      organization_id: organization,
      installation_date: dayAfter(today, -400),
      ...station,
    })),
  )
  // Each round visits every station: two days times four stations make eight checks. Station 3
  // needs service only in the round of 9 days ago, and has the note only there; in the round of 37
  // days ago it was good. Bait is replaced at station 1 in both rounds.
  const checks = [-37, -9].flatMap((days) =>
    stations.map(({ station_number }, place) => ({
      organization_id: organization,
      branch_id: branches[0],
      station_id: ids[place],
      check_date: dayAfter(today, days),
      station_condition: days === -9 && station_number === '3' ? 'needs_service' : 'good',
      notes: days === -9 && station_number === '3' ? 'Nie świeci jedna świetlówka.' : null,
      bait_replaced: station_number === '1',
      checked_by: people.cook,
    })),
  )
  await insert('haccp_ddd_station_checks', checks)
}
