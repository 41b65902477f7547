/*
 * Enters the shifts of both shops a week ahead, once every seven days. The rota says who works on
 * each day, and each person on it becomes one row in schedules for the branch, the date and the
 * hours. It only writes: nothing is compared, and the books are left alone.
 */
import { randomUUID } from 'node:crypto'
import type { Agenda } from '../agenda'
import type { Branch } from '../company/branches'
import { given, type Person } from '../person'
import { closing, rotaOf } from '../rota'
import type { World } from '../world'

/** The manager enters who works when in the next seven days. */
async function planWeek(world: World, agenda: Agenda): Promise<void> {
  const { client } = await world.people.manager!.comesIn()
  const { market, station } = world.tills
  // Today and the six days after it, so the plan of day 1 ends with day 7 and that of day 8 goes
  // on without a gap or an overlap.
  for (let number = agenda.number; number < agenda.number + 7; number++) {
    const date = agenda.dayNumber(number)
    const rota = rotaOf(world, number)
    // A shift belongs to the day it starts on: the night one ends at 06:00 the next morning, so
    // its end is earlier than its start.
    const shifts: [Branch, Person | null, string, string][] = [
      [market.branch, rota.morning, '06:00', '14:00'],
      [market.branch, rota.evening, '14:00', '20:00'],
      [market.branch, rota.night, '22:00', '06:00'],
    ]
    // that the shop at the station is going to close, nobody knows yet
    if (agenda.number < closing)
      shifts.push([station.branch, rota.station, '06:30', '18:00'], [station.branch, rota.kitchen, '05:00', '12:00'])
    for (const [branch, person, start_time, end_time] of shifts) {
      // A place nobody fills that day gets no row.
      if (!person) continue
      const place = { organization_id: branch.organization, branch_id: branch.id, user_id: person.id }
      const shift = { ...place, id: randomUUID(), date, start_time, end_time, notes: null }
      await given(
        client
          .from('schedules')
          .insert({ ...shift, created_by: world.people.manager!.id })
          .select(['id']),
      )
    }
  }
}

export function planSchedules(world: World, agenda: Agenda): void {
  // Days 1, 8, 15 and so on, before the earliest shift of the day starts at 05:00.
  if (agenda.number % 7 === 1) agenda.at('04:40', () => planWeek(world, agenda))
}
