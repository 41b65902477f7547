/*
 * Plays a cashier's presses against the configuration functions and checks which step is asked,
 * whether it is answered and which cart lines come out. The helper holds one current configuration
 * and settles it after each change, so a test sees the state after the moves that need no press.
 * Its actions return the helper itself and can be chained in the order of the presses.
 */
import { expect, it } from 'vitest'
import { addon, dish, offerOf, variant } from '../menu.fixture'
import {
  choose,
  type Configuration,
  goBack,
  goOn,
  isAnswered,
  newConfiguration,
  type Offer,
  settle,
  type Step,
  stepsOf,
} from './configuration'
import { lineOf, resultsOf } from './result'

/** A cashier before the configurator. */
function open(offer: Offer) {
  // Settled before the first press, because an only option of the first level is chosen by itself.
  let now = settle(offer, newConfiguration)
  const set = (next: Configuration) => void (now = settle(offer, next))
  const step = () => stepsOf(offer, now)[now.position]
  const cashier = {
    now: () => now,
    // A complete configuration can still have steps, so completeness is looked at before the shown
    // step.
    asked: () => (now.isComplete ? 'nothing' : step()?.of),
    canGoOn: () => isAnswered(step(), now),
    take(...names: string[]) {
      // Each name is sought among the options of the step shown by then, so the names have to come
      // in the order of the levels.
      for (const name of names)
        set(
          choose(
            now,
            (step() as Extract<Step, { level: number }>).options.find(({ id }) => id === name)!,
          ),
        )
      return cashier
    },
    enter: (more: Partial<Configuration>) => (set({ ...now, ...more }), cashier),
    goOn: () => (set(goOn(offer, now)), cashier),
    // Before the first step goBack gives null, and the configuration stays as it is.
    goBack: () => (set(goBack(offer, now) ?? now), cashier),
    sold: () =>
      resultsOf(offer, now)
        .map((result) => lineOf(dish, result))
        .map((line) => [line.variant_path_names, line.quantity, line.variant_price, line.total_price]),
  }
  return cashier
}

const halves = offerOf([
  variant('Diavola', null, 30),
  variant('Parma', 'Diavola', 5),
  variant('Funghi', 'Diavola', 0),
  variant('Marinara', null, 29),
])
const horseradish = addon('Chrzan', 2)
const cheese = addon('Ser', 0, { pricing_mode: 'weight_based', price_per_kg: 50 })
/**
 * Has no gross price, only one per kilogram; called without add-ons, it leaves the weight as the
 * last thing to ask.
 */
const ham = (...pos_variant_addons: (typeof cheese)[]) =>
  variant('Szynka', null, null, { pricing_mode: 'weight_based', price_per_kg: 39.9, pos_variant_addons })

it('a half adds to the price of the other half; the quantity comes with the next press', () => {
  const cashier = open(halves).take('Diavola')
  // Settling has moved on to level 1, which counts as unanswered while the chain holds one
  // variant.
  expect([cashier.asked(), cashier.canGoOn()]).toEqual(['variant', false])
  cashier.take('Parma')
  // After Parma the quantity step is already in the list, but the position stays on the variant
  // until goOn.
  expect([cashier.asked(), cashier.goOn().asked()]).toEqual(['variant', 'quantity'])
  expect(cashier.enter({ quantity: 3 }).sold()).toEqual([['Diavola / Parma', 3, 35, 105]])
})

it('going back takes one answer back, and the quantity is asked for again', () => {
  const cashier = open(halves).take('Diavola', 'Parma').goOn().enter({ quantity: 3 }).goBack()
  // Leaving the quantity sets it back to 1 and keeps both variants; wentBack stops settling from
  // adding the step again.
  expect([cashier.asked(), cashier.now().quantity, cashier.now().chain.length]).toEqual(['variant', 1, 2])
  expect(cashier.goOn().asked()).toBe('quantity')
  // The first press leaves the quantity, the second drops Parma and shows the first level with
  // Diavola still chosen.
  cashier.goBack().goBack()
  expect([cashier.now().position, cashier.now().chain.map(({ id }) => id)]).toEqual([0, ['Diavola']])
  expect(goBack(halves, cashier.now())).toBeNull()
})

