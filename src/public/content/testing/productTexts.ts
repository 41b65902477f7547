import type { RoomTexts } from '@/core/texts'

const rooms = import.meta.glob<RoomTexts>(['/src/**/texts.ts', '!/src/public/**'], { eager: true, import: 'default' })

const polishIn = (group: object): string[] =>
  Object.values(group).flatMap((entry) => (Array.isArray(entry) ? [String(entry[0])] : polishIn(entry as object)))

const plain = (text: string) =>
  text
    .replaceAll('**', '')
    .replace(/\s+/g, ' ')
    .replace(/[:…*. ]+$/, '')
    .trim()

const texts = polishIn(rooms).flatMap((text) => text.split('|').map(plain))

/** A text, its sentences, and it without what it ends in: "Nabij ({{count}})" is "Nabij", too. */
const waysToSay = (text: string) => {
  const beforeDetails = /^([^(:{]+)[(:].*\{/.exec(text)?.[1] ?? text
  return [text, beforeDetails, ...text.split(/(?<=[.?!]) /)].map(plain)
}

const fillOf = (name: string) => (/#|count|number/i.test(name) ? '\\d[\\d ,.]*' : '[\\p{Lu}\\d].*')
const placeholder = /(\{+\w+\}+|#)/

/** The texts with placeholders, which may be filled in: "Stolik {{name}}" is "Stolik 5" or "Stolik Przy oknie". */
const filled = texts
  .map((text) => text.split(placeholder))
  .filter((parts) => parts.length > 1 && /\p{L}{3}/u.test(parts.filter((_, index) => index % 2 === 0).join('')))
  .map((parts) => parts.map((part, index) => (index % 2 ? fillOf(part) : part.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&'))))
  .map((parts) => new RegExp(`^${parts.join('')}$`, 'u'))

const pairsOf = (text: string) =>
  new Set(Array.from({ length: text.length - 1 }, (_, at) => text.slice(at, at + 2).toLowerCase()))

/** The text of the product that is most like this one. */
function nearestTo(text: string): string {
  const pairs = pairsOf(text)
  const likeness = (other: string) => {
    const others = pairsOf(other)
    return [...pairs].filter((pair) => others.has(pair)).length / (pairs.size + others.size)
  }
  return texts
    .map((other) => [other, likeness(other)] as const)
    .reduce((best, next) => (next[1] > best[1] ? next : best))[0]
}

/**
 * Looks names up among what the product says in Polish: the texts of its rooms, and the strings and words between tags in
 * the sources of screens that speak Polish only. Gives the nearest text where the name stands on no screen.
 */
export function missingIn(sources: readonly string[]): (name: string) => string | undefined {
  const labels = sources
    .flatMap((source) => [...source.matchAll(/(['"`])((?:(?!\1)[^\\\n]|\\.)+)\1|>([^<>{}]+)</g)])
    .map(([, , quoted, between]) => plain(quoted ?? between!))
  const known = new Set([...texts.flatMap(waysToSay), ...labels])
  return (name) => {
    const wanted = plain(name)
    return known.has(wanted) || filled.some((pattern) => pattern.test(wanted)) ? undefined : nearestTo(wanted)
  }
}
