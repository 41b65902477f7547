/*
 * Parses the text in `offices` once, when the module loads, into a tree of voivodeships, cities
 * and tax offices. Lookups go down from chosen names to lists, where an unknown name gives an
 * empty list, and up from an office to its city or voivodeship, where it gives null.
 */
import { offices } from './taxOfficeList'

interface City {
  name: string
  taxOffices: readonly { name: string }[]
}
interface Voivodeship {
  name: string
  code: string
  cities: readonly City[]
}

/**
 * An entry that starts with "w " or "we " gets the common words put before it, so "w Opolu"
 * becomes "Urząd Skarbowy w Opolu"; any other entry is kept as written.
 */
function readCity(line: string): City {
  const [name = '', list = ''] = line.split(': ')
  return {
    name,
    taxOffices: list.split('; ').map((office) => ({ name: office.replace(/^we? /, 'Urząd Skarbowy $&') })),
  }
}

/** An office is stored by its name alone, which no other has. */
export const taxOfficesByVoivodeship: readonly Voivodeship[] = offices
  .split('= ')
  .slice(1)
  .map((part) => {
    const [heading = '', ...cities] = part.trim().split('\n')
    // Only the first two words of the heading count, so a voivodeship's name has to be a single
    // word.
    const [code = '', name = ''] = heading.split(' ')
    return { name, code, cities: cities.map(readCity) }
  })

const named = <Named extends { name: string }>(list: readonly Named[] | undefined, name: string): Named | undefined =>
  list?.find((entry) => entry.name === name)

export const getTaxOfficeVoivodeships = () => taxOfficesByVoivodeship
export const getTaxOfficeCities = (voivodeship: string) => named(taxOfficesByVoivodeship, voivodeship)?.cities ?? []
export const getTaxOffices = (voivodeship: string, city: string) =>
  named(getTaxOfficeCities(voivodeship), city)?.taxOffices ?? []

const holds = (office: string) => (city: City) => Boolean(named(city.taxOffices, office))

export const findTaxOfficeVoivodeship = (office: string): string | null =>
  taxOfficesByVoivodeship.find(({ cities }) => cities.some(holds(office)))?.name ?? null
export const findTaxOfficeCity = (office: string): string | null =>
  taxOfficesByVoivodeship.flatMap(({ cities }) => cities).find(holds(office))?.name ?? null
