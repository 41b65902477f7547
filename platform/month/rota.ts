import type { Person } from './person'
import type { Till } from './till/Till'
import type { World } from './world'

/** Zofia's holiday, and the day on which Adam is dismissed: numbers of days. */
export const holiday = { from: 10, to: 12 }
export const dismissal = 16
/** On this day the shop at the station opens no more. */
export const closing = 26
/** On this day the bakery and the café part. */
export const parting = 28

export const openTills = ({ tills }: World, number: number): Till[] =>
  number < closing ? [tills.market, tills.station] : [tills.market]

/** Who stands where on a day. */
export function rotaOf({ people }: World, number: number) {
  const is = (person: Person | undefined) => person!
  return {
    morning: is(number % 2 ? people.ola : people.iga),
    evening: is(number % 2 ? people.kuba : people.ola),
    station: is(number % 3 ? people.ewa : people.marek),
    /** bakes from ten in the evening until six */
    night: number >= holiday.from && number <= holiday.to ? null : is(people.zofia),
    kitchen: is(people.piotr),
  }
}
