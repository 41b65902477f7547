/*
 * Plays the temperature checks of the market and keeps count in the books of the alerts they
 * should raise. The fridge is registered first, and later readings reach it through the
 * thermometer's name. On a warm day the morning reading raises an alarm, which the manager answers
 * twenty minutes later. A cooling record that is never closed adds an alert of another kind,
 * without passing through the alarms answered here.
 */
import type { Agenda } from '../agenda'
import { given } from '../person'
import type { World } from '../world'

/**
 * Registration and readings must use the same name, as a reading carries nothing else that points
 * to the fridge.
 */
const thermometer = 'fridge-of-the-market'

/** A wireless thermometer sends by itself, with nothing but its name. */
async function measures({ server, books }: World, degrees: number): Promise<void> {
  await fetch(`${server.url}/blebox_proxy.php?b=${thermometer}&t=${degrees}`)
  // The same limit as max_temp in addFridge; change both together. 9.5 counts as an alert, while 4
  // and 3.5 do not.
  if (degrees > 6) books.alerts += 1
}

async function addFridge({ people, tills }: World): Promise<void> {
  const { client } = await people.manager!.comesIn()
  const { id, organization } = tills.market.branch
  const place = { organization_id: organization, branch_id: id, name: 'Lodówka', location: 'Zaplecze' }
  const limits = { device_type: 'fridge' as const, min_temp: 1, max_temp: 6, blebox_device_id: thermometer }
  await given(
    client
      .from('haccp_cooling_devices')
      .insert({ ...place, ...limits })
      .select(['id']),
  )
}

/** Whoever sees the alarm says what he has done about it; then nobody is asked any more. */
async function answerAlarms({ people, books, company }: World): Promise<void> {
  const { client, id } = await people.manager!.comesIn()
  // A function, so that the list is fetched afresh after the answers.
  const open = () =>
    given(
      client.call('get_unacknowledged_temperature_alerts', {
        p_organization_id: company.organization,
        p_user_id: id,
      }),
    )
  const alarms = await open()
  // Only the reading of 10:00 should be open, which holds as long as earlier warm days were
  // answered in full.
  books.compare('alarms of a warm fridge that wait for an answer', 1, alarms.length)
  for (const { reading_id } of alarms) {
    const answer = { alert_acknowledged: true, corrective_action: 'Domknięte drzwi' }
    // The answer is written on the reading itself, found by the reading_id of the alarm.
    await given(client.from('haccp_temperature_readings').update(answer).eq('id', reading_id).select(['id']))
    books.answeredAlerts += 1
  }
  books.compare('alarms that wait once they are answered', 0, (await open()).length)
}

/** Cream is put to cool and forgotten: after an hour and a half the company hears of it. */
async function cool({ people, tills, books }: World, { day }: Agenda): Promise<void> {
  const { client } = await people.zofia!.comesIn()
  const { id, organization } = tills.market.branch
  const cream = {
    product_name: 'Krem',
    initial_temperature: 80,
    target_temperature: 4,
    cooling_method: 'blast_chiller',
  }
  // Starting at 23:00, the 90 minutes run out at 00:30 on the next day. No end time is given, so
  // the cooling stays open.
  const times = { start_time: `${day}T23:00:00`, max_cooling_time_minutes: 90, cooling_acceptable: false }
  const place = { organization_id: organization, branch_id: id }
  await given(
    client
      .from('haccp_cooling_records')
      .insert({ ...place, ...cream, ...times })
      .select(['id']),
  )
  // Counted at once, although the time limit passes only after midnight.
  books.alerts += 1
}

export function planFoodSafety(world: World, agenda: Agenda): void {
  if (agenda.number === 1) agenda.at('05:10', () => addFridge(world))
  // Days 4, 9, 14 and so on. The evening reading is in range on these days too.
  const isWarm = agenda.number % 5 === 4
  agenda.at('10:00', () => measures(world, isWarm ? 9.5 : 4))
  if (isWarm) agenda.at('10:20', () => answerAlarms(world))
  agenda.at('18:00', () => measures(world, 3.5))
  if (agenda.number % 8 === 5) agenda.at('23:00', () => cool(world, agenda))
}
