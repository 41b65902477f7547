/*
 * These tests pin down how a switched item drags others along through follow, settle and heldBy.
 * They share one rule template and a small map of four items, nine, five, single and sauce, in
 * which nine and five feed single. No test touches a database: whether the till sells an item is a
 * plain function handed in.
 */
import { describe, expect, it } from 'vitest'
import { follow, heldBy, type Rule, settle } from './rules'

/**
 * Starts from two sources, one target and no switch-on item; whatever a test passes in more
 * replaces the template's field whole, lists included.
 */
const rule = (trigger_mode: Rule['trigger_mode'], more: Partial<Rule> = {}): Rule => ({
  name: 'Farsz ruski',
  trigger_mode,
  sources: ['nine', 'five'],
  switchOn: [],
  targets: ['single'],
  ...more,
})
/**
 * Takes the ids that are off, parted by spaces. With nothing given, the split yields one empty
 * string, which matches no id, so all four are on.
 */
const items = (off = '') =>
  new Map(['nine', 'five', 'single', 'sauce'].map((id) => [id, !off.split(' ').includes(id)] as const))
const sold = () => true

describe('what follows a switched item', () => {
  // Sources are nine and five, but only five may bring single back.
  const event = rule('event', { switchOn: ['five'] })
  // The columns are title, rule, ids off beforehand, the switch made, and what must follow. An
  // empty record also covers a target that already has the right state: with all, losing nine
  // while five stays on computes true, and single is on already.
  it.each<[string, Rule, off: string, switched: [string, boolean], followed: Record<string, boolean>]>([
    ['one of two sources goes, all are watched', rule('all'), '', ['nine', false], {}],
    ['the last source goes', rule('all'), 'nine', ['five', false], { single: false }],
    ['a source comes back', rule('all'), 'nine five single', ['five', true], { single: true }],
    ['any source goes', rule('any'), '', ['nine', false], { single: false }],
    ['one source is back, the other is not', rule('any'), 'nine five single', ['five', true], {}],
    ['a source switches off', event, '', ['nine', false], { single: false }],
    ['a source is no switch', event, 'nine single', ['nine', true], {}],
    ['the switch brings it back', event, 'nine five single', ['five', true], { single: true }],
  ])('%s', (_, one, off, switched, followed) =>
    expect(Object.fromEntries(follow(new Map([switched]), items(off), [one], sold))).toEqual(followed),
  )

  it('goes on from rule to rule and ends where they point at each other', () => {
    const there = rule('any', { sources: ['nine'], targets: ['single'] })
    const onwards = rule('any', { sources: ['single'], targets: ['sauce', 'nine'] })
    // The rules are listed against the order in which they fire. Switching nine off takes single,
    // and single then takes sauce; nine is skipped as a target because it was switched in this
    // turn, so the chain ends there.
    const followed = follow(new Map([['nine', false]]), items(), [onwards, there], sold)
    expect(Object.fromEntries(followed)).toEqual({ single: false, sauce: false })
  })

  it('takes a size for gone when its whole dish goes, and for back when that comes back', () => {
    const dish = new Map([...items(), ['pierogi', true]])
    // Makes nine a size of pierogi, while single and the rest stand alone.
    const wholeOf = (id: string) => (id === 'nine' ? 'pierogi' : null)
    const one = [rule('any')]
    const turn = (on: boolean) => follow(new Map([['pierogi', on]]), dish, one, sold, wholeOf)
    const gone = turn(false)
    expect(Object.fromEntries(gone)).toEqual({ single: false })
    // Both the dish and what followed it are written back, so the second turn starts from the
    // state the first one left. The entry for nine stays on throughout: it only counts as gone
    // while pierogi is off.
    for (const [id, on] of [...gone, ['pierogi', false] as const]) dish.set(id, on)
    expect(Object.fromEntries(turn(true))).toEqual({ single: true })
  })

  // With five back, an all rule would turn single on; the sold check alone holds it back.
  it('puts nothing on sale that the till has taken off', () =>
    expect(follow(new Map([['five', true]]), items('nine five single'), [rule('all')], () => false).size).toBe(0))
})

it('brings targets in line when a rule is saved, but for one that waits for a switch', () => {
  // With nine off, any computes false and single must go, whereas all still has five and leaves
  // single on.
  expect([...settle(rule('any'), items('nine'), sold)]).toEqual([['single', false]])
  expect(settle(rule('all'), items('nine'), sold).size).toBe(0)
  expect(settle(rule('event'), items('nine'), sold).size).toBe(0)
})

it('knows which rule keeps an item off', () => {
  const event = rule('event', { switchOn: ['five'] })
  expect(heldBy('single', items('nine five single'), [rule('all')])?.name).toBe('Farsz ruski')
  expect(heldBy('single', items('single'), [rule('all')])).toBeUndefined()
  // An event rule holds its target even while both sources are on, since being off by hand is no
  // way round the switch. Without a switch-on item, as in the next case, nothing could release the
  // target, so it isn't held.
  expect(heldBy('single', items('single'), [event])).toBe(event)
  expect(heldBy('single', items('single'), [rule('event')])).toBeUndefined()
})
