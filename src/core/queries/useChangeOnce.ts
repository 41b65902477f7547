import { useRef } from 'react'
import { useChange } from './useChange'

/** A change for a button that somebody may press twice: while it is on its way, the same again does nothing. */
export function useChangeOnce<Input = void, Result = unknown>(
  work: (input: Input) => Promise<Result>,
  options: Parameters<typeof useChange<Input, Result>>[1],
) {
  const running = useRef(new Set<string | undefined>())
  const change = useChange(
    (input: Input) => work(input).finally(() => running.current.delete(JSON.stringify(input))),
    options,
  )
  const mutate: typeof change.mutate = (...asked) => {
    const text = JSON.stringify(asked[0]) as string | undefined
    if (running.current.has(text)) return
    running.current.add(text)
    change.mutate(...asked)
  }
  return { ...change, mutate }
}
