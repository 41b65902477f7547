/*
 * Checks which side of the orders a person sees and which step an order waits for, given his
 * rights. Each row names only the rights that are granted; the rest come from nobody.
 */
import { expect, it } from 'vitest'
import { nextStepOf } from './orders/nextStep'
import { sideFor } from './view'

const nobody = { canSell: false, canOrder: false, isReceiveOnly: false, canReceive: false }

it.each([
  ['sales', {}, 'sales'],
  ['sales', { isReceiveOnly: true }, 'purchases'],
  ['sales', { canSell: true, canOrder: true }, 'sales'],
  ['purchases', { canSell: true }, 'sales'],
  ['purchases', { canSell: true, canOrder: true }, 'purchases'],
] as const)('shows, when %s are chosen, to somebody with %o the %s', (chosen, rights, shown) => {
  // The choice gives way only if the rights fit the other side alone; with no rights at all it
  // stands.
  expect(sideFor(chosen, { ...nobody, ...rights })).toBe(shown)
})

it.each([
  ['sales', 'sent', 'purchase_order', { canSell: true }, 'b2b.confirm'],
  ['sales', 'sent', 'delivery_note', { canSell: true }, 'b2b.ship'],
  ['sales', 'shipped', 'purchase_order', { canSell: true }, null],
  ['purchases', 'shipped', 'purchase_order', { canReceive: true }, 'b2b.receive'],
  ['purchases', 'sent', 'purchase_order', { canOrder: true }, null],
  ['purchases', 'draft', 'purchase_order', { canReceive: true }, null],
] as const)('%s: what is %s as a %s waits with %o for %s', (side, status, order_type, rights, step) => {
  // Null means no step: a sent delivery note goes straight to shipping, while a draft can't be
  // received.
  expect(nextStepOf({ status, order_type }, side, { ...nobody, ...rights })).toBe(step)
})
