import { setTimeout as wait } from 'node:timers/promises'
import { dice } from '#backend/testing/dice'
import type { Answer, BackendError } from '@/core/client/connection'
import { inWordsOf } from '@/core/texts/refused'
import { inLanguage, type RoomTexts } from '@/core/texts/roomTexts'
import type { Books } from '../books'
import type { Person } from '../person'
import type { Till } from '../till/Till'
import type { World } from '../world'

const rooms = import.meta.glob<RoomTexts>('/src/**/texts.ts', { eager: true, import: 'default' })
const english = Object.assign(
  {},
  ...Object.values(rooms).map(({ refused }) => (refused ? inLanguage(refused, 'en') : {})),
) as Record<string, string>

/** What screens say by the code alone: no right, or gone. */
const saidByCode = ['42501', 'P0002', 'PGRST116']
/** What a screen knows by the name of the rule: the branch is being counted already. */
const saidByRule = /idx_inventory_counts_active_per_branch/

/** Whether a person is told in his own language what stands in the way, and nobody has to guess whether it was done. */
const isClear = ({ status, code, message }: BackendError) =>
  status >= 400 &&
  status < 500 &&
  (saidByCode.includes(code) || saidByRule.test(message) || inWordsOf(english, message) !== message)

export type Deed<Data> = () => PromiseLike<Answer<Data>>
type Outcome<Data> = { done: true; data: Data } | { done: false; data: null }

/** Two people who do the opposite at the same moment. */
export class Contest {
  /** how often the first, the second, both or nobody had his way, by what they did */
  readonly outcomes = new Map<string, [first: number, second: number, both: number, none: number]>()
  private readonly throws

  constructor(
    readonly world: World,
    /** another till at the same counter, with a cashier of its own */
    readonly second: Person,
    seed: number,
  ) {
    this.throws = dice(seed)
  }

  get books(): Books {
    return this.world.books
  }

  get till(): Till {
    return this.world.tills.market
  }

  /** Which of them is a little later, and by how much, the seed says. */
  async meet<One, Other>(
    what: string,
    one: Deed<One>,
    other: Deed<Other>,
  ): Promise<[first: Outcome<One>, second: Outcome<Other>]> {
    const later = this.throws(2)
    const milliseconds = this.throws(3) === 0 ? 0 : this.throws(40)
    const [first, second] = await Promise.all([
      this.does(what, one, later === 0 ? milliseconds : 0),
      this.does(what, other, later === 1 ? milliseconds : 0),
    ])
    const known = this.outcomes.get(what) ?? [0, 0, 0, 0]
    known[first.done ? (second.done ? 2 : 0) : second.done ? 1 : 3] += 1
    this.outcomes.set(what, known)
    return [first, second]
  }

  /** The same, where one of the two has his way and the other is told why not. Says whether it was the first. */
  async win<One, Other>(what: string, one: Deed<One>, other: Deed<Other>): Promise<boolean> {
    const [first, second] = await this.meet(what, one, other)
    this.books.compare(`${what}: how many had their way`, 1, Number(first.done) + Number(second.done))
    return first.done
  }

  private async does<Data>(what: string, deed: Deed<Data>, delay: number): Promise<Outcome<Data>> {
    await wait(delay)
    const { data, error } = await deed()
    if (!error) return { done: true, data }
    if (!isClear(error))
      this.books.differences.push(`${what}: somebody is told "${error.message}" (${error.status} ${error.code})`)
    return { done: false, data: null }
  }
}

/** Some functions refuse in their answer. */
export const refusing =
  <Data>(deed: Deed<Data & { error?: string | null }>): Deed<Data> =>
  async () => {
    const { data, error } = await deed()
    if (error) return { data: null, error }
    if (!data?.error) return { data, error }
    return { data: null, error: { message: data.error, code: 'P0001', details: null, hint: null, status: 400 } }
  }
