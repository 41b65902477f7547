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
