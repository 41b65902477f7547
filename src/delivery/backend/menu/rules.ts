/** Ties items together: what happens to its sources decides about its targets. */
export interface Rule {
  name: string
  /**
   * all: the targets are off while every source is; any: while at least one is; event: each source switches them off, and
   * only a switch-on item brings them back
   */
  trigger_mode: 'all' | 'any' | 'event'
  sources: readonly string[]
  switchOn: readonly string[]
  targets: readonly string[]
}

/** Whether each item is orderable, by its id. */
export type Availability = ReadonlyMap<string, boolean>

/** The dish that a size goes with: without it, nobody can order the size either. */
export type WholeOf = (id: string) => string | null | undefined
const alone: WholeOf = () => null

/** What guests can order: sizes only with their dish. */
export const offered = (items: Availability, wholeOf: WholeOf): Availability =>
  new Map([...items].map(([id, on]) => [id, on && (items.get(wholeOf(id) ?? id) ?? true)]))

/** What the sources make of the targets now; nothing where only a switch decides. */
function computed({ trigger_mode, sources }: Rule, items: Availability): boolean | null {
  const known = sources.filter((id) => items.has(id))
  if (trigger_mode === 'event' || known.length === 0) return null
  return trigger_mode === 'all' ? known.some((id) => items.get(id)) : known.every((id) => items.get(id))
}

/**
 * The items that follow when these have been switched, with their new state. An item that was switched in this turn stays so:
 * rules that point at each other come to an end. What the till does not sell is not switched on.
 */
export function follow(
  switched: Availability,
  before: Availability,
  rules: readonly Rule[],
  isSold: (id: string) => boolean,
  wholeOf: WholeOf = alone,
): Map<string, boolean> {
  const items = new Map([...before, ...switched])
  const sizesOf = (whole: string) => [...items].flatMap(([id, on]) => (on && wholeOf(id) === whole ? id : []))
  const followed = new Map<string, boolean>()
  const turn = (targets: readonly string[], on: boolean) => {
    for (const id of targets) {
      if (switched.has(id) || followed.has(id) || !items.has(id) || items.get(id) === on || (on && !isSold(id)))
        continue
      items.set(id, on)
      followed.set(id, on)
      waiting.add(id)
    }
  }
  // a set also hands out what is added while it is read
  const waiting = new Set(switched.keys())
  for (const id of waiting) {
    for (const size of sizesOf(id)) waiting.add(size)
    for (const rule of rules) {
      const now = offered(items, wholeOf)
      const on = now.get(id)!
      if (rule.trigger_mode === 'event') {
        if (on ? rule.switchOn.includes(id) : rule.sources.includes(id)) turn(rule.targets, on)
      } else if (rule.sources.includes(id)) turn(rule.targets, computed(rule, now)!)
    }
  }
  return followed
}

/** What the rule itself asks of its targets as things are. */
export function settle(
  rule: Rule,
  items: Availability,
  isSold: (id: string) => boolean,
  wholeOf: WholeOf = alone,
): Map<string, boolean> {
  const on = computed(rule, offered(items, wholeOf))
  return new Map(
    rule.targets
      .filter((id) => on !== null && items.has(id) && items.get(id) !== on && (!on || isSold(id)))
      .map((id) => [id, on!]),
  )
}

/** The rule that keeps an item off, whoever would switch it on by hand. */
export const heldBy = (id: string, items: Availability, rules: readonly Rule[]): Rule | undefined =>
  rules.find(
    (rule) =>
      rule.targets.includes(id) &&
      (rule.trigger_mode === 'event'
        ? rule.switchOn.some((one) => one !== id && items.has(one)) && !rule.switchOn.includes(id)
        : computed(rule, items) === false),
  )