it('free units of an add-on cost nothing on each piece; one that is required has to be chosen', () => {
  const addons = [addon('Sos', 4, { free_quantity: 1 }), addon('Pieczywo', 0, { is_required: true })]
  // The only variant is chosen by settling, which then moves straight on to its add-ons.
  const cashier = open(offerOf([variant('32 cm', null, 20, { pos_variant_addons: addons })]))
  expect([cashier.asked(), cashier.canGoOn()]).toEqual(['addons', false])
  const sauce = new Map([['Sos', { quantity: 3 }]])
  expect(cashier.enter({ addons: sauce }).canGoOn()).toBe(false)
  expect(cashier.enter({ addons: new Map(sauce).set('Pieczywo', { quantity: 1 }) }).canGoOn()).toBe(true)
  // One of the three sauces is free, so a piece costs 20 + 2 × 4 = 28, and two cost 56.
  expect(cashier.goOn().enter({ quantity: 2 }).sold()).toEqual([['32 cm', 2, 20, 56]])
  // the whole line is worth 56.00, one piece without its add-ons 20.00
  expect(cashier.asked()).toBe('quantity')
})

it('what is weighed is one piece and is priced to the grosz, as is an add-on by weight', () => {
  // Settling chooses the ham and adds the weight step, but it takes goOn to show it.
  const cashier = open(offerOf([ham(horseradish, cheese)])).goOn()
  expect([cashier.asked(), cashier.canGoOn()]).toEqual(['weight', false])
  expect(cashier.enter({ weightText: '0,125' }).goOn().asked()).toBe('addons')
  expect(cashier.enter({ addons: new Map([['Ser', { quantity: 1, weight: null }]]) }).canGoOn()).toBe(false)
  cashier.enter({ addons: new Map([['Ser', { quantity: 1, weight: 0.033 }]]) })
  // 4.9875 and 1.65
  expect(cashier.sold()).toEqual([['Szynka 0.125 kg', 1, 4.99, 6.64]])
  // Going back clears the add-ons and keeps the typed weight, so one press leads to the add-ons
  // again. The second completes the choice, as what is weighed has no quantity step.
  expect(cashier.goBack().asked()).toBe('weight')
  expect(cashier.goOn().goOn().asked()).toBe('nothing')
})

it('a weight that is entered again after a look back is taken as well', () => {
  const cashier = open(offerOf([ham()]))
    .goOn()
    .enter({ weightText: '1' })
    .goBack()
  // Going back from the weight clears its text, while the only variant stays in the chain.
  expect([cashier.asked(), cashier.now().weightText]).toEqual(['variant', ''])
  expect(cashier.goOn().goOn().enter({ weightText: '0.5' }).goOn().asked()).toBe('nothing')
})

it('several options of one level become a line each, unless a set takes only one', () => {
  const scoops = offerOf([
    variant('Lody', null, 8, { allow_multi_select: true }),
    variant('Wanilia', 'Lody', 0),
    variant('Malina', 'Lody', 1.5),
  ])
  const cashier = open(scoops)
  expect(cashier.asked()).toBe('multi_select')
  // Malina is counted before Wanilia, against the order of the menu, and the lines follow the
  // counts.
  const counts = new Map([
    ['Malina', 2],
    ['Wanilia', 1],
  ])
  expect(cashier.enter({ counts }).sold()).toEqual([
    ['Lody / Malina', 2, 9.5, 19],
    ['Lody / Wanilia', 1, 8, 8],
  ])
  // The level stays the same here; it just takes one option instead of counts.
  expect(cashier.goBack().asked()).toBe('variant')
  // what needs a weight, too, is taken alone
  const byWeight = variant('Na wagę', 'Lody', null, { pricing_mode: 'weight_based', price_per_kg: 60 })
  // One such option is enough to end the counting for the whole level.
  expect(open(offerOf([...scoops.menu.values()].flat().concat(byWeight))).asked()).toBe('variant')
  // Without a quantity to ask for, taking Malina completes the choice at once.
  const set = open({ ...scoops, skipQuantity: true })
  expect([set.asked(), set.take('Malina').asked()]).toEqual(['variant', 'nothing'])
})

// An empty list allows nothing and leaves no step, while a missing list allows everything. Parma
// changes nothing in the second case, since the list applies to the first level and Parma is below
// Diavola.
it.each<[string, Partial<Offer>, string[] | undefined]>([
  ['all of them', {}, ['Diavola', 'Marinara']],
  ['those that a set allows', { allowedVariantIds: ['Diavola', 'Marinara', 'Parma'] }, ['Diavola', 'Marinara']],
  ['none at all', { allowedVariantIds: [] }, undefined],
])('offers %s', (_, more, names) => {
  const [step] = stepsOf({ ...halves, ...more }, newConfiguration)
  expect((step as Extract<Step, { level: number }> | undefined)?.options.map(({ id }) => id)).toEqual(names)
})
