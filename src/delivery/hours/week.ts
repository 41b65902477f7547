/*
 * Plain data for the opening hours editor: the days, the fallback week and the slots handed to its
 * rows.
 */
import type { OpeningHours, WeekDay } from '../serverFunctions'

/**
 * The editor draws its rows in this order. The type check catches a misspelt day, but not one left
 * out.
 */
export const weekDays = [
  'monday',
  'tuesday',
  'wednesday',
  'thursday',
  'friday',
  'saturday',
  'sunday',
] as const satisfies WeekDay[]

/** For a branch that has set none. */
export const DEFAULT_OPENING_HOURS: OpeningHours = {
  monday: [{ from: '11:00', to: '22:00' }],
  tuesday: [{ from: '11:00', to: '22:00' }],
  wednesday: [{ from: '11:00', to: '22:00' }],
  thursday: [{ from: '11:00', to: '22:00' }],
  friday: [{ from: '11:00', to: '23:00' }],
  saturday: [{ from: '12:00', to: '23:00' }],
  sunday: [{ from: '12:00', to: '21:00' }],
}

export const daySlot = { from: '11:00', to: '22:00' }
export const addedSlot = { from: '17:00', to: '22:00' }
