/*
 * Checks the wizard's functions without drawing anything: which step follows which, and what a
 * choice costs on the line and in the summary.
 */
import { expect, it } from 'vitest'
import { addon, dish, variant } from '../menu.fixture'
import { choose, isAnswered, lineOf, move, newWizard, settle, summaryOf } from './wizard'

const plain = variant('0,3 l', null, 13)
/**
 * Covers both kinds of add-on: one with a free portion and a price, and one that costs nothing but
 * must be chosen.
 */
const pizza = variant('32 cm', null, 20, {
  pos_variant_addons: [addon('Sos', 3, { free_quantity: 1 }), addon('Pieczywo', 0, { is_required: true })],
})

it('leads on from a variant to what is asked of it, but not after somebody went back', () => {
  const menu = [plain, pizza]
  expect(settle([plain], newWizard).step).toBe('quantity')
  expect(settle(menu, newWizard).step).toBe('variant')
  const chosen = settle(menu, choose(newWizard, pizza))
  expect([chosen.step, isAnswered(chosen)]).toEqual(['addons', false])
  // Here the variant is still chosen, and only wentBack keeps settle from leading straight on to
  // the add-ons again.
  const back = settle(menu, move(chosen, -1))
  expect([back.step, back.variant?.id]).toEqual(['variant', '32 cm'])
  expect(settle(menu, choose(back, plain)).step).toBe('quantity')
})

it('an add-on is charged for each piece beyond the free ones, on every unit', () => {
  const addons = new Map([
    ['Sos', { quantity: 2 }],
    ['Pieczywo', { quantity: 1 }],
  ])
  const wizard = { ...choose(newWizard, pizza), addons, quantity: 2 }
  // Two portions of Sos with one free cost 3 per pizza. Two pizzas make 2 × (20 + 3) = 46, which
  // the summary splits into 40 and 6.
  expect(lineOf(dish, pizza, wizard)).toMatchObject({ variant_price: 20, total_price: 46, vat_rate: 23 })
  expect(summaryOf(wizard)).toMatchObject({ total: 46, entries: [{ price: 40 }, { price: 6 }, { price: 0 }] })
})
