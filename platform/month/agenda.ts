import { dayOf, setClock } from './clock'

/** What happens on one day. Rooms add their part; all of it is done in the order of the clock. */
export class Agenda {
  private readonly entries: { time: string; work: () => Promise<unknown> }[] = []

  constructor(
    readonly day: string,
    /** the first one is 1 */
    readonly number: number,
  ) {}

  at(time: string, work: () => Promise<unknown>): void {
    this.entries.push({ time, work })
  }

  /** Another day of the month. */
  dayNumber(number: number): string {
    return dayOf(this.day, number - this.number)
  }

  async pass(): Promise<void> {
    // what is planned for the same minute keeps its order
    for (const { time, work } of this.entries.toSorted((one, other) => one.time.localeCompare(other.time))) {
      setClock(this.day, time)
      try {
        await work()
      } catch (error) {
        throw new Error(`${this.day} ${time}: ${(error as Error).message}`, { cause: error })
      }
    }
  }
}

/** So many minutes after midnight, as HH:mm. */
export const timeAt = (minutes: number): string =>
  `${String(Math.floor(minutes / 60)).padStart(2, '0')}:${String(minutes % 60).padStart(2, '0')}`
