/*
 * Gives the adapter that belongs to a platform's key; the Record type stops compilation when a
 * Platform has none.
 */
import type { Platform } from '../../orders/orderStates'
import type { Adapter } from './adapter'
import { boltFood } from './boltFood'
import { glovo } from './glovo'
import { hubrise } from './hubrise'
import { pyszne } from './pyszne'
import { uberEats } from './uberEats'
import { wolt } from './wolt'

export const adapters: Record<Platform, Adapter> = {
  uber_eats: uberEats,
  wolt,
  bolt_food: boltFood,
  glovo,
  pyszne,
  hubrise,
}
