import { plainLetters } from '@/core/slug'

/** Whether every word of the query occurs in the text, whatever its capitals and accents: "lodz druk" finds "Drukarnia, Łódź". */
export function matches(text: string, query: string): boolean {
  const words = plainLetters(query).split(/\s+/).filter(Boolean)
  const within = plainLetters(text)
  return words.every((word) => within.includes(word))
}
