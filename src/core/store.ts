import { useSyncExternalStore } from 'react'

/** State that lives outside of React: whoever reads a part of it is drawn anew only when that part changes. */
interface Store<State extends object> {
  get: () => State
  set: (change: Partial<State> | ((state: State) => Partial<State>)) => void
  subscribe: (listener: () => void) => () => void
}

export function createStore<State extends object>(initial: State): Store<State> {
  let state = initial
  const listeners = new Set<() => void>()
  return {
    get: () => state,
    set(change) {
      const next = { ...state, ...(typeof change === 'function' ? change(state) : change) }
      if ((Object.keys(next) as (keyof State)[]).every((key) => Object.is(next[key], state[key]))) return
      state = next
      for (const listener of listeners) listener()
    },
    subscribe(listener) {
      listeners.add(listener)
      return () => listeners.delete(listener)
    },
  }
}

/** `select` gives the same value, not an equal one, as long as nothing changed. */
export function useStore<State extends object, Part>(store: Store<State>, select: (state: State) => Part): Part {
  const read = () => select(store.get())
  return useSyncExternalStore(store.subscribe, read, read)
}
