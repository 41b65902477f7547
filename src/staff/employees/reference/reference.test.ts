/*
 * Checks the reference lists for completeness, duplicates, order and lookup. The expected totals
 * are written out, so an entry lost or doubled while editing the lists makes a test fail.
 */
import { expect, test } from 'vitest'
import { countryOptions } from './countries'
import { administrativeDivisions, getCountyNames, getMunicipalityNames, getVoivodeshipNames } from './divisions'
import {
  findTaxOfficeCity,
  findTaxOfficeVoivodeship,
  getTaxOfficeCities,
  getTaxOffices,
  taxOfficesByVoivodeship,
} from './taxOffices'

/**
 * Gives the length and the number of different values; the two are equal when nothing repeats.
 */
const size = (list: readonly unknown[]) => [list.length, new Set(list).size]

test('the division of Poland has as many parts as its register, each named once in its place', () => {
  const counties = administrativeDivisions.flatMap((voivodeship) => voivodeship.counties)
  expect(getVoivodeshipNames()).toHaveLength(16)
  expect(counties).toHaveLength(380)
  expect(counties.flatMap(({ municipalities }) => municipalities)).toHaveLength(2479)
  // Names need to be unique only within their parent: świdnicki is a county in both dolnośląskie
  // and lubelskie.
  for (const { counties } of administrativeDivisions) {
    expect(new Set(counties.map(({ name }) => name)).size).toBe(counties.length)
    for (const { municipalities } of counties) expect(new Set(municipalities).size).toBe(municipalities.length)
  }
})

test('counties and municipalities are found whatever the letters', () => {
  expect(getCountyNames('ŁÓDZKIE')).toEqual(getCountyNames('łódzkie'))
  expect(getMunicipalityNames('Mazowieckie', 'Warszawa')).toEqual(['Warszawa'])
  expect(getMunicipalityNames('podlaskie', 'Augustowski').slice(0, 2)).toEqual(['Augustów', 'Augustów (gmina wiejska)'])
  // This county exists, but in małopolskie, so the voivodeship has to match as well.
  expect(getMunicipalityNames('podlaskie', 'tatrzański')).toEqual([])
  expect(getCountyNames('')).toEqual([])
})

test('a tax office leads back to its town and voivodeship by its name alone', () => {
  const offices = taxOfficesByVoivodeship.flatMap(({ cities }) => cities.flatMap(({ taxOffices }) => taxOffices))
  const [all, different] = size(offices.map(({ name }) => name))
  expect(all).toBe(different)
  for (const { name, cities } of taxOfficesByVoivodeship)
    for (const city of cities)
      for (const office of city.taxOffices) {
        expect(office.name).toContain('Urząd Skarbowy ')
        expect([findTaxOfficeVoivodeship(office.name), findTaxOfficeCity(office.name)]).toEqual([name, city.name])
      }
  // The town is the one the office is listed under, not the one in its name: this office names
  // Radom and is found under Warszawa.
  expect(findTaxOfficeCity('Trzeci Mazowiecki Urząd Skarbowy w Radomiu')).toBe('Warszawa')
  expect(getTaxOffices('Dolnośląskie', 'Bolesławiec')).toEqual([{ name: 'Urząd Skarbowy w Bolesławcu' }])
  // Unlike the counties above, tax offices are looked up with the exact letter case.
  expect(getTaxOfficeCities('mazowieckie')).toEqual([])
  expect(findTaxOfficeVoivodeship('Urząd Skarbowy w Atlantydzie')).toBeNull()
})

test('countries are offered once each, Poland first and the others as the Polish alphabet has them', () => {
  const names = countryOptions.map(({ label }) => label)
  expect(size(countryOptions.map(({ value }) => value))).toEqual([204, 204])
  expect(names.slice(0, 2)).toEqual(['Polska', 'Afganistan'])
  // Sorting by character code would put Ł after Z; here it has to stand between L and M.
  const place = names.indexOf('Łotwa')
  expect(names.slice(place - 1, place + 2)).toEqual(['Luksemburg', 'Łotwa', 'Macedonia Północna'])
})
