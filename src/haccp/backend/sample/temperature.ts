/*
 * Enters cooling devices for two branches and a run of readings for each, measured back from a
 * single `now`. The devices go in first, and their ids are matched to the readings by position in
 * the list. Temperatures come from a sine wave instead of chance, so each fill gives the same
 * values at the same distance from now.
 */
import type { Sample } from '#backend/sample/sample'

const HOUR_MS = 3_600_000

type Device = {
  branch: 0 | 1
  name: string
  location: string
  device_type: 'fridge' | 'freezer' | 'cold_room' | 'display_case'
  min_temp: number
  max_temp: number
  /** A wireless thermometer measures every hour; without one people do, at these hours before now. */
  sensor?: string
  /**
   * Newest first. A device without this list gets a reading for each hour of the week.
   */
  hours?: number[]
  /**
   * The middle of a wave that reaches 0.7 up and down. Keep it at least that far inside min_temp
   * and max_temp, or ordinary readings will count as too warm or too cold: -19.4 reaches -18.7,
   * still below -18.
   */
  usual: number
  /** What it measured last, instead. */
  last?: number[]
}

/**
 * A device's position also shifts its wave, so moving one changes its readings. The ice cream
 * freezer's newest reading is 26 hours old, which is what leaves it without one today.
 */
const devices: Device[] = [
  {
    branch: 0,
    name: 'Chłodnia mięsna',
    location: 'Zaplecze',
    device_type: 'cold_room',
    min_temp: 0,
    max_temp: 4,
    sensor: '4a1f9c07d2b8',
    usual: 2.6,
    last: [6.1, 9.4],
  },
  {
    branch: 0,
    name: 'Chłodnia warzywna',
    location: 'Zaplecze',
    device_type: 'fridge',
    min_temp: 2,
    max_temp: 6,
    sensor: '4a1f9c07d311',
    usual: 4.1,
  },
  {
    branch: 0,
    name: 'Lada pizzy',
    location: 'Przy piecu',
    device_type: 'fridge',
    min_temp: 0,
    max_temp: 5,
    hours: [0.4, 4, 13, 19],
    usual: 3.2,
  },
  {
    branch: 0,
    name: 'Lodówka barowa',
    location: 'Bar',
    device_type: 'fridge',
    min_temp: 2,
    max_temp: 6,
    hours: [0.2, 4.2, 13, 20],
    usual: 4.3,
  },
  {
    branch: 0,
    name: 'Mroźnia',
    location: 'Zaplecze',
    device_type: 'freezer',
    min_temp: -25,
    max_temp: -18,
    sensor: '4a1f9c07d3f0',
    usual: -21,
  },
  {
    branch: 0,
    name: 'Witryna deserów',
    location: 'Sala',
    device_type: 'display_case',
    min_temp: 2,
    max_temp: 8,
    sensor: '4a1f9c07d45c',
    usual: 5,
  },
  {
    branch: 0,
    name: 'Zamrażarka lodów',
    location: 'Bar',
    device_type: 'freezer',
    min_temp: -25,
    max_temp: -18,
    hours: [26, 34, 50],
    usual: -19.4,
  },
  {
    branch: 1,
    name: 'Lodówka kuchenna',
    location: 'Kuchnia',
    device_type: 'fridge',
    min_temp: 2,
    max_temp: 6,
    hours: [2, 12, 25],
    usual: 4,
  },
  {
    branch: 1,
    name: 'Zamrażarka',
    location: 'Kuchnia',
    device_type: 'freezer',
    min_temp: -25,
    max_temp: -18,
    hours: [2.1, 12.1, 25],
    usual: -20.5,
  },
]

/**
 * 168 readings, from 0.1 to 167.1 hours ago. The tenth keeps the newest one in the past.
 */
const everyHour = Array.from({ length: 7 * 24 }, (_, hour) => hour + 0.1)

/** A week of readings; one cold room has just become too warm, and one freezer was forgotten today. */
export async function fillTemperatures({ run, insert, organization, branches, people }: Sample): Promise<void> {
  // Taken once, so that all devices and readings share the same moment.
  const now = Date.now()
  // Created 8 days ago, before the oldest reading of 7 days, so no device has measured before it
  // existed.
  const ids = await insert(
    'haccp_cooling_devices',
    devices.map(({ branch, name, location, device_type, min_temp, max_temp, sensor }) => ({
      organization_id: organization,
      branch_id: branches[branch],
      name,
      location,
      device_type,
      min_temp,
      max_temp,
      blebox_device_id: sensor,
      created_at: new Date(now - 8 * 24 * HOUR_MS).toISOString(),
    })),
  )
  // nothing sends for these thermometers, and nobody is to miss them
  await run('delete from haccp_sensor_signals where device_id = any ($1)', [ids])
  // `last` is written oldest first but read from its end: place 0 takes 9.4 and place 1 takes 6.1,
  // so the cold room warms up towards now. From place 2 on, `at` gives undefined and the wave
  // takes over. For the device at index 2, 0.4 hours ago, that is 3.2 + 0.7 × sin(2.68), rounded
  // to 3.5. Readings by a sensor name no person.
  await insert(
    'haccp_temperature_readings',
    devices.flatMap(({ hours = everyHour, usual, last = [], sensor }, index) =>
      hours.map((hour, place) => ({
        device_id: ids[index],
        temperature: last.at(-1 - place) ?? Math.round((usual + 0.7 * Math.sin(hour * 1.7 + index)) * 10) / 10,
        reading_time: new Date(now - hour * HOUR_MS).toISOString(),
        recorded_by: sensor ? null : people.cook,
      })),
    ),
  )
}
