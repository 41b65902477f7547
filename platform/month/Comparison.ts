import { today } from './clock'

type Entry = readonly [name: string, value: unknown]
type Balance = readonly [name: string, amount: number]

/** Holds what was counted against what the product says, and notes where they differ. */
export class Comparison {
  readonly differences: string[] = []
  private compared = 0
  private readonly wrongBalances = new Set<string>()

  /** Gives whether both agree. */
  compare(what: string, counted: unknown, found: unknown): boolean {
    this.compared += 1
    const [ours, theirs] = [JSON.stringify(counted), JSON.stringify(found)]
    if (ours !== theirs) this.differences.push(`${what}: counted ${ours}, the product says ${theirs}`)
    return ours === theirs
  }

  /** The same for a list whose order does not matter: names the entries that differ, or that only one side has. */
  compareEach(what: string, counted: Iterable<Entry>, found: Iterable<Entry>): void {
    const [ours, theirs] = [[...counted], [...found]]
    const valuesOf = (side: Entry[], name: string) =>
      side.filter((entry) => entry[0] === name).map(([, value]) => value)
    for (const name of new Set([...ours, ...theirs].map(([each]) => each)))
      this.compare(`${what}, ${name}`, valuesOf(ours, name), valuesOf(theirs, name))
  }

  /** What adds up from day to day: noted once, on the day on which it went wrong. What one side does not have is 0. */
  compareBalances(what: string, counted: Iterable<Balance>, found: Iterable<Balance>): void {
    const [ours, theirs] = [new Map(counted), new Map(found)]
    for (const name of new Set([...ours.keys(), ...theirs.keys()])) {
      const balance = `${what}, ${name}`
      if (this.wrongBalances.has(balance)) continue
      if (!this.compare(`${balance}, by ${today()}`, ours.get(name) ?? 0, theirs.get(name) ?? 0))
        this.wrongBalances.add(balance)
    }
  }

  get comparisons(): number {
    return this.compared
  }
}
