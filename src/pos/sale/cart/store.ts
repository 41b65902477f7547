import { useSyncExternalStore } from 'react'

type Change<State> = Partial<State> | ((state: State) => Partial<State>)

export interface Store<State> {
  get: () => State
  /** Puts the named fields in place of the old ones. */
  set: (change: Change<State>) => void
  subscribe: (listener: () => void) => () => void
}

/** State outside of React: a change draws only what shows it, and is there for the next line of code. */
export function createStore<State extends object>(initial: State): Store<State> {
  let state = initial
  const listeners = new Set<() => void>()
  return {
    get: () => state,
    set(change) {
      state = { ...state, ...(typeof change === 'function' ? change(state) : change) }
      for (const listener of listeners) listener()
    },
    subscribe(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}

/** What `select` finds in the state; it has to find the same object as long as nothing of it changed. */
export const useStore = <State, Found>(
  { subscribe, get }: Pick<Store<State>, 'subscribe' | 'get'>,
  select: (state: State) => Found,
): Found => useSyncExternalStore(subscribe, () => select(get()))

/** Computes again only when one of the fields that the result follows from was replaced. */
export function remember<State extends object, Result>(
  fields: readonly (keyof State)[],
  compute: (state: State) => Result,
): (state: State) => Result {
  let last: { state: State; result: Result } | undefined
  return (state) => {
    if (!last || fields.some((field) => state[field] !== last!.state[field])) last = { state, result: compute(state) }
    return last.result
  }
}
