/** Of a stored record, what its form holds. */
export const heldBy = <Entries extends object>(
  empty: Entries,
  stored: { [Name in keyof Entries]?: unknown },
): Entries => Object.fromEntries(Object.keys(empty).map((name) => [name, stored[name as keyof Entries]])) as Entries
