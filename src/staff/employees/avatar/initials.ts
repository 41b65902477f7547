/** The first letters of the first and the last name; of a single name its first two. */
export function initialsOf(name: string | null): string {
  const names = (name ?? '').trim().split(/\s+/)
  const letters = names.length > 1 ? names[0]!.charAt(0) + names.at(-1)!.charAt(0) : names[0]!.slice(0, 2)
  return letters.toUpperCase()
}
