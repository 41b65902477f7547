/*
 * Supplies sample fridge and freezer readings, judges each against its device's limits, and turns
 * the unresolved ones into alerts. The chain runs one way at load: limits, readings, those beyond
 * range, alerts. Changing a temperature or a limit is therefore enough to change the alerts.
 */
import { written } from '@/core/ui/numbers'
import { lipowa, wodna } from './company'
import { dayOfMonth, shortDay, TODAY, YESTERDAY } from './time'

/**
 * Limits are in °C and both ends are allowed, so exactly 4 is still within range.
 */
const meat = { device: 'Lodówka na mięso', location: 'Zaplecze', min: 0, max: 4 }
const vegetables = { device: 'Chłodnia warzywna', location: 'Zaplecze', min: 2, max: 6 }
const freezer = { device: 'Mroźnia', location: 'Zaplecze', min: -25, max: -18 }
const pizzaTable = { device: 'Lada pizzy', location: 'Kuchnia', min: 0, max: 5 }
const bar = { device: 'Lodówka barowa', location: 'Bar', min: 2, max: 6 }

type Device = typeof meat

/** Too warm until somebody has written down what was done about it. */
function reading(date: string, clock: string, device: Device, temp: number, action?: string) {
  const isWithin = temp >= device.min && temp <= device.max
  // The action matters only outside the limits: meat at 8.4 without one is an alert, at 5.1 with
  // one it is confirmed. An empty action counts as none.
  const state = isWithin ? 'ok' : action ? 'confirmed' : 'alert'
  return { ...device, date, clock, temp, action, state } as const
}

export const HACCP_VENUE = lipowa.name

export const readings = [
  reading(TODAY, '14:12', meat, 8.4),
  reading(TODAY, '14:10', vegetables, 4.7),
  reading(TODAY, '14:08', freezer, -21.6),
  reading(TODAY, '14:05', pizzaTable, 3.5),
  reading(TODAY, '14:02', bar, 4.2),
  reading(YESTERDAY, '14:14', meat, 5.1, 'Domknięto drzwi'),
  reading(YESTERDAY, '14:11', vegetables, 4.4),
  reading(YESTERDAY, '14:09', freezer, -20.9),
  reading(YESTERDAY, '14:06', pizzaTable, 3.8),
  reading(YESTERDAY, '14:03', bar, 3.9),
]

export const devices = new Set(readings.map(({ device }) => device)).size
/** Each device is read once a day. */
export const planned = devices
/**
 * Today is included: on the 10th, five devices would give 50.
 */
export const readingsOfMonth = dayOfMonth(TODAY) * planned
/**
 * Confirmed readings are left out although they broke the limit, so only today's meat fridge
 * remains.
 */
export const beyondRange = readings.filter(({ state }) => state === 'alert')

/** "8,4" */
export const degrees = (temp: number) => written(temp, 1, 1)

export interface HaccpAlert {
  id: string
  title: string
  message: string
  time: string
  severity: 'critical' | 'warning'
}

/**
 * The device name serves as the alert's id, so a device should have at most one unresolved
 * reading. The overdue alert is written by hand and does not come from the readings.
 */
export const alerts: readonly HaccpAlert[] = [
  ...beyondRange.map(({ device, temp, max, date, clock }): HaccpAlert => ({
    id: device,
    title: `${device}: za ciepło`,
    message: `${HACCP_VENUE}: ${degrees(temp)}°C, norma do ${max}°C. Sprawdź towar i opisz, co robisz.`,
    time: `${shortDay(date)} ${clock}`,
    severity: 'critical',
  })),
  {
    id: 'overdue',
    title: 'Brak pomiaru temperatury',
    message: `${wodna.name}: pomiar spóźnia się od 3 godzin.`,
    time: `${shortDay(TODAY)} 15:00`,
    severity: 'warning',
  },
]
