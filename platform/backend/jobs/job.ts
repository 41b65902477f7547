import type { Backend } from '../backend'
import type { Run } from '../database/database'

export interface JobContext {
  backend: Backend
  /** Runs a statement with the service's rights: the row rules do not hold here. */
  run: Run
  /** when this run was due; after a stop of the server that may be long ago */
  due: Date
}

export type Schedule =
  | { everyMinutes: number }
  /** every day when the clocks in Warsaw show this time, as HH:mm */
  | { at: string }

export type Job = Schedule & {
  /** what it does cannot be undone: it waits when the clock has leapt ahead */
  isFinal?: true
  work: (context: JobContext) => Promise<unknown>
}

/**
 * Recurring work, the default export of src/<room>/backend/jobs/<name>.ts. One server process does it at a time. What a
 * stop has missed is done once, at the next start; what fails is tried again after a growing pause. A run may therefore
 * come twice when a process dies at its end, so the work has to bear that.
 */
export const job = (declared: Job): Job => declared
