/**
 * Work on what comes from outside and may take long: a paper to draw, a key to open. It is the default export of
 * src/<room>/backend/beside/<name>.ts and runs in a process of its own, so it knows nothing but what it is told.
 */
export type BesideWork = (told: never) => unknown

export interface Order {
  name: string
  told: unknown
}

export type Answer = { result: unknown } | { failure: string }
