/*
 * Turns the register's text into voivodeships, counties and municipalities once, when the module
 * loads, and looks names up in the result. Letter case is ignored, and an unknown name gives an
 * empty list.
 */
import { register } from './register'

interface County {
  name: string
  municipalities: readonly string[]
}
interface Voivodeship {
  name: string
  counties: readonly County[]
}

/**
 * A line without ': ' is a town standing alone: "Legnica" becomes a county whose one municipality
 * is Legnica. "Lubin*" becomes "Lubin (gmina wiejska)".
 */
function readCounty(line: string): County {
  const [name = '', municipalities = name] = line.split(': ')
  return { name, municipalities: municipalities.replaceAll('*', ' (gmina wiejska)').split(', ') }
}

/** What the address of somebody living in Poland is chosen from; the profile stores the names as they are here. */
export const administrativeDivisions: readonly Voivodeship[] = register
  .split('= ')
  .slice(1)
  .map((part) => {
    // Trimming drops the line break at the end, which would otherwise become a county without a
    // name.
    const [name = '', ...counties] = part.trim().split('\n')
    return { name, counties: counties.map(readCounty) }
  })

const find = <Named extends { name: string }>(list: readonly Named[], name: string): Named | undefined =>
  list.find((entry) => entry.name.toLowerCase() === name.toLowerCase())
const countiesOf = (voivodeship: string) => find(administrativeDivisions, voivodeship)?.counties ?? []

export const getVoivodeshipNames = (): string[] => administrativeDivisions.map(({ name }) => name)
export const getCountyNames = (voivodeship: string): string[] => countiesOf(voivodeship).map(({ name }) => name)
export const getMunicipalityNames = (voivodeship: string, county: string): readonly string[] =>
  find(countiesOf(voivodeship), county)?.municipalities ?? []
