import { dice } from '#backend/testing/dice'
import type { Books } from './books'
import type { Cafe } from './company/cafe'
import type { Company } from './company/signUp'
import type { Ksef } from './ksef'
import type { Site } from './letters'
import type { Person } from './person'
import type { Till } from './till/Till'

/** All that the days of the month are played with. */
export interface World<Place extends Site = Site> {
  server: Place
  books: Books
  /** the same throws for the same seed */
  throws: ReturnType<typeof dice>
  company: Company
  /** the partner's café, a company of its own that the bakery supplies */
  cafe: Cafe
  ksef: Ksef
  /** the bakery's own shop with tables, and the small one at the railway station */
  tills: { market: Till; station: Till }
  people: Record<string, Person>
}
