export interface Heading {
  id: string
  text: string
}

/** A heading as the piece of an address that leads to it. */
const slugifyHeading = (text: string) =>
  text
    .toLowerCase()
    .replace(/[^a-ząćęłńóśźż\d\s-]/g, '')
    .trim()
    .replace(/\s+/g, '-')
    .slice(0, 60)

/** The sections of a text in Markdown, each with an id of its own. */
export function contentsOf(text: string): Heading[] {
  const taken = new Set<string>()
  return [...text.matchAll(/^## +(.+)$/gm)].map(([, line], index) => {
    const words = line!.replace(/[`*]|\]\([^)]*\)|\[/g, '').trim()
    const wanted = slugifyHeading(words) || `sekcja-${index + 1}`
    let id = wanted
    for (let next = 2; taken.has(id); next++) id = `${wanted}-${next}`
    taken.add(id)
    return { id, text: words }
  })
}

const WORDS_A_MINUTE = 180

/** How long it takes to read, in whole minutes. */
export const readingMinutes = (text: string) =>
  Math.max(1, Math.round((text.match(/[\p{L}\d]+/gu)?.length ?? 0) / WORDS_A_MINUTE))
