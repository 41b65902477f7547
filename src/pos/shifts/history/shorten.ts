/** The names in one line, cut off where it gets too long. */
export function shorten(names: readonly string[], longest: number): string {
  const text = names.join(', ')
  return text.length > longest ? `${text.slice(0, longest)}...` : text
}
