/**
 * Holds the invented company that the other world modules build on: its venues, its people and
 * their positions.
 */
export const MOCKUP_ORGANIZATION_NAME = 'Trzy Piece sp. z o.o.'
export const OWNER = 'Magda'

export const lipowa = {
  id: 'lipowa',
  name: 'Piec na Lipowej',
  address_street: 'ul. Lipowa 14',
  address_city: 'Warszawa',
}
export const wodna = { id: 'wodna', name: 'Piec na Wodnej', address_street: 'ul. Wodna 3', address_city: 'Warszawa' }
export const rynek = { id: 'rynek', name: 'Piec na Rynku', address_street: 'Rynek 8', address_city: 'Warszawa' }

/**
 * The first venue sets the shape that the others in the list must match.
 */
export type Venue = typeof lipowa
export const venues: readonly Venue[] = [lipowa, wodna, rynek]

const positions = {
  'Iga Malinowska': 'kucharka',
  'Adam Gajda': 'pizzer',
  'Jakub Sikora': 'kelner',
  'Nina Kurek': 'pomoc kuchenna',
  'Ewa Dudek': 'pizzerka',
  'Tomasz Wilk': 'kierownik',
  'Aleksandra Zawada': 'kasjerka',
  'Marek Lis': 'dostawca',
}

/**
 * Names come from the keys above, so a person must be added there before other data can use them,
 * and a misspelt name does not compile.
 */
export type Person = keyof typeof positions
export const positionOf = (person: Person) => positions[person]
