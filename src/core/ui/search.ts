const plain = (text: string) =>
  text
    .toLowerCase()
    .replaceAll('ł', 'l')
    .normalize('NFD')
    .replace(/\p{Mark}/gu, '')

/** Whether every word of the query occurs in the text, whatever its capitals and accents: "lodz druk" finds "Drukarnia, Łódź". */
export function matches(text: string, query: string): boolean {
  const words = plain(query).split(/\s+/).filter(Boolean)
  const within = plain(text)
  return words.every((word) => within.includes(word))
}
