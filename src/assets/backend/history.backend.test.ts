/*
 * Plays random histories against the database and compares each result with a simple model. For
 * each of 12 seeds it makes one piece, then takes 25 steps that enter, correct or delete a repair
 * or a hand-over. Each step changes the maps repairs and handOvers first and then the database;
 * the expected state is worked out afresh from the maps, so it cannot depend on the order of the
 * steps except where place breaks a tie.
 */
import { randomUUID } from 'node:crypto'
import { afterAll, beforeAll, expect, it } from 'vitest'
import type { Claims } from '#backend/database/database'
import { type TestDatabase, testDatabase } from '#backend/testing/database'
import { dice } from '#backend/testing/dice'
import { type House, makeHouse, makePerson } from '#backend/testing/people'
import { dayAfter, getPolishToday } from '@/core/dates'

let database: TestDatabase
let house: House
let owner: Claims
let people: string[]
beforeAll(async () => {
  database = await testDatabase()
  house = await makeHouse(database)
  owner = await makePerson(database, house, 'admin')
  people = []
  for (let count = 0; count < 3; count++) people.push((await makePerson(database, house, {})).uid!)
})
afterAll(() => database?.close())

interface Entry {
  id: string
  /** the order in which they were entered */
  place: number
  from: string
}
interface Repair extends Entry {
  isOpen: boolean
  sent_to: string | null
  number: string | null
}
interface HandOver extends Entry {
  who: string
  /**
   * The first day without the piece, or null while no return is known.
   */
  back: string | null
}

it('has the state, number and holder that its whole history says, after whatever was entered, corrected or deleted', async () => {
  const today = getPolishToday()
  const rows = <Row>(sql: string, values: unknown[], person: Claims = owner) =>
    database.run<Row>(person, sql, values as string[])
  for (let seed = 1; seed <= 12; seed++) {
    const roll = dice(seed)
    const oneOf = <One>(list: One[]) => list[roll(list.length)]!
    // Gives a day from earliest up to earliest + days - 1: day(-40, 41) ends today, day(-40, 50)
    // nine days ahead.
    const day = (earliest: number, days: number) => dayAfter(today, earliest + roll(days))
    const [made] = await rows<{ id: string }>(
      `insert into equipment (organization_id, branch_id, unique_code, equipment_type, brand, model, serial_number)
       values ($1, $2, $3, 'Piec', 'Vulcano', 'F9', 'N') returning id`,
      [house.organization, house.branch, randomUUID()],
    )
    const thing = made!.id
    const repairs = new Map<string, Repair>()
    const handOvers = new Map<string, HandOver>()
    // Sends all fields at every save, so the row must match the model whatever it held before. An
    // ended repair returns today, which is why repairs never start later than today.
    const saveRepair = ({ id, from, isOpen, sent_to, number }: Repair) =>
      rows('select save_equipment_repair($1, $2, $3::text::jsonb)', [
        id,
        thing,
        JSON.stringify({
          status: isOpen ? 'w_naprawie' : 'naprawiony',
          repair_date: from,
          sent_to,
          return_date: isOpen ? null : today,
          replacement_serial_number: number,
        }),
      ])
    const saveHandOver = ({ id, who, from, back }: HandOver) =>
      rows('select save_equipment_assignment($1, $2, $3::text::jsonb)', [
        id,
        thing,
        JSON.stringify({ user_id: who, assigned_date: from, return_date: back }),
      ])
    const steps: string[] = []
    for (let place = 0; place < 25; place++) {
      // Half of the steps concern repairs, two in five make a new entry, and one in three deletes,
      // provided that the chosen entry exists.
      const [isRepair, isNew, isGone] = [roll(2) === 0, roll(5) < 2, roll(3) === 0]
      const known = isRepair ? repairs : handOvers
      // The check for an empty map comes first because oneOf has nothing to pick from an empty
      // list.
      const id = isNew || known.size === 0 ? randomUUID() : oneOf([...known.keys()])
      const before = known.get(id)
      if (before && isGone) {
        known.delete(id)
        await rows(`select delete_equipment_${isRepair ? 'repair' : 'assignment'}($1)`, [id])
      } else if (isRepair) {
        // Once filled, sent_to is kept; a null is drawn again, so a repair may be sent away later
        // but is never taken back.
        const sent_to = repairs.get(id)?.sent_to ?? oneOf([null, 'Serwis'])
        // The number carries the step, so a state taken from the wrong repair can be told by its
        // number.
        const number = oneOf([null, `N${place}`])
        // A corrected entry keeps the place of its first entry, as a correction must not move it
        // behind others of the same day.
        const repair = { id, place: before?.place ?? place, from: day(-40, 41), isOpen: roll(2) === 0, sent_to, number }
        repairs.set(id, repair)
        await saveRepair(repair)
      } else {
        const from = day(-40, 50)
        // May fall on the starting day itself, which makes a hand-over that lasts no day at all.
        const back = oneOf([null, dayAfter(from, roll(30))])
        const handOver = { id, place: before?.place ?? place, from, who: oneOf(people), back }
        handOvers.set(id, handOver)
        await saveHandOver(handOver)
      }
      steps.push(`${isRepair ? 'repair' : 'hand-over'} ${JSON.stringify(known.get(id) ?? 'deleted')}`)

      // Dates written as year, month, day sort correctly as text; on the same day the entry made
      // later counts as the later one.
      const inOrder = <One extends Entry>(entries: Iterable<One>) =>
        [...entries].toSorted((a, b) => a.from.localeCompare(b.from) || a.place - b.place)
      const open = [...repairs.values()].filter(({ isOpen }) => isOpen)
      // Only the latest start up to today matters. If someone got the piece 20 days ago with no
      // return, and another had it from day 5 to day 2 before today, nobody has it now.
      const last = inOrder(handOvers.values()).findLast(({ from }) => from <= today)
      const [state] = await rows(
        `select status, serial_number, current_assignee_id from get_organization_equipment_paginated($1)
         where equipment_id = $2`,
        [house.organization, thing],
      )
      // Joining the steps into the message shows the whole history that led to a mismatch.
      expect(state, steps.join('\n')).toEqual({
        status: open.some(({ sent_to }) => sent_to) ? 'w_serwisie' : open.length > 0 ? 'zepsuty' : 'dobry',
        serial_number: inOrder(repairs.values()).findLast(({ number }) => number)?.number ?? 'N',
        current_assignee_id: last && (!last.back || last.back > today) ? last.who : null,
      })
    }
    await rows('delete from equipment where id = $1', [thing])
  }
})
